namespace Realm.Game.Common.Consts;

public static partial class Function
{
    /// <summary>The pet window itself. The ways into it have numbers of their own.</summary>
    public const int PetWindow = 4;
}
