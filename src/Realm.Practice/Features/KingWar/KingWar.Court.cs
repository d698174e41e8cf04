/*
 * Settles the contention at ten each evening and serves the court that comes of it. The three
 * requests here take the War state through Now, which runs EndNight once the end time has passed,
 * so a mere request can bring about the crowning. EndNight lets Crown fill the seats, gathers the
 * pay, opens the next contention and only then hands out titles, letters and the new court. Until
 * the next crowning the king may name or recall a princess, and other heroes may worship for
 * goods.
 */
namespace Realm.Practice.Features;

// The court: who was crowned last, and what that brings.
sealed partial class KingWar
{
    const uint KingTitle = 30065, QueenTitle = 30066, PrincessTitle = 30067;
    const byte King = 1, Queen = 2, Princess = 3;
    const uint FirstRank = 1;

    /// <summary>
    /// Kept through hero.Today and not in War, so a crowning does not clear it.
    /// </summary>
    sealed class Devotion
    {
        public bool HasWorshipped { get; set; }
    }

    void RegisterCourt()
    {
        On<Request_155_1>((hero, _) => SendCourt(hero));
        On<Request_155_2>(NamePrincess);
        On<Request_155_3>((hero, _) => hero.Send(Reply_155.write_155_3(Worship(hero))));
        When<MapEntered>(entered => ShowStatue(entered.Hero));
        // Clients would put it up on the next map, too.
        When<PlaceLeft>(left =>
        {
            if (left.Place.Map == World.Home.Map && World.State<War>().King != 0) left.Hero.Send(Reply_4.write_4_35([]));
        });
    }

    /// <summary>
    /// Reads the state as it stands, without settling a night that has passed; EndNight calls this
    /// again for everyone playing once it has crowned.
    /// </summary>
    void ShowStatue(Hero hero)
    {
        if (hero.Place?.Map == World.Home.Map && World.Heroes.Find(World.State<War>().King) is { } king) hero.Send(Reply_4.write_4_35([Fame.StatueOf(king)]));
    }

    static PRoleSurfaceInfo Portrait(Hero who, byte role)
    {
        var portrait = who.Portrait();
        portrait.other = [new() { key = 1, val = role }];
        return portrait;
    }

    void SendCourt(Hero hero)
    {
        // Settles a due night first, so nobody is shown a court whose time is over. Seats whose
        // hero cannot be found are left out below.
        var war = Now;
        List<PRoleSurfaceInfo> court = [.. new[] { (war.King, King), (war.Queen, Queen), (war.Princess, Princess) }
            .Select(place => (Who: World.Heroes.Find(place.Item1), place.Item2)).Where(place => place.Who != null).Select(place => Portrait(place.Who!, place.Item2))];
        hero.Send(Reply_155.write_155_1(ResultCodes.Done, war.Popularity, hero.Today<Devotion>().HasWorshipped ? (byte)1 : (byte)0, court));
    }

    // ---- worship, and the princess

    ushort Worship(Hero hero)
    {
        var war = Now;
        if (!hero.HasOpen(Function)) return MapRules.Refused.TooWeak;
        if (war.King == 0 || war.King == hero.Id) return Refused.NoCourt;
        if (hero.Today<Devotion>().HasWorshipped) return Refused.HasWorshipped;
        // A hero without a rank counts as rank 1; a rank whose row has no worship reward gets that
        // of a contender.
        var own = Rules.Row<SysKing>(Math.Max(FirstRank, Of(hero).Rank));
        var row = own is { worship_reward.Length: > 0 } ? own : Rules.Row<SysKing>(Contender);
        Goods[] pay = row?.worship_reward is [var id, var count, ..] ? [new(id, count)] : [];
        ushort code = hero.Goods.Give(pay);
        if (code != ResultCodes.Done) return code;
        // Marked only after the goods were given: a refused gift returns above and leaves the
        // worship open.
        hero.Today<Devotion>().HasWorshipped = true;
        // The sum is an int, so the cap at 65535 works before the cast. Ranking reads war.Points
        // and not this figure, so worship does not help the king to win again.
        war.Popularity = (ushort)Math.Min(war.Popularity + 1, ushort.MaxValue);
        Bag.ShowGains(hero, pay);
        Count(hero, Deed.Worship);
        return code;
    }

