/*
 * Accepts a role's chat info and does nothing with it.
 */
namespace Realm.Game.Modules.Roles;

[Unbuilt]
public class OtherInfoSelectView : BaseView<OtherInfoSelectView>
{
    public void InitOpenView(ChatBasicInfoReqMsg_10_10 roleInfo) { }
}
