/*
 * Plays a two-player blood quest from taking it at the hub to the next quest that follows. Play
 * waits on the state the client holds: the quest in TaskModel, the map flag in MapParser, blood
 * experience in BloodMode and the counter in Quests. Each wait must end before the next step reads
 * that state.
 */
using Realm.Journeys.Teams;

namespace Realm.Journeys.Bloodlines;

/// <summary>The leader of two takes a quest for old blood and walks there. They beat the packs and draw the beast's blood, and another quest follows.</summary>
public sealed class DrawOldBlood : TeamJourney
{
    static BloodTaskMode Quests => BloodTaskMode.Instance;

    protected override void Play()
    {
        Begin(level: 50);
        Invite("Petra");
        Expect(() => Names, "Tilda, Petra");

        var hub = Open<ExperienceView>("btn_lilian");
        Until(() => hub.Shows("activitys/list/right/Grid/459"), "the hub lists the quests");
        Wait(0.3);
        hub["activitys/list/right/Grid/459"].Tap("btn");
        var window = Opened<BloodTaskView>();
        See("5/5", window);
        Picture("what to do");
        window.Button("Take a quest").Tap();
        Until(() => TaskModel.Instance.TeamTask != null, "the quest is taken");

        // Read before the fight, because the drawn blood is recognised only by a rise above this
        // value.
        ulong before = BloodMode.Instance.exp;
        // From town the leader sets out at once.
        Until(() => MapParser.Instance.IsBloonTask && !MapMode.Instance.IsChangingScene, "the team is there", seconds: 180);
        Wait(3);
        Picture("the trail");
        // The taken quest names its own beast, so the fighting goes on until a monster with that
        // id is found on the map.
        FightOn(() => AppMap.Instance.FindMonster(TaskModel.Instance.TeamTask!.SysTeamTask!.target_monster) != null, "the beast stands there");
        Wait(1.5);
        Picture("drawing its blood");
        Until(() => BloodMode.Instance.exp > before, "there is blood", seconds: 30);
        Until(() => Quests.TeamTaksNum == 1, "it counts");
        Wait(2.5);
        Picture("it goes on");
        Until(() => !MapParser.Instance.IsBloonTask && !MapMode.Instance.IsChangingScene, "on to the next", seconds: 60);
        // Nothing is tapped for this second quest; it must be there once the blood map is left.
        Require(TaskModel.Instance.TeamTask != null, "another quest follows");
        ulong gained = BloodMode.Instance.exp;

        SignInAnew();
        Expect(() => (BloodMode.Instance.exp, Quests.TeamTaksNum), (gained, 1));
    }
}
