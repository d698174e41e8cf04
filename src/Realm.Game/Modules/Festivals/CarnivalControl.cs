namespace Realm.Game.Modules.Festivals;

public class CarnivalControl : BaseControl<CarnivalControl>
{
    public void RequestCarnivalInfo() => AppNet.gameNet.send(Module_146.write_146_1());
}
