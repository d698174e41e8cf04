/*
 * Carries the messages of group 142 between the server and CampfireMode. Requests only send; their
 * results come back later through the handlers, which hand them to the mode, and the mode then
 * tells its listeners. The requests sent with Ask are those whose replies bear a code, and such a
 * reply counts only if Accepted lets it through.
 */
namespace Realm.Game.Modules.Guild.Campfire;

/// <summary>The evening fire of the guild: the party, its quiz and its dice.</summary>
public sealed class CampfireControl : BaseControl<CampfireControl>
{
    /// <summary>
    /// A message reaches its handler only after this registration. Numbers 1, 3 and 10 have no
    /// request in this class, so the server sends them on its own account.
    /// </summary>
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_142_1, Fun_142_1);
        AppNet.main.addCMD(CMD.CMD_142_2, Fun_142_2);
        AppNet.main.addCMD(CMD.CMD_142_3, Fun_142_3);
        AppNet.main.addCMD(CMD.CMD_142_4, Fun_142_4);
        AppNet.main.addCMD(CMD.CMD_142_5, Fun_142_5);
        AppNet.main.addCMD(CMD.CMD_142_6, Fun_142_6);
        AppNet.main.addCMD(CMD.CMD_142_7, Fun_142_7);
        AppNet.main.addCMD(CMD.CMD_142_8, Fun_142_8);
        AppNet.main.addCMD(CMD.CMD_142_9, Fun_142_9);
        AppNet.main.addCMD(CMD.CMD_142_10, Fun_142_10);
    }

    // ---- requests

    /// <summary>Pays for a treat.</summary>
    public void requset2(uint id) => Ask(Module_142.write_142_2((byte)id));

    /// <summary>
    /// The reply replaces the whole quiz state in the mode, including the player's own answer.
    /// </summary>
    public void requset4() => Send(Module_142.write_142_4());

    /// <summary>Answers a question of the quiz with one of its four options.</summary>
    public void requset5(uint quizNo, uint answer) => Ask(Module_142.write_142_5(quizNo, (byte)answer));

    public void requset6() => Send(Module_142.write_142_6());
    /// <summary>
    /// The reply tells whether the player may roll and until when.
    /// </summary>
    public void requset7() => Send(Module_142.write_142_7());

    /// <summary>Rolls the dice.</summary>
    public void requset8() => Ask(Module_142.write_142_8());

    public void requset9() => Send(Module_142.write_142_9());

    // ---- answers

    void Fun_142_1(INetData data) => CampfireMode.Instance.UpdateTime(data.Read<CampfireStateMsg_142_1>());

    void Fun_142_2(INetData data)
    {
        // How many there were comes with the next payment.
        if (Accepted(data.Read<CampfireBuyMsg_142_2>().code)) MessageManager.Show(Word("CampfireControl_100"));
    }

    void Fun_142_3(INetData data) => CampfireMode.Instance.UpdateInfo(data.Read<CampfireAddInfoMsg_142_3>());
    void Fun_142_4(INetData data) => CampfireMode.Instance.UpdateQuizInfo(data.Read<CampfireQuizMsg_142_4>());

    void Fun_142_5(INetData data)
    {
        var reply = data.Read<CampfireQuizAnswerMsg_142_5>();
        // A refused answer leaves the mode as it was, so the option does not appear as chosen.
        if (Accepted(reply.code)) CampfireMode.Instance.UpdateQuizAnswerInfo(reply);
    }

    void Fun_142_6(INetData data) => CampfireMode.Instance.UpdateJoinInfo(data.Read<CampfireJoinInfoMsg_142_6>());
    void Fun_142_7(INetData data) => CampfireMode.Instance.UpdateRollInfo(data.Read<CampfireRollInfoMsg_142_7>());

    void Fun_142_8(INetData data)
    {
        var reply = data.Read<CampfireRollMsg_142_8>();
        // The dice in the mode change only after an accepted roll.
        if (Accepted(reply.code)) CampfireMode.Instance.UpdateFireRollInfo(reply);
    }

    void Fun_142_9(INetData data) => CampfireMode.Instance.UpdateRollRankInfo(data.Read<CampfireRollRankMsg_142_9>());
    void Fun_142_10(INetData data) => CampfireMode.Instance.UpdateDiceStage(data.Read<CampfireQuizStateMsg_142_10>());
}
