/*
 * Maps each Function that a jump can name to the rewards window or to a button handler of the main
 * screen. Some jumps open directly; others first ask a gate, or show a message when their own
 * condition does not hold.
 */
namespace Realm.Game.Modules.Welfare;

/// <summary>The ways into the window of rewards.</summary>
public sealed class WelfareJumps : Jumps
{
    /// <summary>Each of the first days, and one more for having come on all.</summary>
    const int LoginGifts = 8;

    [Jump(Function.Welfare)]
    void Welfare() => ActivityView.Instance.OpenView();

    [Jump(Function.WelfareButton)]
    void Button() => MainTopRightView.Instance.ActivityOnClick(null);

    [Jump(Function.DailyRewards)]
    void DailyRewards() => ActivityView.Instance.OpenView(ActivityView.ActivityType.Award);

    [Jump(Function.DailyGift)]
    void DailyGift() => OpenOnRecharge(ActivityView.ActivityType.Gift);

    [Jump(Function.GrowthFund)]
    void GrowthFund() => OpenOnRecharge(ActivityView.ActivityType.GrowthFund);

    void OpenOnRecharge(ActivityView.ActivityType type)
    {
        // The gate asked is that of RechargeRewards, whichever page was wanted.
        if (Gate(Function.RechargeRewards)) ActivityView.Instance.OpenView(type);
    }

    [Jump(Function.EightDayLogin)]
    void EightDayLogin()
    {
        if (!Gate(Id)) return;
        // With 7 entries in Status the page still opens; from 8 on only the message comes.
        if (ActivityMode.Instance.Status.Count >= LoginGifts) MessageManager.Show(Word("UIGuideConst_3200"));
        else ActivityView.Instance.OpenView(ActivityView.ActivityType.EightDay);
    }

    [Jump(Function.RankingEvents)]
    void RankingEvents()
    {
        // First victories count only while unlocked and not out of time; either they or an open
        // ranking is enough.
        bool hasBosses = OpenLevelLimitManager.CheckOpenState(Function.FirstVictories)
            && !NewServerActivityMode.Instance.IsOutTime(Function.FirstVictories);
        if (ActivityMode.Instance.CheckRankOpenState() || hasBosses) MainTopRightView.Instance.OnClickCompete(null);
        else MessageManager.Show(Word("UIGuideConst_4500"));
    }
}
