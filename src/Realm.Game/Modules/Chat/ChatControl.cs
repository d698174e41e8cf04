namespace Realm.Game.Modules.Chat;

public class ChatControl : BaseControl<ChatControl>;
