namespace Realm.Game.Modules.Chat;

/// <summary>What players call out to everybody.</summary>
public class ChatLaBaView : BaseView<ChatLaBaView>;
