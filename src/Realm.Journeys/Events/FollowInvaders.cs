/*
 * Follows an invader twice into the same place, once with a team that wins and once alone to fall.
 * FollowInvader does the shared part: it finds the invader on the map, walks up and clicks it,
 * which opens the team finder. The two runs differ in how the team sets out, by a quick match or
 * by starting the challenge at once. Both end back in the field, where the count of victories left
 * is compared.
 */
using Realm.Journeys.Teams;

namespace Realm.Journeys.Events;

/// <summary>The hub names the field, an invader the team finder, and mercenaries come along to where it came from.</summary>
public sealed class FollowInvaders : TeamJourney
{
    const uint MothEatenSky = 63101;

    protected override void Play()
    {
        Begin(level: 34);
        var hub = Open<ExperienceView>("btn_lilian");
        string entry = $"activitys/list/right/Grid/{Function.VoidInvasionEntry}";
        Until(() => hub.Shows(entry), "the hub lists the invasion");
        Wait(0.3);
        hub[entry].Button("Go").Tap();
        var list = Opened<VanityInvasionView>();
        See("Victories left today: 3", list);
        list.Row("Sunmeadow").Button("Go there").Tap();
        Arrive(Maps.Sunmeadow);
        FollowInvader();
        Opened<TeamSelectView>().Button("Create team").Tap();
        var team = Opened<TeamInfoView>();
        See("The Moth-Eaten Sky", team);
        team.Button("Quick match").Tap();
        Arrive(MothEatenSky);
        Wait(1);
        Picture("behind the rift");
        FightOn(() => CommonNewItemsAlertView.Instance.IsOpened, "the lord of the rift has fallen");
        Picture("the lord has fallen");
        Close<CommonNewItemsAlertView>();
        // A victory takes one from the three that the list showed.
        Expect(() => VoidInvasionMode.Instance.countLeft, 2);
        Arrive(Maps.Sunmeadow);

        // The victory has brought a level, and that a gift.
        Wait(1);
        if (RoleLevelGiftView.Instance.IsOpened) Close<RoleLevelGiftView>();
        // Alone, nobody helps the fallen up.
        FollowInvader();
        Opened<TeamSelectView>().Button("Create team").Tap();
        Opened<TeamInfoView>().Tap("left/btn_beginChallenge");
        Arrive(MothEatenSky);
        Order("kill");
        See("You have fallen");
        Wait(1);
        Picture("alone");
        Arrive(Maps.Sunmeadow);
        // A defeat costs nothing: the count is still 2.
        Expect(() => VoidInvasionMode.Instance.countLeft, 2);
    }

    void FollowInvader()
    {
        BaseDisplay? invader = null;
        // The search is repeated at each poll, since the invader may not be there yet or may have
        // no object to click. Once this wait is over the variable is set, which the steps below
        // rely on.
        Until(() => (invader = AppMap.Instance.serverNpcList.Find(npc => npc is { isInvasionNpc: true, HasObject: true })) != null, "an invader stands here");
        // Steer is called again at each poll and answers true once the hero is near enough.
        Until(() => Steer(invader!.Position, near: 2), "the hero comes near");
        HoldKeys();
        Picture("an invader");
        Click(invader!);
    }
}
