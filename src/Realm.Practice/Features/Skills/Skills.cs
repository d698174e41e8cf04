namespace Realm.Practice.Features;

/// <summary>
/// A hero is given the first level of each skill of its job as its level and its changes of job allow, on the button of its position. It raises
/// them with books, which monsters leave, and lays them out as it likes. Passive skills are learned from books too.
/// </summary>
sealed class Skills : PracticeFeature
{
    static class Refused
    {
        public const ushort NotNext = 41301, TooEarly = 41302, FewStars = 41303, NotLearned = 41304, NoSuchSlot = 41305,
            NothingLearned = 41306;
    }

    const uint Function = 162;
    const int Buttons = 9;
    /// <summary>The digits of the four slots for a job's skills. The attack is before them, and what chapters teach lies on the two behind.</summary>
    const int FirstSlot = 2, LastSlot = 5;
    /// <summary>Where a skill lies that brings no slot of its own, if there is none to spare. What each job has there does the least.</summary>
    const int SlotToShare = 3;
    const uint Primer = 8101, Treatise = 8102, Tome = 8103, ScrollOfForgetting = 100092;
    const int FirstLevelWithBooks = 5, KillsForAPrimer = 10, KillsForATreatise = 60, KillsForAScroll = 250;
    /// <summary>The kind of passive skill that fires when the world takes mana.</summary>
    const int OnManaUsed = 59;

    sealed class Book
    {
        /// <summary>The level reached in each group that was raised or learned.</summary>
        public SortedDictionary<uint, uint> Raised { get; set; } = [];
        /// <summary>The group on each slot that the player has set; 0 is empty.</summary>
        public SortedDictionary<int, uint> Slots { get; set; } = [];
        public uint Kills { get; set; }
    }

    sealed class Told
    {
        public int Stars;
        /// <summary>What its client last reported, or was told.</summary>
        public uint? Mana;
    }

    ILookup<int, SysSkillBaseVo> FirstLevels => field ??=
        Rules.Rows<SysSkillBaseVo>().Where(skill => skill is { position: >= 0 and < Buttons, skill_lvl: 1, active: true })
            .ToLookup(skill => skill.job);

    Dictionary<int, SysSkillBaseVo[]> StrokesByJob => field ??= Rules.Rows<SysSkillBaseVo>()
        .Where(skill => skill is { is_normal_attack: true, skill_lvl: <= 1 }).GroupBy(skill => skill.job)
        .ToDictionary(skills => skills.Key, skills => skills.OrderBy(skill => skill.id).ToArray());

    protected override void Register()
    {
        On<Request_13_1>((hero, _) => SendBook(hero));
        On<Request_13_3>((hero, wish) => hero.Send(Reply_13.write_13_3(Learn(hero, wish.skillId), wish.skillId, wish.turnLvl)));
        On<Request_13_4>((hero, _) => hero.Send(Reply_13.write_13_4(Forget(hero))));
        On<Request_13_6>((hero, wish) => hero.Send(Reply_13.write_13_6(Place(hero, wish.skillId, wish.pos), wish.skillId, wish.pos)));
        After<Request_13_18>((hero, now) => ChargeMana(hero, now.mp));
        When<GoodsChanged>(change =>
        {
            if (change.GoodsId == Money.Medals) change.Hero.Send(Reply_13.write_13_5(change.Hero.Goods.Count(Money.Medals)));
        });
        When<PowerChanged>(change => TellStars(change.Hero));
        When<LevelChanged>(change =>
        {
            var hero = change.Hero;
            if (Given(hero, hero.Level).Count() != Given(hero, change.Before).Count()) SendAnew(hero);
        });
        When<Entered>(entered =>
        {
            if (LayOut(entered.Hero)) SendAnew(entered.Hero);
        });
        Other<Loot>().AddFinds((hero, beast) => Finds(hero, beast.Kind), staples: [Primer, Treatise]);
    }

