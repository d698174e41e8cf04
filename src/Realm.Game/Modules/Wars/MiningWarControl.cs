namespace Realm.Game.Modules.Wars;

[Unbuilt]
public class MiningWarControl : BaseControl<MiningWarControl>
{
    public void Sen_160_17() => Send(Module_160.write_160_17());
}
