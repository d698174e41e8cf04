/*
 * Turns events of the world into counts of achievements. Register ties each event to a group, and
 * the handlers pass the hero and an amount to Achievements, which stores the count, notes the
 * steps reached and tells the client. Add is for things that sum up, Raise for a best so far,
 * which never falls. The only state kept here is the streak of days; all counts live in
 * Achievements.
 */
namespace Realm.Practice.Features;

/// <summary>Which of the world's events each group of achievements counts.</summary>
sealed class AchievementCounts : PracticeFeature
{
    const uint SlimeJelly = 2003;
    /// <summary>The type of such goods in their table.</summary>
    const int Material = 2;

    /// <summary>
    /// Type and subtype must match the rows of the achievement table. They also form the key under
    /// which a hero's count is stored, so new numbers would leave the old counts behind.
    /// </summary>
    static readonly AchievementGroup Level = new(1, 1), Kills = new(1, 2), Gear = new(3, 1), BestGear = new(3, 18), Gold = new(5, 1),
        Materials = new(5, 2), Jelly = new(5, 3), Days = new(6, 1), DaysInARow = new(6, 2), Jobs = new(1, 3), Dungeons = new(4, 9),
        GreatBosses = new(4, 10), Duels = new(4, 11), Errands = new(4, 12), Treasures = new(5, 4), Sales = new(5, 5), Friends = new(6, 3),
        Guild = new(6, 4), Wedding = new(6, 5), Chests = new(6, 6);

    const uint Arena = 18;

    /// <summary>
    /// A monster may stand in several hunts: one kill of 11019 counts for the boars, for Iron Tusk
    /// and for Kills.
    /// </summary>
    static readonly (AchievementGroup Group, int[] Monsters)[] Hunts =
    [
        (new(2, 1), [11001, 11002, 11003, 11023]),  // slimes
        (new(2, 2), [11004, 11013]),                // mushrooms
        (new(2, 3), [11011, 11019]),                // boars
        (new(2, 4), [11012, 11014]),                // bats
        (new(2, 5), [11021, 11022]),                // guards of bone
        (new(4, 4), [11009]),                       // Horned Broodmother
        (new(4, 5), [11019]),                       // Iron Tusk
        (new(4, 6), [11029]),                       // Hollow Golem
    ];

    /// <summary>
    /// By the id of the map. These counts only go from 0 to 1, however often the hero returns.
    /// </summary>
    static readonly Dictionary<uint, AchievementGroup> Journeys = new()
    {
        [10002] = new(4, 1),                        // Sunmeadow
        [10003] = new(4, 2),                        // Emberwood
        [20004] = new(4, 3),                        // Glimmer Hollow
        [10004] = new(4, 13),                       // Reedmere
        [10005] = new(4, 14),                       // Frostpine Pass
        [10006] = new(4, 15),                       // The Cinder Road
        [10007] = new(4, 16),                       // Starfall Heights
    };

    sealed class Streak
    {
        public int LastDay { get; set; }
        public uint Days { get; set; }
    }

    Achievements Book => Other<Achievements>();

    protected override void Register()
    {
        When<LevelChanged>(news => Book.Raise(news.Hero, Level, news.Hero.Level));
        When<Killed>(CountKill);
        When<GoodsChanged>(CountGoods);
        When<MapEntered>(CountMap);
        When<DayChanged>(news => CountDay(news.Hero));
        When<JobChanged>(news => Book.Raise(news.Hero, Jobs, news.Changes));
        When<DungeonWon>(news => Book.Add(news.Hero, Dungeons));
        When<BossFallen>(news => AddForAll(GreatBosses, news.Victors));
        When<ActivityDone>(news =>
        {
            if (news.Id == Arena) Book.Add(news.Hero, Duels, (ulong)news.Times);
        });
        When<QuestDone>(news => Book.Add(news.Hero, Errands));
        When<DugUp>(news => Book.Add(news.Hero, Treasures));
        When<LotSold>(news => AddForAll(Sales, news.Seller));
        When<Befriended>(news => AddForAll(Friends, news.Hero, news.Other));
        When<GuildJoined>(news => Book.Raise(news.Hero, Guild, 1));
        When<CoupleChanged>(news =>
        {
            // Couples that are not married, or whose bond is over, do not count. Find may give
            // null for a partner, which AddForAll leaves out.
            if (news is { IsOver: false, Couple.IsMarried: true }) AddForAll(Wedding, World.Heroes.Find(news.Couple.A), World.Heroes.Find(news.Couple.B));
        });
    }

    void AddForAll(AchievementGroup group, params IEnumerable<Hero?> heroes)
    {
        foreach (var hero in heroes.OfType<Hero>()) Book.Add(hero, group);
    }

    void CountKill(Killed news)
    {
        Book.Add(news.Hero, Kills);
        foreach (var hunt in Hunts.Where(hunt => hunt.Monsters.Contains(news.Beast.Kind.id))) Book.Add(news.Hero, hunt.Group);
    }

    void CountGoods(GoodsChanged news)
    {
        var (hero, id, change) = news;
        // Only gains count, so spending never lowers a count. This also keeps a negative change
        // from becoming a huge number in the casts below.
        if (change <= 0) return;
        if (id == Money.Gold) Book.Add(hero, Gold, (ulong)change);
        // The checks do not exclude each other: jelly also counts as a material if its row has
        // that type.
        if (id == SlimeJelly) Book.Add(hero, Jelly, (ulong)change);
        if (Rules.Row<SysItemVo>(id) is { type: Material }) Book.Add(hero, Materials, (ulong)change);
        if (Rules.Row<SysEquipVo>(id) is not { } piece) return;
        Book.Add(hero, Gear, (ulong)change);
        // The number of the piece's colour is itself the count, so steps of this group ask for a
        // least colour.
        Book.Raise(hero, BestGear, (uint)piece.color);
    }

    void CountMap(MapEntered news)
    {
        // A hero starts at level 1 without having changed to it.
        Book.Raise(news.Hero, Level, news.Hero.Level);
        if (Journeys.TryGetValue(news.Place.Map, out var group)) Book.Raise(news.Hero, group, 1);
    }

    /// <summary>
    /// Expects one call per hero and day, since a second would add to Days again and start the
    /// streak over.
    /// </summary>
    void CountDay(Hero hero)
    {
        // With 3 days up to day 10, day 11 makes 4, but day 13 makes 1. Both values on the right
        // are worked out before LastDay changes.
        var streak = hero.State<Streak>();
        (streak.Days, streak.LastDay) = (streak.LastDay == World.Day - 1 ? streak.Days + 1 : 1, World.Day);
        Book.Add(hero, Days);
        // The longest streak stays in the book after the current one breaks.
        Book.Raise(hero, DaysInARow, streak.Days);
    }
}
