/*
 * Keeps no messages: clearList changes nothing, and haveUnReadMsg is constantly false.
 */
namespace Realm.Game.Modules.Chat;

[Unbuilt]
public class PrivateChatMode : BaseMode<PrivateChatMode>
{
    public void clearList() { }

    public bool haveUnReadMsg => false;
}