    /// <summary>The hero has a new skill.</summary>
    public void SendAnew(Hero hero)
    {
        LayOut(hero);
        hero.Send(Reply_3.write_3_1(hero.Whole()));
        SendBook(hero);
    }

    protected internal override void Describe(Hero hero, PRoleAttr record)
    {
        record.skills = InUse(hero);
        record.skillRefine.AddRange(Ids(hero));
    }

    protected internal override void AddAttributes(Hero hero, Attributes sum) =>
        sum.AddPower((ulong)Known(hero).Sum(skill => skill.extra_fight_point));

    void SendBook(Hero hero) =>
        hero.Send(Reply_13.write_13_1((ushort)Stars(hero), Ids(hero), hero.Goods.Count(Money.Medals), InUse(hero), []));

    int Stars(Hero hero) => Equipment.Worn(hero).Sum(Other<Equipment>().Stars);

    void TellStars(Hero hero)
    {
        int stars = Math.Min(byte.MaxValue, Stars(hero));
        if (stars == hero.Visit<Told>().Stars) return;
        hero.Visit<Told>().Stars = stars;
        hero.Send(Reply_5.write_5_45((byte)stars));
    }

    /// <summary>Whenever a hero has spent mana, a passive skill that feeds on it takes some more.</summary>
    void ChargeMana(Hero hero, uint left)
    {
        var told = hero.Visit<Told>();
        bool spent = left < told.Mana;
        told.Mana = left;
        if (!spent || Passives(hero).FirstOrDefault(skill => skill.spcID == OnManaUsed) is not { } passive || left < passive.need_value)
            return;
        hero.Keep(hero.Character.Hp, (uint)(told.Mana = left - (uint)passive.need_value));
        hero.ShowMp();
    }

    IEnumerable<SysSkillBaseVo> Given(Hero hero, int level) =>
        FirstLevels[hero.Character.Job].Where(skill => skill.lvl <= level && skill.transfer <= JobChanges.Of(hero));

    /// <summary>Wanderers keep their first levels.</summary>
    static Book BookOf(Hero hero) => hero.IsWanderer ? new() : hero.State<Book>();

    /// <summary>A skill that a change of job brings is put on a slot, once: from then on it lies where the player wants it.</summary>
    /// <returns>False when nothing is new.</returns>
    bool LayOut(Hero hero)
    {
        if (hero.IsWanderer) return false;
        var (known, slots) = (Known(hero), hero.State<Book>().Slots);
        bool isNew = false;
        foreach (var skill in known.Where(skill => skill.active && HomeOf(skill) > LastSlot))
        {
            // The number that no slot has remembers it. It is also there when a player has moved the skill.
            if (slots.ContainsKey(HomeOf(skill))) continue;
            slots[HomeOf(skill)] = 0;
            if (SlotOf(hero, skill) != 0) continue;
            int free = Enumerable.Range(FirstSlot, LastSlot - FirstSlot + 1).FirstOrDefault(slot =>
                known.Exists(one => HomeOf(one) == slot) && !known.Exists(one => SlotOf(hero, one) == slot), SlotToShare);
            var before = known.Find(one => SlotOf(hero, one) == free);
            slots[free] = skill.skill_group;
            isNew = true;
            if (before != null)
                Broadcasts.Tell(hero, $"{skill.name} lies on a skill button now, in the place of {before.name}. Your skill book can change that.");
        }
        return isNew;
    }

    List<SysSkillBaseVo> Known(Hero hero) =>
    [
        .. Given(hero, hero.Level).Select(first =>
            BookOf(hero).Raised.TryGetValue(first.skill_group, out uint id) ? Rules.Row<SysSkillBaseVo>(id) ?? first : first),
        .. Passives(hero),
    ];

    IEnumerable<SysSkillBaseVo> Passives(Hero hero) =>
        BookOf(hero).Raised.Values.Select(id => Rules.Row<SysSkillBaseVo>(id)).OfType<SysSkillBaseVo>().Where(skill => !skill.active);

    List<uint> Ids(Hero hero) => [.. Known(hero).Select(skill => (uint)skill.id), .. ChapterSkills.Owned(hero)];