    void NamePrincess(Hero hero, Request_155_2 wish)
    {
        var war = Now;
        bool recalls = wish.isRecall != 0;
        var friend = World.Heroes.Find(recalls ? war.Princess : wish.roleId);
        // The first refusal that applies wins. A recall needs only the king, even if the princess
        // can no longer be found; a naming that passes has a friend who is not null, which the
        // lines below rely on.
        ushort code = war.King != hero.Id ? Refused.OnlyTheKing : recalls ? ResultCodes.Done : war.Princess != 0 ? Refused.HasPrincess
            : friend == null || friend.Id == war.Queen || !Friends.AreFriends(hero, friend) ? Refused.NoFriend : ResultCodes.Done;
        if (code == ResultCodes.Done)
        {
            if (recalls && friend != null) Other<Titles>().Revoke(friend, PrincessTitle);
            war.Princess = recalls ? 0 : friend!.Id;
            // The title ends with the contention: named at 20:00, it lasts 7200 seconds, until
            // 22:00.
            if (!recalls) Other<Titles>().Grant(friend!, PrincessTitle, (int)(war.Ends - World.Timestamp));
        }
        hero.Send(Reply_155.write_155_2(code, code == ResultCodes.Done && friend != null ? [Portrait(friend, Princess)] : [], wish.isRecall));
    }

    // ---- ten at night

    /// <summary>Crowns the most popular, pays all who have a rank, and begins anew. Of several nights all but the first went without players.</summary>
    void EndNight(War war, int nights = 1)
    {
        // Collected over all nights, so that each hero gets one letter, with equal goods added up.
        Dictionary<Hero, List<Goods>> pay = [];
        bool isFirstOfAll = war.Ends == 0;
        for (int night = 0; night < nights; night++)
        {
            // Must come before the pay, which goes by the rank that Crown has just set: a new king
            // is paid as king, a deposed one as contender.
            Crown(war);
            if (!isFirstOfAll)
                foreach (var hero in war.Nobles.Select(World.Heroes.Find).OfType<Hero>())
                {
                    if (!pay.TryGetValue(hero, out var due)) pay[hero] = due = [];
                    due.AddRange(Rules.Drop(Rules.Row<SysKing>(hero.State<Noble>().Rank)?.final_reward ?? 0));
                }
            // Only after Crown has read them. In further rounds players therefore stand at 0,
            // while wanderers still earn by the clock.
            war.Points.Clear();
            // Whatever is still asked today belongs to the next contention.
            war.Ends = NextEvening;
        }
        int left = (int)(war.Ends - World.Timestamp);
        // Outside the loop, so only the pair crowned last receives titles, valid until the next
        // evening.
        foreach (var (id, title) in new[] { (war.King, KingTitle), (war.Queen, QueenTitle) })
            if (World.Heroes.Find(id) is { } who) Other<Titles>().Grant(who, title, left);
        foreach (var (hero, due) in pay)
            Other<Mail>().Send(hero, "The crown has spoken",
                $"Dear {Mail.Name(hero)},|{(hero.Id == war.King ? "the people have chosen you. The crown is yours until tomorrow at ten" : $"{KingOf(war)} wears the crown now. Your rank is honoured all the same")}.|The Lord Chamberlain",
                due.GroupBy(goods => goods.Id).Select(same => new Goods(same.Key, same.Aggregate(0ul, (sum, goods) => sum + goods.Count))));
        foreach (var hero in World.Heroes.Playing)
        {
            ShowStatue(hero);
            // For whoever has the window open.
            if (!hero.HasOpen(Function)) continue;
            // This goes through Now again, which settles nothing more because war.Ends already
            // lies ahead.
            SendCourt(hero);
            SendStanding(hero);
        }
    }

    string KingOf(War war) => World.Heroes.Find(war.King) is { } king ? Mail.Name(king) : "Nobody";

    void Crown(War war)
    {
        var ranked = Ranked(war);
        var king = ranked.FirstOrDefault();
        // The best placed of the other sex than the king: with men at 90 and 80 and a woman at 70,
        // she is queen. On an empty list the test never runs, so king is not null inside it.
        var queen = ranked.Find(one => one.Character.Sex != king!.Character.Sex);
        // Needs the old war.King, so it stands before the seats are overwritten. A player who wins
        // again is not demoted in between.
        if (World.Heroes.Find(war.King) is { IsWanderer: false } before && before != king) SetRank(before, Contender);
        (war.Popularity, war.King, war.Queen, war.Princess) = (king == null ? (ushort)0 : PopularityOf(king), king?.Id ?? 0, queen?.Id ?? 0, 0);
        if (king is { IsWanderer: false }) SetRank(king, Crowned);
    }

    static void SetRank(Hero hero, byte rank)
    {
        hero.State<Noble>().Rank = rank;
        hero.Show(RankShown, rank);
    }
}
