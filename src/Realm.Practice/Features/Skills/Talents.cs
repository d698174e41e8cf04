/*
 * Lets a hero spend points on talents, take them all back and gain the attributes of what was
 * learned. Only the learned levels and the gifted points are stored; Earned, Spent and Free work
 * out the balance anew each time. Learn and Reset change the levels and then have the hero
 * measured again, which matters because AddAttributes reads them. The client gets the result first
 * and the whole panel after it, also when the request was refused.
 */
namespace Realm.Practice.Features;

/// <summary>Each level from the opening of the talents on brings a point. A talent adds the attributes of its level's skill.</summary>
sealed class Talents : PracticeFeature
{
    static class Refused
    {
        public const ushort NoSuchLevel = 57601, FewPoints = 57602, FewInType = 57603, OtherFirst = 57604, NothingSpent = 57605;
    }

    const uint TalentFunction = 641, ResetItem = 100092, ResetPrice = 5073;
    /// <summary>The highest levels open with the second change of job.</summary>
    const int FirstLevels = 5, SecondChange = 2;

    sealed class Tree
    {
        /// <summary>
        /// By the id of the talent's SysSkillFlair row; a talent that is not learned has no entry
        /// and counts as level 0.
        /// </summary>
        public SortedDictionary<uint, int> Levels { get; set; } = [];
        /// <summary>Points beyond those of the hero's level.</summary>
        public int Gifts { get; set; }
    }

    protected override void Register()
    {
        On<Request_176_1>((hero, _) => SendPanel(hero));
        On<Request_176_3>((hero, wish) =>
        {
            hero.Send(Reply_176.write_176_3(Learn(hero, wish.id), wish.id));
            SendPanel(hero);
        });
        On<Request_176_4>((hero, _) =>
        {
            hero.Send(Reply_176.write_176_4(Reset(hero)));
            SendPanel(hero);
        });
        When<LevelChanged>(change =>
        {
            // Below the opening level nothing is earned, and the client is not told.
            if (Earned(change.Hero) > 0) SendPoints(change.Hero);
        });
        Order("talents COUNT", "gives talent points", (hero, words) =>
        {
            hero.State<Tree>().Gifts += ushort.Parse(words[0]);
            SendPoints(hero);
        });
    }

    protected internal override void AddAttributes(Hero hero, Attributes sum)
    {
        // The skill of level 1 is at index 0, so level 3 reads index 2. A skill without a row adds
        // nothing.
        foreach (var (talent, level) in Learned(hero))
            sum.Add(Rules.Row<SysSkillBaseVo>(talent.skill_id.ElementAtOrDefault(level - 1))?.value ?? []);
    }

    IEnumerable<(SysSkillFlair Talent, int Level)> Learned(Hero hero)
    {
        // Attributes, points spent and panel all go through here, so a wanderer has no talents in
        // any of them. A stored id without a row is passed over too, and costs no points.
        if (hero.IsWanderer) yield break;
        foreach (var (id, level) in hero.State<Tree>().Levels)
            if (Rules.Row<SysSkillFlair>(id) is { } talent) yield return (talent, level);
    }

    /// <summary>
    /// The opening level itself brings the first point. If talents opened at 60, a hero of 59 would
    /// have 0, of 60 one, and of 65 six.
    /// </summary>
    int Earned(Hero hero) => Math.Max(0, hero.Level + 1 - (int)Rules.Row<SysGuideLimitVo>(TalentFunction)!.lvl);

    /// <summary>By type.</summary>
    Dictionary<int, int> Spent(Hero hero) => Learned(hero).GroupBy(one => one.Talent.flair_type)
        .ToDictionary(type => type.Key, type => type.Sum(one => one.Talent.flair_num.Take(one.Level).Sum()));

    /// <summary>
    /// Spent adds up the costs of the levels taken: costs of 1, 1 and 2 make 4 at level 3. The
    /// floor of 0 keeps a negative balance from wrapping to a huge number in the cast.
    /// </summary>
    uint Free(Hero hero) => (uint)Math.Max(0, Earned(hero) + hero.State<Tree>().Gifts - Spent(hero).Values.Sum());

    void SendPoints(Hero hero) => hero.Send(Reply_176.write_176_2(Free(hero)));

    void SendPanel(Hero hero) => hero.Send(Reply_176.write_176_1(Free(hero),
        [.. Spent(hero).Select(type => new PKeyValue { key = (uint)type.Key, val = (uint)type.Value })],
        [.. Learned(hero).Select(one => new PKeyValue { key = one.Talent.id, val = (uint)one.Level })]));

    ushort Learn(Hero hero, uint id)
    {
        var levels = hero.State<Tree>().Levels;
        int level = levels.GetValueOrDefault(id);
        // The level already reached is also the index of the next one's cost, so it must lie
        // within flair_num. Job 0 fits every job. Going from level 5 to 6 is the first step that
        // needs the second change of job.
        if (Rules.Row<SysSkillFlair>(id) is not { } talent || talent.job != 0 && talent.job != hero.Character.Job
            || level >= talent.flair_num.Length || level >= FirstLevels && JobChanges.Of(hero) < SecondChange) return Refused.NoSuchLevel;
        if (Free(hero) < talent.flair_num[level]) return Refused.FewPoints;
        // The points must already be spent on talents of the same type; the cost of this level
        // does not help to meet the condition.
        if (Spent(hero).GetValueOrDefault(talent.flair_type) < talent.flair_all) return Refused.FewInType;
        // An empty up_lvl asks for level 0, which means that no other talent has to come first.
        if (levels.GetValueOrDefault(talent.up_flair) < talent.up_lvl.FirstOrDefault()) return Refused.OtherFirst;
        levels[id] = level + 1;
        hero.Remeasure();
        return ResultCodes.Done;
    }

    ushort Reset(Hero hero)
    {
        if (hero.State<Tree>().Levels.Count == 0) return Refused.NothingSpent;
        // The reset item is used up if the hero has one; only without it is the price charged.
        ushort code = hero.Goods.Take(
            hero.Goods.Count(ResetItem) > 0 ? new Goods(ResetItem) : Rules.Price(ResetPrice));
        if (code != ResultCodes.Done) return code;
        // Clearing the levels is what gives the points back, since Free is derived from them.
        // Gifts stay.
        hero.State<Tree>().Levels.Clear();
        hero.Remeasure();
        return code;
    }
}
