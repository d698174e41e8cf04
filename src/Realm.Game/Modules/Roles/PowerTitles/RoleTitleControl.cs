/*
 * Sends the requests of command group 132 and feeds the replies to RoleTitleMode, which holds the
 * state and tells the views. NetListener ties each reply to its handler, and a handler reads the
 * message type that belongs to its command. Replies that carry a code are passed on to the model
 * just when Accepted agrees.
 */
namespace Realm.Game.Modules.Roles.PowerTitles;

/// <summary>Server traffic of the titles of strength and their medicines.</summary>
[MadeAtFirstUse]
public sealed class RoleTitleControl : BaseControl<RoleTitleControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_132_1, Fun_132_1);
        AppNet.main.addCMD(CMD.CMD_132_2, Fun_132_2);
        AppNet.main.addCMD(CMD.CMD_132_3, Fun_132_3);
        AppNet.main.addCMD(CMD.CMD_132_10, Fun_132_10);
        AppNet.main.addCMD(CMD.CMD_132_11, Fun_132_11);
    }

    public void SendInitRequest() => Send(Module_132.write_132_1());
    public void SendTitleUpMsg() => Send(Module_132.write_132_2());

    /// <summary>All rank rewards that are due are asked for with the title 0.</summary>
    public void SendRewardList(uint type, uint rewardTitle) => Send(Module_132.write_132_3((byte)type, rewardTitle));

    public void Send_132_10() => Send(Module_132.write_132_10());
    public void Send_132_11(List<PKeyValue> list) => Send(Module_132.write_132_11(list));

    void Fun_132_1(INetData data)
    {
        var msg = data.Read<FightPointTitleInfoMsg_132_1>();
        // The floor first: what the title's listeners draw depends on it.
        MysteriousPlacesMode.Instance.UpdateMsg_8_77(msg.mysteriousPlaceLayer);
        RoleTitleMode.Instance.UpdateRoleTitleHhhd(msg);
    }

    void Fun_132_2(INetData data)
    {
        var msg = data.Read<FightPointTitleUpMsg_132_2>();
        // A refused promotion leaves the title in the model untouched.
        if (Accepted(msg.code)) RoleTitleMode.Instance.UpdateTitleUpInfo(msg);
        TitleView.Instance.IsUpgrade = !TitleView.Instance.RoleTitleViewOpenState();
    }

    void Fun_132_3(INetData data)
    {
        var msg = data.Read<FightPointTitleGetRewardMsg_132_3>();
        // The model books the reward as taken on this reply, not when the request is sent.
        if (Accepted(msg.code)) RoleTitleMode.Instance.UpdateRewardInfo(msg);
    }

    void Fun_132_10(INetData data) => RoleTitleMode.Instance.UpdateMedicineInfo(data.Read<FightPointTitleMedicineMsg_132_10>());

    void Fun_132_11(INetData data)
    {
        // Only the code is read from this reply, so the new counts have to be requested with
        // 132_10. The use is announced at once, before those counts can have come in; listeners
        // draw again when UPDATE_MEDICINE follows.
        if (!Accepted(data.Read<FightPointTitleMedicineUseMsg_132_11>().code)) return;
        Send_132_10();
        RoleTitleMode.Instance.UpdateUseItem();
    }
}
