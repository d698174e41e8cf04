namespace Realm.Game.Modules.Chat;

public class ChatSmallView : BaseView<ChatSmallView>;
