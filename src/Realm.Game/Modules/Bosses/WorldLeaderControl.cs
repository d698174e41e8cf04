/*
 * Sends request 135_1 and registers no handler of its own.
 */
namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class WorldLeaderControl : BaseControl<WorldLeaderControl>
{
    public void Requeset_135_1() => Send(Module_135.write_135_1());
}
