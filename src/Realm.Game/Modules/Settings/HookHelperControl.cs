namespace Realm.Game.Modules.Settings;

[Unbuilt]
public class HookHelperControl : BaseControl<HookHelperControl>
{
    public void Init() => Send(Module_171.write_171_1());
}
