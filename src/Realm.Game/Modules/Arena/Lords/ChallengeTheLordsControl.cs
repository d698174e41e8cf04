/*
 * Sends the requests of the challenge and takes its answers. NetListener ties each packet to a
 * handler; most of them pass the message to ChallengeTheLordsModel, which tells the listening
 * windows. A fight's result takes one of two ways, kept in the model while the player is before
 * the lord, or shown at once outside.
 */
namespace Realm.Game.Modules.Arena.Lords;

/// <summary>Server traffic of the lords' challenge: how it stands, inspiration, and what a fight has earned.</summary>
[MadeAtFirstUse]
public sealed class ChallengeTheLordsControl : BaseControl<ChallengeTheLordsControl>
{
    /// <summary>
    /// The delay between adding the goods and completing the alert with the score.
    /// </summary>
    const float UntilScore = 1.5f;

    /// <summary>The ranking that was last asked for. The server sends both.</summary>
    public uint m_type { get; private set; } = 1;

    static ChallengeTheLordsModel Model => ChallengeTheLordsModel.Instance;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_127_1, Func_127_1);
        AppNet.main.addCMD(CMD.CMD_127_9, Func_127_9);
        AppNet.main.addCMD(CMD.CMD_127_7, Func_127_7);
        AppNet.main.addCMD(CMD.CMD_127_11, Func_127_11);
        AppNet.main.addCMD(CMD.CMD_127_12, Func_127_12);
        AppNet.main.addCMD(CMD.CMD_127_16, Func_127_16);
    }

    // ---- requests

    public void Init() => Request_127_16();
    public void Request_127_16() => Send(Module_127.write_127_16());

    public void GetRankInfo(uint type)
    {
        // The type stays on this side: the request carries none, so types 1 and 2 send the same
        // packet.
        m_type = type;
        Send(Module_127.write_127_1());
    }

    public void SendInspireInfo() => Ask(Module_127.write_127_9());

    /// <summary>
    /// The map depends on the same cross-server check that decides whether names carry their realm.
    /// </summary>
    public void EnterChallengeScene() => MapMode.Instance.changeScene(
        WorldServerModel.Instance.IsActOpenDay(ChallengeTheLordsModel.CrossServer, true) ? MapTypeConst.ChallengeBoss_Cross : MapTypeConst.ChallengeBoss,
        isBornPlace: false);

    // ---- answers

    void Func_127_1(INetData data)
    {
        var msg = data.Read<ChallengeLordInfoMsg_127_1>();
        // A refused request leaves the model as it was and closes the challenge window.
        if (Accepted(msg.code)) Model.UpdateRankInfo(msg);
        else ChallengeTheLordsView.Instance.CloseView();
    }

    void Func_127_9(INetData data)
    {
        var msg = data.Read<ChallengeLordStimulateMsg_127_9>();
        // On refusal the count stays and the success message is not shown.
        if (!Accepted(msg.code)) return;
        Model.UpdateMsg_127_9(msg);
        MessageManager.Show(Word("ChallengeTheLordsControl_200"));
    }

    /// <summary>Before the lord it waits until the player is outside.</summary>
    void Func_127_7(INetData data)
    {
        var msg = data.Read<ChallengeLordFightResultMsg_127_7>();
        // The model keeps the result for TryShow127_7Award; the return prevents it from being
        // shown here as well.
        if (MapParser.Instance.isChallengeBoss)
        {
            Model.Update_127_7(msg);
            return;
        }
        ShowReward(msg);
        Main.Session.After(UntilScore, () => CommonNewItemsAlertView.Instance.addComplete(desc: Word("ChallengeTheLordsControl_100", msg.score)));
    }

    /// <summary>
    /// Adds the goods without completing the alert. Both callers do that themselves with
    /// addComplete, this class after a delay and the model at once.
    /// </summary>
    internal static void ShowReward(ChallengeLordFightResultMsg_127_7 msg)
    {
        foreach (var goods in msg.reward) CommonNewItemsAlertView.Instance.addOneGoods(goods.id, goods.count, goods.bind, false, false);
    }

    /// <summary>The auction after the challenge is over: the guild's windows draw their dots anew.</summary>
    void Func_127_11(INetData data) => GuildMode.Instance.RedPoints = [];

    /// <summary>
    /// Goes straight to the window and leaves the stored ranking untouched.
    /// </summary>
    void Func_127_12(INetData data) => ChallengeTheLordsView.Instance.HurtBoss(data.Read<ChallengeLordRoleHurtMsg_127_12>());
    void Func_127_16(INetData data) => Model.Update_127_16(data.Read<ChallengeLordCrossMsg_127_16>().isCross);
}
