/*
 * Reaches one player's window by five routes, one after the other, and lets LookAtHer make the
 * same checks at the end of each. The routes build on each other: Petra must be a friend before
 * her head can be tapped there, and must have joined the team before either team menu can name
 * her.
 */
using Realm.Journeys.Chat;

namespace Realm.Journeys.Roles;

/// <summary>The chat's card, the head of a friend, both menus of a team and the action menu all lead to the same window.</summary>
public sealed class LookFromEverywhere : ChatJourney
{
    protected override void Play()
    {
        Begin(level: 30);
        Order("say Petra Look at me!");
        var chat = OpenChat();
        See("Look at me!", chat[Lines]);
        chat[Lines].Label("Petra").Tap();
        See("Details", chat["go_root/TopPanel/tanchuang"]);
        chat.Tap("go_root/TopPanel/tanchuang/btn_xiangxi");
        LookAtHer("from the chat's card");
        Close<ChatView>();

        Click("Petra");
        Opened<SeeOtherInfoAlert>().Tap("window/btn_chakan");
        Opened<OtherInfoSelectView>().Tap("btn_xiangxi");
        LookAtHer("from the action menu");

        Click("Petra");
        Opened<SeeOtherInfoAlert>().Tap("window/btn_add");
        Toast("Petra has accepted");
        var friends = Open<FriendView>("btn_friend");
        // New mail comes first.
        friends.Button("Friends").Tap();
        Wait(0.3);
        friends["friend/left/ScrollView"].Row("Petra").Tap();
        friends.Tap("friend/right/head");
        LookAtHer("from the head of a friend");
        Close<FriendView>();

        Click("Petra");
        Opened<SeeOtherInfoAlert>().Tap("window/btn_chakan");
        Opened<OtherInfoSelectView>().Tap("btn_invite");
        Toast("Petra has joined");
        // The team's window may or may not have opened with the invitation, so it is closed only
        // if it stands.
        if (TeamInfoView.Instance.IsOpened) Close<TeamInfoView>();
        // The button shows the team panel when it is hidden but opens the team's window when the
        // panel is there, as further down, so it is tapped only in the first case.
        if (!Screen.Shows("left/task/panel/team")) Screen.Tap("left/task/panel/btnTeam");
        Wait(0.5);
        Screen.Tap("left/task/panel/team/members/1/bg");
        Screen.Named("btn_Cheack").Tap();
        LookAtHer("from the team on the main screen");

        Screen.Tap("left/task/panel/btnTeam");
        var team = Opened<TeamInfoView>();
        team.Tap("teamlist/grid/1");
        team["social"].Tap("Grid/btn_xiangxi");
        LookAtHer("from the team's window");
    }

    /// <summary>
    /// Expects the window to be opening already. It closes only that window; a view beneath it,
    /// such as the chat or the friends, is left to the caller.
    /// </summary>
    void LookAtHer(string from)
    {
        var window = Opened<OtherInfoView>();
        See("Dawn Wardens", window);
        Until(() => OtherEquipList.Instance.RoleModel is { HasObject: true });
        Wait(0.5);
        // Nothing of where the player came from lies over it.
        Opened<OtherEquipList>().Tap("Background/TypeTog/1");
        window.Tap("right/btn_other");
        Wait(0.5);
        Picture(from);
        Close<OtherInfoView>();
    }
}
