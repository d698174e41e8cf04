using EquipType = Realm.Game.Common.Goods.GoodsConst.EquipType;

namespace Realm.Game.Modules.Forging;

/// <summary>Server traffic of putting on, taking off, appraising and recycling; and the recycling that goes by itself.</summary>
public sealed class Equip1Control : BaseControl<Equip1Control>
{
    const float QuietSeconds = 1, CheckSeconds = 2;

    /// <summary>The game time after which a bag that has not changed again is recycled.</summary>
    float f_AutoEquipDestoryTime;
    /// <summary>Who has asked for the recycling that is on its way: the automatic one, or the normal page.</summary>
    bool isAutoEquipDestory, isNormal;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_5_6, Fun_5_6);
        AppNet.main.addCMD(CMD.CMD_5_7, Fun_5_7);
        AppNet.main.addCMD(CMD.CMD_14_5, Fun_14_5);
        AppNet.main.addCMD(CMD.CMD_14_20, Fun_14_20);
        AppNet.main.addCMD(CMD.CMD_14_59, Fun_14_59);
    }

    // ---- requests

    /// <summary>Puts a piece on that the bag still holds.</summary>
    public void requestTakeOnEquip(PGoods? goods, byte repos, byte set, bool showLog)
    {
        if (goods != null && GoodsMode.Instance.GetPGoodsById(goods.id) != null) Send5_6(goods.id, repos, set);
    }

    public void Send5_6(uint id, byte repos, byte set) => Send(Module_5.write_5_6(id, repos, set));
    public void requestTakeOffEquip(uint id, byte set) => Send(Module_5.write_5_7(id, set));

    /// <param name="list">Records of the bag with their counts.</param>
    public void EquipDestroy(List<PKeyValue> list, bool isNormal)
    {
        // An earlier request may never have been answered.
        (this.isNormal, isAutoEquipDestory) = (isNormal, false);
        Send(Module_14.write_14_5(list));
    }

    public void requestSmeltAppraise(uint id, byte repos) => Send(Module_14.write_14_20(repos, id));
    public void Request_14_59() => Send(Module_14.write_14_59());

    // ---- automatic recycling

    /// <summary>The bag has changed. Many changes in a row make one recycling.</summary>
    public void AutoEquipDestory()
    {
        if (!BattleMode.Instance.IsHalfAutoSystem || !SystemSettingMode.Instance.AutoCollectEquip || !GoodsMode.Instance.IsLE20PosInBag())
            return;
        // Its switch is on the page: nothing is destroyed before the player can turn it off.
        if (!OpenLevelLimitManager.CheckOpenState(Function.DismantlePage1)) return;
        f_AutoEquipDestoryTime = (float)Platform.Clocks.Game + QuietSeconds;
        Platform.Timers.After(CheckSeconds, () =>
        {
            if (Platform.Clocks.Game <= f_AutoEquipDestoryTime) return;
            EquipDestory();
            f_AutoEquipDestoryTime = float.MaxValue;
        }, Main.Session);
    }

    /// <summary>One of each upgrade stays: it may wait for its prompt or for the hero's next level.</summary>
    public void EquipDestory()
    {
        var pieces = GoodsMode.Instance.GetEquipListInBag(false);
        var kept = pieces.Where(Salvage.IsUpgrade).OrderBy(piece => piece.canAuction).DistinctBy(piece => piece.goodsId);
        List<PKeyValue> surplus = [.. Enumerable.Reverse(pieces).Except(kept).Where(IsSurplus)
            .Select(goods => new PKeyValue { key = goods.id, val = goods.count })];
        if (surplus.Count == 0) return;
        EquipDestroy(surplus, false);
        isAutoEquipDestory = true;

        static bool IsSurplus(PGoods goods) =>
            goods.EquipRow is { destroy: >= 1 } row && row.color <= SystemSettingMode.Instance.CollectEquipColor
            && row.EquipKind is not (EquipType.WingEquip or EquipType.BloodEquip or EquipType.StarEquip or EquipType.ElfEquip);
    }

    // ---- answers

    void Fun_5_6(INetData data)
    {
        Accepted(data.Read<GoodsPutonMsg_5_6>().code);
        Equip1Mode.Instance.UpdateEquipSucc();
    }

    void Fun_5_7(INetData data)
    {
        if (Accepted(data.Read<GoodsTakeoffMsg_5_7>().code)) MessageManager.Show(Word("ClosetControl_100"));
        else Equip1Mode.Instance.UpdateEquipSucc();
    }

    void Fun_14_5(INetData data)
    {
        var reply = data.Read<SmeltDestroyMsg_14_5>();
        var (automatic, normal) = (isAutoEquipDestory, isNormal);
        isAutoEquipDestory = isNormal = false;
        if (!Accepted(reply.code)) return;
        if (!automatic) TellRecycled(reply.goods, normal);
        StatisLog.SendNewbieStep(StatisLog.S_10410);
    }

    static void TellRecycled(List<PGoodsSimple> gains, bool normal)
    {
        var window = EquipDestroyView.Instance;
        if (window.updateCallback is { } waiting)
        {
            window.updateCallback = null;
            waiting();
            window.CloseView();
            return;
        }
        Equip1Mode.Instance.UpdateEquipDestroy();
        if (normal) return;
        CommonNewItemsAlertView.Instance.addPGoodsList(gains);
        CommonNewItemsAlertView.Instance.addComplete();
    }

    void Fun_14_20(INetData data)
    {
        if (Accepted(data.Read<SmeltAppraiseMsg_14_20>().code)) Equip1Mode.Instance.UpdateEquipSmeltAppraise();
    }

    void Fun_14_59(INetData data) => Equip1Mode.Instance.UpdateMsg_14_59(data.Read<SmeltEquipRcyleMsg_14_59>().val);
}
