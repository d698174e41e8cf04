namespace Realm.Game.Modules.Chat;

public class ChatView : BaseView<ChatView>;
