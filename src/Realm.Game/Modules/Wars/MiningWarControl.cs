namespace Realm.Game.Modules.Wars;

public class MiningWarControl : BaseControl<MiningWarControl>
{
    public void Sen_160_17() => Send(Module_160.write_160_17());
}
