namespace Realm.Game.Modules.Growth;

public class GuarderControl : BaseControl<GuarderControl>
{
    public void RequestInfo() => AppNet.gameNet.send(Module_170.write_170_1());
}
