/*
 * Asks for the stages and for a duel, and hands the answers to BraveChallengeModel. NetListener
 * ties 169/1 and 169/2 to their handlers; a refused duel goes no further than Accepted.
 */
namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class BraveChallengeControl : BaseControl<BraveChallengeControl>
{
    public void Init() { }

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_169_1, Fun_169_1);
        AppNet.main.addCMD(CMD.CMD_169_2, Fun_169_2);
    }

    public void Request_169_1()
    {
        // Forgetting them first makes the answer count as a first list.
        BraveChallengeModel.Instance.ForgetStages();
        Send(Module_169.write_169_1());
    }

    public void Request_169_2(byte stage) => Send(Module_169.write_169_2(stage));

    void Fun_169_1(INetData data) => BraveChallengeModel.Instance.SetStages(data.Read<BraveChallengeInfoMsg_169_1>().list);

    void Fun_169_2(INetData data)
    {
        var reply = data.Read<BraveChallengeChallengeMsg_169_2>();
        if (Accepted(reply.code)) BraveChallengeModel.Instance.SetBattleStage(reply.stage);
    }
}
