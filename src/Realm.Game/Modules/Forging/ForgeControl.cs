namespace Realm.Game.Modules.Forging;

public class ForgeControl : BaseControl<ForgeControl>
{
    public void Init() { }
}
