namespace Realm.Practice.Features;

/// <summary>
/// A hero is given the first level of each skill of its job as its own level allows, on the button of the skill's position. It raises
/// them with books, which monsters leave, and lays them out as it likes.
/// </summary>
sealed class Skills : PracticeFeature
{
    static class Refused
    {
        public const ushort NotNext = 41301, TooEarly = 41302, FewStars = 41303, NotLearned = 41304, NoSuchSlot = 41305;
    }

    const int Buttons = 9, AttackSlot = 1;
    const uint Primer = 8101, Treatise = 8102, Tome = 8103;
    const int FirstLevelWithBooks = 5, KillsForAPrimer = 10, KillsForATreatise = 60;

    sealed class Book
    {
        /// <summary>The level reached in each group that was raised.</summary>
        public SortedDictionary<uint, uint> Raised { get; set; } = [];
        /// <summary>The group on each slot that the player has set; 0 is empty.</summary>
        public SortedDictionary<int, uint> Slots { get; set; } = [];
        public uint Kills { get; set; }
    }

    ILookup<int, SysSkillBaseVo> FirstLevels => field ??=
        Rules.Rows<SysSkillBaseVo>().Where(skill => skill is { position: >= 0 and < Buttons, skill_lvl: 1, active: true })
            .ToLookup(skill => skill.job);

    protected override void Register()
    {
        On<Request_13_1>((hero, _) => SendBook(hero));
        On<Request_13_3>((hero, wish) => hero.Send(Reply_13.write_13_3(Learn(hero, wish.skillId), wish.skillId, wish.turnLvl)));
        On<Request_13_6>((hero, wish) => hero.Send(Reply_13.write_13_6(Place(hero, wish.skillId, wish.pos), wish.skillId, wish.pos)));
        When<LevelChanged>(change =>
        {
            var hero = change.Hero;
            if (Given(hero, hero.Level).Count() == Given(hero, change.Before).Count()) return;
            hero.Send(Reply_3.write_3_1(hero.Whole()));
            SendBook(hero);
        });
        Other<Loot>().AddFinds((hero, beast) => Finds(hero, beast.Kind));
    }

    protected internal override void Describe(Hero hero, PRoleAttr record)
    {
        record.skills = InUse(hero);
        record.skillRefine.AddRange(Ids(hero));
    }

    protected internal override void AddAttributes(Hero hero, Attributes sum) =>
        sum.AddPower((ulong)Known(hero).Sum(skill => skill.extra_fight_point));

    void SendBook(Hero hero) => hero.Send(Reply_13.write_13_1(0, Ids(hero), 0, InUse(hero), []));

    IEnumerable<SysSkillBaseVo> Given(Hero hero, int level) => FirstLevels[hero.Character.Job].Where(skill => skill.lvl <= level);

    /// <summary>Wanderers keep their first levels.</summary>
    static Book BookOf(Hero hero) => hero.IsWanderer ? new() : hero.State<Book>();

    List<SysSkillBaseVo> Known(Hero hero) =>
    [
        .. Given(hero, hero.Level).Select(first =>
            BookOf(hero).Raised.TryGetValue(first.skill_group, out uint id) ? Rules.Row<SysSkillBaseVo>(id) ?? first : first),
    ];

    List<uint> Ids(Hero hero) => Known(hero).ConvertAll(skill => (uint)skill.id);

    /// <summary>The number of each skill and, behind it, the slot that it lies on.</summary>
    List<uint> InUse(Hero hero) =>
        [.. Known(hero).Where(skill => SlotOf(hero, skill) != 0).Select(skill => (uint)(skill.id * 10 + SlotOf(hero, skill)))];

    static int SlotOf(Hero hero, SysSkillBaseVo skill)
    {
        var slots = BookOf(hero).Slots;
        foreach (var (slot, group) in slots)
            if (group == skill.skill_group) return slot;
        return slots.ContainsKey(skill.position + 1) ? 0 : skill.position + 1;
    }

    ushort Learn(Hero hero, uint id)
    {
        if (Rules.Row<SysSkillBaseVo>(id) is not { } level || !Known(hero).Exists(skill => skill.next == id || skill.evolve == id))
            return Refused.NotNext;
        // Nobody in this world has changed jobs or wears stars yet.
        ushort code = hero.Level < level.lvl || level.transfer > 0 ? Refused.TooEarly
            : level.star > 0 ? Refused.FewStars
            : hero.Goods.Take(Goods.From(level.consume));
        if (code != ResultCodes.Done) return code;
        hero.State<Book>().Raised[level.skill_group] = id;
        hero.Remeasure();
        return code;
    }

    ushort Place(Hero hero, uint id, int slot)
    {
        var known = Known(hero).FindAll(skill => skill.position + 1 != AttackSlot);
        // A slot opens with the skill that it brings. Clients send the locked ones, too, which must not keep that skill out.
        if (!known.Exists(skill => skill.position + 1 == slot)) return id == 0 ? ResultCodes.Done : Refused.NoSuchSlot;
        var skill = known.Find(skill => skill.id == id);
        if (skill == null && id != 0) return Refused.NotLearned;
        var slots = hero.State<Book>().Slots;
        if (skill != null && SlotOf(hero, skill) is not 0 and var before) slots[before] = 0;
        slots[slot] = skill?.skill_group ?? 0;
        return ResultCodes.Done;
    }

    static List<Goods> Finds(Hero hero, SysMonsterVo kind)
    {
        List<Goods> books = [];
        if (kind.lvl < FirstLevelWithBooks) return books;
        uint kills = ++BookOf(hero).Kills;
        if (kills % KillsForAPrimer == 0) books.Add(new(Primer));
        if (kills % KillsForATreatise == 0 || kind.quality == Beast.Elite) books.Add(new(Treatise));
        if (kind.quality == Beast.Boss) books.Add(new(Tome));
        return books;
    }
}
