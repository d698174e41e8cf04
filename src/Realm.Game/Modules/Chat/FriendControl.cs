namespace Realm.Game.Modules.Chat;

public class FriendControl : BaseControl<FriendControl>;
