namespace Realm.Game.Modules.Wars;

[Unbuilt]
public class KingWarMode : BaseMode<KingWarMode>
{
    public PlayerVo? vsPlayerAttr => null;
    public void CountdownArena() { }
    /// <summary>Damage that the player's side has bought, in parts per ten thousand.</summary>
    public ushort inspire => 0;
}
