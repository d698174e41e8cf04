/*
 * Follows a hero through the story: events feed Count, Measure works out each target's value, and
 * Keep stores it if it is better than before. Reached targets are claimed one by one, and a
 * chapter once all of its targets are claimed. The VIP level is also the index of the chapter in
 * progress in Story, so raising it moves the story on. Raise with a level does that for a claimed
 * chapter and for VIP experience alike, and then tells the features that depend on the level.
 */
namespace Realm.Practice.Features;

/// <summary>Counts towards the targets of the chapters, and pays for each once. A chapter that is claimed is a VIP level.</summary>
public sealed class Chapters : PracticeFeature
{
    public static class Refused
    {
        public const ushort NotReached = 55001, OthersFirst = 55002, TargetsLeft = 55003, NotThisChapter = 55004, NoSuchSkill = 55005;
    }

    /// <summary>A target's type. Its condition names the quest or the monsters; none is any monster.</summary>
    enum Kind { Level = 1, Quest = 2, Kills = 4, Worn = 5, Power = 6 }

    const byte UnderWay = 0, Reached = 1, Claimed = 2;
    /// <summary>What each VIP level adds, as SysVipInfoVo tells it.</summary>
    const int HpALevel = 150, DefenceALevel = 5;

    sealed class Book
    {
        /// <summary>
        /// The number of chapters that are over. At 2, Story[0] and Story[1] are done and Story[2]
        /// is in progress.
        /// </summary>
        public byte Vip { get; set; }
        /// <summary>The best so far for each target, also of later chapters: nothing must be done twice.</summary>
        public SortedDictionary<uint, uint> Counts { get; set; } = [];
        /// <summary>
        /// The ids of targets that have been paid for. An id is added before its payment, and none
        /// is paid twice.
        /// </summary>
        public SortedSet<uint> Claimed { get; set; } = [];
    }

    /// <summary>
    /// The order of the rows matters, since a VIP level is used as a position in this list.
    /// </summary>
    List<SysChapterVo> Story => field ??= [.. Rules.Rows<SysChapterVo>()];
    List<SysChapterTargetVo> Targets => field ??= [.. Rules.Rows<SysChapterTargetVo>()];

    protected override void Register()
    {
        When<Entered>(entered => Welcome(entered.Hero));
        On<Request_150_2>((hero, wish) => ClaimTarget(hero, wish.id));
        On<Request_150_5>((hero, _) => SendClaimed(hero));
        On<Request_150_6>((hero, wish) => ClaimChapter(hero, wish.id));
        // Only this event names a monster. The others pass 0, and kill targets then measure 0,
        // which Keep ignores.
        When<Killed>(news => Count(news.Hero, (uint)news.Beast.Kind.id));
        When<LevelChanged>(news => Count(news.Hero));
        When<PowerChanged>(news => Count(news.Hero));
        When<QuestDone>(news => Count(news.Hero));
        Other<Quests>().Measure(Goal.Chapters, hero => VipOf(hero));
        // Measures each target at its full progress, so that all become claimable; claiming is
        // left to the player.
        Order("chapter", "reaches all targets of the chapter in progress",
            (hero, _) => Raise(hero, Current(hero), target => target.progress));
    }

    public static byte VipOf(Hero hero) => hero.IsWanderer ? (byte)0 : hero.State<Book>().Vip;

    /// <summary>After the last chapter its targets stay: an empty list would count as a chapter to claim.</summary>
    List<SysChapterTargetVo> Current(Hero hero) =>
        Targets.FindAll(target => target.chapter == Story[Math.Min(VipOf(hero), Story.Count - 1)].chapter);

    void Welcome(Hero hero)
    {
        // Brings the counts up to date without messages, since the full list follows below.
        foreach (var target in Targets) Keep(hero, target, Measure(hero, target, 0));
        Other<Vip>().Send(hero);
        SendTargets(hero);
        SendClaimed(hero);
    }

    // ---- counting

    void Count(Hero hero, uint killed = 0)
    {
        if (!hero.IsWanderer) Raise(hero, Targets, target => Measure(hero, target, killed));
    }

    /// <summary>
    /// Kills give the stored count plus one, while the other kinds give an absolute value. A quest
    /// target counts the finished quests of its condition: two done out of three give 2.
    /// </summary>
    uint Measure(Hero hero, SysChapterTargetVo target, uint killed) => (Kind)target.type switch
    {
        Kind.Level => hero.Level,
        Kind.Quest => (uint)target.condition.Count(quest => Other<Quests>().IsDone(hero, quest)),
        Kind.Kills when killed != 0 && (target.condition.Length == 0 || target.condition.Contains(killed)) => CountOf(hero, target) + 1,
        Kind.Worn => (uint)hero.Goods[Store.Worn].Items.Count,
        Kind.Power => (uint)Math.Min(hero.Attributes.Power, uint.MaxValue),
        _ => 0,
    };

    void Raise(Hero hero, List<SysChapterTargetVo> targets, Func<SysChapterTargetVo, uint> count)
    {
        // Keep stores as it filters, so the counts of later chapters rise here too, although only
        // targets of the current chapter are sent.
        var risen = targets.FindAll(target => Keep(hero, target, count(target)));
        if (risen.Count > 0 && risen.Intersect(Current(hero)).ToList() is { Count: > 0 } shown)
            hero.Send(Reply_150.write_150_3(Records(hero, shown)));
    }

