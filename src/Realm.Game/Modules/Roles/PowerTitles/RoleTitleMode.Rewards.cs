/*
 * Keeps track of which title rewards are due and which were taken. The taken ones are lists of
 * title numbers, filled by the server's first message and extended by UpdateRewardInfo; the due
 * ones are derived from the steps climbed so far. A reward counts as available while fewer were
 * taken than the climbed steps offer. The rank count is cached and depends on flags that the
 * setters of currentRank and currentOrder raise.
 */
namespace Realm.Game.Modules.Roles.PowerTitles;

// What the ladder pays: something for each rank, and more for a whole order.
public sealed partial class RoleTitleMode
{
    public const byte RankReward = 1, OrderReward = 2;

    /// <summary>The titles whose reward was taken.</summary>
    public List<uint> orderRewardedTitleList = [], rankRewardedTitleList = [];
    public int rankRewardedTitleNum;
    /// <summary>
    /// Raised by the setters of currentRank and currentOrder, and lowered when
    /// GetRankRewardListCount has counted again.
    /// </summary>
    bool currentRankChanged, currentOrderChanged;
    uint rankRewardListCount;

    /// <summary>
    /// The index is -1 without a title, which takes no steps; index 2 takes the first three.
    /// </summary>
    IEnumerable<SysFightPointTitleVo> Climbed => TitleList.Take(currentTitleIndex + 1);

    static bool HasRankReward(SysFightPointTitleVo? step) => step is { reward1: not 0, rewardnum1: not 0 };
    /// <summary>
    /// An order pays at its last rank, so the step's grade must equal Ranks besides having goods
    /// and an amount.
    /// </summary>
    static bool HasOrderReward(SysFightPointTitleVo? step) => step is { grade: Ranks, reward2: not 0, rewardnum2: not 0 };

    public bool isCurrentTitleHasRankReward => HasRankReward(currentTitleVo);
    public bool isCurrentTitleHasOrderReward => HasOrderReward(currentTitleVo);
    public bool isRankRewardAvailable => GetRankRewardedListCount() < GetRankRewardListCount();
    public bool isOrderRewardAvailable => GetOrderRewardedListCount() < GetOrderRewardListCount();

    public uint GetRankRewardedListCount() => (uint)rankRewardedTitleList.Count;
    public uint GetOrderRewardedListCount() => (uint)orderRewardedTitleList.Count;
    public uint GetOrderRewardListCount() => (uint)Climbed.Count(HasOrderReward);

    public uint GetRankRewardListCount()
    {
        // Recounts just after a change of rank or order. Setting currentTitle alone does not
        // refresh the cached number.
        if (currentRankChanged || currentOrderChanged)
            rankRewardListCount = (uint)TitleList.Count(step => NumberOf(step) <= currentTitle && HasRankReward(step));
        currentRankChanged = currentOrderChanged = false;
        return rankRewardListCount;
    }

    public bool ThisRankRewardIsAvailable(uint title) =>
        currentTitle >= title && GetRankRewardListCount() != 0 && !rankRewardedTitleList.Contains(title);

    /// <summary>
    /// Title 35 is order 3, rank 5, and passes the remainder test; 34 does not, since its order is
    /// unfinished.
    /// </summary>
    public bool ThisOrderRewardIsAvailable(uint title) =>
        currentTitle >= title && title % OrderUnit == Ranks && GetOrderRewardListCount() != 0 && !orderRewardedTitleList.Contains(title);

    /// <summary>
    /// Gives the order of the lowest climbed step with a rank or order reward still open, and 0
    /// when there is none.
    /// </summary>
    public uint GetFirstAvailableRewardOrder() =>
        Climbed.FirstOrDefault(step => ThisRankRewardIsAvailable(NumberOf(step)) || ThisOrderRewardIsAvailable(NumberOf(step)))?.level ?? 0;

    public void UpdateRewardInfo(FightPointTitleGetRewardMsg_132_3 msg)
    {
        // Title 0 stands for all rank rewards that are due. The taken ones are skipped by number,
        // which relies on their being the lowest steps: with 7 climbed and 4 taken, the last 3 are
        // paid. An empty table fails the pattern, as the first step names the goods.
        if (msg is { type: RankReward, fightPointTitle: 0 } && TitleList is [var first, ..])
        {
            var due = Climbed.Skip(rankRewardedTitleList.Count).ToList();
            rankRewardedTitleList.AddRange(due.Select(NumberOf));
            rankRewardedTitleNum = currentTitleIndex + 1;
            // All ranks pay in the same goods.
            ShowGain(first.reward1, (ulong)due.Sum(step => step.rewardnum1));
            DataUpdate(RANKREWARD_INFO);
        }
        else if (msg.type == OrderReward && Step(msg.fightPointTitle) is { } step)
        {
            ShowGain(step.reward2, step.rewardnum2);
            orderRewardedTitleList.Add(msg.fightPointTitle);
            DataUpdate(ORDERREWARD_INFO);
        }
        RaiseHint();
    }

    static void ShowGain(uint goodsId, ulong count)
    {
        CommonNewItemsAlertView.Instance.addOneGoods(goodsId, count);
        CommonNewItemsAlertView.Instance.addComplete();
    }
}
