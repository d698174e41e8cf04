/*
 * Keeps a daily ladder of ten opponents and runs the duels against them. LadderOf builds it on
 * first use in a day and fixes the hero's level and attributes, from which opponents, pets and
 * rewards are all worked out. Challenge notes the stage in the hero's Bout and hands the opponent
 * to Duels; the client's report reaches BraveRing through Report, and Decided then marks the stage
 * and pays. Claim hands out the one reward that waits.
 */
namespace Realm.Practice.Features;

/// <summary>
/// Ten duels a day, against opponents who are measured by what the hero was when it first looked at them. The client fights and
/// reports. A victory pays at once; only the last one's reward waits to be claimed.
/// </summary>
sealed class BraveChallenge : PracticeFeature
{
    public static class Refused
    {
        public const ushort NotNext = 56901, NoAttempts = 56902, NoReward = 56903;
    }

    const uint Function = 562, DuelMap = 25002, Horn = 100120, Medal = 117001;
    /// <summary>
    /// Attempts counts for each stage, not for the day. Unbeaten must stay 0, because new stages
    /// start with the default State.
    /// </summary>
    const byte Stages = 10, Attempts = 5, Unbeaten = 0, RewardWaits = 1, RewardTaken = 2, Won = 0, Fighting = 1;
    const int Jobs = 3, PetKinds = 16, StagesForPet = 4, LongestName = 16;
    const ushort FoeColumn = 50, FoeRow = 9;
    /// <summary>
    /// Opponents take the ids from 1 to 10 above this, pets 11 and 12, so the two don't collide.
    /// </summary>
    const ulong FirstFoe = 600_000_000;

    sealed class Stage
    {
        public byte Number { get; set; }
        /// <summary>The client makes it up.</summary>
        public string Name { get; set; } = "";
        public byte Job { get; set; }
        public byte Sex { get; set; }
        /// <summary>
        /// Counted when a duel starts, whatever comes of it.
        /// </summary>
        public byte Tries { get; set; }
        public byte State { get; set; }
    }

    sealed class Ladder
    {
        public List<Stage> Stages { get; set; } = [];
        public ushort Level { get; set; }
        /// <summary>
        /// Attribute keys and their values as they were when the ladder was built.
        /// </summary>
        public SortedDictionary<uint, ulong> Measure { get; set; } = [];
    }

    /// <summary>
    /// Decided learns only the hero and the result, so the stage being fought is remembered here.
    /// </summary>
    sealed class Bout
    {
        public byte Stage { get; set; }
    }

    sealed class BraveRing(PracticeWorld world, BraveChallenge challenge) : RingRules(world)
    {
        protected override double Farewell => 60;

        protected override void Decided(Hero hero, bool won)
        {
            // Past midnight the new ladder has other opponents.
            if (!won || challenge.StageOf(hero, hero.Visit<Bout>().Stage) is not { State: Unbeaten, Tries: > 0 } stage) return;
            // Set before anything is paid, so a second report finds the stage no longer Unbeaten
            // and is dropped.
            stage.State = stage.Number == Stages ? RewardWaits : RewardTaken;
            if (stage.State == RewardTaken) hero.Goods.Grant(RewardOf(challenge.LadderOf(hero), stage));
            Bag.ShowGains(hero, RewardOf(challenge.LadderOf(hero), stage));
            World.Feature<Activities>().Count(hero, Function);
        }
    }

