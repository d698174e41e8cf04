namespace Realm.Game.Modules.Settings;

[Unbuilt]
public class HangUpControl : BaseControl<HangUpControl>
{
    public void Sen_8_80() => Send(Module_8.write_8_80());
}
