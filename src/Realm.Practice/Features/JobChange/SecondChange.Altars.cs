/*
 * Runs the altar fights of the second job change, with their daily attempts and purchases.
 * RegisterAltars passes the client's wishes to Buy or to the AltarRules of the hero's place. A
 * fight goes from Admit and Admitted, which uses up an attempt, through waves started by Come, to
 * Win, which pays out. Waves advance from Beat when their time is up and from Fell when no beast
 * is left; bosses are called in between for a price. Attempts lasts for the day, Calls is kept
 * with the hero, and the wave counters and spoils belong to one AltarRules.
 */
namespace Realm.Practice.Features;

// The altars: waves against the clock, bosses for gold, and some purity for the world.
partial class SecondChange
{
    /// <summary>Row 2 has the free attempts of a day; 1138 the price of each that is bought.</summary>
    const uint AltarSetting = 1137, PriceSetting = 1138;
    const int FreeRow = 2, Dungeon = 2, OfAltars = 45;
    /// <summary>What each wave brings: at the first altar, at the second.</summary>
    const uint FirstDrops = 1150, SecondDrops = 1151;
    const ushort InspiredFight = 2;
    const uint FirstAltar = 25004;
    const uint PurityOfAWave = 3, PurityOfABoss = 10;

    sealed class Attempts
    {
        public byte Used { get; set; }
        public byte Bought { get; set; }
    }

    /// <summary>The bosses of a fight. They are paid for: after a cut line the waves begin anew, but these still count.</summary>
    sealed class Calls
    {
        /// <summary>
        /// How many bosses of this fight need no further payment. It can be ahead of Beaten, when a
        /// boss was paid for but not yet felled.
        /// </summary>
        public int Paid { get; set; }
        public int Beaten { get; set; }
    }

    uint[][] Prices => Rules.Row<SysMiscClient>(PriceSetting)?.num ?? [];

    (byte Free, byte Left, byte Purchases) AttemptsOf(Hero hero)
    {
        var today = hero.Today<Attempts>();
        int free = (int)(Rules.Row<SysMiscClient>(AltarSetting)?.num.ElementAtOrDefault(FreeRow)?.FirstOrDefault() ?? 0);
        // Free ignores bought attempts, while Left includes them. With 2 free, 1 bought and 2
        // used, Free is 0 and Left is 1. Purchases are limited by the number of price rows.
        return ((byte)Math.Max(0, free - today.Used), (byte)Math.Max(0, free + today.Bought - today.Used), (byte)Math.Max(0, Prices.Length - today.Bought));
    }

    void RegisterAltars()
    {
        On<Request_8_98>((hero, _) =>
        {
            ushort code = Buy(hero);
            hero.Send(Reply_8.write_8_98(code));
            if (code == ResultCodes.Done) SendPurity(hero);
        });
        // A hero who is not at an altar gets NotNow.
        On<Request_8_97>((hero, _) => hero.Send(Reply_8.write_8_97(AltarOf(hero)?.Call(hero) ?? Refused.NotNow)));
        // Whoever leaves early takes along what was won.
        Claim<Request_8_4>((hero, _) => AltarOf(hero) is { IsRunning: true }, (hero, _) => AltarOf(hero)!.End(won: true));
        On<Request_8_100>((hero, wish) =>
        {
            AltarOf(hero)?.CallsByItself = wish.isAuto;
            hero.Send(Reply_8.write_8_100(ResultCodes.Done, wish.isAuto));
        });
    }

    static AltarRules? AltarOf(Hero hero) => hero.Place?.Rules as AltarRules;

    /// <summary>The second one costs what the first did, as the window says.</summary>
    ushort Buy(Hero hero)
    {
        if (Phase != Purifying || !HasChanged(hero)) return Refused.NotNow;
        var (_, _, purchases) = AttemptsOf(hero);
        // The length less the purchases left is the number already bought, and the row is one
        // below that, but at least 0. With three rows, the first and second purchase read row 0
        // and the third reads row 1.
        if (purchases == 0 || Prices[Math.Max(0, Prices.Length - purchases - 1)] is not [var money, var price, ..]) return Refused.NoPurchases;
        ushort code = hero.Goods.Take(new Goods(Money.OfType(money), price));
        // Counted only once the price is paid, so a failed payment uses up no purchase.
        if (code == ResultCodes.Done) hero.Today<Attempts>().Bought++;
        return code;
    }

