/*
 * Counts what heroes recharge and lets them claim rewards at fixed sums, in one account for the
 * current day and one for the golden event. A Paid recharge is added to the day's account, and to
 * the event's while that is open, and the new standing is sent. Claims for both go through StateOf
 * and Claim, which work on whichever account and table of steps they are given. Today must be used
 * to reach the day's account, because it settles a finished day first; the event's is settled when
 * the event closes.
 */
using Refused = Realm.Practice.Features.RechargeRewards.Refused;

namespace Realm.Practice.Features;

/// <summary>
/// Rewards for the recharges of one day, and for those of seven golden days, each of which opens one more. What was earned and not fetched
/// comes by letter.
/// </summary>
sealed class RechargeEvents : PracticeFeature
{
    const uint Function = 436, Daily = 1;

    /// <summary>By the money that they take on one day, in tenths.</summary>
    static readonly (uint Needs, Goods[] Holds)[] ofDay =
    [
        (10, [new(Money.Pearls, 30), new(1022, 2), new(Money.Gold, 3_000)]),
        (50, [new(Money.Pearls, 60), new(100049, 3), new(Money.Gold, 6_000)]),
        (150, [new(Money.Pearls, 120), new(110001, 3), new(100240, 3)]),
        (300, [new(Money.Pearls, 200), new(1027), new(100050, 2)]),
        (600, [new(Money.Pearls, 350), new(1026), new(110001, 5)]),
        (1000, [new(Money.Pearls, 500), new(100012), new(1027, 2)]),
        (2000, [new(Money.Pearls, 900), new(191050), new(1026, 2)]),
    ];

    /// <summary>By their days. The sums count from the first one on.</summary>
    static readonly (uint Needs, Goods[] Holds)[] ofEvent =
    [
        (10, [new(101001), new(Money.BoundDiamonds, 20), new(1022, 3)]),
        (60, [new(100403, 5), new(Money.BoundDiamonds, 40), new(1025, 2)]),
        (110, [new(160007, 5), new(Money.BoundDiamonds, 60), new(110001, 3)]),
        (200, [new(101001, 2), new(Money.BoundDiamonds, 80), new(1027)]),
        (300, [new(100012), new(Money.BoundDiamonds, 100), new(100050, 3)]),
        (400, [new(1026), new(Money.BoundDiamonds, 150), new(110002, 2)]),
        (500, [new(7002), new(Money.BoundDiamonds, 300), new(101001, 3)]),
    ];

    /// <summary>Recharges in tenths, and the steps that were claimed, from 1 on.</summary>
    class Account
    {
        /// <summary>
        /// Each recharge adds (price + 5) / 10 in whole numbers: prices of 99 and 499 add 10 and
        /// 50, so the sum is 60 and the daily steps at 10 and 50 are reached.
        /// </summary>
        public uint Tenths { get; set; }
        public SortedSet<uint> Claimed { get; set; } = [];
    }

    sealed class DayAccount : Account
    {
        /// <summary>
        /// The World.Day on which these sums were begun; Today compares it to see whether they are
        /// out of date.
        /// </summary>
        public int Day { get; set; }
    }

    DayEvent golden = null!;

    protected override void Register()
    {
        golden = Other<EventDays>().Add("recharges", Function, Season.SinceOpening(8, 14, every: 28));
        golden.Tells(SendEvent);
        golden.Closes(hero => SendUnclaimed(hero, golden.Kept<Account>(hero), ofEvent));
        On<Request_29_105>((hero, _) => SendDay(hero));
        On<Request_29_107>((hero, _) => SendEvent(hero));
        On<Request_29_106>((hero, wish) =>
        {
            // The client names a daily step by the sum it needs, not by its number. An unknown sum
            // gives -1, which Claim refuses as NotYet.
            int step = Array.FindIndex(ofDay, step => step.Needs == wish.diam);
            hero.Send(Reply_29.write_29_106(wish.id == Daily ? Claim(hero, Today(hero), ofDay, step) : Refused.NotYet, wish.id, wish.diam));
        });
        // Golden steps are numbered from 1, and a step cannot be claimed before its day however
        // much was paid. An id of 0 becomes index -1 and is refused in Claim.
        On<Request_29_108>((hero, wish) => hero.Send(Reply_29.write_29_108(golden.IsOpenTo(hero) && wish.id <= golden.Day
            ? Claim(hero, golden.Kept<Account>(hero), ofEvent, (int)wish.id - 1) : Refused.NotYet, wish.id)));
        When<Entered>(entered => SendDay(entered.Hero));
        When<LevelChanged>(grown => SendDay(grown.Hero));
        When<DayChanged>(day =>
        {
            SendDay(day.Hero);
            SendEvent(day.Hero);
        });
        When<Paid>(payment =>
        {
            if (!payment.IsRecharge) return;
            // 0.99 counts as 1, so that nobody stands a hair below a step.
            uint tenths = (payment.Product.Price + 5) / 10;
            Today(payment.Hero).Tenths += tenths;
            SendDay(payment.Hero);
            // The day's account has been credited by now; outside the event there is nothing more
            // to count.
            if (!golden.IsOpenTo(payment.Hero)) return;
            golden.Kept<Account>(payment.Hero).Tenths += tenths;
            SendEvent(payment.Hero);
        });
    }

