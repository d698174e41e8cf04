/*
 * Feeds the artifacts of a bloodline, unlocks and levels them, and teaches their skills. Feed and
 * Unlock both pass through Check, work on copies of level and experience, let Rise turn full
 * experience into levels, and store the result with Set. BloodRisen, told by Bloodline, leads to
 * Grow, which spends experience that a thin bloodline had held back. Skills take a separate path:
 * Learn finds the step before with Before, takes the goods and notes the new id in the hero's
 * Armoury. Levels and skills both end in AddAttributes, so each change to them is followed by
 * Remeasure.
 */
namespace Realm.Practice.Features;

/// <summary>The artifacts that a bloodline wakes: fed until they can be unlocked, then level by level; and the skills that they hold.</summary>
public sealed class BloodTalents : PracticeFeature
{
    static class Refused
    {
        public const ushort TooYoung = 53711, Asleep = 53712, AtTop = 53713, ThinBlood = 53714, UnlockFirst = 53715, FeedFirst = 53716,
            NotNext = 53717, TalentTooLow = 53718;
    }

    const uint Function = 434, LevelsOfType = 100;
    const int BloodSkill = 7;
    const int PercentFood = 4, PercentFoodOfElite = 60, PercentFeastOfElite = 12, PercentBookOfElite = 15;
    const uint Primer = 100611, Codex = 100612;

    sealed class Fed
    {
        /// <summary>
        /// Level 0 is an artifact still locked: it may gather experience, but only Unlock takes it
        /// to 1.
        /// </summary>
        public uint Level { get; set; }
        /// <summary>Since the level below.</summary>
        public uint Exp { get; set; }
    }

    /// <summary>
    /// Talents are kept by artifact type and Skills by skill_group. A skill entry holds the id of
    /// the plain row, never the one the godhead has made of it, so Held must translate it on each
    /// reading.
    /// </summary>
    sealed class Armoury
    {
        public SortedDictionary<uint, Fed> Talents { get; set; } = [];
        /// <summary>The level that is learned of each group.</summary>
        public SortedDictionary<uint, uint> Skills { get; set; } = [];
    }

    /// <summary>
    /// Read from the table once and kept; the types stay in the order in which the rows first name
    /// them.
    /// </summary>
    uint[] Types => field ??= [.. Rules.Rows<SysBloodTalent>().Select(row => row.type).Distinct()];

    protected override void Register()
    {
        On<Request_137_6>((hero, _) => Send(hero));
        On<Request_137_7>(Feed);
        // In each entry the field named type carries the level of the skill, while key carries the
        // type of the artifact.
        On<Request_137_11>((hero, _) => hero.Send(Reply_137.write_137_11(
            [.. Held(hero).Select(skill => new PKvt { key = TypeOf(skill), val = (uint)skill.id, type = (uint)skill.skill_lvl })])));
        // This request and the next run the same Learn. The type in the wish is only echoed; Learn
        // works it out from the row of the skill.
        On<Request_137_12>((hero, wish) => hero.Send(Reply_137.write_137_12(Learn(hero, wish.skillId), wish.type, wish.skillId)));
        On<Request_137_13>((hero, wish) => hero.Send(Reply_137.write_137_13(Learn(hero, wish.skillId), wish.type, wish.skillId, 0)));
        On<Request_137_15>(Unlock);
        // The window learns them like any other skill.
        Claim<Request_13_3>((_, wish) => Rules.Row<SysSkillBaseVo>(wish.skillId) is { type: BloodSkill },
            (hero, wish) =>
            {
                ushort code = Learn(hero, wish.skillId);
                // Once learned, the skill is named by its exalted id; a refusal names the id that
                // was asked for. The row must exist here, since the condition of the claim has
                // just matched it.
                var learned = code == ResultCodes.Done ? Other<Godhead>().Exalted(hero, Plain(Rules.Row<SysSkillBaseVo>(wish.skillId)!)) : null;
                hero.Send(Reply_13.write_13_3(code, (uint)(learned?.id ?? (int)wish.skillId), wish.turnLvl));
            });
        When<BloodRisen>(risen => Grow(risen.Hero));
        Other<Loot>().AddFinds(Finds);
        Other<PowerSources>().Count(this, PowerSource.Bloodline);
        Order("artifact TYPE LEVEL", "sets the level of an artifact; types are 100, 200, 300 and 400", SetLevel);
    }

