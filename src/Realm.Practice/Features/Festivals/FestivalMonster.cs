namespace Realm.Practice.Features;

/// <summary>
/// The monster of a festival, which a hero meets alone or with a team. Every blow does the same there, so the score is a matter of
/// diligence, and of the help that is offered now and then.
/// </summary>
public sealed class FestivalMonster : PracticeFeature
{
    public static class Refused
    {
        public const ushort NotOffered = 55401, NoVisits = 55402;
    }

    const uint Feast = 1;
    const int Dungeon = 2, MonsterMap = 35;
    const ulong Blow = 999;
    /// <summary>What one hero is to land in a visit. Who does gets all of the rewards.</summary>
    const ulong BlowsOfAHero = 180;
    const double FirstHelp = 12, NextHelp = 28;
    const int Helps = 3;
    const double RunMinutes = 3;

    /// <summary>What a row of <see cref="SysDungeonEnventVo"/> does; its numbers say how much.</summary>
    enum Help : uint { Rest = 1, Time, Gold, Strength, Dizziness }

    sealed class Visits
    {
        public int Day { get; set; }
        public byte Count { get; set; }
    }

    /// <summary>A visit that is used up and not paid yet. A world that did not survive it goes on with it.</summary>
    sealed class Score
    {
        public bool IsOpen { get; set; }
        public ulong Hurt { get; set; }
        public double Left { get; set; }
    }

    sealed class Guest
    {
        public ulong? Told { get; set; }
        public double NextHelp { get; set; }
        public List<ushort> Offer { get; set; } = [];
    }

    sealed class LanternHill(PracticeWorld world, FestivalMonster feast) : TeamRules(world)
    {
        /// <summary>Sets apart the visits of single heroes from those of teams.</summary>
        const ulong Alone = 1ul << 63;

        readonly Dictionary<ulong, Guest> guests = [];
        bool hasFallen;

        // ---- who comes in

        public override ushort MayEnter(Hero hero, SysMapVo map) => base.MayEnter(hero, map) is not ResultCodes.Done and var code ? code
            : feast.Left(hero) == 0 ? FestivalMonster.Refused.NoVisits : ResultCodes.Done;

        public override ushort MayEnterBy(uint npc, Hero leader) => ResultCodes.Done;

        public override ushort Admit(Hero hero, SysMapVo map) =>
            World.Feature<Teams>().Of(hero) == null ? MayEnter(hero, map) : base.Admit(hero, map);

        public override void Admitted(Hero hero, SysMapVo map)
        {
            base.Admitted(hero, map);
            feast.Count(hero);
            var score = hero.State<Score>();
            (score.IsOpen, score.Hurt, score.Left) = (true, 0, 0);
        }

        public override ulong CrowdOf(Hero hero) => base.CrowdOf(hero) is not 0 and var team ? team : Alone | hero.Id;

        /// <summary>Whoever goes is paid, and so does not come back.</summary>
        public override bool TakesBack(Hero hero) => hero.State<Score>().IsOpen;

        public override void Arrived(Hero hero)
        {
            if (guests.Count == 0 && hero.State<Score>().Left is > 0 and var left) GoOnWith(left);
            base.Arrived(hero);
            guests.TryAdd(hero.Id, new() { NextHelp = World.Seconds + FirstHelp });
        }

        protected override void Prepare(Beast beast)
        {
            var teams = World.Feature<Teams>();
            var first = Place.Heroes[0];
            beast.HpFull = Blow * BlowsOfAHero * (ulong)(teams.Of(first)?.Size ?? 1);
            ulong before = (teams.Mates(first) ?? [first]).Select(one => one.State<Score>()).Where(score => score.IsOpen).Aggregate(0ul, (sum, score) => sum + score.Hurt);
            beast.Hp = Math.Max(Blow, beast.HpFull.Less(before));
        }

        // ---- the fight

        public void Count(Hero hero, ulong hurt)
        {
            if (!guests.ContainsKey(hero.Id)) return;
            hero.State<Score>().Hurt += hurt;
            hero.State<Score>().Left = SecondsLeft;
        }

        public override void Beat()
        {
            base.Beat();
            foreach (var hero in Place.Heroes)
            {
                if (!guests.TryGetValue(hero.Id, out var guest)) continue;
                if (hero.State<Score>().Hurt is var hurt && hurt != guest.Told) hero.Send(Reply_154.write_154_2((guest.Told = hurt).Value));
                if (IsOver || hero.Dead || Place.Beasts.Count == 0 || World.Seconds < guest.NextHelp) continue;
                guest.NextHelp = World.Seconds + NextHelp;
                var helps = World.Rules.Rows<SysDungeonEnventVo>().Select(row => (ushort)row.key).ToArray();
                World.Chance.Shuffle(helps);
                guest.Offer = [.. helps.Take(Helps)];
                hero.Send(Reply_154.write_154_3(guest.Offer));
            }
        }