    /// <summary>The account of today. What the last one still held is sent when it is over.</summary>
    DayAccount Today(Hero hero)
    {
        var account = hero.State<DayAccount>();
        if (!World.IsOver(account.Day)) return account;
        // Must come before the reset below, since it reads the old sum and claims. A fresh account
        // holds 0 tenths, reaches no step and so causes no letter.
        SendUnclaimed(hero, account, ofDay);
        (account.Day, account.Tenths, account.Claimed) = (World.Day, 0, []);
        return account;
    }

    void SendUnclaimed(Hero hero, Account account, (uint Needs, Goods[] Holds)[] steps)
    {
        Goods[] left = [.. steps.Where((step, at) => StateOf(account, steps, at) == Claimable).SelectMany(step => step.Holds)];
        if (left.Length == 0) return;
        // Marks every step as claimed, so that settling the same account again finds nothing left
        // to send.
        account.Claimed.UnionWith(Enumerable.Range(1, steps.Length).Select(step => (uint)step));
        Other<Mail>().Send(hero, "Left at the store", "You had earned more for your recharges than you took. Here is the rest.", left);
    }

    // ---- steps

    const byte Missing = 0, Claimable = 1, Claimed = 2;

    /// <summary>
    /// A claim outweighs the sum, so a step that was taken stays Claimed while the sum grows.
    /// </summary>
    static byte StateOf(Account account, (uint Needs, Goods[] Holds)[] steps, int at) =>
        account.Claimed.Contains((uint)at + 1) ? Claimed : account.Tenths >= steps[at].Needs ? Claimable : Missing;

    static ushort Claim(Hero hero, Account account, (uint Needs, Goods[] Holds)[] steps, int at)
    {
        // The range is tested first because StateOf indexes the table with it.
        if (at < 0 || at >= steps.Length || StateOf(account, steps, at) == Missing) return Refused.NotYet;
        if (StateOf(account, steps, at) == Claimed) return Refused.ClaimedAlready;
        ushort code = hero.Goods.Give(steps[at].Holds);
        if (code != ResultCodes.Done) return code;
        // Noted only once the goods were given: after a refusal the step is still claimable.
        account.Claimed.Add((uint)at + 1);
        Bag.ShowGains(hero, steps[at].Holds, RewardPopUp.Lines);
        return code;
    }

    // ---- what the client is told

    void SendDay(Hero hero)
    {
        if (!hero.HasOpen(Function)) return;
        // Also settles the day before if it is over, so sending can cause a letter.
        var account = Today(hero);
        hero.Send(Reply_29.write_29_105(Daily, account.Tenths, [.. ofDay.Select((step, at) => new PDailyPayGrade
        {
            diam = step.Needs, state = StateOf(account, ofDay, at), reward = Goods.Records(step.Holds),
        })]));
    }

    void SendEvent(Hero hero)
    {
        // A closed event is answered with zeros and no steps, so the client still gets a reply.
        if (!golden.IsOpenTo(hero))
        {
            hero.Send(Reply_29.write_29_107(0, 0, []));
            return;
        }
        // The sum alone does not open a step here: with 120 tenths on day 2, the steps at 10 and
        // 60 are claimable, while the one at 110 is shown as Missing until day 3.
        var account = golden.Kept<Account>(hero);
        hero.Send(Reply_29.write_29_107(golden.Ends, (uint)golden.Day, [.. ofEvent.Select((step, at) => new PTotalPayGrade
        {
            id = (uint)at + 1, days = (byte)(at + 1), needPay = step.Needs, sumPay = account.Tenths, reward = Goods.Records(step.Holds),
            state = at < golden.Day ? StateOf(account, ofEvent, at) : Missing,
        })]));
    }
}