    static Armoury Of(Hero hero) => hero.State<Armoury>();
    /// <summary>
    /// Reading through here adds an empty entry for a type not seen before. The replies and Send
    /// look with GetValueOrDefault instead, so that asking leaves no entry behind.
    /// </summary>
    static Fed TalentOf(Hero hero, uint type) => Of(hero).Talents.TryGetValue(type, out var fed) ? fed : Of(hero).Talents[type] = new();
    /// <summary>
    /// Type 200 at level 3 is row 20003. Past the last level there is no row, and callers take that
    /// null as the top.
    /// </summary>
    SysBloodTalent? RowOf(uint type, uint level) => Rules.Row<SysBloodTalent>(type * LevelsOfType + level);
    /// <summary>
    /// Subtype 2 belongs to artifact type 200.
    /// </summary>
    static uint TypeOf(SysSkillBaseVo skill) => (uint)skill.subtype * 100;

    /// <summary>The artifacts, and what the godhead has made of their skills.</summary>
    public void Send(Hero hero) => hero.Send(Reply_137.write_137_6([.. Types.Select(type => new PGodhead
    {
        type = (ushort)type, lvl = (ushort)(Of(hero).Talents.GetValueOrDefault(type)?.Level ?? 0), exp = Of(hero).Talents.GetValueOrDefault(type)?.Exp ?? 0,
        inscription = Other<Godhead>().MarksOf(hero, type),
    })], Other<Godhead>().StarsOf(hero), []));

    /// <summary>
    /// Type 0 is ruled out first, or it would match a row whose talent is 0.
    /// </summary>
    bool IsAwake(Hero hero, uint type) =>
        type != 0 && Rules.Rows<SysBlood>().FirstOrDefault(row => row.talent == type) is { } waking && Bloodline.LevelOf(hero) >= waking.level;

    // ---- feeding

    void Feed(Hero hero, Request_137_7 wish)
    {
        ushort code = Check(hero, wish.type);
        if (code == ResultCodes.Done)
        {
            var (level, exp) = (TalentOf(hero, wish.type).Level, TalentOf(hero, wish.type).Exp);
            // At level 0 the row of level 1 is there, because Check has just found it as the next
            // one. A locked artifact that is full refuses more food until it is unlocked.
            code = level == 0 && exp >= RowOf(wish.type, 1)!.exp ? Refused.UnlockFirst
                : !RowOf(wish.type, level + 1)!.material.Contains(wish.goodsId) ? ResultCodes.NotOffered
                : Eat(hero, wish, ref level, ref exp);
            // Eat has changed only the local copies, so when the goods cannot be taken nothing is
            // stored.
            if (code == ResultCodes.Done) Set(hero, wish.type, level, exp);
        }
        var talent = Of(hero).Talents.GetValueOrDefault(wish.type) ?? new();
        hero.Send(Reply_137.write_137_7(code, wish.type, talent.Level, talent.Exp, []));
    }

    /// <summary>
    /// The order matters: TalentOf adds an entry, and is reached only for a type that is awake.
    /// </summary>
    ushort Check(Hero hero, uint type) => !hero.HasOpen(Function) ? Refused.TooYoung
        : !IsAwake(hero, type) ? Refused.Asleep
        : RowOf(type, TalentOf(hero, type).Level + 1) is not { } next ? Refused.AtTop
        : Bloodline.LevelOf(hero) < next.update ? Refused.ThinBlood
        : ResultCodes.Done;

    /// <summary>Of a whole stack it eats no more than it can grow by.</summary>
    ushort Eat(Hero hero, Request_137_7 wish, ref uint level, ref uint exp)
    {
        uint worth = uint.Parse(Rules.Row<SysItemVo>(wish.goodsId)!.value), count = 0;
        uint most = wish.isOneKey == 0 ? 1 : hero.Goods.Count(wish.goodsId);
        // The first portion needs no CanEat, as Check and Feed have tested the same already. With
        // a worth of 10 and 25 needed from level 1, three portions make 30: level 2 with 5 left
        // over.
        do
        {
            exp += worth;
            Rise(hero, wish.type, ref level, ref exp);
        }
        while (++count < most && CanEat(hero, wish.type, level, exp));
        return hero.Goods.Take(new Goods(wish.goodsId, count));
    }

