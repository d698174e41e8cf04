/*
 * Leads two friendships from the first request to the parting, with gifts, an enemy and two
 * interruptions on the way. Petra accepts at once, while Corvin declines and later asks by
 * himself, so both directions are covered. The first words to Petra are looked for after the
 * broken line and again after the restart. The vigour read before the gifts is the measure for
 * both later checks.
 */
namespace Realm.Journeys.Friends;

/// <summary>One friend is searched for and another asks. Words and vigour are exchanged, and all of it outlives a restart.</summary>
public sealed class MakeFriends : FriendsJourney
{
    protected override void Play()
    {
        Begin(level: 12);
        var window = OpenFriends();
        See("No friends yet", window);
        // Part of a name is enough, and capitals do not matter: "pet" finds Petra.
        window.Type("friend/left/txt_found", "pet");
        Press(Key.Enter);
        See("Not your friend yet", window);
        Picture("Petra is found");
        // The same button asks a stranger to be a friend here and sends vigour once she is one.
        window[Contacts].Row("Petra").Tap("btn");
        Toast("Petra has accepted your friend request");
        window.Tap("friend/left/btn_back");
        See("Friend · Power", window[Contacts].Row("Petra"));

        window.Tap("toggles/ckb_add");
        See("Ysolde", window["add"]);
        Picture("who is nearby");
        window["add"].Row("Corvin").Button("Add friend").Tap();
        Toast("Corvin has declined");
        Close<FriendView>();

        Order("befriend Corvin");
        Balloon("addFriendTips").Tap();
        var requests = Opened<AddFriendView>();
        Picture("Corvin has changed his mind");
        requests.Row("Corvin").Button("Accept").Tap();
        Closed<AddFriendView>();

        window = OpenFriends();
        // Her row is tapped first, as Whisper writes into whichever conversation is open.
        window[Contacts].Row("Petra").Tap();
        Whisper(window, "Shall we hunt wolves?");
        // Read before the gifts, so that the 5 collected from Petra can be told apart from what
        // was there.
        int vigour = Me.vigour;
        window[Contacts].Row("Petra").Tap("btn");
        Toast("Your gift of vigour");
        Expect(() => window.Text("friend/right/intimate"), "10");
        Picture("Petra has answered, and sent vigour back");
        window.Button("Collect vigour").Tap();
        Toast("Vigour +5");
        Expect(() => (int)Me.vigour, vigour + 5);

        // The lists and the conversation come back after a broken line.
        CutLink();
        Reconnected();
        // The friend window may or may not still be open after the line is back, and both are
        // accepted.
        window = FriendView.Instance.IsOpened ? Opened<FriendView>() : OpenFriends();
        window[Contacts].Row("Petra").Tap();
        See("Shall we hunt wolves?", window[Conversation]);

        Order("enemy Brindle");
        window.Tap("toggles/ckb_enemy");
        See("Brindle", window["enemy"]);
        Picture("an enemy");
        window["enemy"].Row("Brindle").Button("Forgive").Tap();
        Asked("Remove Brindle").Ok();
        See("You have no enemies", window);

        // With the window open, and a line that is in no log yet.
        window.Tap("toggles/ckb_friend");
        Wait(0.3);
        window[Contacts].Row("Petra").Tap();
        // Said just before the restart, so the newest line must be kept as well as the older ones.
        Whisper(window, "See you tomorrow");
        Restart();
        window = OpenFriends();
        window.Tap("toggles/ckb_friend");
        window[Contacts].Row("Petra").Tap();
        See("See you tomorrow", window[Conversation]);
        // The first words must still stand at the head of the talk, with the later line not having
        // replaced them.
        Require(PrivateChatMode.Instance.PrivChatRecordDic.Values.Any(talk => talk.contentList[0].content == "Shall we hunt wolves?"));
        Require(Me.vigour == vigour + 5);
        Picture("friends and conversation are kept");

        window[Contacts].Row("Corvin").Tap();
        window.Button("Remove").Tap();
        var question = Asked("Corvin");
        Wait(3.5);
        question.Ok();
        Until(() => !window[Contacts].Says("Corvin"));
        // Petra and Corvin made two, and without Corvin one is left.
        See("Friends: 1 / 200", window);
    }
}
