/*
 * Adds up what a hero recharges, in tenths, and hands out the steps of rewards against that sum. A
 * Paid event raises the sum in the hero's Account and sends the progress; a claim reads the same
 * sum and the set of claimed steps, gives the goods and then records the step. StateOf and Times
 * answer for the full list, for the progress and for the claim, so all three follow the same rule.
 * Steps count from 0 in the code, but from 1 in messages and in the Claimed set.
 */
namespace Realm.Practice.Features;

/// <summary>Rewards for all that a hero has ever recharged. Each step is claimed once, whenever the hero likes.</summary>
public sealed class RechargeRewards : PracticeFeature
{
    public static class Refused
    {
        public const ushort NotYet = 42903, ClaimedAlready = 42904;
    }

    const uint Activity = 1;
    const byte OfRecharges = 1, Missing = 0, Claimable = 1, Claimed = 2;

    /// <summary>By the money that they take, in tenths.</summary>
    static readonly (uint Needs, Goods[] Holds)[] steps =
    [
        (10, [new(1025), new(100240, 5), new(Money.Gold, 2_000)]),
        (50, [new(1022, 2), new(100136, 5), new(Money.Gold, 5_000)]),
        (150, [new(1026), new(100020, 2), new(Money.Gold, 10_000)]),
        (300, [new(1027), new(1041, 2), new(110001, 5), new(Money.Gold, 15_000)]),
        (600, [new(1024, 2), new(100238, 3), new(Money.BoundDiamonds, 100)]),
        (1000, [new(1026, 2), new(100073, 3), new(Money.Gold, 40_000)]),
        (2000, [new(191050), new(100012), new(Money.BoundDiamonds, 300)]),
        (3500, [new(1027, 3), new(110002, 5), new(Money.Gold, 100_000)]),
        (5000, [new(191050, 2), new(1026, 5), new(Money.BoundDiamonds, 800)]),
    ];

    sealed class Account
    {
        /// <summary>
        /// Prices come in hundredths, and each payment is rounded by itself: 99 gives (99 + 5) / 10
        /// = 10, which just reaches the first step.
        /// </summary>
        public uint Tenths { get; set; }
        public SortedSet<byte> Claimed { get; set; } = [];
    }

    protected override void Register()
    {
        On<Request_29_14>((hero, _) => Send(hero));
        // The client counts steps from 1. An index of 0 becomes -1 here, which Claim refuses.
        On<Request_29_16>((hero, wish) => hero.Send(Reply_29.write_29_16(
            wish.id == Activity ? Claim(hero, wish.index - 1) : Other<PayEvents>().Claim(hero, wish.id, wish.index - 1), wish.id, wish.index)));
        When<Paid>(payment =>
        {
            if (!payment.IsRecharge) return;
            // 0.99 counts as 1, so that nobody stands a hair below a step.
            payment.Hero.State<Account>().Tenths += (payment.Product.Price + 5) / 10;
            SendProgress(payment.Hero);
        });
    }

    /// <summary>These come first: the store's page shows the first list that counts recharges.</summary>
    public void Send(Hero hero) => hero.Send(Reply_29.write_29_14([new()
    {
        id = Activity, type = OfRecharges, value = hero.State<Account>().Tenths, data = [.. steps.Select((step, at) => new PPayData
        {
            index = (byte)(at + 1), value = step.Needs, state = StateOf(hero, at), reward = Goods.Records(step.Holds), times = Times(hero, at), limitTimes = 1,
        })],
    }, .. Other<PayEvents>().Records(hero)]));

    /// <summary>
    /// Claimed is tested first, because the sum still reaches a step after its claim. With 120
    /// tenths the steps that need 10 and 50 are claimable, and the one that needs 150 is missing.
    /// </summary>
    static byte StateOf(Hero hero, int step) => Times(hero, step) > 0 ? Claimed : hero.State<Account>().Tenths >= steps[step].Needs ? Claimable : Missing;
    static uint Times(Hero hero, int step) => hero.State<Account>().Claimed.Contains((byte)(step + 1)) ? 1u : 0;

    static void SendProgress(Hero hero) => hero.Send(Reply_29.write_29_15([new()
    {
        id = Activity, value = hero.State<Account>().Tenths,
        state = [.. steps.Select((_, at) => new PPayIndexState { index = (byte)(at + 1), state = StateOf(hero, at), times = Times(hero, at) })],
    }]));

    static ushort Claim(Hero hero, int step)
    {
        // The range comes before StateOf, which would throw on a step outside the array.
        if (step < 0 || step >= steps.Length || StateOf(hero, step) == Missing) return Refused.NotYet;
        if (StateOf(hero, step) == Claimed) return Refused.ClaimedAlready;
        ushort code = hero.Goods.Give(steps[step].Holds);
        if (code != ResultCodes.Done) return code;
        // Marked only after Give has answered Done, so a refusal leaves the step claimable.
        hero.State<Account>().Claimed.Add((byte)(step + 1));
        Bag.ShowGains(hero, steps[step].Holds, RewardPopUp.Lines);
        return code;
    }
}
