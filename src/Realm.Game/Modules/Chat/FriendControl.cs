namespace Realm.Game.Modules.Chat;

public class FriendControl : BaseControl<FriendControl>
{
    public void SendRequestForAskListInfo() => AppNet.gameNet.send(Module_7.write_7_20());
    public void SendFriendAskInfo(ulong roleId) => AppNet.gameNet.send(Module_7.write_7_2(roleId));
}
