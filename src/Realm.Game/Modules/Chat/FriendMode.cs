/*
 * Answers each lookup with null and holds an initially empty askList.
 */
namespace Realm.Game.Modules.Chat;

[Unbuilt]
public class FriendMode : BaseMode<FriendMode>
{
    public object? findFriend(ulong roleId) => null;
    public List<PRelationApply> askList { get; } = [];
}
