namespace Realm.Game.Modules.Settings;

public class HangUpControl : BaseControl<HangUpControl>
{
    public void Sen_8_80() => AppNet.gameNet.send(Module_8.write_8_80());
}
