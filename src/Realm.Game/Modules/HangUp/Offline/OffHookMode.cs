using System.Collections;

namespace Realm.Game.Modules.HangUp.Offline;

/// <summary>The account of the hunt that goes on while the player is away, and the stages that it passes with the hero's level.</summary>
public sealed class OffHookMode : BaseMode<OffHookMode>
{
    public const int UPDATE_INFO = 1, UPDATE_GOODS = 2;
    /// <summary>Seconds that one hunt lasts at most.</summary>
    public const uint MAX_TIME = 72000;
    /// <summary>The item that adds to the time.</summary>
    public const uint Hourglass = 100242;

    const uint TimeKey = 0, WorthTelling = 60;
    const float TipDelay = 1;

    // ---- data

    public RoleOffHookInfoMsg_3_57 info
    {
        get;
        set
        {
            field = value;
            value.goods = [.. value.goods.OrderBy(goods =>
                goods.key switch { GoodsConst.EXP_GOODS_ID => 0, GoodsConst.SPECIAL_GOLD_GOODS_ID => 1, _ => 2 })];
        }
    } = new();

    /// <summary>The reward of a stage waits.</summary>
    public bool isCanGetOffHookReward { get; private set; }

    // ---- questions

    /// <summary>The goods of a hunt are given unasked, so they never wait.</summary>
    public bool isCanGetReward => false;

    public override bool ShowTips =>
        (isCanGetReward || isCanGetOffHookReward) && OpenLevelLimitManager.CheckOpenState(Function.OfflineTraining);

    static List<SysOffHookVo> All => BaseDataMgr.instance.GetDataListByType<SysOffHookVo>();

    public uint getCurOffHookLvl()
    {
        var me = MeVo.instance;
        var reached = All.FindAll(row => row.reborn == me.ChangeJobLevel && row.lvl <= me.Level);
        return (reached.Find(row => row.lvl == me.Level) ?? reached.LastOrDefault())?.lvl ?? 0;
    }

    /// <summary>One row for each stage: that of the level if it has one, else its first.</summary>
    public List<SysOffHookVo> getOffHookVo(uint lvl) =>
        [.. All.Where(row => row.lvl == lvl).Concat(All).DistinctBy(row => row.id).OrderBy(row => row.lvl)];

    public static bool IsReached(SysOffHookVo stage) => MeVo.instance.Level >= stage.lvl && MeVo.instance.ChangeJobLevel >= stage.reborn;
    public bool IsClaimed(SysOffHookVo stage) => info.activeGot.Contains((ushort)stage.id);
    public bool IsClaimable(SysOffHookVo stage) => IsReached(stage) && !IsClaimed(stage);

    // ---- changes

    public void checkCanGetOffHookReward() => isCanGetOffHookReward = getOffHookVo(getCurOffHookLvl()).Exists(IsClaimable);

    public void UpdateHook(PKeyValue kv)
    {
        var known = info.expAdd.FindAll(share => share.key == kv.key);
        if (kv.key == TimeKey) info.remainTime = kv.val;
        else if (known.Count == 0) info.expAdd.Add(kv);
        else known.ForEach(share => share.val = kv.val);
        Changed();
    }

    public void UpdateInfo(RoleOffHookInfoMsg_3_57 msg)
    {
        info = msg;
        checkCanGetOffHookReward();
        if (msg.hookTime > WorthTelling && msg.goods.Count > 0) CoroutineManager.StartCoroutine(HookTip(), true);
        Changed();
    }

    void Changed()
    {
        SystemSettingMode.Instance.SetHookTime(info.remainTime);
        DataUpdate(UPDATE_INFO);
    }

    [OutlivesWindow]
    public IEnumerator HookTip()
    {
        while (MapMode.Instance.IsFirstInToScene) yield return null;
        yield return new WaitSeconds(TipDelay);
        Unasked.InTurn(Kind.Window, OffHookTip.Instance.OpenView);
    }

    public void DeleteGoods()
    {
        info.goods.Clear();
        DataUpdate(UPDATE_GOODS);
    }
}
