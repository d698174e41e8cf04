namespace Realm.Game.Common.Consts;

public static partial class Function
{
    /// <summary>Lets the player into the bag's tab; whether the tab shows is up to <see cref="Warehouse"/>.</summary>
    public const int WarehouseTab = 529;
}
