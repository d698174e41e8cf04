namespace Realm.Game.Modules.Festivals;

public class NewYearActivityControl : BaseControl<NewYearActivityControl>
{
    public void Request_NewYearActivityInfo()
    {
        AppNet.gameNet.send(Module_29.write_29_14());
        AppNet.gameNet.send(Module_154.write_154_1());
        AppNet.gameNet.send(Module_29.write_29_111());
        AppNet.gameNet.send(Module_29.write_29_109());
        AppNet.gameNet.send(Module_29.write_29_112());
        AppNet.gameNet.send(Module_29.write_29_116());
    }
}
