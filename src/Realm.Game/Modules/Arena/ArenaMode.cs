namespace Realm.Game.Modules.Arena;

public class ArenaMode : BaseMode<ArenaMode>
{
    public void ApplyArenaInfo() => AppNet.gameNet.send(Module_19.write_19_0());
}
