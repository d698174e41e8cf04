/*
 * Lets a hero without pets pick an egg, wait for it and open it. Choose fills the Nest in the
 * hero's state, Send reports it on entering, after a choice and when the time is up, and Open
 * empties it and hands the pet to Pets.
 */
namespace Realm.Practice.Features;

/// <summary>The first pet: a hero chooses one of two eggs, and waits beside the other's disappointment.</summary>
sealed class Eggs : PracticeFeature
{
    public static class Refused
    {
        public const ushort OneIsEnough = 42130, NotReady = 42131;
    }

    const uint Function = 440;
    const uint SecondsToHatch = 20, Ready = 1;

    /// <summary>Who is in which egg.</summary>
    static readonly uint[] Kinds = [1, 3];

    sealed class Nest
    {
        /// <summary>The egg from 1 on; 0 is none.</summary>
        public byte Egg { get; set; }
        public uint ReadyAt { get; set; }
        /// <summary>
        /// Stays set for good, so a hero who later has no pets still gets no second egg.
        /// </summary>
        public bool HasHatched { get; set; }
    }

    protected override void Register()
    {
        On<Request_21_17>((hero, wish) =>
        {
            ushort code = Choose(hero, wish.id);
            hero.Send(Reply_21.write_21_17(code, wish.id));
            if (code == ResultCodes.Done) Send(hero);
        });
        On<Request_21_16>(Open);
        When<Entered>(entered => Send(entered.Hero));
        Every(1, () =>
        {
            // Equality makes this fire at the moment of hatching and not on later ticks; a hero
            // who is away then hears of it from Entered.
            foreach (var hero in World.Heroes.Playing)
                if (hero.State<Nest>() is { Egg: not 0 } nest && nest.ReadyAt == World.Timestamp) Send(hero);
        });
    }

    /// <summary>A hero who has no pet and no egg may choose one.</summary>
    public static bool MayChoose(Hero hero) => hero.State<Nest>() is { Egg: 0, HasHatched: false } && Pets.Of(hero).Pets.Count == 0;

    ushort Choose(Hero hero, byte egg)
    {
        if (!hero.HasOpen(Function)) return Pets.Refused.NotOpen;
        // Eggs count from 1, so egg 2 is Kinds[1], which is 3.
        if (egg is 0 || egg > Kinds.Length) return ResultCodes.NotOffered;
        if (!MayChoose(hero)) return Refused.OneIsEnough;
        (hero.State<Nest>().Egg, hero.State<Nest>().ReadyAt) = (egg, World.Timestamp + SecondsToHatch);
        return ResultCodes.Done;
    }

    bool IsReady(Nest nest) => !World.IsAhead(nest.ReadyAt, SecondsToHatch);

    void Send(Hero hero)
    {
        var nest = hero.State<Nest>();
        // One field carries three things: 0 without an egg, 1 when it can be opened, otherwise the
        // time at which it will be.
        uint state = nest.Egg == 0 ? 0 : IsReady(nest) ? Ready : nest.ReadyAt;
        hero.Send(Reply_21.write_21_15([new() { key = nest.Egg, val = nest.Egg == 0 ? 0 : Kinds[nest.Egg - 1], type = state }]));
    }

    void Open(Hero hero, Request_21_16 wish)
    {
        var nest = hero.State<Nest>();
        // An empty nest is refused even for id 0, which keeps Kinds[wish.id - 1] within its range.
        // Room is checked before the egg is used up.
        ushort code = nest.Egg == 0 || nest.Egg != wish.id ? ResultCodes.NotOffered : !IsReady(nest) ? Refused.NotReady
            : Other<Pets>().HasRoom(hero) ? ResultCodes.Done : Pets.Refused.NoRoom;
        hero.Send(Reply_21.write_21_16(code, wish.id));
        if (code != ResultCodes.Done) return;
        (nest.Egg, nest.HasHatched) = (0, true);
        // Indexed by the wish, since nest.Egg is already 0 here.
        Other<Pets>().Give(hero, Kinds[wish.id - 1]);
    }
}
