/*
 * Turns packet 127_10 into a score reset on ChallengeLordsBattleView, and sends 127_9, whose
 * answer ChallengeTheLordsControl takes into the model.
 */
namespace Realm.Game.Modules.Arena.Lords;

/// <summary>Server traffic of the fight against a lord.</summary>
public sealed class ChallengeLordsBattleControl : BaseControl<ChallengeLordsBattleControl>
{
    public override void NetListener() => AppNet.main.addCMD(CMD.CMD_127_10, Func_127_10);

    public void UpdateInspire() => Ask(Module_127.write_127_9());

    void Func_127_10(INetData data) => ChallengeLordsBattleView.Instance.UpdateScore(data.Read<ChallengeLordPersonalScoreMsg_127_10>());
}
