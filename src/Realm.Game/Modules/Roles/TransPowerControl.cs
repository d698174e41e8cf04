namespace Realm.Game.Modules.Roles;

public class TransPowerControl : BaseControl<TransPowerControl>
{
    public void requset5() { }
}