    static bool Keep(Hero hero, SysChapterTargetVo target, uint count)
    {
        // With a progress of 10 and 7 stored, a count of 12 stores 10 and reports a rise; a count
        // of 5 changes nothing, as when worn goods are taken off.
        count = Math.Min(count, target.progress);
        if (count <= CountOf(hero, target)) return false;
        hero.State<Book>().Counts[target.id] = count;
        return true;
    }

    static uint CountOf(Hero hero, SysChapterTargetVo target) => hero.State<Book>().Counts.GetValueOrDefault(target.id);

    /// <summary>
    /// Claimed is asked first because raising the level marks targets as claimed whatever their
    /// count.
    /// </summary>
    static byte StateOf(Hero hero, SysChapterTargetVo target) =>
        hero.State<Book>().Claimed.Contains(target.id) ? Claimed : CountOf(hero, target) >= target.progress ? Reached : UnderWay;

    // ---- claims

    void ClaimTarget(Hero hero, ushort id)
    {
        var current = Current(hero);
        var target = current.Find(target => target.id == id);
        // Only the length of task_limit is used: two entries mean that any two targets of the
        // chapter must have been claimed before.
        ushort code = target == null || StateOf(hero, target) != Reached || hero.Level < target.lvl ? Refused.NotReached
            : current.Count(other => StateOf(hero, other) == Claimed) < target.task_limit.Length ? Refused.OthersFirst
            : ResultCodes.Done;
        hero.Send(Reply_150.write_150_2(code, id));
        if (code != ResultCodes.Done) return;
        hero.State<Book>().Claimed.Add(id);
        Pay(hero, Goods.From(target!.goods));
    }

    void ClaimChapter(Hero hero, byte id)
    {
        // After the last chapter this is null, which differs from every id, so the claim ends in
        // NotThisChapter.
        var chapter = Story.ElementAtOrDefault(VipOf(hero));
        ushort code = chapter?.chapter != id ? Refused.NotThisChapter
            : Current(hero).Exists(target => StateOf(hero, target) != Claimed) ? Refused.TargetsLeft
            : ResultCodes.Done;
        hero.Send(Reply_150.write_150_6(code, id));
        if (code == ResultCodes.Done) Raise(hero, (byte)(VipOf(hero) + 1));
    }

    /// <summary>Brings a hero to a VIP level. The chapters on the way are over, and whatever they still owed is paid.</summary>
    internal void Raise(Hero hero, byte level)
    {
        // The level must be above the present one, as the assignment below does not compare them.
        // From 1 to 4, the loop pays for Story[1], Story[2] and Story[3].
        List<Goods> reward = [];
        byte before = VipOf(hero);
        foreach (var chapter in Story.Take(level).Skip(before))
        {
            // Add is false for a target that was claimed before, so only the unpaid ones join the
            // reward.
            foreach (var target in Targets.Where(target => target.chapter == chapter.chapter))
                if (hero.State<Book>().Claimed.Add(target.id)) reward.AddRange(Goods.From(target.goods));
            reward.AddRange(Goods.From(chapter.reward.Chunk(2)));
        }
        // Must come before all that follows: the messages, the attributes, the lessons and the
        // quests read the level through VipOf.
        hero.State<Book>().Vip = level;
        // The level first: it says which chapter the targets belong to.
        Other<Vip>().Send(hero);
        SendTargets(hero);
        // A jump over several levels, from 1 to 3 say, sends the list of finished chapters anew; a
        // rise by one does not.
        if (level > before + 1) SendClaimed(hero);
        if (reward.Count > 0) Pay(hero, [.. reward]);
        hero.Remeasure();
        // Takes the old level, so that only lessons of chapters passed in this call are announced.
        Other<ChapterSkills>().Teach(hero, before);
        // Quests measure Goal.Chapters by the VIP level, which has just changed.
        Other<Quests>().Recount(hero);
    }

    /// <summary>A main quest waits for a chapter, so a full bag must not hold a claim up.</summary>
    static void Pay(Hero hero, Goods[] reward)
    {
        hero.Goods.Grant(reward);
        Bag.ShowGains(hero, reward, RewardPopUp.Lines);
    }

    // ---- what the client is told

    void SendTargets(Hero hero) => hero.Send(Reply_150.write_150_1(Records(hero, Current(hero))));

    void SendClaimed(Hero hero) => hero.Send(Reply_150.write_150_5([.. Story.Take(VipOf(hero)).Select(chapter => (byte)chapter.chapter)]));

    static List<PMainChapter> Records(Hero hero, List<SysChapterTargetVo> targets) => targets.ConvertAll(target => new PMainChapter
    {
        id = (ushort)target.id, rate = (ushort)CountOf(hero, target), max = (ushort)target.progress, state = StateOf(hero, target),
    });

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        // VIP level 4 adds 600 Hp and 20 Defence.
        sum.Add(Attr.Hp, HpALevel * (uint)VipOf(hero));
        sum.Add(Attr.Defence, DefenceALevel * (uint)VipOf(hero));
    }

    protected internal override void Describe(Hero hero, PRoleAttr record) => record.vip = VipOf(hero);
    protected internal override void Describe(Hero hero, PMapRole record) => record.vip = VipOf(hero);
}
