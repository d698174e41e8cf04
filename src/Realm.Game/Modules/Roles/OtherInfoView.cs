namespace Realm.Game.Modules.Roles;

public class OtherInfoView : BaseView<OtherInfoView>
{
    public void OpenView(ulong playerId) { }
}
