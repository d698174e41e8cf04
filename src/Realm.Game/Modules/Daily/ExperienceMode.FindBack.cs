namespace Realm.Game.Modules.Daily;

// The rewards of missed attempts, which can be bought.
public sealed partial class ExperienceMode
{
    /// <summary>The hour of a character's second day from which on there is something to find back.</summary>
    const int FirstHourOfFindBack = 4;

    /// <summary>The server's list, kept up to date in place; none before its first answer.</summary>
    public RewardFindInfoMsg_118_1? findBackCacheMsg;
    /// <summary>A list and an answer that only scripts fill.</summary>
    public List<PRewardFind>? list = [];
    public RewardFindSingleFindMsg_118_2 RewardFindSingleFindMsgValue = new();
    /// <summary>What finding back everything costs, and what it last brought.</summary>
    public List<PKeyValue> costInfo = [];
    public List<PGoodsSimple> reward = [];
    /// <summary>Something waited to be found back when the main screen first opened.</summary>
    public bool isOpenLogview;

    public bool isshowFindBackTips { get; set; }

    // ---- questions

    public static bool IsLeft(PRewardFind entry) => entry.already < entry.remain;

    public List<PRewardFind>? GetFindBackList() => findBackCacheMsg?.list;
    public uint GetFindBackACTMoney() => findBackCacheMsg?.value ?? 0;
    public PRewardFind? GetFindBackNetData(uint id) => GetFindBackList()?.Find(entry => entry.id == id);
    public byte GetFindBackRemainNum(uint id) =>
        (byte)(GetFindBackNetData(id) is { } entry ? Math.Max(0, entry.remain - entry.already) : 0);
    public uint GetFindBackPrice(uint id) => BaseDataMgr.instance.GetDataById<SysFindBackVo>(id)?.cost_diam ?? 0;

    public bool ShowFindBackTogTime() =>
        TimeUtil.GetServerDateTime() >= TimeUtil.GetTime(MeVo.instance.regTime).Date.AddDays(1).AddHours(FirstHourOfFindBack);

    // ---- changes

    public void OpenFindBackView()
    {
        if (OpenLevelLimitManager.CheckOpenState(Function.FindBack) && isshowFindBackTips) isOpenLogview = true;
    }

    public void CalculteFindBackHHHD() => isshowFindBackTips =
        ShowFindBackTogTime() && OpenLevelLimitManager.CheckOpenState(Function.FindBack)
            && GetFindBackList()?.Exists(IsLeft) == true;

    /// <summary>What is finished goes to the end; otherwise the order stays.</summary>
    public void SortFindBackList() => findBackCacheMsg?.list = [.. findBackCacheMsg.list.OrderByDescending(IsLeft)];

    public void UpdateMsg_118_1(RewardFindInfoMsg_118_1 msg)
    {
        findBackCacheMsg = msg;
        FindBackChanged();
    }

    public void UpdateMsg_118_2(RewardFindSingleFindMsg_118_2 msg)
    {
        if (findBackCacheMsg == null) return;
        findBackCacheMsg.value = msg.value;
        if (GetFindBackNetData(msg.id) is { } entry) entry.already = (byte)Math.Min((long)entry.already + msg.gainTimes, entry.remain);
        FindBackChanged();
        DataUpdate(UPDATE_FINDBACK_SUCC);
    }

    public void RewardFindOneKeyAllPriceInfoMsgsMode(List<PKeyValue> prices)
    {
        costInfo = prices;
        DataUpdate(UPDATE_RewardFindOneKeyAllPriceInfoMsgs);
    }

    public void RewardFindOneKeyAllInfoMsgs(List<PGoodsSimple> goods)
    {
        (list, reward) = (null, goods);
        CommonNewItemsAlertView.Instance.addPGoodsList(reward);
        CommonNewItemsAlertView.Instance.addComplete();
        DataUpdate(UPDATE_RewardFindOneKeyAllInfoMsgs);
        foreach (var entry in GetFindBackList() ?? []) entry.already = entry.remain;
        FindBackChanged();
        DataUpdate(UPDATE_FINDBACK_SUCC);
    }

    public void UpdateMsg_118_5(uint value)
    {
        if (findBackCacheMsg == null) return;
        findBackCacheMsg.value = value;
        FindBackChanged();
    }

    void FindBackChanged()
    {
        SortFindBackList();
        CalculteFindBackHHHD();
        DataUpdate(UPDATE_FINDBACK);
    }

    public void RewardFindAllInfoMsgsMode(List<PRewardFind> entries)
    {
        list = entries;
        DataUpdate(UPDATE_RewardFindAllInfoMsgs);
    }

    public void RewardFindOneInfoMsgsMode(RewardFindSingleFindMsg_118_2 msg)
    {
        if (list?.Find(entry => entry.id == msg.id) is { } found) list.Remove(found);
        DataUpdate(UPDATE_RewardFindOneInfoMsgs);
    }
}
