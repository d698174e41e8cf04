/*
 * Sets out for the picnic twice from the hub. The first time the hero has a team with another
 * target, so a question comes up, and that team is then left. The second time there is no team,
 * and the hub founds one, which is filled by a quick match and wins the run.
 */
namespace Realm.Journeys.Teams;

/// <summary>The hub's picnic founds a team for itself. A team with another target is asked first.</summary>
public sealed class SavePicnic : TeamJourney
{
    const uint Picnic = 63000, Gold = 900003;

    protected override void Play()
    {
        Begin(level: 31);
        OpenTeam<TeamSelectView>().Button("Create team").Tap();
        Opened<TeamInfoView>();
        Close<TeamInfoView>();
        SetOut();
        Asked("The Great Picnic").Ok();
        Opened<TeamInfoView>().Button("Leave team").Tap();
        // The second start must find the hero without a team, or the question would come again.
        Expect(() => Names, "");

        SetOut();
        var team = Opened<TeamInfoView>();
        See("The Great Picnic", team);
        Picture("a team for the picnic");
        team.Button("Quick match").Tap();
        Arrive(Picnic);
        Until(() => Nearest() is { } monster && monster.Position.X - Hero.Position.X < 3, "the first turnips");
        Picture("uninvited guests");
        var victory = Victory();
        victory.Goods(Gold);
        Picture("the sandwiches are safe");
        victory.Tap("button_exit");
        Arrive(Maps.Town);
        // The hub must have counted the run once.
        Expect(() => ExperienceMode.Instance.Infos[Function.TeamQuest].count, (ushort)1);
    }

    /// <summary>
    /// Stops at the tap on Go, because what follows differs: a question if there is a team, the
    /// team window if there is none.
    /// </summary>
    void SetOut()
    {
        var hub = Open<ExperienceView>("btn_lilian");
        string entry = $"activitys/list/right/Grid/{Function.TeamQuest}";
        // The entry is looked up by its function number, and may appear only after the window has
        // opened.
        Until(() => hub.Shows(entry), "the hub lists the picnic");
        Wait(0.3);
        hub[entry].Button("Go").Tap();
    }
}
