namespace Realm.Game.Modules.Skills.Talents;

/// <summary>Server traffic of the talents. What a learning or a reset changes comes with the next panel.</summary>
[MadeAtFirstUse]
public sealed class RoleSkillFlairControl : BaseControl<RoleSkillFlairControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_176_1, Fun_176_1);
        AppNet.main.addCMD(CMD.CMD_176_2, Fun_176_2);
        AppNet.main.addCMD(CMD.CMD_176_3, Fun_176_3);
        AppNet.main.addCMD(CMD.CMD_176_4, Fun_176_4);
    }

    public void Send_176_1() => Send(Module_176.write_176_1());
    /// <summary>Learns the next level of a talent.</summary>
    public void Send_176_3(uint id) => Send(Module_176.write_176_3(id));
    /// <summary>Takes all points back.</summary>
    public void Send_176_4() => Send(Module_176.write_176_4());

    void Fun_176_1(INetData data) => RoleSkillFlairMode.Instance.UpdateInfo(data.Read<FlairPanelMsg_176_1>());
    void Fun_176_2(INetData data) => RoleSkillFlairMode.Instance.UpdatePoint(data.Read<FlairFlairPointMsg_176_2>());

    void Fun_176_3(INetData data)
    {
        if (Accepted(data.Read<FlairLearnMsg_176_3>().code)) MessageManager.Show(Word("RoleSkillFlairControl_200"));
    }

    void Fun_176_4(INetData data)
    {
        if (Accepted(data.Read<FlairResetMsg_176_4>().code)) MessageManager.Show(Word("RoleSkillFlairControl_100"));
    }
}
