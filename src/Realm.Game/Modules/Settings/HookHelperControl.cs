namespace Realm.Game.Modules.Settings;

public class HookHelperControl : BaseControl<HookHelperControl>
{
    public void Init() => AppNet.gameNet.send(Module_171.write_171_1());
}
