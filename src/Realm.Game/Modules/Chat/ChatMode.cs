namespace Realm.Game.Modules.Chat;

public class ChatMode : BaseMode<ChatMode>;
