namespace Realm.Practice.Features;

/// <summary>Experience and levels, and what a hero can do by job and level alone.</summary>
public sealed class Growth : PracticeFeature
{
    /// <summary>The speed of a hero on foot.</summary>
    public const uint Pace = 3650;

    const ushort FullRate = 100;

    /// <summary>Experience of deeds that came sooner than the hero can have done them.</summary>
    sealed class Haste
    {
        public ulong Experience { get; set; }
    }

    protected override void Register()
    {
        Order("exp AMOUNT", "gives experience", (hero, words) => Learn(hero, ulong.Parse(words[0])));
        Order("level LEVEL", "lets heroes grow to a level, dressed for it", (hero, words) => Grow(hero, ushort.Parse(words[0])));
    }

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        var (hp, attack, defence) = hero.Character.Job switch { 1 => (620u, 34u, 16u), 2 => (440u, 42u, 9u), _ => (500u, 38u, 12u) };
        uint level = hero.Level;
        sum.Add(
        [
            [Attr.Hp, hp + 70 * level], [Attr.Mp, 240 + 20 * level], [Attr.Speed, Pace],
            [Attr.Hit, 15 * level], [Attr.Dodge, 10 * level], [Attr.Crit, 15 * level],
            [Attr.AttackMin, attack + 6 * level], [Attr.AttackMax, attack * 5 / 4 + 7 * level],
            [Attr.Defence, defence + 3 * level], [Attr.DefenceMax, defence * 3 / 2 + 4 * level],
        ]);
        // The chances that everybody is born with are no power.
        sum.AddPassing(Attr.Hit, 9600);
        sum.AddPassing(Attr.Dodge, 300);
        sum.AddPassing(Attr.Crit, 600);
    }

    protected internal override void Describe(Hero hero, PRoleAttr record) => record.expFull = ExpFull(hero.Level);

    /// <summary>What it takes to leave a level; at the last one experience stops there.</summary>
    public ulong ExpFull(int level) => Rules.Row<SysRoleGrowUp>((uint)level)?.exp_level ?? 0;

    public void Learn(Hero hero, ulong gain, bool fromFight = false)
    {
        var me = hero.Character;
        ushort before = me.Level;
        if (fromFight)
            gain += Other<WorldLevel>().Extra(hero, gain) + Other<Studies>().Extra(hero, gain) + Other<Teams>().Extra(hero, gain)
                + Other<SpriteDeeds>().Extra(hero, gain) + Other<SecondChange>().Extra(hero, gain);
        me.Exp += Math.Min(gain, ulong.MaxValue - me.Exp);
        int? seal = Other<SecondChange>().SealOf(hero);
        while (me.Exp >= ExpFull(me.Level) && me.Level < Math.Min(Other<LevelCap>().Now, seal ?? int.MaxValue))
        {
            me.Exp -= ExpFull(me.Level);
            me.Level++;
        }
        // At the cap a breakthrough is saved for. Two whole bars would tell the client that the level is sealed.
        // Under the seal, all of it is saved.
        if (!(me.Level >= seal)) me.Exp = Math.Min(me.Exp, IsLast(me.Level) ? ExpFull(me.Level) : 2 * ExpFull(me.Level) - 1);
        // This arrives while the client still has the old bar.
        ulong told = me.Level == before ? me.Exp : Math.Min(me.Exp, ExpFull(before));
        hero.Send(Reply_3.write_3_10(gain, told, type: fromFight ? (byte)1 : (byte)0, rate: FullRate));
        if (me.Level != before) Rose(hero, before);
    }

    /// <summary>Experience can be a price, too. No level is lost by it.</summary>
    public bool Spend(Hero hero, ulong price)
    {
        var me = hero.Character;
        if (me.Exp < price) return false;
        me.Exp -= price;
        hero.Send(Reply_3.write_3_10(0, me.Exp, type: 0, rate: FullRate));
        return true;
    }

    /// <summary>All experience that lies behind a hero.</summary>
    public ulong Learnt(Hero hero)
    {
        ulong sum = hero.Character.Exp;
        for (int level = 1; level < hero.Level; level++) sum += ExpFull(level);
        return sum;
    }

    /// <summary>The hero keeps this experience, but no ranking counts it.</summary>
    public void Discount(Hero hero, ulong experience)
    {
        if (experience > 0) hero.State<Haste>().Experience += experience;
    }

    /// <summary>Level and experience as rankings count them.</summary>
    public (int Level, ulong Exp) Standing(Hero hero)
    {
        var (level, exp, less) = ((int)hero.Level, hero.Character.Exp, hero.IsWanderer ? 0 : hero.State<Haste>().Experience);
        for (; less > exp && level > 1; exp += ExpFull(--level)) { }
        return (level, exp - Math.Min(exp, less));
    }

    /// <summary>The same as the values of a ranking.</summary>
    public ulong[] Ranked(Hero hero)
    {
        var (level, exp) = Standing(hero);
        return [(ulong)level, exp];
    }

    public bool IsLast(int level) => Rules.Row<SysRoleGrowUp>((uint)level + 1) == null;

    /// <summary>Tells everybody of a level that was just set.</summary>
    public void Rose(Hero hero, ushort before)
    {
        var me = hero.Character;
        hero.Send(Reply_3.write_3_11(me.Level, me.Exp, ExpFull(me.Level)));
        hero.Remeasure();
        Health.Refresh(hero);
        hero.Place?.Send(hero.Change(RoleChange.Level, me.Level), except: hero);
        World.Tell(new LevelChanged(hero, before));
    }

    /// <summary>Skips the hours up to a level: its experience, and the best equipment that it may wear.</summary>
    void Grow(Hero hero, ushort level)
    {
        Other<LevelCap>().MakeRoomFor(level);
        LevelGifts.Skip(hero, level);
        ulong way = 0;
        for (int passed = hero.Level; passed < level; passed++) way += ExpFull(passed);
        if (way > hero.Character.Exp) Learn(hero, way - hero.Character.Exp);
        Other<Equipment>().Dress(hero);
        Health.Refresh(hero);
    }
}
