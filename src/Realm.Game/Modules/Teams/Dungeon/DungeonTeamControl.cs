namespace Realm.Game.Modules.Teams.Dungeon;

/// <summary>Server traffic of the team dungeons' attempts, and of entering without the latecomers.</summary>
public class DungeonTeamControl : BaseControl<DungeonTeamControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_49_1, Fun_49_1);
        AppNet.main.addCMD(CMD.CMD_49_4, Fun_49_4);
        AppNet.main.addCMD(CMD.CMD_49_6, Fun_49_6);
    }

    public void RequestForTimesLeft() => Send(Module_49.write_49_1());
    public void Request_49_6() => Send(Module_49.write_49_6());

    void Fun_49_1(INetData data)
    {
        var reply = data.Read<TeamDungeonInfoMsg_49_1>();
        DungeonTeamMode.Instance.UpdateTimesLeft(reply);
        TeamCopyMode.Instance.UpdateTeamCopyInfo(reply.dungeonList);
    }

    // Replies of two shapes come under this code.
    void Fun_49_4(INetData data) => DungeonTeamMode.Instance.isCaptain = true;
    void Fun_49_6(INetData data) => Accepted(data.Read<TeamDungeonForceEnterMsg_49_6>().code);
}
