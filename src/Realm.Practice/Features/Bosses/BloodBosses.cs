/*
 * Runs the boss maps that admit heroes by blood gear and remaining attempts. RulesFor gives each
 * such map its own BloodRules, which checks who enters, times the boss's return and pays at its
 * fall, while the outer feature counts the attempts. Whenever a boss of this group wakes or falls,
 * all playing heroes get fresh return times and attempts.
 */
namespace Realm.Practice.Features;

/// <summary>The blood bosses, who deal only with heroes in strong enough blood gear.</summary>
sealed class BloodBosses() : CountedBosses(BossHunts.Blood, Function, attemptsADay: 3, ticket: 100618, purchaseKind: 4, prices: 1041, Refused.NoPurchases)
{
    static class Refused
    {
        public const ushort NoAttempts = 56301, GearTooWeak = 56302, NoPurchases = 56303;
    }

    const uint Function = 364;
    /// <summary>Clients count only minutes and seconds, so all are back within the hour.</summary>
    const double Rest = 900, RestAFloor = 300;
    static readonly AchievementGroup beaten = new(4, 8);

    sealed class BloodRules(PracticeWorld world, BloodBosses bosses, SysBossFight boss) : BossRules(world, boss)
    {
        /// <summary>
        /// Floor 1 rests 900 seconds, floor 3 rests 900 + 300 * 2 = 1500.
        /// </summary>
        protected override double Rest => BloodBosses.Rest + RestAFloor * (Boss.floor - 1);
        protected override uint Function => BloodBosses.Function;

        /// <summary>
        /// Attempts come first, so a hero lacking both hears NoAttempts; power equal to the boss's
        /// score is enough.
        /// </summary>
        protected override ushort Check(Hero hero) => bosses.Left(hero) == 0 ? BloodBosses.Refused.NoAttempts
            : World.Feature<BloodGear>().Power(hero) < Boss.score ? BloodBosses.Refused.GearTooWeak : ResultCodes.Done;

        /// <summary>The panel over the fight reads the one, the result the other.</summary>
        protected override void ShowOwner(Hero to, Hero? owner)
        {
            to.Send(Named(owner, Reply_163.write_163_3));
            to.Send(Named(owner, Reply_157.write_157_5));
        }

        protected override int UseAttempts(Hero hero)
        {
            // Entering used up no attempt, so this looks again at the fall; 0 keeps the hero from
            // being paid.
            if (bosses.Left(hero) == 0) return 0;
            bosses.Use(hero);
            return 1;
        }

        protected override void Pay(Hero hero, bool ownsIt, int attempts)
        {
            var spoils = Hunts.Pay(hero, Boss, ownsIt, attempts);
            // This holds for the owner's whole side, so paid teammates advance the achievement,
            // too.
            if (ownsIt) World.Feature<Achievements>().Add(hero, beaten);
            Bag.ShowGains(hero, spoils, RewardPopUp.DarkBoss);
        }
    }

    protected override void Register()
    {
        base.Register();
        On<Request_163_1>((hero, _) => Send(hero));
        When<BossAwake>(awake => TellAll(awake.Boss));
        When<BossFallen>(fallen => TellAll(fallen.Boss));
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => Bosses.FirstOrDefault(boss => boss.map == map.id) is { } boss ? new BloodRules(World, this, boss) : null;

    void TellAll(SysBossFight boss)
    {
        if (boss.group != BossHunts.Blood) return;
        foreach (var hero in World.Heroes.Playing) Send(hero);
    }

    /// <summary>
    /// Attempts are capped at 255, as a bare cast to byte would turn 256 into 0.
    /// </summary>
    protected override void Send(Hero hero) => hero.Send(Reply_163.write_163_1(
        [.. Bosses.Select(boss => new PBossSimple { bossId = boss.monster, rebornTime = Other<Lairs>().Of(BossRules.LairOf(boss.monster)).Returns })],
        (byte)Math.Min(byte.MaxValue, Left(hero)), Bought(hero)));
}
