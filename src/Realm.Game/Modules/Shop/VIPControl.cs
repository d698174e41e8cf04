/*
 * Requests the VIP state and copies the reply into VIPModel and MeVo, then lets the model notify
 * its listeners.
 */
namespace Realm.Game.Modules.Shop;

[Unbuilt]
public class VIPControl : BaseControl<VIPControl>
{
    public override void NetListener() => AppNet.main.addCMD(CMD.CMD_32_1, Fun_32_1);

    public void getVipInfo() => Send(Module_32.write_32_1());
    public void getReward(uint vipLevel) => Send(Module_32.write_32_2((byte)vipLevel));

    public void OpenVipConfirm(int level) => ConfirmMgr.Instance.ShowOkAlert(Word("VIPControl.Needs", level), "VIP_NEEDED", null);

    void Fun_32_1(INetData data)
    {
        var (reply, model) = (data.Read<VipInfoMsg_32_1>(), VIPModel.Instance);
        // Compared before the assignment below overwrites the old level; afterwards the two would
        // be equal.
        bool rose = reply.vip > MeVo.instance.vip;
        (model.vipLevel, model.exp, MeVo.instance.vip) = (reply.vip, reply.exp, reply.vip);
        model.UpdateVipInfo();
        if (rose) FunOpenMgr.Instance.CheckNeedOpen();
    }
}
