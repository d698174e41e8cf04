using Realm.Game.Combat;

namespace Realm.Journeys.Teams;

/// <summary>Steps that the journeys of teams share.</summary>
public abstract class TeamJourney : Journey
{
    protected const uint FrostfangPass = 21021, CinderForge = 21011;

    /// <summary>The leader first.</summary>
    protected static string Names => string.Join(", ", TeamMode.Instance.Members.Select(member => member.name));

    /// <summary>The first click turns the left panel to the team, the second opens its window.</summary>
    protected UIHand OpenTeam<T>() where T : BaseView<T>, new()
    {
        if (!Screen.Shows("left/task/panel/team")) Screen.Tap("left/task/panel/btnTeam");
        Wait(0.5);
        if (!BaseView<T>.Instance.IsOpened) Screen.Tap("left/task/panel/btnTeam");
        return Opened<T>();
    }

    /// <summary>Founds a team with somebody who is near.</summary>
    protected void Invite(string mate)
    {
        OpenTeam<TeamSelectView>().Button("Create team").Tap();
        Opened<TeamInfoView>().Tap("addList/0");
        var near = Opened<TeamInviteView>();
        near.Tap("function/tog_near");
        near.Row(mate).Button("Invite").Tap();
        Toast($"{mate} has joined");
        Close<TeamInviteView>();
        Close<TeamInfoView>();
    }

    /// <summary>Accepts somebody who has asked to join.</summary>
    protected void LetIn(string mate)
    {
        Opened<TeamInfoView>().Button("Applications").Tap();
        Opened<TeamAppliedListView>().Row(mate).Button("Accept").Tap();
        Close<TeamAppliedListView>();
    }

    protected static List<RoleDisplay> Robots => AppMap.Instance.playerList.FindAll(player => player.IsRobot);

    protected static bool HasBeatenOne => new UIHand(DungeonTeamBattleView.Instance.gameObject!).Text("panel/info/cur") != "t_0t_0";

    /// <summary>The hero has fallen: it rises, and fights on by itself.</summary>
    protected void Rise()
    {
        Opened<ReviveView>().Named("btn_queding").Tap();
        Until(() => !Hero.IsDie && !ReviveView.Instance.IsOpened, "the hero is back on its feet");
        if (!BattleMode.Instance.IsHalfAutoSystem) Screen.Button("Auto").Tap();
    }

    /// <summary>Waits for this, runs off red ground, and gets the hero up whenever it falls meanwhile.</summary>
    protected void FightOn(Func<bool> done, string what)
    {
        while (!done())
        {
            bool leaves = false;
            Until(() => done() || ReviveView.Instance.IsOpened || (leaves = LeaveRedGround()), what, seconds: 400);
            if (leaves || !ReviveView.Instance.IsOpened) continue;
            // The others may have won meanwhile.
            Wait(1);
            if (ReviveView.Instance.IsOpened) Rise();
        }
    }

    /// <summary>The hero fights by itself in here; waits for the result.</summary>
    protected UIHand Victory()
    {
        var run = new UIHand(DungeonTeamBattleView.Instance.gameObject!);
        FightOn(() => run.Shows("success"), "the dungeon is cleared");
        Wait(1);
        return run["success"];
    }
}
