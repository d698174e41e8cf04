namespace Realm.Game.Combat;

/// <summary>Inspiration bought on a map.</summary>
public sealed class GuWuVO
{
    public uint mapID;
    public uint hurtRate;
    public int time;
}
