/*
 * Takes a team of two players through a dungeon, with a broken connection in the middle. Play
 * forms the team, invites Bert and starts the match; PlaySecond accepts, confirms, and later cuts
 * his own link and waits to be connected again. The labels of Meet and Both are the same on both
 * sides and in the same order, so that each stage is seen by both before either goes on.
 */
using Realm.Journeys.Teams;

namespace Realm.Journeys.Together;

/// <summary>Two players and two robots clear a team dungeon. One loses the line on the way, and is back before the end.</summary>
public sealed class WinADungeon : TeamJourney, IForTwo
{
    protected override void Play()
    {
        Begin(level: 22);
        SettleOffers();
        Meet("both are there");
        OpenTeam<TeamSelectView>().Label("Team Dungeons").Row().Tap();
        Opened<TeamSelectView>().Button("Create team").Tap();
        var team = Opened<TeamInfoView>();
        team.Tap("addList/0");
        var near = Opened<TeamInviteView>();
        near.Tap("function/tog_near");
        near.Row("Bert").Button("Invite").Tap();
        // Bert's joining is awaited before the match is started, so that he is in the team when it
        // asks who is ready.
        Toast("Bert has joined");
        Close<TeamInviteView>();
        team.Button("Quick match").Tap();
        Opened<DungeonTeamConfirmView>();
        Both("is everybody ready");
        Arrive(FrostfangPass);
        Actor("Bert");
        Both("in the dungeon");
        FightOn(() => HasBeatenOne, "a monster is beaten");
        Both("a monster is beaten");
        Both("he has lost the line");
        // Bert's figure is looked for while his link is down, between the two labels, so this
        // checks that he keeps his place in the dungeon.
        Actor("Bert");
        Both("he is back");
        var victory = Victory();
        Both("victory");
        victory.Tap("button_exit");
        Arrive(Maps.Town);
        Both("home again");
    }

    public void PlaySecond()
    {
        Begin(Job.Ranger, level: 22, name: "Bert", isMan: true);
        SettleOffers();
        Meet("both are there");
        var prompt = Screen["DM/TeamBeInviteShortCutMenuView"];
        // The hand on the prompt is taken before the invitation has come; the wait for her name
        // makes sure that it is hers that gets accepted.
        Until(() => prompt.Says("Tilda"), "she invites him");
        prompt.Button("Accept").Tap();
        var question = Opened<DungeonTeamConfirmView>();
        Both("is everybody ready");
        // He confirms after the shared label, because his answer could close the question before
        // Tilda's side has seen it.
        question.Tap("btn_confirm");
        Arrive(FrostfangPass);
        Actor("Tilda");
        Both("in the dungeon");
        FightOn(() => HasBeatenOne, "a monster is beaten");
        Both("a monster is beaten");
        // The error is announced before the link is cut, since the cut itself may bring it about.
        ExpectError("-send()");
        CutLink();
        Both("he has lost the line");
        Reconnected();
        Both("he is back");
        var victory = Victory();
        // Both have seen the victory window before either leaves through its exit.
        Both("victory");
        victory.Tap("button_exit");
        Arrive(Maps.Town);
        Both("home again");
    }
}
