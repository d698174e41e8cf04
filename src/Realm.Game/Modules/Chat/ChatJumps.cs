namespace Realm.Game.Modules.Chat;

/// <summary>The way to the loudspeaker.</summary>
public sealed class ChatJumps : Jumps
{
    [Jump(Function.Horn)]
    void Horn() => ChatView.Instance.OpenLabaChatView();
}