    /// <summary>
    /// Serves the stages and the gathering place as well as the altars, since a class can override
    /// the method only once. Another kind of map needs its own arm here.
    /// </summary>
    protected internal override MapRules? RulesFor(SysMapVo map) => map switch
    {
        { type: Dungeon, subtype: OfAltars } => new AltarRules(World, this),
        { type: Dungeon, subtype: OfStages } => new StageRules(World, this),
        { id: (int)GatheringPlace } => new GatheringRules(World, this),
        _ => null,
    };

    /// <summary>
    /// One fight at an altar. Its wave progress lives in these fields, while payments and beaten
    /// bosses are written to the hero's Calls.
    /// </summary>
    sealed class AltarRules(PracticeWorld world, SecondChange change) : DungeonRules(world)
    {
        /// <summary>The keys of 8/96.</summary>
        const uint Monsters = 1, Gained = 2, WaveEnds = 3, Summoned = 4, SummonRests = 5, WaveNumber = 6;
        const uint WaveSeconds = 25, BossRests = 30;
        const int BossColumn = 20;

        readonly List<Goods> spoils = [];
        /// <summary>
        /// waveEnds is 0 once the last wave has come, which stops the clock from calling for
        /// another. bossRests is the time from which the next boss may be called.
        /// </summary>
        uint beaten, waveEnds, bossRests;
        /// <summary>
        /// wave is the number of waves that have come and also the index of the next one. cleared
        /// is the number whose spoils are booked, and bosses is the index of the next summon.
        /// </summary>
        int wave, cleared, bosses;
        ulong learned;

        public bool CallsByItself { get; set; }
        public bool IsRunning => !IsOver;

        List<SysJobDungeonbossSummon> Summons => field ??= [.. World.Rules.Rows<SysJobDungeonbossSummon>().Where(row => row.map == Place.Map)];

        public override (ushort Type, uint Boss)? FightOf(Hero hero) => (InspiredFight, 0);

        public override ushort Admit(Hero hero, SysMapVo map) =>
            change.Phase != Purifying || !HasChanged(hero) ? SecondChange.Refused.NotNow
            : base.Admit(hero, map) is not ResultCodes.Done and var code ? code
            : change.AttemptsOf(hero).Left == 0 ? SecondChange.Refused.NoAttempts : ResultCodes.Done;

        public override void Admitted(Hero hero, SysMapVo map)
        {
            base.Admitted(hero, map);
            // The attempt is spent on admission, not on arrival or victory. Calls starts at zero
            // with it, so bosses paid for in an earlier fight give nothing here.
            hero.Today<Attempts>().Used++;
            (hero.State<Calls>().Paid, hero.State<Calls>().Beaten) = (0, 0);
            // Each fight is bought anew.
            World.Feature<Inspiration>().End(InspiredFight, 0, hero);
            change.SendPurity(hero);
        }

        // Its client still shows the figures of the last fight.
        public override void Arrived(Hero hero)
        {
            base.Arrived(hero);
            // Picks up after the bosses already beaten. With 2 paid and 1 beaten, the count starts
            // at 1, so Call brings the second boss again without payment, and the third has to be
            // paid for.
            if (wave == 0) bosses = hero.State<Calls>().Beaten;
            Tell();
        }

        void Tell() => Place.Send(Reply_8.write_8_96(
        [
            new() { key = Monsters, val = beaten }, new() { key = Gained, val = learned }, new() { key = WaveEnds, val = waveEnds },
            new() { key = Summoned, val = (ulong)bosses }, new() { key = SummonRests, val = bossRests }, new() { key = WaveNumber, val = (ulong)wave },
        ]));

        // ---- waves: the next one comes when its time is there, or when nobody is left

        public override void NextWave()
        {
            // Does nothing while beasts are left or when the waves are used up, so it may be
            // called at any time.
            if (!IsOver && Place.Beasts.Count == 0 && wave < Waves.Count) Come();
        }

        void Come()
        {
            // Callers must make sure that a wave is left. The index moves on first, so the line
            // below sees whether another one follows.
            Spawn(Waves[wave++]);
            waveEnds = wave < Waves.Count ? World.Timestamp + WaveSeconds : 0;
            Tell();
        }

        public override void Beat()
        {
            base.Beat();
            if (IsOver || wave == 0) return;
            if (waveEnds != 0 && World.Timestamp >= waveEnds) Come();
            // After a refusal the automatic calling is switched off, or the same failed call would
            // be repeated at each beat.
            if (CallsByItself && World.Timestamp >= bossRests && bosses < Summons.Count && Place.Heroes is [var hero, ..]
                && Call(hero) is not ResultCodes.Done and var code) StopCalling(hero, code);
        }

