namespace Realm.Game.Modules.Chat;

/// <summary>What players call out to everybody.</summary>
[Unbuilt]
public class ChatLaBaView : BaseView<ChatLaBaView>;
