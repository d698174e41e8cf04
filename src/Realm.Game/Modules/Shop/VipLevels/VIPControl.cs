/*
 * Exchanges VIP messages with the server and writes the replies into VIPModel and MeVo. Fun_32_1
 * takes in the whole state and then tells the model's listeners, the shop and the function
 * openings; Fun_32_2 handles the answer to a claimed reward. NetListener has to register both
 * before replies can arrive.
 */
namespace Realm.Game.Modules.Shop.VipLevels;

/// <summary>Server traffic of the VIP level, and the question that a level which is too low leads to.</summary>
public sealed class VIPControl : BaseControl<VIPControl>
{
    const string AskedFor = "BUY_VIGOUR";
    const byte HotSell = 2;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_32_1, Fun_32_1);
        AppNet.main.addCMD(CMD.CMD_32_2, Fun_32_2);
    }

    public void getVipInfo() => Send(Module_32.write_32_1());
    public void getReward(uint vipLevel) => Ask(Module_32.write_32_2((byte)vipLevel));

    void Fun_32_1(INetData data)
    {
        var (reply, model) = (data.Read<VipInfoMsg_32_1>(), VIPModel.Instance);
        // Works out the dot with the old level; UpdateVipInfo does it again below with the new
        // one.
        model.UpdateVipReward(reply.lvl);
        // The first report after a sign-in is no gain.
        if (model.exp != 0 && model.exp < reply.exp)
        {
            if (GameConfig.FuncMode == GameConfig.FUNCTION_MODE.TW_CHECK) return;
            MessageManager.Show($"{Word("VIPControl_100")}{reply.exp.Less(model.exp):#,0}", MessageManager.ShowType.FAST);
        }
        // Must stand before the assignment, which would hide the change of level.
        if (model.vipLevel != reply.vip) MallMode.Instance.ApplyLimitInfo(HotSell, true);
        (model.vipLevel, model.exp, MeVo.instance.vip) = (reply.vip, reply.exp, reply.vip);
        // Listeners read the level and experience from the model, so both are written first.
        model.UpdateVipInfo();
        MallMode.Instance.VipUp();
        FunOpenMgr.Instance.CheckNeedOpen();
        StarEquipMode.Instance.needCheckTime = true;
    }

    void Fun_32_2(INetData data)
    {
        var reply = data.Read<VipGetRewardMsg_32_2>();
        // A refused claim leaves the model untouched.
        if (!Accepted(reply.code)) return;
        VIPModel.Instance.AddVipReward(reply.vip);
        // Records the level only if its gift can be bought now; otherwise the model ignores the
        // call.
        VIPModel.Instance.AddBuyVipHHHDClickRecord(reply.vip);
    }

    public void OpenVipConfirm(int needVip) => ConfirmMgr.Instance.ShowCommonAlert($"{Word("VIPControl_200")}{needVip}{Word("VIPControl_300")}",
        AskedFor, vipConfirmCallBack, Word("VIPControl_400"), null, Word("ConfirmView.Cancel"));

    void vipConfirmCallBack() => ViewManager.CloseAllView();
}
