/*
 * Sends two requests built by Module_7, the second for a given role id.
 */
namespace Realm.Game.Modules.Chat;

[Unbuilt]
public class FriendControl : BaseControl<FriendControl>
{
    public void SendRequestForAskListInfo() => Send(Module_7.write_7_20());
    public void SendFriendAskInfo(ulong roleId) => Send(Module_7.write_7_2(roleId));
}
