namespace Realm.Game.Modules.Friends;

/// <summary>The ways into friends and mail.</summary>
public sealed class FriendJumps : Jumps
{
    [Jump(Function.Friends)]
    void Friends() => FriendView.Instance.OpenView();

    [Jump(Function.Mail)]
    void Mail() => FriendView.Instance.OpenMailView();
}
