namespace Realm.Game.Modules.Chat;

public class FriendMode : BaseMode<FriendMode>
{
    public object? findFriend(ulong roleId) => null;
}