    /// <summary>
    /// Stops at the last level, at a level the bloodline is too thin for, and at a locked artifact
    /// that is full. The last portion may overshoot; the surplus is kept.
    /// </summary>
    bool CanEat(Hero hero, uint type, uint level, uint exp) =>
        RowOf(type, level + 1) is { } next && Bloodline.LevelOf(hero) >= next.update && (level > 0 || exp < next.exp);

    /// <summary>What is full rises by itself, but for the first level, which is unlocked by hand.</summary>
    void Rise(Hero hero, uint type, ref uint level, ref uint exp)
    {
        // One meal can lift several levels: with 70 at level 1, and steps of 30 and 35, it ends at
        // level 3 with 5. Where the bloodline is too thin the experience stays whole, for Grow to
        // use later.
        while (level > 0 && RowOf(type, level + 1) is { } next && exp >= next.exp && Bloodline.LevelOf(hero) >= next.update)
        {
            exp -= next.exp;
            level++;
        }
    }

    /// <summary>What was too much for thinner blood counts now.</summary>
    void Grow(Hero hero)
    {
        bool rose = false;
        // Only the values inside the entries change here. Adding an entry during the loop, as
        // TalentOf can, would break the enumeration.
        foreach (var (type, talent) in Of(hero).Talents)
        {
            var (level, exp) = (talent.Level, talent.Exp);
            Rise(hero, type, ref level, ref exp);
            // Must compare before the new level is written back, or no rise would ever be seen.
            rose |= level != talent.Level;
            (talent.Level, talent.Exp) = (level, exp);
        }
        // Rise touches experience only together with a level, so without a rise nothing has
        // changed.
        if (!rose) return;
        hero.Remeasure();
        Send(hero);
    }

    void Set(Hero hero, uint type, uint level, uint exp)
    {
        (TalentOf(hero, type).Level, TalentOf(hero, type).Exp) = (level, exp);
        hero.Remeasure();
    }

    void Unlock(Hero hero, Request_137_15 wish)
    {
        ushort code = Check(hero, wish.type);
        if (code == ResultCodes.Done && TalentOf(hero, wish.type) is { } locked)
        {
            uint need = RowOf(wish.type, 1)!.exp;
            if (locked.Level > 0) code = ResultCodes.NotOffered;
            else if (locked.Exp < need) code = Refused.FeedFirst;
            else
            {
                // What was fed beyond the need carries over: 130 fed where 100 are needed gives
                // level 1 with 30, which Rise may spend at once.
                var (level, exp) = (1u, locked.Exp - need);
                Rise(hero, wish.type, ref level, ref exp);
                Set(hero, wish.type, level, exp);
            }
        }
        var talent = Of(hero).Talents.GetValueOrDefault(wish.type) ?? new();
        hero.Send(Reply_137.write_137_15(code, wish.type, talent.Level, talent.Exp));
    }

    void SetLevel(Hero hero, string[] words)
    {
        uint type = uint.Parse(words[0]), level = uint.Parse(words[1]);
        // Level 0 is tested against the row of level 1, so an artifact can be locked again with
        // this order.
        if (RowOf(type, Math.Max(1, level)) == null) throw new ArgumentException("There is no such artifact, or it has no such level.");
        Set(hero, type, level, 0);
        Send(hero);
    }

    // ---- skills

    IEnumerable<SysSkillBaseVo> Known(Hero hero) =>
        hero.IsWanderer ? [] : Of(hero).Skills.Values.Select(id => Rules.Row<SysSkillBaseVo>(id)).OfType<SysSkillBaseVo>();

    /// <summary>What it knows, as the godhead has changed it.</summary>
    IEnumerable<SysSkillBaseVo> Held(Hero hero) => Known(hero).Select(skill => Other<Godhead>().Exalted(hero, skill));

