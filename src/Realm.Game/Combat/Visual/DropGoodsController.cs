namespace Realm.Game.Combat.Visual;

/// <summary>Lets the player pick up an item on the ground, and flies it to whoever took it.</summary>
public class DropGoodsController : Component
{
    /// <summary>Drops on their way; the battle screen sets it back.</summary>
    public static int flyNum;

    public void SetMe(DropDisplay display) { } // TODO
    public void FlyToTarget(string id) { } // TODO
}

/// <summary>The same for things that skills leave behind.</summary>
public sealed class DropItemController : DropGoodsController;