        public ushort Choose(Hero hero, ushort id)
        {
            if (!guests.TryGetValue(hero.Id, out var guest) || !guest.Offer.Contains(id) || IsOver
                || World.Rules.Row<SysDungeonEnventVo>(id) is not { } help) return FestivalMonster.Refused.NotOffered;
            guest.Offer = [];
            switch ((Help)help.type)
            {
                case Help.Rest: Health.Refresh(hero); break;
                case Help.Time: SetClock(SecondsLeft + help.num[0]); break;
                case Help.Gold: hero.Goods.Grant(new Goods(Money.Gold, Wages.Gold(hero.Level) * help.num[0])); break;
                // The client strengthens its hero by itself, and shows the monster reeling.
                case Help.Dizziness:
                    double seconds = (World.Rules.Row<SysBuffVo>(help.num[0] * 100 + help.num[1])?.last_val ?? 0) / 1000.0;
                    foreach (var beast in Place.Beasts.Values) beast.NextStep = beast.NextAttack = World.Seconds + seconds;
                    break;
            }
            return ResultCodes.Done;
        }

        // ---- the end

        public override void Fell(Beast beast)
        {
            hasFallen = true;
            base.Fell(beast);
        }

        /// <summary>It pays for the score, not for a victory.</summary>
        protected override void TimeUp() => End(won: true);

        public override void Died(Hero hero)
        {
            if (Place.Heroes.TrueForAll(member => member.Dead && RevivalsLeft(member) == 0)) End(won: true);
        }

        protected override void Win(Hero hero)
        {
            hero.Send(Reply_4.write_4_15(ResultCodes.Done));
            // Whoever has fallen looks at its defeat, and is paid when it gets up in town.
            if (hero.Dead && hero.Due == null) return;
            // Whoever leaves at once is paid, too.
            if (Pay(hero) is { Length: > 0 } gains) AfterApplause(hero, () => Bag.ShowGains(hero, gains, RewardPopUp.Dungeon));
        }

        public override void Left(Hero hero)
        {
            base.Left(hero);
            // Its line is lost: it goes on when it is back, or has its part when the others have done.
            if (hero.Session == null && !IsOver) return;
            // It sees them where it arrives.
            if (Pay(hero) is { Length: > 0 } gains) Bag.ShowGains(hero, gains, RewardPopUp.LateAlert);
            Ended(hero);
        }

        /// <summary>Each step of the score adds the goods of its list.</summary>
        Goods[] Pay(Hero hero)
        {
            var score = hero.State<Score>();
            if (!score.IsOpen) return [];
            score.IsOpen = false;
            uint[] steps = World.Rules.Row<SysGiftDungeon>(Feast)!.hurt_reward;
            int reached = hasFallen ? steps.Length : (int)Math.Min((ulong)steps.Length, score.Hurt * (ulong)steps.Length / (Blow * BlowsOfAHero));
            if (reached == 0) return [];
            Goods[] gains =
            [
                .. steps.Take(reached).SelectMany(World.Rules.Drop).GroupBy(gain => gain.Id).Select(same => new Goods(same.Key, (ulong)same.Sum(gain => (long)gain.Count))),
                .. Wages.For(hero.Level, RunMinutes * reached / steps.Length),
            ];
            hero.Goods.Grant(gains);
            return gains;
        }
    }

    DayEvent Week => Other<EventWeeks>().Festival;

    protected override void Register()
    {
        On<Request_154_1>((hero, _) => Send(hero));
        On<Request_154_4>((hero, wish) =>
            hero.Send(Reply_154.write_154_4(hero.Place?.Rules is LanternHill hill ? hill.Choose(hero, wish.id) : FestivalMonster.Refused.NotOffered, wish.id)));
        When<BeastHurt>(blow =>
        {
            if (blow.Place.Rules is LanternHill hill) hill.Count(blow.By, blow.Hurt);
        });
        When<DayChanged>(day => { if (Week.IsOpenTo(day.Hero)) Send(day.Hero); });
        Week.Tells(Send);
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map is { type: Dungeon, subtype: MonsterMap } ? new LanternHill(World, this) : null;

    byte Left(Hero hero)
    {
        if (!Week.IsOpenTo(hero)) return 0;
        var visits = Week.Kept<Visits>(hero);
        uint all = Rules.Row<SysGiftDungeon>(Feast)!.can_join;
        return (byte)(World.IsOver(visits.Day) ? all : Math.Max(0, all - visits.Count));
    }

    void Count(Hero hero)
    {
        var visits = Week.Kept<Visits>(hero);
        if (World.IsOver(visits.Day)) (visits.Day, visits.Count) = (World.Day, 0);
        visits.Count++;
        Send(hero);
    }

    void Send(Hero hero) => hero.Send(Reply_154.write_154_1(
        Week.IsOpenTo(hero) ? [new() { id = Feast, endTime = Week.Ends, remainTimes = Left(hero) }] : []));
}