    /// <summary>The skill whose place another one has taken.</summary>
    SysSkillBaseVo Plain(SysSkillBaseVo skill) => Rules.Row<SysSkillBaseVo>((uint)(skill.skill_group + skill.skill_lvl - 1)) ?? skill;

    /// <summary>A skill has become another one, if its hero knows it at all.</summary>
    public void TellSkill(Hero hero, uint type, uint place)
    {
        // The place is the hundreds digit of the id: 12345 has place 3. The search goes through
        // Held, so the id that is sent is the exalted one.
        if (Held(hero).FirstOrDefault(skill => TypeOf(skill) == type && skill.id / 100 % 10 == place) is { } skill)
            hero.Send(Reply_13.write_13_3(ResultCodes.Done, (uint)skill.id, 0));
    }

    /// <summary>The level that is known says what the next one takes; the first says it of itself, too.</summary>
    ushort Learn(Hero hero, uint id)
    {
        if (!hero.HasOpen(Function)) return Refused.TooYoung;
        if (Rules.Row<SysSkillBaseVo>(id) is not { type: BloodSkill } wanted) return Refused.NotNext;
        // The wish may name an exalted skill; requirements and the stored id go by the plain one.
        var skill = Plain(wanted);
        if (Before(hero, skill) is not { } before) return Refused.NotNext;
        if (TalentOf(hero, TypeOf(skill)).Level < before.lvl) return Refused.TalentTooLow;
        // The goods go last of all checks, so a refusal costs nothing and leaves the known level
        // as it was.
        ushort code = hero.Goods.Take(Goods.From(before.consume));
        if (code != ResultCodes.Done) return code;
        // Replaces the lower level, as a group has one entry.
        Of(hero).Skills[skill.skill_group] = (uint)skill.id;
        hero.Remeasure();
        return code;
    }

    /// <summary>The known level that leads to this one, or a first level itself; none where it is not the next.</summary>
    SysSkillBaseVo? Before(Hero hero, SysSkillBaseVo skill)
    {
        // With a level known, only its direct successor passes; the same level again or a skipped
        // one gives null. An unknown group starts only with a skill that the first level of its
        // artifact lists.
        if (Of(hero).Skills.TryGetValue(skill.skill_group, out uint known))
            return Rules.Row<SysSkillBaseVo>(known) is { } row && row.next == skill.id ? row : null;
        return RowOf(TypeOf(skill), 1)?.skill.Contains((uint)skill.id) == true ? skill : null;
    }

    // ---- finds

    /// <summary>Food for an artifact that is awake, and now and then a book.</summary>
    IEnumerable<Goods> Finds(Hero hero, Beast beast)
    {
        if (hero.IsWanderer || !hero.HasOpen(Function)) return [];
        uint[] awake = [.. Types.Where(type => IsAwake(hero, type))];
        if (awake.Length == 0) return [];
        // One of the awake artifacts is drawn for each call, and its first level names the foods.
        // The first food is the common one and the last the feast; with a single food both are the
        // same. The codex gets a third of the book's chance, 15 / 3 = 5.
        uint[] foods = RowOf(awake[World.Chance.Next(awake.Length)], 1)!.material;
        return Other<Feeding>().Finds(beast, common: [(foods[0], PercentFood)],
            rare: [(foods[0], PercentFoodOfElite), (foods[^1], PercentFeastOfElite), (Primer, PercentBookOfElite), (Codex, PercentBookOfElite / 3)]);
    }

    // ---- what they add

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        if (hero.IsWanderer || !hero.HasOpen(Function)) return;
        foreach (var (type, talent) in Of(hero).Talents)
            if (talent.Level > 0) sum.Add(RowOf(type, talent.Level)?.attribute ?? []);
        // Held and not Known, so that the values of exalted skills count.
        sum.Add(Held(hero).SelectMany(skill => skill.value ?? []));
    }

    protected internal override void Describe(Hero hero, PRoleAttr record) => record.cultivateSkill.AddRange(
        Held(hero).GroupBy(skill => skill.subtype, (subtype, skills) =>
            new PKeyList { key = (uint)subtype, list = [.. skills.Select(skill => (uint)skill.id)] }));
}
