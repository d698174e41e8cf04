namespace Realm.Game.Modules.Teams.Dungeon;

/// <summary>The ready check: whether it goes on, has failed, or takes the player into the dungeon.</summary>
public class TeamConfirmModel : BaseMode<TeamConfirmModel>
{
    public const int OPEN_CONFIRMVIEW = 3;          // with the message
    public const int CLOSE_CONFIRMVIEW = 4;         // with why it has ended

    /// <summary>Values of a check's <c>opType</c>.</summary>
    public const byte UnderWay = 0, Declined = 1;

    /// <summary>The last word on a check that still waited for somebody.</summary>
    public TeamDungeonEnterConfirmMsg_49_5 msg = new();

    public bool IsOver => msg.opType != UnderWay || msg.deadline <= ServerTime.Instance.Timestamp;

    public bool CheckAllReady(List<PTeamMember> members) => members.TrueForAll(static member => member.confirmStatus != TeamControl.No);

    public void UpdateConfirmView(TeamDungeonEnterConfirmMsg_49_5 msg)
    {
        if (msg.opType != UnderWay)
        {
            this.msg.opType = msg.opType;
            DataUpdateWithParam(CLOSE_CONFIRMVIEW, msg.opType);
        }
        else if (CheckAllReady(msg.members))
        {
            if (DungeonTeamConfirmView.Instance.IsOpened) DungeonTeamConfirmView.Instance.CloseView();
            MapMode.Instance.changeScene(msg.mapId);
        }
        else
        {
            this.msg = msg;
            DungeonTeamConfirmView.Instance.OpenView();
            DataUpdateWithParam(OPEN_CONFIRMVIEW, msg);
        }
    }
}
