/*
 * Sends the message built by write_127_16 whenever Init is called.
 */
namespace Realm.Game.Modules.Arena;

[Unbuilt]
public class ChallengeTheLordsControl : BaseControl<ChallengeTheLordsControl>
{
    public void Init() => Send(Module_127.write_127_16());
}
