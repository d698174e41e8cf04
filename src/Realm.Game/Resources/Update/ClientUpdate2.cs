namespace Realm.Game.Resources.Update;

/// <summary>Brings the game's files up to date before it starts.</summary>
public sealed class ClientUpdate2 : BaseClientUpdate
{
    public const string LOCAL_BRANCH_VERSION = "LocalBranchVersion";
}
