namespace Realm.Practice.Features;

/// <summary>The skills of guilds: each member learns them for its own merit, and keeps them.</summary>
sealed class GuildSkills : PracticeFeature
{
    /// <summary>The first rows, which everybody has once its level opens them. They are the bases on which levels are learned.</summary>
    static readonly uint[] Bases = [70001, 71001, 72001, 73001, 74001, 75001];

    /// <summary>Both ends of the attack.</summary>
    const int Attack = 35;

    sealed class Learned
    {
        /// <summary>The row reached of each base.</summary>
        public SortedDictionary<uint, uint> Rows { get; set; } = [];
    }

    protected override void Register()
    {
        On<Request_31_36>((hero, _) => Tell(hero));
        On<Request_31_37>((hero, wish) =>
        {
            ushort code = Learn(hero, wish.skillId, out uint next);
            hero.Send(Reply_31.write_31_37(code, wish.skillId, next));
        });
        When<LevelChanged>(changed =>
        {
            if (!changed.Hero.IsWanderer && OpenTo(changed.Hero, changed.Hero.Level) != OpenTo(changed.Hero, changed.Before)) Tell(changed.Hero);
        });
    }

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (hero.IsWanderer) return;
        foreach (uint id in hero.State<Learned>().Rows.Values)
        {
            if (Rules.Row<SysSkillBaseVo>(id) is not { } row) continue;
            foreach (uint attribute in row.key == Attack ? [Attr.AttackMin, Attr.AttackMax] : (uint[])[(uint)row.key]) sum.Add(attribute, (ulong)row.data_fixed);
        }
    }

    /// <summary>They open one after the other, so the list has no gap.</summary>
    int OpenTo(Hero hero, ushort level) => hero.HasOpen(Guilds.Function) ? Bases.TakeWhile(id => Rules.Row<SysSkillBaseVo>(id)?.lvl <= level).Count() : 0;

    IEnumerable<uint> Of(Hero hero) => Bases.Take(OpenTo(hero, hero.Level)).Select(id => hero.State<Learned>().Rows.GetValueOrDefault(id, id));

    void Tell(Hero hero) => hero.Send(Reply_31.write_31_36([.. Of(hero)]));

    ushort Learn(Hero hero, uint id, out uint next)
    {
        next = 0;
        if (Other<Guilds>().GuildOf(hero) == 0) return Guilds.Refused.NoGuild;
        if (!Of(hero).Contains(id) || Rules.Row<SysSkillBaseVo>(id) is not { next: > 0 } row) return Guilds.Refused.NoRight;
        if (hero.Level < Rules.Row<SysSkillBaseVo>((uint)row.next)!.lvl) return Guilds.Refused.LevelTooLow;
        ushort code = hero.Goods.Take(new Goods(Money.Merit, (ulong)row.need_value));
        if (code != ResultCodes.Done) return code;
        uint start = Array.FindLast(Bases, one => one <= id);
        hero.State<Learned>().Rows[start] = next = (uint)row.next;
        hero.Remeasure();
        return code;
    }
}
