/*
 * Drives the left panel through its folding and both of its tabs, with a team that exists only as
 * a reply sent by order. That reply puts the player first and Mirelle second, so members/0 and
 * members/1 are theirs, and the two menus differ accordingly: a leader's actions for her, leaving
 * for oneself.
 */
namespace Realm.Journeys.MainScreen;

/// <summary>
/// The left panel folds, and turns from the quests to the team, where each member has the actions that the player may take.
/// </summary>
public sealed class TeamList : Journey
{
    protected override void Play()
    {
        Begin();
        var left = Screen["left/task"];
        var team = left["panel/team"];

        left.Tap("btnLeft");
        Until(() => left.Node("panel").LocalPosition.X < -400, "the panel has folded away");
        left.Tap("btnLeft");
        Wait(0.5);
        left.Tap("panel/btnTeam");
        Require(!left.Shows("panel/task"));
        See("Find a team", team);
        Picture("without a team");

        Order($"send reply 50/2 info:{{teamId:7 list:[{{pos:1 id:{Me.Id} name:\"{Me.Name}\" job:1 sex:1 lvl:1}} "
            + "{id:1000009002 name:\"Mirelle\" job:2 sex:2 lvl:4 guildName:\"3#Lantern Bearers\"}]}");
        team.Tap("members/1/bg");
        var menu = team["TeamMembersManagementView"];
        See("Lantern Bearers", menu);
        // Leaving is missing here because the menu is another member's; it is found below in the
        // player's own.
        Require(menu.Says("Make leader") && menu.Says("Remove") && !menu.Says("Leave team"));
        Picture("what the leader may do with a member");
        Press(Key.Escape);
        Until(() => !menu.Window.Active, "the menu has closed");

        team.Tap("members/0/bg");
        menu.Button("Leave team").Tap();
        See("Find a team", team);
        left.Tap("panel/btnTask");
        Require(left.Shows("panel/task") && !team.Window.Active);
    }
}
