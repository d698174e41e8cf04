namespace Realm.Game.Modules.Arena;

public class ChallengeTheLordsControl : BaseControl<ChallengeTheLordsControl>
{
    public void Init() => AppNet.gameNet.send(Module_127.write_127_16());
}
