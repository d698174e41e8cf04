/*
 * Keeps a calendar of signings for each hero, with chests for reaching certain numbers of them.
 * Requests either sign for today or open a chest, and a success is followed by the new state of
 * the sheet. Sheet holds the progress; it changes only after Bag.Pay has reported Done. A full
 * sheet is replaced at the next change of day, not at the last signing, which leaves the rest of
 * that day for opening chests.
 */
using Refused = Realm.Practice.Features.RechargeRewards.Refused;

namespace Realm.Practice.Features;

/// <summary>
/// The sign-in calendar. It counts the days on which a hero has signed, not those of a month: nobody misses one. After the last it begins
/// anew, and chests that were not opened come by letter.
/// </summary>
sealed class SignInCalendar : PracticeFeature
{
    const uint Function = 16;
    const byte ForToday = 0, ForDays = 2, CanSign = 1, HasSigned = 2;

    sealed class Sheet
    {
        /// <summary>The day of the last signing.</summary>
        public int LastDay { get; set; }
        /// <summary>
        /// Runs from 0 to Days, and also names the last row of SysSignVo that was paid.
        /// </summary>
        public int Signed { get; set; }
        public SortedSet<ushort> Chests { get; set; } = [];
    }

    int Days => Rules.Rows<SysSignVo>().Count();

    protected override void Register()
    {
        On<Request_29_3>((hero, _) => Send(hero));
        On<Request_29_4>((hero, wish) =>
        {
            ushort code = !hero.HasOpen(Function) ? Refused.NotYet : wish.signOpt switch
            {
                ForToday => Sign(hero), ForDays => OpenChest(hero, wish.signDate), _ => Refused.NotYet,
            };
            hero.Send(Reply_29.write_29_4(code));
            if (code == ResultCodes.Done) Send(hero);
        });
        When<DayChanged>(day =>
        {
            if (day.Hero.State<Sheet>().Signed >= Days) BeginAnew(day.Hero);
            Send(day.Hero);
        });
    }

    /// <summary>
    /// Two conditions: the sheet has room, and the day of the last signing is over.
    /// </summary>
    bool MaySign(Hero hero) => hero.State<Sheet>().Signed < Days && World.IsOver(hero.State<Sheet>().LastDay);

    void Send(Hero hero)
    {
        var sheet = hero.State<Sheet>();
        bool may = MaySign(hero);
        // The number sent includes today's signing while it is still to be done: after 4 signings
        // it is 5 if the hero may sign and 4 if not, with days 1 to 4 listed as signed in both
        // cases.
        hero.Send(Reply_29.write_29_3((ushort)(sheet.Signed + (may ? 1 : 0)), 0, may ? CanSign : HasSigned, retroactive: 0, maxRetroactive: 0,
            [.. Enumerable.Range(1, sheet.Signed).Select(day => (ushort)day)], [.. sheet.Chests]));
    }

    ushort Sign(Hero hero)
    {
        if (!MaySign(hero)) return Refused.ClaimedAlready;
        // MaySign has shown that Signed is below Days, so this row exists as long as the ids run
        // from 1 without a gap.
        var today = Rules.Row<SysSignVo>((uint)hero.State<Sheet>().Signed + 1)!;
        // A row with vip 0 never doubles; otherwise a hero of that VIP level or above gets twice
        // the count.
        ulong times = today.vip != 0 && Chapters.VipOf(hero) >= today.vip ? 2ul : 1;
        Goods[] gains = ItemUse.Numbers(today.goods) is [var id, var count] ? [new(id, count * times)] : [];
        ushort code = Bag.Pay(hero, gains, RewardPopUp.Lines);
        if (code == ResultCodes.Done) (hero.State<Sheet>().LastDay, hero.State<Sheet>().Signed) = (World.Day, hero.State<Sheet>().Signed + 1);
        return code;
    }

    ushort OpenChest(Hero hero, ushort days)
    {
        if (Rules.Row<SysSignReward>(days) is not { } chest || hero.State<Sheet>().Signed < days) return Refused.NotYet;
        if (hero.State<Sheet>().Chests.Contains(days)) return Refused.ClaimedAlready;
        ushort code = Bag.Pay(hero, Goods.From(chest.reward), RewardPopUp.Lines);
        if (code == ResultCodes.Done) hero.State<Sheet>().Chests.Add(days);
        return code;
    }

    void BeginAnew(Hero hero)
    {
        var sheet = hero.State<Sheet>();
        // Gathered before the sheet is emptied. The days of the chests need no check, because a
        // new calendar begins only when the old one is full.
        Goods[] left = [.. Rules.Rows<SysSignReward>().Where(chest => !sheet.Chests.Contains((ushort)chest.day)).SelectMany(chest => Goods.From(chest.reward))];
        (sheet.Signed, sheet.Chests) = (0, []);
        if (left.Length > 0) Other<Mail>().Send(hero, "Your chests", "A new calendar has begun, and you had left chests of the old one closed.|Here is what was in them.", left);
    }
}
