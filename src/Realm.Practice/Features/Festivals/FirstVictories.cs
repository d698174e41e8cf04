namespace Realm.Practice.Features;

/// <summary>
/// The first victories over dark bosses in a new server's first week. Once one of them has fallen, everybody may claim a reward, and then another
/// in honour of who felled it. One's own victory pays as well, whoever was first.
/// </summary>
sealed class FirstVictories : PracticeFeature
{
    public static class Refused
    {
        public const ushort NotEarned = 42924, Claimed = 42925;
    }

    const uint Function = 485, DarkBosses = 497, FirstReward = 4851;
    const int Bosses = 4, Kinds = 3;
    const byte Open = 0, Waits = 1, Taken = 2;

    /// <summary>By the rewards of <see cref="SysActivity"/>, three for each boss.</summary>
    enum Kind { RealmsFirst, InItsHonour, OwnVictory }

    public sealed class Victor
    {
        public ulong Hero { get; set; }
        public string Name { get; set; } = "";
    }

    /// <summary>Who felled each boss first.</summary>
    sealed class Victors
    {
        public SortedDictionary<uint, Victor> Of { get; set; } = [];
    }

    sealed class Deeds
    {
        public SortedSet<uint> Felled { get; set; } = [];
        public SortedSet<uint> Claimed { get; set; } = [];
    }

    List<uint> bosses = [];

    DayEvent Week => Other<EventWeeks>().Celebration;

    protected override void Register()
    {
        bosses = [.. Rules.Rows<SysBossFight>().Where(boss => boss.group == BossHunts.Dark).OrderBy(boss => boss.enter).Take(Bosses).Select(boss => boss.monster)];
        On<Request_29_128>((hero, wish) =>
        {
            hero.Send(Reply_29.write_29_128(Claim(hero, wish.id), wish.actId, wish.id));
        });
        When<BossFallen>(fallen => Note(fallen.Boss.monster, fallen.Owner, fallen.Victors));
        When<LevelChanged>(grown =>
        {
            if (IsOpenTo(grown.Hero)) Send(grown.Hero);
        });
        Week.Tells(Send);
        Week.Closes(Settle);
    }

    bool IsOpenTo(Hero hero) => Week.IsOpenTo(hero) && hero.HasOpen(Function) && hero.HasOpen(DarkBosses);
    static uint IdOf(int boss, Kind kind) => (uint)(FirstReward + boss * Kinds + (int)kind);

    /// <summary>Higher bosses pay more.</summary>
    static Goods[] RewardOf(int boss, Kind kind) => kind switch
    {
        Kind.RealmsFirst => [new(1026, (ulong)(boss / 2 + 1))],
        Kind.InItsHonour => [new(Money.Gold, (ulong)(10_000 * (boss + 1)))],
        _ => [new(110002, (ulong)(boss + 1)), new(1027, (ulong)(boss / 2 + 1))],
    };

    // ---- who was first

    void Note(uint boss, Hero? owner, IReadOnlyList<Hero> victors)
    {
        if (owner == null || !bosses.Contains(boss) || !Week.IsRunning) return;
        Week.Kept<Victors>().Of.TryAdd(boss, new() { Hero = owner.Id, Name = owner.Name });
        foreach (var victor in victors) Week.Kept<Deeds>(victor).Felled.Add(boss);
        foreach (var hero in World.Heroes.Playing)
            if (IsOpenTo(hero)) Send(hero);
    }

    /// <summary>Whoever was led through a first visit has felled it, too, though nobody else has seen that.</summary>
    public void Credit(Hero hero, uint boss)
    {
        if (!Week.IsRunning) return;
        Week.Kept<Deeds>(hero).Felled.Add(boss);
        if (IsOpenTo(hero)) Send(hero);
    }

    /// <summary>The people of the realm do not wait for a player: the least of the bosses has fallen to the strongest of them.</summary>
    Victor? FirstOver(int boss)
    {
        var victors = Week.Kept<Victors>().Of;
        if (!victors.ContainsKey(bosses[boss]) && boss == 0 && World.Heroes.Wanderers.MaxBy(hero => hero.Attributes.Power) is { } strongest)
            victors.Add(bosses[boss], new() { Hero = strongest.Id, Name = strongest.Name });
        return victors.GetValueOrDefault(bosses[boss]);
    }

    // ---- rewards

    byte StateOf(Hero hero, int boss, Kind kind)
    {
        var deeds = Week.Kept<Deeds>(hero);
        if (deeds.Claimed.Contains(IdOf(boss, kind))) return Taken;
        bool earned = kind switch
        {
            Kind.RealmsFirst => FirstOver(boss) != null,
            Kind.InItsHonour => deeds.Claimed.Contains(IdOf(boss, Kind.RealmsFirst)),
            _ => deeds.Felled.Contains(bosses[boss]),
        };
        return earned ? Waits : Open;
    }

    ushort Claim(Hero hero, uint id)
    {
        if (!IsOpenTo(hero)) return Celebration.Refused.IsOver;
        int number = (int)id - (int)FirstReward;
        if (number < 0 || number >= bosses.Count * Kinds) return ResultCodes.NotOffered;
        var (boss, kind) = (number / Kinds, (Kind)(number % Kinds));
        byte state = StateOf(hero, boss, kind);
        if (state != Waits) return state == Taken ? Refused.Claimed : Refused.NotEarned;
        Goods[] gains = RewardOf(boss, kind);
        ushort code = hero.Goods.Give(gains);
        if (code != ResultCodes.Done) return code;
        Week.Kept<Deeds>(hero).Claimed.Add(id);
        Bag.ShowGains(hero, gains, RewardPopUp.Lines);
        // What follows it can be claimed now.
        if (kind == Kind.RealmsFirst) Send(hero);
        return code;
    }

    /// <summary>What was earned and not claimed in time comes by letter.</summary>
    void Settle(Hero hero)
    {
        if (!hero.HasOpen(Function) || !hero.HasOpen(DarkBosses)) return;
        List<Goods> left = [];
        for (int boss = 0; boss < bosses.Count; boss++)
            foreach (var kind in Enum.GetValues<Kind>())
                if (StateOf(hero, boss, kind) == Waits && Week.Kept<Deeds>(hero).Claimed.Add(IdOf(boss, kind))) left.AddRange(RewardOf(boss, kind));
        if (left.Count > 0) Other<Mail>().Send(hero, "First victories", "The week of the first victories is over. These rewards were still waiting for you.", [.. left]);
    }

    void Send(Hero hero)
    {
        if (!IsOpenTo(hero))
        {
            hero.Send(Reply_29.write_29_127(0, 0, []));
            return;
        }
        hero.Send(Reply_29.write_29_127(Function, Week.Ends, [.. bosses.Select((id, boss) => new PActBoss
        {
            bossId = id, servFirstKill = FirstOver(boss) != null, pesonalKill = Week.Kept<Deeds>(hero).Felled.Contains(id),
            roleId = FirstOver(boss)?.Hero ?? 0, name = FirstOver(boss)?.Name ?? "",
            rewardInfo = [.. Enum.GetValues<Kind>().Select(kind => new PActBossReward
            {
                id = IdOf(boss, kind), state = StateOf(hero, boss, kind), reward = Goods.Records(RewardOf(boss, kind)),
            })],
        })]));
    }
}
