namespace Realm.Game.Modules.EventGames;

public sealed class VoidInvasionMode : BaseMode<VoidInvasionMode>
{
    public void CopyFinished() { }
}
