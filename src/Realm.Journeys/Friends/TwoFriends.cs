/*
 * Plays a friendship with a second connected player, so that both ends of each message can be
 * checked. Bert has no windows here: what he does is sent as messages, and what reaches him is
 * read with Hears. He must be a friend before the whispers and gifts, and he is blocked and let in
 * again before he leaves.
 */
using Realm.Game.Modules.Roles.Inspection;

namespace Realm.Journeys.Friends;

/// <summary>Another real player becomes a friend, writes, gives vigour, is blocked and let in again, and leaves.</summary>
public sealed class TwoFriends : FriendsJourney
{
    protected override void Play()
    {
        // The voice message further down needs this level.
        Begin(level: ChatView.SOUND_LEVEL);
        var bert = Join("[b]Bert");
        // He stands before the lamplighter, who is not meant.
        Click("[b]Bert");
        See("[b]Bert", Opened<SeeOtherInfoAlert>());
        Close<SeeOtherInfoAlert>();
        var window = OpenFriends();
        window.Tap("toggles/ckb_add");
        See("Bert", window["add"]);
        window["add"].Row("Bert").Button("Add friend").Tap();
        Require(Hears<RelationPushAcceptMsg_7_3>(bert).applyInfo.roleId == Me.Id);
        // Bert's own answer makes the friendship, unlike that of the people who live in the world.
        bert.Send(Module_7.write_7_4(Me.Id, 1));
        Toast("Bert has accepted");
        Close<FriendView>();

        // The words carry link markup, which must arrive as plain text and not as a link.
        bert.Send(Module_10.write_10_2(Me.Id, "[url=change_map#10002]hi[/url]", "", 0, []));
        bert.Send(Module_7.write_7_24(Me.Id, FriendMode.GiveVigour));
        Until(() => Screen.Named("btn_friend").Shows("hhhd"));
        window = OpenFriends();
        // Bert's talk is already open, without his row being tapped.
        See("url=change_map#10002]hi", window[Conversation]);
        Whisper(window, "Nice try");
        Require(Hears<ChatContentPushMsg_10_3>(bert).content == "Nice try");
        // Stands in for a real microphone, and must be set before the button is held.
        Platform.Microphone = new ToneMicrophone();
        window.Hold("friend/right/bottom/btn_sound", 1.5f);
        // Holding for 1.5 seconds is counted as 2, both on the page and in what Bert receives.
        See("2 s", window[Conversation]);
        Require(Hears<ChatContentPushMsg_10_3>(bert) is { soundLen: 2, chatType: (byte)ChatType.SiLiao });
        Picture("his markup is shown as he typed it");
        window[Contacts].Row("Bert").Tap("btn");
        Toast("Vigour +5");

        window[Contacts].Row("Bert").Button("Block").Tap();
        See("No friends yet", window);
        window.Tap("friend/func/ckb_shield");
        See("Bert", window[Contacts]);
        Picture("he is blocked");
        window[Contacts].Row("Bert").Button("Unblock").Tap();
        See("Nobody is on this list", window);
        window.Tap("friend/func/ckb_friend");
        // Letting him in again brings him back among the friends without a new request.
        See("Bert", window[Contacts]);

        bert.Leave();
        Until(() => FriendMode.Instance.findFriend(bert.Id)!.isOnline == 0);
        Picture("he has gone offline");
    }
}
