namespace Realm.Game.Modules.Wars;

public class KingWarMode : BaseMode<KingWarMode>
{
    /// <summary>Damage that the player's side has bought, in parts per ten thousand.</summary>
    public ushort inspire => 0;
}
