namespace Realm.Game.Modules.Settings;

[Unbuilt]
public class OffHookControl : BaseControl<OffHookControl>
{
    public void RequsetOffHookInfo() => Send(Module_3.write_3_57());
}
