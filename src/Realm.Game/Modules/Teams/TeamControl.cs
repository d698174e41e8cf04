namespace Realm.Game.Modules.Teams;

/// <summary>Server traffic of the team, as far as its list on the main screen needs it.</summary>
[Unbuilt]
public class TeamControl : BaseControl<TeamControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_50_2, Fun_50_2);
        AppNet.main.addCMD(CMD.CMD_50_3, Fun_50_3);
        AppNet.main.addCMD(CMD.CMD_50_10, Fun_50_10);
        AppNet.main.addCMD(CMD.CMD_50_17, Fun_50_17);
        AppNet.main.addCMD(CMD.CMD_50_32, Fun_50_32);
        AppNet.main.addCMD(CMD.CMD_50_33, Fun_50_33);
    }

    public void QuitTeam() => Send(Module_50.write_50_3());
    public void KickOther(ulong roleId) => Send(Module_50.write_50_10(roleId));
    public void ChangeMap(uint mapId, ushort minLvl, ushort maxLvl) { }
    public void TeamTransferLeader(ulong roleId) => Send(Module_50.write_50_32(roleId));
    public void RequestTeamTransferLeader() => Send(Module_50.write_50_33());

    public void ExitFollow() { }
    public void CallFollow() { }

    void Fun_50_2(INetData data) => TeamMode.Instance.UpdateMyTeam(data.Read<TeamInfoMsg_50_2>());
    void Fun_50_3(INetData data) => TeamMode.Instance.OnQuit(data.Read<TeamQuitMsg_50_3>().reason);
    void Fun_50_10(INetData data) => Accepted(data.Read<TeamKickOtherMsg_50_10>().code);
    void Fun_50_17(INetData data) => TeamMode.Instance.UpdateExpAddRate(data.Read<TeamExpAddRateMsg_50_17>().value);
    void Fun_50_32(INetData data) => Accepted(data.Read<TeamTransferLeaderMsg_50_32>().code);
    void Fun_50_33(INetData data) => Accepted(data.Read<TeamApplyLeaderMsg_50_33>().code);
    public void AgreeInvite(uint teamId, uint mapId) { }
    public void ApplyTeam(uint teamId) { }
    public void CreateTeam(uint mapId, bool flag) { }
    public void Invite(byte type, ulong roleId, bool flag) { }
}
