namespace Realm.Game.Modules.Chat;

public class ChatSpeakSender;
