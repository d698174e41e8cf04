/*
 * Declares a mode whose one method, CopyFinished, does nothing.
 */
namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public sealed class VoidInvasionMode : BaseMode<VoidInvasionMode>
{
    public void CopyFinished() { }
}
