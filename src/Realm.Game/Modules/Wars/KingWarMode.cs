namespace Realm.Game.Modules.Wars;

public class KingWarMode : BaseMode<KingWarMode>
{
    public PlayerVo? vsPlayerAttr => null;
    public void CountdownArena() { }
}
