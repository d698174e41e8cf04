/*
 * Gives the journeys about friends and mail their way into the friend window and the paths within
 * it.
 */
namespace Realm.Journeys.Friends;

public abstract class FriendsJourney : Journey
{
    protected const string Contacts = "friend/left/ScrollView", Conversation = "friend/right/TXT";

    protected UIHand OpenFriends()
    {
        var window = Open<FriendView>("btn_friend");
        Wait(0.3);
        return window;
    }

    protected UIHand Balloon(string name)
    {
        Until(() => MainBottomView.Instance.BallonToolTip.FindChild($"grid/{name}")!.ActiveInTree, $"the balloon {name} shows");
        Wait(0.5);
        return Screen.Named(name);
    }

    /// <summary>
    /// Expects the friend's conversation to be open already. The words must appear there and the
    /// input must be empty again, so text that was merely typed does not pass.
    /// </summary>
    protected void Whisper(UIHand window, string words)
    {
        window.Type("friend/right/bottom/inp_msg", words);
        Press(Key.Enter);
        See(words, window[Conversation]);
        Expect(() => FriendView.Instance.msgInput!.value, "");
    }
}