    protected override void Register()
    {
        On<Request_169_1>((hero, _) => SendLadder(hero));
        On<Request_169_2>(Challenge);
        On<Request_169_3>((hero, wish) =>
        {
            // The first name that isn't empty stays for the day. It is cut to 16 characters, and
            // numbers without a stage are passed over.
            foreach (var pair in wish.nameList)
                if (StageOf(hero, pair.key) is { Name: "" } stage) stage.Name = pair.val[..Math.Min(pair.val.Length, LongestName)];
        });
        On<Request_169_4>(Claim);
        On<Request_169_5>((hero, report) =>
        {
            // Answered even where the hero is in no such ring; the result itself then goes
            // nowhere.
            hero.Send(Reply_169.write_169_5());
            (hero.Place?.Rules as BraveRing)?.Report(hero, report.result == Won);
        });
        Order("brave STAGES", "counts so many stages of today's brave challenge as beaten", (hero, words) =>
        {
            // Marks the stages without granting their rewards. A number above ten takes all ten.
            foreach (var stage in LadderOf(hero).Stages.Take(int.Parse(words[0]))) stage.State = RewardTaken;
            SendLadder(hero);
        });
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => map.id == DuelMap ? new BraveRing(World, this) : null;

    Ladder LadderOf(Hero hero)
    {
        var ladder = hero.Today<Ladder>();
        // Filled stages vouch for the level and measure as well, so all three have to be filled in
        // the same call.
        if (ladder.Stages.Count > 0) return ladder;
        // Fixed here so that strength gained later in the day helps against the opponents instead
        // of raising them.
        ladder.Level = hero.Level;
        foreach (var pair in hero.Attributes.Pairs()) ladder.Measure[pair.key] = pair.val;
        // Upper bounds of Next are excluded: job is 1 to 3, sex 1 or 2. Adding in rising order
        // lets Challenge take the first unbeaten stage as the next one.
        for (byte number = 1; number <= Stages; number++)
            ladder.Stages.Add(new() { Number = number, Job = (byte)World.Chance.Next(1, Jobs + 1), Sex = (byte)World.Chance.Next(1, 3) });
        return ladder;
    }

    Stage? StageOf(Hero hero, uint number) => LadderOf(hero).Stages.Find(stage => stage.Number == number);

    /// <summary>What an opponent has of the hero's strength: from half of it to a little more than all.</summary>
    static ulong PercentOf(Stage stage) => 43ul + 7ul * stage.Number;

    /// <summary>
    /// For a hero of level 50, stage 1 has level 43, stage 8 has 50 and stage 10 has 52. At level
    /// 5, stage 1 would come to -2 and is raised to 1.
    /// </summary>
    static ushort LevelOf(Ladder ladder, Stage stage) => (ushort)Math.Max(1, ladder.Level + stage.Number - 8);

    /// <summary>
    /// Worked out from the ladder's level, so a level gained before the claim doesn't change it.
    /// Stage 6 gives 60 coins, six sixths of the wage in gold and a horn; stages 3 and 9 add a horn
    /// too, and stage 10 the medals instead. Gold is multiplied before it is divided, to lose less
    /// in rounding.
    /// </summary>
    static Goods[] RewardOf(Ladder ladder, Stage stage) =>
    [
        new(Money.ArenaCoins, 10ul * stage.Number), new(Money.Gold, Wages.Gold(ladder.Level) * stage.Number / 6),
        .. stage.Number == Stages ? [new(Medal, 5)] : stage.Number % 3 == 0 ? (Goods[])[new(Horn)] : [],
    ];

    /// <summary>
    /// No pet up to stage 3, one from 4 to 7, two from 8 on. At stage 8 the kinds are 24 % 16 + 1 =
    /// 9 and 29 % 16 + 1 = 14; the step of 5 keeps the two different.
    /// </summary>
    static List<PPet> PetsOf(Ladder ladder, Stage stage) =>
    [
        .. Enumerable.Range(0, stage.Number / StagesForPet).Select(place =>
        {
            // Only the attributes listed in Amounts are cut to a sixth; the others are passed on
            // whole.
            List<PKeyValue> attributes =
                [.. ladder.Measure.Select(pair =>
                    new PKeyValue { key = pair.Key, val = (uint)(Attributes.Amounts.Contains(pair.Key) ? pair.Value / 6 : pair.Value) })];
            return new PPet
            {
                id = FirstFoe + Stages + (ulong)place + 1,
                petId = (uint)((3 * stage.Number + 5 * place) % PetKinds + 1), level = LevelOf(ladder, stage),
                star = (ushort)(stage.Number / 3), fightState = Fighting, hp = ladder.Measure.GetValueOrDefault(Attr.Hp) / 6,
                attr = attributes, fightAttr = attributes,
            };
        }),
    ];

    void SendLadder(Hero hero)
    {
        var ladder = LadderOf(hero);
        // The product comes before the division by 100: a measure of 10,000 shows as 5,000 at
        // stage 1 and 11,300 at stage 10.
        hero.Send(Reply_169.write_169_1(ladder.Stages.ConvertAll(stage => new PBraveChallenge
        {
            stage = stage.Number, name = stage.Name, lvl = LevelOf(ladder, stage), job = stage.Job, sex = stage.Sex,
            fightPoint = ladder.Measure.GetValueOrDefault(Attr.FightPoint) * PercentOf(stage) / 100,
            challengeCount = stage.Tries, challengeMax = Attempts, rewardState = stage.State,
            pet = PetsOf(ladder, stage).ConvertAll(pet => new PKvt { key = pet.petId, val = pet.star, type = pet.level }),
            reward = [.. RewardOf(ladder, stage).Select(goods => new PKeyValue { key = goods.Id, val = (uint)goods.Count })],
        })));
    }

    void Challenge(Hero hero, Request_169_2 wish)
    {
        // It is on its way already: a second click, or the countdown of the last victory.
        if (hero.Place == null) return;
        var ladder = LadderOf(hero);
        // Null when all are beaten. The comparison below then differs from any wish and answers
        // NotNext, so past the checks the stage is there.
        var stage = ladder.Stages.Find(one => one.State == Unbeaten);
        ushort code = !hero.HasOpen(Function) ? MapRules.Refused.TooWeak
            : stage?.Number != wish.stage ? Refused.NotNext : stage.Tries >= Attempts ? Refused.NoAttempts : ResultCodes.Done;
        if (code != ResultCodes.Done)
        {
            hero.Send(Reply_169.write_169_2(code, wish.stage, []));
            return;
        }
        // Spent before the fight begins, so giving up or losing the line still costs a try.
        stage!.Tries++;
        hero.Visit<Bout>().Stage = stage.Number;
        // The accepted answer needs the opponent's copy, so Duels gets a function to build it;
        // refusals were answered above.
        Other<Duels>().Begin(hero, DuelMap, Opponent(ladder, stage), copy => Reply_169.write_169_2(code, wish.stage, [copy]));
    }

    PRobot Opponent(Ladder ladder, Stage stage)
    {
        var foe = Copies.Stranger(World, FirstFoe + stage.Number, stage.Job);
        (foe.name, foe.sex, foe.lvl, foe.x, foe.y) = (stage.Name, stage.Sex, LevelOf(ladder, stage), FoeColumn, FoeRow);
        (foe.petList, foe.fightpoint) = (PetsOf(ladder, stage), ladder.Measure.GetValueOrDefault(Attr.FightPoint));
        foe.attr = [.. ladder.Measure.Select(pair => new PKeyValue64 { key = pair.Key, val = pair.Value })];
        // Comes last, since the attributes and fight points above are still the hero's full
        // values: 50 percent of them at stage 1, 113 at stage 10.
        return Copies.Scale(foe, PercentOf(stage));
    }

    void Claim(Hero hero, Request_169_4 wish)
    {
        var stage = StageOf(hero, wish.stage);
        // An unknown stage is null, which equals no state, and is refused like one without a
        // reward.
        ushort code = stage?.State == RewardWaits ? hero.Goods.Give(RewardOf(LadderOf(hero), stage)) : Refused.NoReward;
        // Only after the goods were accepted; otherwise the reward goes on waiting and can be
        // claimed again.
        if (code == ResultCodes.Done) stage!.State = RewardTaken;
        hero.Send(Reply_169.write_169_4(code, wish.stage, stage?.State ?? Unbeaten));
        if (code == ResultCodes.Done) Bag.ShowGains(hero, RewardOf(LadderOf(hero), stage!));
    }
}