        public override void Reward(Hero killer, Beast beast)
        {
            // A twentieth of the minute's wage, paid at once. The sum in learned is only for show,
            // on the panel and at the end.
            ulong lesson = Wages.Experience(beast.Kind.lvl) / 20;
            learned += lesson;
            World.Feature<Growth>().Learn(killer, lesson, fromFight: true);
        }

        public override void Fell(Beast beast)
        {
            beaten++;
            // Group 0 marks a boss that was called. All heroes present get the credit, whoever
            // struck the last blow.
            if (beast.Home.Group == 0)
            {
                foreach (var hero in Place.Heroes) hero.State<Calls>().Beaten++;
                change.Purify(PurityOfABoss);
            }
            // Spoils are booked only when no beast at all is left, so a wave that still has one
            // standing brings nothing if the fight ends. If wave 3 came while some of wave 2
            // stood, cleared is 1 and wave 3, and clearing the place books drops 2 and 3.
            if (Place.Beasts.Count == 0 && !IsOver)
            {
                // Some were still standing when the next ones came.
                for (; cleared < wave; cleared++)
                {
                    spoils.AddRange(DropOf(cleared + 1));
                    change.Purify(PurityOfAWave);
                }
                if (wave == Waves.Count) End(won: true);
                else Come();
            }
            Tell();
        }

        Goods[] DropOf(int number)
        {
            uint setting = Place.Map == FirstAltar ? FirstDrops : SecondDrops;
            // Waves are numbered from 1 here, the list from 0. A wave without an entry falls back
            // to drop list 0.
            return World.Rules.Drop(World.Rules.Row<SysMiscClient>(setting)?.num.FirstOrDefault()?.ElementAtOrDefault(number - 1) ?? 0);
        }

        // ---- bosses for gold

        public ushort Call(Hero hero)
        {
            if (IsOver || wave == 0) return SecondChange.Refused.NotNow;
            if (Summons.ElementAtOrDefault(bosses) is not { } next) return SecondChange.Refused.NoSummons;
            if (World.Timestamp < bossRests) return SecondChange.Refused.TooSoon;
            var calls = hero.State<Calls>();
            // Payment comes after all other checks, so a call refused for another reason costs
            // nothing. A boss already covered by Paid is free.
            ushort code = calls.Paid > bosses ? ResultCodes.Done : hero.Goods.Take(new Goods(Money.OfType((uint)next.summon_coin_type), (ulong)next.cost));
            if (code != ResultCodes.Done) return code;
            // The larger value is kept, so calling an already paid boss again does not lower what
            // was paid: with Paid at 3 and bosses going from 1 to 2, it stays 3.
            calls.Paid = Math.Max(calls.Paid, ++bosses);
            bossRests = World.Timestamp + BossRests;
            var (x, y) = (hero.Character.X, hero.Character.Y);
            // The boss appears 20 to the side of the hero who called, at the same height. The 0
            // goes with the test in Fell that tells bosses from waves.
            Spawn(new MapThing((int)BossOf(Place.Map), (ushort)(x + BossColumn), y, MapPlan.Monster, 0));
            Tell();
            return code;
        }

        /// <summary>Whoever relies on bosses to come hears why none does any more.</summary>
        void StopCalling(Hero hero, ushort code)
        {
            CallsByItself = false;
            hero.Send(Reply_8.write_8_97(code));
            hero.Send(Reply_8.write_8_100(ResultCodes.Done, false));
        }

        static uint BossOf(uint map) => map == FirstAltar ? 12703u : 12713u;

        // ---- the end: what was reached is kept, however it ends

        public override void Died(Hero hero) => End(won: true);
        protected override void TimeUp() => End(won: true);

        protected override void Win(Hero hero)
        {
            // Summons are called in order, so the number beaten picks the first rows of the list.
            // Drops of the same kind are joined with the spoils before they are granted and shown.
            var gains = Goods.Joined([.. spoils, .. Summons.Take(hero.State<Calls>().Beaten).SelectMany(boss => World.Rules.Drop((uint)boss.drop_id))]);
            hero.Goods.Grant(gains);
            // Experience is listed but not granted here, as Reward has already paid it kill by
            // kill.
            hero.Send(Reply_8.write_8_99(
            [
                new() { key = Goods.Experience, val = learned },
                .. gains.Select(one => new PKeyValue64 { key = one.Id, val = one.Count }),
            ]));
        }
    }
}
