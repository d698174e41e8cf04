namespace Realm.Game.Modules.Settings;

public class OffHookControl : BaseControl<OffHookControl>
{
    public void RequsetOffHookInfo() => AppNet.gameNet.send(Module_3.write_3_57());
}
