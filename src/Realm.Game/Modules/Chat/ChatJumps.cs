namespace Realm.Game.Modules.Chat;

/// <summary>The ways into friends, mail and the horn.</summary>
public sealed class ChatJumps : Jumps
{
    [Jump(Function.Friends), Unbuilt]
    void Friends() => NotYet();

    [Jump(Function.Mail), Unbuilt]
    void Mail() => NotYet();

    [Jump(Function.Horn)]
    void Horn() => ChatView.Instance.OpenLabaChatView();
}