    /// <summary>The number of each skill and, behind it, the slot that it lies on.</summary>
    List<uint> InUse(Hero hero) =>
    [
        .. Known(hero).Where(skill => skill.active && SlotOf(hero, skill) != 0)
            .Select(skill => (uint)(skill.id * 10 + SlotOf(hero, skill))),
        .. ChapterSkills.InUse(hero),
    ];

    /// <summary>What a hero can strike with besides its plain blows.</summary>
    public List<SysSkillBaseVo> Blows(Hero hero) =>
        Known(hero).FindAll(skill => skill is { active: true, is_normal_attack: false, data_per: > 0 });

    /// <summary>The strokes of the plain attack, one after the other.</summary>
    public SysSkillBaseVo[] Strokes(Hero hero) => StrokesByJob[hero.Character.Job];

    /// <summary>The slot that a skill brings along.</summary>
    static int HomeOf(SysSkillBaseVo skill) => skill.position + 1;

    static int SlotOf(Hero hero, SysSkillBaseVo skill)
    {
        var slots = BookOf(hero).Slots;
        foreach (var (slot, group) in slots)
            if (group == skill.skill_group) return slot;
        return HomeOf(skill) > LastSlot || slots.ContainsKey(HomeOf(skill)) ? 0 : HomeOf(skill);
    }

    ushort Learn(Hero hero, uint id)
    {
        if (Rules.Row<SysSkillBaseVo>(id) is not { } level || !IsNext(hero, level)) return Refused.NotNext;
        ushort code = hero.Level < level.lvl || JobChanges.Of(hero) < level.transfer ? Refused.TooEarly
            : Stars(hero) < level.star ? Refused.FewStars
            : hero.Goods.Take(Goods.From(level.consume));
        if (code != ResultCodes.Done) return code;
        hero.State<Book>().Raised[level.skill_group] = id;
        hero.Remeasure();
        return code;
    }

    /// <summary>It follows the level that the hero knows, or is the first of a passive skill of its job.</summary>
    bool IsNext(Hero hero, SysSkillBaseVo level) => Known(hero).Find(skill => skill.skill_group == level.skill_group) is { } known
        ? known.next == level.id || known.evolve == level.id
        : level is { active: false, is_show: 1, skill_lvl: 1 } && level.job == hero.Character.Job;

    /// <summary>Back to the levels that were given, with all that the others have cost.</summary>
    ushort Forget(Hero hero)
    {
        var raised = hero.State<Book>().Raised;
        if (raised.Count == 0) return Refused.NothingLearned;
        ushort code = hero.Goods.Give(Rules.Rows<SysSkillBaseVo>()
            .Where(level => level.id <= raised.GetValueOrDefault(level.skill_group)).SelectMany(level => Goods.From(level.consume)));
        if (code != ResultCodes.Done) return code;
        raised.Clear();
        hero.Remeasure();
        hero.Send(Reply_13.write_13_21(Ids(hero)));
        return code;
    }

    ushort Place(Hero hero, uint id, int slot)
    {
        var known = Known(hero).FindAll(skill => skill.active && HomeOf(skill) >= FirstSlot);
        // A slot opens with the skill that it brings. Clients send the locked ones, too, which must not keep that skill out.
        if (slot > LastSlot || !known.Exists(skill => HomeOf(skill) == slot)) return id == 0 ? ResultCodes.Done : Refused.NoSuchSlot;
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
        if (kind.lvl < FirstLevelWithBooks || !hero.HasOpen(Function)) return books;
        uint kills = ++BookOf(hero).Kills;
        if (kills % KillsForAPrimer == 0) books.Add(new(Primer));
        if (kills % KillsForATreatise == 0 || kind.quality == Beast.Elite) books.Add(new(Treatise));
        if (kind.quality == Beast.Boss) books.Add(new(Tome));
        if (kills % KillsForAScroll == 0) books.Add(new(ScrollOfForgetting));
        return books;
    }
}
