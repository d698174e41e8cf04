namespace Realm.Game.Modules.Bloodline.Tasks;

/// <summary>The quests that a team does together for old blood.</summary>
[MadeAtFirstUse]
public sealed class BloodTaskControl : BaseControl<BloodTaskControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_49_23, Fun_49_23);
        AppNet.main.addCMD(CMD.CMD_49_24, Fun_49_24);
    }

    public void RequestTeamTaskInfo() => Send(Module_49.write_49_23());
    /// <summary>The leader takes a quest for the team.</summary>
    public void ReceiveTeamTask(Action? refused = null) => Ask(Module_49.write_49_24(), refused: refused);

    void Fun_49_23(INetData data) => BloodTaskMode.Instance.UpdateTeamTaskInfo(data.Read<TeamDungeonTaskInfoMsg_49_23>());

    void Fun_49_24(INetData data)
    {
        if (Accepted(data.Read<TeamDungeonAcceptTaskMsg_49_24>().code)) MessageManager.Show(Word("BloodTaskControl_100"));
    }
}
