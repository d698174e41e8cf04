namespace Realm.Game.Modules.Growth;

public class YuLingControl : BaseControl<YuLingControl>
{
    public void CheckRedPointNeed() { }
}
