namespace Realm.Game.Modules.Chat;

[Unbuilt]
public class ChatControl : BaseControl<ChatControl>;
