/*
 * Plays two clients side by side: Play is Tilda, PlaySecond is Bert. Calls to Meet and Both pair
 * the two scripts by their words, so the same words must stand in the same order on both sides; a
 * step added to one needs its partner in the other. Between two such points each side does its own
 * part, and one often waits for what the other does there, as with the friend request and the
 * invitation.
 */
using Realm.Journeys.Teams;

namespace Realm.Journeys.Together;

/// <summary>Two players meet in the town. They talk, become friends, dress up, ride and team up, and each sees at once what the other does.</summary>
public sealed class BecomeFriends : TeamJourney, IForTwo
{
    /// <summary>
    /// Pony and WhiteOrder share the number 1001 but belong to different lists, the mounts and the
    /// looks.
    /// </summary>
    const uint Pony = 1001, WhiteOrder = 1001, RisingStar = 7, Dragonfire = 102100301;
    /// <summary>
    /// Ends in a slash so that the number of a look can be added: the white one is found under
    /// grid_/1001.
    /// </summary>
    const string Wardrobe = "go_child/RoleDecorate_FashionView/go_child/RoleDecorate_Fashion_DressView/list/sv_/grid_/";

    protected override void Play()
    {
        Begin(level: 30);
        SettleOffers();
        Meet("both are there");
        Both("both in town");

        WalkTo(Hero.Position.X - 2, Hero.Position.Y);
        Say("Good morning, Bert!");
        Both("a greeting");
        Both("an answer");

        var window = Open<FriendView>("btn_friend");
        window.Tap("toggles/ckb_add");
        window["add"].Row("Bert").Button("Add friend").Tap();
        Both("she asks him to be her friend");
        // Bert accepts only after the shared step above, so this toast cannot be waited for any
        // earlier.
        Toast("Bert has accepted");
        Both("friends");
        Close<FriendView>();

        Order($"title {RisingStar}");
        Opened<TitlePutOnView>().Button("Wear it").Tap();
        Order($"look {WhiteOrder}");
        var room = OpenDoor<RoleDecorateView>("btn_roleDecorate");
        // The list fills after the window has opened; a tap before that would find no entry.
        Until(() => room.Shows($"{Wardrobe}{WhiteOrder}"), "the look is listed");
        room.Tap($"{Wardrobe}{WhiteOrder}");
        room.Button("Save the suit").Tap();
        Toast("Your suit is saved");
        Close<RoleDecorateView>();
        Both("she wears a title and new clothes");

        var stable = OpenDoor<MountView>("btn_mount");
        stable["toggles"].Button("Stable").Tap();
        string pony = $"go_child/MountMewsView/go_list/sv_/grid_/{Pony}";
        Until(() => stable.Shows(pony), "the stable is full");
        stable.Tap(pony);
        stable.Button("Awaken").Tap();
        stable.Button("Saddle up").Tap();
        Until(() => MountMode.Instance.m_CurMountInfo!.inUse == Pony, "the pony is saddled");
        Close<MountView>();
        Screen.Tap("bottomleft/btn_mount");
        Until(() => Hero.MountVisible, "she rides");
        HoldKeys(Key.Right);
        Wait(0.7);
        // The key is still held down here, so both sides see her in motion. It is let go after the
        // step.
        Both("she rides past him");
        Wait(0.5);
        HoldKeys();
        Press(Key.Space);
        Wait(0.3);
        Both("she jumps");

        OpenTeam<TeamSelectView>().Button("Create team").Tap();
        Opened<TeamInfoView>().Tap("addList/0");
        // Spelled out instead of calling Invite, because the shared step has to fall between the
        // invitation and the toast. Invite waits for the toast itself, while Bert accepts only
        // after that step, so the two would wait for each other.
        var near = Opened<TeamInviteView>();
        near.Tap("function/tog_near");
        near.Row("Bert").Button("Invite").Tap();
        Both("she invites him");
        Toast("Bert has joined");
        Close<TeamInviteView>();
        Both("in her team");
        Close<TeamInfoView>();
        // These orders change her looks and state in quick succession, and the shared step comes
        // after the last, so that one look at her covers them all.
        Order("hp 900");
        Order($"wear {Dragonfire}");
        Order("wings 3");
        Order("pet 1 30");
        Both("she is hurt, and has a sword, wings and a pet");
        Order("exp 40000");
        Both("she has grown");
    }

    /// <summary>
    /// Bert mostly watches: he acts where an answer is needed, and otherwise just keeps step with
    /// Play.
    /// </summary>
    public void PlaySecond()
    {
        Begin(Job.Ranger, level: 30, name: "Bert", isMan: true);
        SettleOffers();
        Meet("both are there");
        Both("both in town");

        Both("a greeting");
        Say("Good morning! :)");
        Both("an answer");

        Both("she asks him to be her friend");
        Wait(1);
        Screen.Named("addFriendTips").Tap();
        Opened<AddFriendView>().Row("Tilda").Button("Accept").Tap();
        Both("friends");
        // The window may have closed by itself after the last request, so it is closed only if it
        // is still there.
        if (AddFriendView.Instance.IsOpened) Close<AddFriendView>();

        Both("she wears a title and new clothes");
        Both("she rides past him");
        Both("she jumps");

        var prompt = Screen["DM/TeamBeInviteShortCutMenuView"];
        // Checked before the shared step, so that the prompt is known to have reached him when
        // both go on.
        See("Tilda", prompt);
        Both("she invites him");
        prompt.Button("Accept").Tap();
        Both("in her team");
        // He has not opened this window himself; it comes up when he joins.
        Close<TeamInfoView>();
        Both("she is hurt, and has a sword, wings and a pet");
        Both("she has grown");
        // There is no shared step after this, so Tilda's side does not wait for him to leave.
        OpenTeam<TeamInfoView>().Button("Leave team").Tap();
    }

    /// <summary>
    /// Opens the chat from the small view, sends the words with Enter and closes the chat again, so
    /// that the next step finds the screen free.
    /// </summary>
    void Say(string words)
    {
        new UIHand(ChatSmallView.Instance.gameObject!).Tap("btn_chat");
        var chat = Opened<ChatView>();
        chat.Type("go_root/chat/bottom/inp_msg", words);
        Press(Key.Enter);
        Close<ChatView>("btn_close");
    }
}
