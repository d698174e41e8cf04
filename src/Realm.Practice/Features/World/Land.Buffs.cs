using Realm.Practice.World;
using Realm.Tables;

namespace Realm.Practice.Features.World;

// What works on a hero for a while: the buffs of its skills, potions, and rest.
sealed partial class Land
{
    const byte Gain = 1, ForSeconds = 2;
    const double Breath = 3;

    void RegisterBuffs()
    {
        On<Request_3_2>((hero, _) => hero.Session.Send(Reply_3.write_3_2(BuffsOf(hero))));
        On<Request_35_2>((hero, add) =>
        {
            if (add.type != KindPlayer || add.objectId != hero.Id || Rules.Row<SysBuffVo>(add.buffId * 100 + add.lvl) is not { } buff) return;
            double ends = time + buff.last_val / 1000.0;
            hero.Buffs[add.buffId] = (buff, ends);
            Remeasure(hero);
        });
        On<Request_35_4>((hero, gone) =>
        {
            if (gone.type == KindPlayer && gone.objectId == hero.Id && hero.Buffs.Remove(gone.buffId)) Remeasure(hero);
        });
        On<Request_35_7>((hero, change) =>
        {
            if (change.type != KindPlayer) return;
            if (change.opt == Gain) Heal(hero, change.diff);
            else Hurt(hero, change.diff, "");
        });
    }

    List<PBuff> BuffsOf(Hero hero) => [.. hero.Buffs.Values.Where(buff => buff.Ends > time).Select(buff => Record(buff.Row, buff.Ends - time))];

    static PBuff Record(SysBuffVo buff, double seconds) => new()
    {
        id = (uint)buff.id, lvl = (byte)buff.lvl, isDebuff = buff.is_debuff ? (byte)1 : (byte)0, type = ForSeconds, val = (uint)Math.Ceiling(seconds),
        lastEffectTime = (uint)(buff.last_interval / 1000), overlap = 1,
    };

    /// <summary>A client that fights alone knows better than the world what its hero lacks: it is handed the potion's buff, not the sum.</summary>
    void Drink(Hero hero, SysBuffVo potion, uint count)
    {
        if (hero.Place is not { IsSynchronised: true })
            hero.Session.Send(Reply_3.write_3_2([.. BuffsOf(hero), .. Enumerable.Range(0, (int)count).Select(_ => Record(potion, 1))]));
        foreach (var row in potion.valueArray)
            if (row is [var what, _, var amount, ..]) Restore(hero, what == Attr.Hp ? (ulong)amount * count : 0, what == Attr.Mp ? (uint)amount * count : 0);
    }

    /// <summary>Where the client fights alone it does the same by itself, and the world only keeps count.</summary>
    void Restore(Hero hero, ulong hp, uint mp)
    {
        var character = hero.Character;
        Keep(hero, character.Hp + hp, character.Mp + mp);
        if (hero.Place is { IsSynchronised: true } place) TellStrength(hero, place, hp > 0, mp > 0);
    }

    static void TellStrength(Hero hero, Place place, bool hp, bool mp)
    {
        if (hp) place.Send(Reply_4.write_4_25([Strength(hero, isInc: true)]));
        if (mp) hero.Session.Send(Reply_4.write_4_10(hero.Id, [Change(3, hero.Character.Mp)]));
    }

    void Rest(Hero hero)
    {
        // The client says when a buff is over; this is for one that could not.
        foreach (var (id, buff) in hero.Buffs)
            if (time > buff.Ends + Breath && hero.Buffs.Remove(id)) Remeasure(hero);
        if (hero.Dead || time < hero.Stirred + Breath) return;
        hero.Stirred = time;
        Restore(hero, Math.Min(hero.HpFull - hero.Character.Hp, hero.Attributes[Attr.RecoverHp]), Math.Min(hero.MpFull - hero.Character.Mp, (uint)hero.Attributes[Attr.RecoverMp]));
    }
}
