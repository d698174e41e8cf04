/*
 * Offers an updatePanel whose empty body changes nothing when called.
 */
namespace Realm.Game.Modules.Roles;

[Unbuilt]
public class OtherPropertyView : BaseView<OtherPropertyView>
{
    public void updatePanel() { }
}
