namespace Realm.Game.Modules.Welfare.Recharge;

// The growth funds: each is bought once and pays back step by step.
public sealed partial class CActivityMode
{
    public const int FundPages = 3;

    /// <summary>By page: the fund's purchase and its steps, those that can be claimed first.</summary>
    public readonly List<PGrowFund>[] GrowthFundList = [[], [], []];
    /// <summary>By page: what it has paid, and what it pays in all.</summary>
    public readonly ulong[] claimedDiamond = new ulong[FundPages], totalDiamond = new ulong[FundPages];
    /// <summary>By page: a step can be claimed.</summary>
    public readonly bool[] growthFundTips = new bool[FundPages];

    public bool growthFundTip
    {
        get
        {
            foreach (bool waits in growthFundTips)
                if (waits) return true;
            return false;
        }
    }

    public bool HasGrowthFunds => Array.Exists(GrowthFundList, static page => page.Count > 0);

    /// <summary>What a step pays; 0 for one that pays nothing.</summary>
    public static ulong Payout(PGrowFund fund) => fund.reward is [var first, ..] ? first.count : 0;

    /// <summary>All funds. One of a page that the window does not have is left out.</summary>
    public void UpdateGrowthFundlist(List<PGrowFund> info)
    {
        for (int page = 0; page < FundPages; page++)
        {
            GrowthFundList[page].Clear();
            GrowthFundList[page].AddRange(info.FindAll(fund => fund.page == page + 1));
            totalDiamond[page] = Sum(GrowthFundList[page]);
            CountFund(page);
        }
        TellFunds();
    }

    /// <summary>One of them has changed.</summary>
    public void UpdateGrowthFundlist(PGrowFund fund)
    {
        if (fund.page is 0 or > FundPages) return;
        int page = fund.page - 1, known = GrowthFundList[page].FindIndex(other => other.id == fund.id);
        if (known >= 0) GrowthFundList[page][known] = fund;
        CountFund(page);
        TellFunds();
    }

    /// <summary>A step was claimed. The answer does not say on which page, and the player may have turned it since.</summary>
    public void UpdateGrowthFundlist(ushort id)
    {
        for (int page = 0; page < FundPages; page++)
        {
            if (GrowthFundList[page].Find(fund => fund.id == id) is not { } claimed) continue;
            claimed.state = PayStep.Claimed;
            CountFund(page);
        }
        TellFunds();
    }

    void CountFund(int page)
    {
        var funds = GrowthFundList[page];
        claimedDiamond[page] = Sum(funds.FindAll(static fund => fund.state == PayStep.Claimed));
        growthFundTips[page] = funds.Exists(static fund => fund.state == PayStep.Claimable);
        funds.StableSort(CompareStateAndType);
    }

    void TellFunds()
    {
        DataUpdate(UPDATE_GROWTHFUND_TIPS);
        DataUpdate(UPDATE_GROWTHFUND);
    }

    static ulong Sum(List<PGrowFund> funds) => funds.Aggregate(0ul, static (sum, fund) => sum + Payout(fund));

    static int CompareStateAndType(PGrowFund a, PGrowFund b) => (Seq(a.state), a.type, a.max).CompareTo((Seq(b.state), b.type, b.max));

    static int Seq(byte state) => state switch { PayStep.Claimable => 0, PayStep.Missing => 1, _ => 2 };
}
