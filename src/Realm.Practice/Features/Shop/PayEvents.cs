/*
 * Keeps an account for each hero and event of the diamonds recharged or spent, and gives out the
 * rewards of the steps reached. Add registers an event and hooks into its days; payments and
 * losses of diamonds then flow through Count, which raises the totals and tells the client. A
 * step's state is not stored but worked out by StateOf from the total and the claimed steps, and
 * Records, Claim and the closing mail all rely on it. What is still claimable when the days close
 * goes out by mail.
 */
using Refused = Realm.Practice.Features.RechargeRewards.Refused;

namespace Realm.Practice.Features;

/// <summary>Steps of an event that reward what a hero recharges or spends while it runs, in diamonds.</summary>
/// <param name="Id">From 2 on: 1 are the rewards that the store gives at all times.</param>
/// <param name="Page">Which window shows it.</param>
public sealed record PayEvent(uint Id, PayEvent.Counted Counts, PayEvent.Window Page, DayEvent Days, params IReadOnlyList<(uint Needs, Goods[] Holds)> Steps)
{
    /// <summary>
    /// The numbers go to the client as the event's type, so they must stay as they are.
    /// </summary>
    public enum Counted : byte { Recharges = 1, Spending = 3 }
    public enum Window : byte { Festival = 1, Celebration = 2 }

    /// <summary>What its page says of it.</summary>
    public string Text { get; init; } = "";
}

/// <summary>Counts and pays the steps that events add. Their list is <see cref="RechargeRewards"/>'s, which comes first in it.</summary>
public sealed class PayEvents : PracticeFeature
{
    const byte Missing = 0, Claimable = 1, Claimed = 2;

    /// <summary>By event; new in each run.</summary>
    sealed class Accounts
    {
        public SortedDictionary<uint, Account> Of { get; set; } = [];
    }

    public sealed class Account
    {
        /// <summary>
        /// The running total; claiming a step takes nothing from it, so one sum can reach several
        /// steps.
        /// </summary>
        public uint Diamonds { get; set; }
        /// <summary>
        /// Positions counted from 0, while the client is sent the same steps counted from 1.
        /// </summary>
        public SortedSet<int> Claimed { get; set; } = [];
    }

    readonly List<PayEvent> events = [];
    /// <summary>
    /// Events may share their days. The callbacks are hooked up once for each, or the list would be
    /// sent once per event.
    /// </summary>
    readonly HashSet<DayEvent> heard = [];

    protected override void Register()
    {
        When<Paid>(payment =>
        {
            if (payment.IsRecharge) Count(payment.Hero, PayEvent.Counted.Recharges, payment.Product.Diamonds);
        });
        When<GoodsChanged>(change =>
        {
            // A loss has a negative sign and is turned round: a change of -50 counts as 50 spent.
            if (change is { GoodsId: Money.Diamonds, Change: < 0 }) Count(change.Hero, PayEvent.Counted.Spending, (ulong)-change.Change);
        });
    }

    public void Add(PayEvent added)
    {
        events.Add(added);
        if (!heard.Add(added.Days)) return;
        added.Days.Tells(Other<RechargeRewards>().Send);
        added.Days.Closes(hero => SendUnclaimed(hero, added.Days));
    }

    internal IEnumerable<PPayActivityInfo> Records(Hero hero) => events.Where(each => each.Days.IsOpenTo(hero)).Select(each => new PPayActivityInfo
    {
        id = each.Id, type = (byte)each.Counts, showType = (byte)each.Page, desc = each.Text, value = Of(hero, each).Diamonds,
        startTime = each.Days.Began, endTime = each.Days.Ends, data = [.. each.Steps.Select((step, at) => new PPayData
        {
            index = (byte)(at + 1), value = step.Needs, state = StateOf(hero, each, at), reward = Goods.Records(step.Holds), limitTimes = 1,
            times = Of(hero, each).Claimed.Contains(at) ? 1u : 0,
        })],
    });

    /// <summary>
    /// Expects the step counted from 0. The range is checked before StateOf, which indexes the
    /// steps directly.
    /// </summary>
    internal ushort Claim(Hero hero, uint id, int step)
    {
        if (events.Find(each => each.Id == id && each.Days.IsOpenTo(hero)) is not { } asked || step < 0 || step >= asked.Steps.Count
            || StateOf(hero, asked, step) == Missing) return Refused.NotYet;
        if (StateOf(hero, asked, step) == Claimed) return Refused.ClaimedAlready;
        var gains = asked.Steps[step].Holds;
        ushort code = hero.Goods.Give(gains);
        // When the goods cannot be given the step is not marked, so it can be claimed later.
        if (code != ResultCodes.Done) return code;
        Of(hero, asked).Claimed.Add(step);
        Bag.ShowGains(hero, gains, RewardPopUp.Lines);
        return code;
    }

    /// <summary>
    /// Creates the account on first use, so even reading a state leaves an empty one behind.
    /// </summary>
    static Account Of(Hero hero, PayEvent asked)
    {
        var accounts = asked.Days.Kept<Accounts>(hero).Of;
        if (!accounts.TryGetValue(asked.Id, out var account)) accounts[asked.Id] = account = new();
        return account;
    }

    /// <summary>
    /// Claimed is tested first because the total still covers a step after it is paid. With steps
    /// at 100 and 500 and a total of 300, the first is claimable and the second missing.
    /// </summary>
    static byte StateOf(Hero hero, PayEvent asked, int step) => Of(hero, asked).Claimed.Contains(step) ? Claimed
        : Of(hero, asked).Diamonds >= asked.Steps[step].Needs ? Claimable : Missing;

    void Count(Hero hero, PayEvent.Counted counted, ulong diamonds)
    {
        if (hero.IsWanderer) return;
        foreach (var each in events)
        {
            if (each.Counts != counted || !each.Days.IsOpenTo(hero)) continue;
            var account = Of(hero, each);
            // The sum is made in 64 bits and then capped, so the total stops at the largest uint
            // instead of wrapping round to a small one.
            account.Diamonds = (uint)Math.Min(uint.MaxValue, account.Diamonds + diamonds);
            hero.Send(Reply_29.write_29_15([new()
            {
                id = each.Id, value = account.Diamonds, state = [.. each.Steps.Select((_, at) => new PPayIndexState
                {
                    index = (byte)(at + 1), state = StateOf(hero, each, at), times = account.Claimed.Contains(at) ? 1u : 0,
                })],
            }]));
        }
    }

    /// <summary>
    /// Covers all events that share these days, with one mail for each that has something left.
    /// </summary>
    void SendUnclaimed(Hero hero, DayEvent days)
    {
        foreach (var each in events.Where(each => each.Days == days))
        {
            List<int> left = [.. Enumerable.Range(0, each.Steps.Count).Where(step => StateOf(hero, each, step) == Claimable)];
            if (left.Count == 0) continue;
            // Marked as claimed along with the mail, so that another call finds nothing left to
            // send.
            Of(hero, each).Claimed.UnionWith(left);
            Other<Mail>().Send(hero, "Left behind", "The event is over, and you had earned more than you took. Here it is.",
                left.SelectMany(step => each.Steps[step].Holds));
        }
    }
}
