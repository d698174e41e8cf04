namespace Realm.Practice.Features;

// Duels, for the next rank or for popularity. The client fights them against a copy, and reports.
sealed partial class KingWar
{
    const uint Ring = 97201, InspireSetting = 1018, DuelSetting = 1019, ChosenSetting = 1020;
    const byte ForRank = 0, AnyRival = 1, Won = 0, Beaten = 1;
    const ushort InspirationStep = 500, MostInspiration = 5000;
    /// <summary>With so much power for each level is somebody a match for a hero of that level in ordinary gear.</summary>
    const double PowerOfLevel = 850;
    /// <summary>Who has changed their job fights better than their power says: so many percent of it are enough.</summary>
    const ulong Experienced = 72;
    /// <summary>The level of the first challenger, and how much higher each next one is.</summary>
    const int FirstChallenger = 47, Step = 3;

    /// <summary>The duel that is being fought; saved, so that one which is cut short has its result, too.</summary>
    sealed class Bout
    {
        public byte Type { get; set; }
        public ulong Foe { get; set; }
    }

    sealed class RingOfKings(PracticeWorld world, KingWar war) : RingRules(world)
    {
        protected override bool ReportsTimeUp => true;
        protected override double Farewell => 30;
        protected override void Decided(Hero hero, bool won) => war.Decide(hero, won);
        protected override void Show(Hero hero, bool won) => war.ShowResult(hero, won);
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map.id == Ring ? new RingOfKings(World, this) : null;

    void RegisterDuels()
    {
        On<Request_155_5>(Challenge);
        On<Request_155_6>((hero, _) => hero.Send(Reply_155.write_155_6(Inspire(hero), Of(hero).Inspiration)));
        On<Request_155_10>((hero, report) => (hero.Place?.Rules as RingOfKings)?.Report(hero, report.result == Won));
    }

    Goods[] PriceOf(uint setting) => Rules.Row<SysMiscClient>(setting)?.num is [[var id, var count, ..], ..] ? [new(id, count)] : [];

    ushort Inspire(Hero hero)
    {
        var noble = Of(hero);
        if (!hero.HasOpen(Function)) return MapRules.Refused.TooWeak;
        if (noble.Inspiration >= MostInspiration) return Refused.AtTheMost;
        ushort code = hero.Goods.Take(PriceOf(InspireSetting));
        if (code == ResultCodes.Done) noble.Inspiration += InspirationStep;
        return code;
    }

    // ---- opponents

    static int LevelOfChallenger(Noble noble) => FirstChallenger + Step * noble.Rank;

    /// <summary>One of the three who are nearest to the level that the rank asks for.</summary>
    ulong ChallengerFor(Noble noble)
    {
        Hero[] near = [.. World.Heroes.Elsewhere.OrderBy(one => Math.Abs(one.Level - LevelOfChallenger(noble))).Take(3)];
        return near.Length == 0 ? 0 : near[World.Chance.Next(near.Length)].Id;
    }

    /// <summary>So much of its strength does somebody show: as much as the rank asks for, or as leaves every contender a chance.</summary>
    ulong PercentOf(Hero foe, Noble? challenged = null)
    {
        if (!foe.IsWanderer) return 100;
        double level = challenged != null ? LevelOfChallenger(challenged) : FirstChallenger + Math.Max(0, foe.Level - FirstChallenger) / 2.0;
        return (ulong)(100 * PowerOfLevel * level / Math.Max(1, foe.Attributes.Power));
    }

    List<PRoleChallenge> RivalsOf(Hero hero)
    {
        var noble = Of(hero);
        return [.. noble.Rivals.Select(World.Heroes.Find).OfType<Hero>()
            .Select(rival => Record(rival, PercentOf(rival, noble.Rank <= LastRankOfCards ? noble : null)))];
    }

    PRoleChallenge Record(Hero who, ulong percent)
    {
        var seen = who.Seen();
        return new()
        {
            roleId = who.Id, name = who.Name, job = seen.job, lvl = who.Level, sex = seen.sex, fightpoint = who.Attributes.Power * percent / 100, vip = seen.vip,
            guildName = seen.guildName, customIcon = seen.customIcon, turnLvl = seen.turnLvl, popularity = PopularityOf(who),
        };
    }

    // ---- a duel

    void Challenge(Hero hero, Request_155_5 wish)
    {
        // It is on its way already: a second click.
        if (hero.Place == null) return;
        var noble = Of(hero);
        bool forRank = wish.type == ForRank;
        ulong id = wish.type == AnyRival ? AnyContender(hero) : wish.id;
        ushort code = !hero.HasOpen(Function) ? MapRules.Refused.TooWeak : hero.Place.Rules.IsDungeon ? Refused.Busy
            : forRank != noble.Rank <= LastRankOfCards || wish.type != AnyRival && !noble.Rivals.Contains(id) ? Refused.NotYourRival
            : noble.HasWon ? Refused.HasWon : ResultCodes.Done;
        var foe = World.Heroes.Find(id);
        if (code == ResultCodes.Done && foe == null) code = Refused.NotYourRival;
        if (code == ResultCodes.Done) code = hero.Goods.Take(PriceOf(wish.type <= AnyRival ? DuelSetting : ChosenSetting));
        if (code != ResultCodes.Done)
        {
            hero.Send(Reply_155.write_155_5(code, wish.type, []));
            if (code == Refused.NotYourRival) SendStanding(hero);
            return;
        }
        var bout = hero.State<Bout>();
        (bout.Type, bout.Foe) = (wish.type, id);
        var copy = Copies.Scale(Copies.Of(foe!), PercentOf(foe!, forRank ? noble : null));
        if (foe!.IsWanderer && copy.turnLvl > 0) Copies.Scale(copy, Experienced);
        Other<Duels>().Begin(hero, Ring, copy, whole => Reply_155.write_155_5(code, wish.type, [whole]));
    }

    void Decide(Hero hero, bool won)
    {
        var (bout, noble) = (hero.State<Bout>(), Of(hero));
        // Cheers last until they have helped.
        if (won) noble.Inspiration = 0;
        if (bout.Type == ForRank)
        {
            noble.HasWon = won;
            if (won) return;
        }
        else Settle(hero, bout.Foe, won);
        // Most duels are over in a quarter of a minute.
        Goods[] pay = [new(Money.Medals, won ? 2ul : 1), new(Money.Gold, Wages.Gold(hero.Level) / (won ? 1ul : 2))];
        hero.Goods.Grant(pay);
        // A window would lie over the result.
        Bag.ShowGains(hero, pay, RewardPopUp.Lines);
    }

    void ShowResult(Hero hero, bool won)
    {
        hero.Send(Reply_155.write_155_10(ResultCodes.Done, 0, PopularityOf(hero), won ? Won : Beaten));
        // Clients take every victory for one whose reward has to be claimed.
        if (hero.State<Bout>().Type != ForRank) SendStanding(hero);
    }
}
