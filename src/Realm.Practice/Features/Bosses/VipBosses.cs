/*
 * Lets a hero fight each boss of the guests' group alone and be paid for it once a day. RulesFor
 * gives the boss's map its GuestRules, whose Admit checks the hero and whose Win notes the boss in
 * Beaten before it pays. Send shows that set to the client on request, after a win and when the
 * day changes.
 */
namespace Realm.Practice.Features;

/// <summary>The guests of honour. Each is fought alone, once a day, by whoever has read so many chapters.</summary>
sealed class VipBosses : PracticeFeature
{
    static class Refused
    {
        public const ushort NotInvited = 40895, BeatenToday = 40896;
    }

    const uint Function = 517;

    sealed class Beaten
    {
        public SortedSet<uint> Bosses { get; set; } = [];
    }

    sealed class GuestRules(PracticeWorld world, VipBosses guests, SysBossFight boss) : LoneBossRules(world, boss)
    {
        /// <summary>
        /// The first condition that fails picks the code. Boss.enter is measured against VipOf
        /// here, not against the hero's level.
        /// </summary>
        public override ushort Admit(Hero hero, SysMapVo map) =>
            !hero.HasOpen(Function) ? MapRules.Refused.TooWeak
            : Chapters.VipOf(hero) < Boss.enter ? VipBosses.Refused.NotInvited
            : hero.Today<Beaten>().Bosses.Contains(Boss.monster) ? VipBosses.Refused.BeatenToday
            : base.Admit(hero, map);

        protected override void Win(Hero hero)
        {
            // It may have been won in another place meanwhile.
            if (!hero.Today<Beaten>().Bosses.Add(Boss.monster)) return;
            guests.Send(hero);
            var spoils = Hunts.Pay(hero, Boss, ownsIt: true);
            hero.Send(Reply_4.write_4_15(ResultCodes.Done));
            ShowSpoils(hero, spoils, RewardPopUp.Dungeon);
        }
    }

    IEnumerable<SysBossFight> Guests => Rules.Rows<SysBossFight>().Where(boss => boss.group == BossHunts.Guests);

    protected override void Register()
    {
        On<Request_8_79>((hero, _) => Send(hero));
        When<DayChanged>(day => Send(day.Hero));
    }

    protected internal override MapRules? RulesFor(SysMapVo map) => Guests.FirstOrDefault(boss => boss.map == map.id) is { } boss ? new GuestRules(World, this, boss) : null;

    /// <summary>
    /// The value is 1 for a guest still to be beaten today and 0 afterwards, so Win calls this only
    /// once the boss is in the set.
    /// </summary>
    void Send(Hero hero) =>
        hero.Send(Reply_8.write_8_79([.. Guests.Select(boss => new PKeyValue { key = boss.monster, val = hero.Today<Beaten>().Bosses.Contains(boss.monster) ? 0u : 1 })]));
}
