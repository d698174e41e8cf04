/*
 * Visits the festival monster twice, which the page's count of visits shows by falling from 2 to
 * 1. The first visit is fought alone to its reward; the second begins with Bert in the hero's team
 * and ends once he stands on the hill too. The hero is played through the screen, Bert through
 * messages, so his steps must wait for what the hero's side has brought about.
 */
using Realm.Game.Combat;
using Realm.Journeys.Teams;

namespace Realm.Journeys.Festivals;

/// <summary>The festival monster: alone, with help that is chosen in time, and then with a team behind its leader.</summary>
public sealed class ShakeLanternEater : TeamJourney
{
    const uint LanternHill = 63501;

    static NewYearActivityMode Mode => NewYearActivityMode.Instance;

    protected override void Play()
    {
        Begin();
        var bert = Join("Bert", Job.Mage);
        Level(24);
        Order("event festival");
        var window = OpenPage();
        See("2 visits left", window);
        Wait(1);
        Picture("who ate the lanterns");
        window.Button("Up the hill").Tap();
        Asked("by yourself").Ok();
        Arrive(LanternHill);
        Picture("on Lantern Hill");
        if (!BattleMode.Instance.IsHalfAutoSystem) Screen.Button("Auto").Tap();
        Until(() => Mode.MonsterHurt > 0, "lanterns are shaken out");
        Until(() => NewYearMonsterEventView.Instance.IsOpened, "help is offered");
        Wait(1);
        Picture("help is offered");
        var help = new UIHand(NewYearMonsterEventView.Instance.gameObject!);
        // The entry is named by the id of the first event offered, so the list must be filled by
        // now; the opened view is awaited for that.
        help.Tap("grid_/" + Mode.monsterEventList![0]);
        Closed<NewYearMonsterEventView>();
        Until(() => CopyWinReward.Instance.IsOpened, "he coughs up", seconds: 200);
        Wait(1);
        Picture($"the score was {Mode.MonsterHurt:N0}");
        Press(Key.Enter);
        Arrive(Maps.Town);
        SettleOffers();

        OpenTeam<TeamSelectView>().Button("Create team").Tap();
        Opened<TeamInfoView>();
        // Read after TeamInfoView has opened, because Bert's request needs the id of a team that
        // exists.
        var call = TeamMode.Instance.MyTeamInfo!;
        bert.Send(Module_50.write_50_5(call.teamId, 0));
        Toast("Bert asks to join");
        LetIn("Bert");
        Close<TeamInfoView>();
        window = OpenPage();
        See("1 visit left", window);
        window.Button("Up the hill").Tap();
        Arrive(LanternHill);
        // Bert travels after his own message names the hill, which proves that the leader's entry
        // took him along.
        Until(() => bert.Take<MapSwitchMsg_4_1>() is { mapid: LanternHill }, "Bert comes along");
        bert.Travel(LanternHill);
        Actor("Bert");
        Picture("with a team");
    }

    UIHand OpenPage()
    {
        var window = Open<NewYearActivityView>("btn_newYear");
        window.Button("Lantern Eater").Tap();
        return window;
    }
}
