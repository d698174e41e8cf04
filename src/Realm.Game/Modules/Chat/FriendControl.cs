namespace Realm.Game.Modules.Chat;

public class FriendControl : BaseControl<FriendControl>
{
    public void SendRequestForAskListInfo() => AppNet.gameNet.send(Module_7.write_7_20());
}
