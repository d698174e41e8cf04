namespace Realm.Game.Modules.Chat;

public class PrivateChatMode : BaseMode<PrivateChatMode>
{
    public void clearList() { }

    public bool haveUnReadMsg => false;
}
