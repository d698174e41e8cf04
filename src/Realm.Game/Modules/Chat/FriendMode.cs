namespace Realm.Game.Modules.Chat;

public class FriendMode : BaseMode<FriendMode>;
