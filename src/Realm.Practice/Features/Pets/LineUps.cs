namespace Realm.Practice.Features;

/// <summary>Who stands in the line-up. The first place leads; the others open with VIP levels, one after another.</summary>
sealed class LineUps : PracticeFeature
{
    public static class Refused
    {
        public const ushort VipTooLow = 42120, PlaceLocked = 42121, OneByOne = 42122;
    }

    public const byte Leader = 1, Places = 5;

    protected override void Register() => On<Request_21_2>((hero, wish) =>
    {
        ushort code = Put(hero, wish.id, wish.opType);
        hero.Send(Reply_21.write_21_2(code, wish.id, wish.opType, Pets.Places(hero)));
        if (code == ResultCodes.Done) Other<Pets>().LineUpChanged(hero);
    });

    static ushort Put(Hero hero, ulong id, byte place)
    {
        var own = Pets.Of(hero);
        if (own.Find(id) == null) return Pets.Refused.NotOwned;
        if (place > Places) return ResultCodes.NotOffered;
        byte before = own.LineUp.FirstOrDefault(entry => entry.Value == id).Key;
        if (place == 0)
        {
            own.LineUp.Remove(before);
            return ResultCodes.Done;
        }
        if (place != Leader && !SetLocks.IsOpened(hero, place)) return Refused.PlaceLocked;
        // Whoever stood there changes places with the newcomer, or else goes home.
        if (own.LineUp.TryGetValue(place, out ulong other) && before != 0) own.LineUp[before] = other;
        else own.LineUp.Remove(before);
        own.LineUp[place] = id;
        return ResultCodes.Done;
    }

    /// <summary>Why a place may not be opened yet; 0 when it may.</summary>
    public ushort ForbidsOpening(Hero hero, ushort place)
    {
        uint vip = Rules.Row<SysPetOther>(1)?.vip_lock_cost.FirstOrDefault(row => row[0] == place)?[1] ?? uint.MaxValue;
        return Chapters.VipOf(hero) < vip ? Refused.VipTooLow
            : place > Leader + 1 && !SetLocks.IsOpened(hero, (ushort)(place - 1)) ? Refused.OneByOne : ResultCodes.Done;
    }
}
