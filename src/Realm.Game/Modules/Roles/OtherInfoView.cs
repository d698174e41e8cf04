/*
 * Accepts a player's id and does nothing with it.
 */
namespace Realm.Game.Modules.Roles;

[Unbuilt]
public class OtherInfoView : BaseView<OtherInfoView>
{
    public void OpenView(ulong playerId) { }
}
