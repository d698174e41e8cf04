namespace Realm.Journeys.Guilds;

/// <summary>The balloon of the main screen leads to the finder, from there one writes to a leader, and another player's window shows their guild.</summary>
public sealed class WaysToGuilds : GuildJourney
{
    protected override void Play()
    {
        Begin(level: 12);
        Until(() => MainBottomView.Instance.BallonToolTip.FindChild("grid/NoGouldTips")!.ActiveInTree, "the balloon shows");
        Wait(0.5);
        Picture("nobody need be alone");
        Screen.Named("NoGouldTips").Tap();
        Asked("guild").Ok();
        var finder = Opened<GuildJoinView>();
        finder.Row("Dawn Wardens").Tap();
        finder.Button("Write to its leader").Tap();
        Closed<GuildJoinView>();
        See("Petra", Opened<FriendView>());
        Picture("a talk with Petra");
        Close<FriendView>();

        Click("Petra");
        Opened<SeeOtherInfoAlert>().Tap("window/btn_see");
        var window = Opened<OtherInfoView>();
        window.Tap("right/btn_profile");
        window.Named("fml")["btn"].Tap();
        finder = Opened<GuildJoinView>();
        Until(() => finder.Node("guildlist/ScrolView/grid").Get<UIList>() is { Count: 1 }, "her guild alone is shown");
        See("Dawn Wardens", finder);
        Picture("Petra's guild");
    }
}
