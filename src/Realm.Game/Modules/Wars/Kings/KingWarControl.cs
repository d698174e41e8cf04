/*
 * Carries the 155 commands between the server and KingWarMode. NetListener ties each command to
 * its handler and has to run before an answer can be taken in. A Send method only packs its
 * arguments and sends them; what came of the request arrives in the Fun method of the same number.
 * That method reads the message and hands it to the mode, which stores it and in most cases raises
 * an update for the views. Where a handler checks a code, a refused request leaves the mode as it
 * was.
 */
namespace Realm.Game.Modules.Wars.Kings;

/// <summary>Server traffic of the war for the crown.</summary>
[MadeAtFirstUse]
public sealed class KingWarControl : BaseControl<KingWarControl>
{
    static KingWarMode Mode => KingWarMode.Instance;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_155_1, Fun_155_1);
        AppNet.main.addCMD(CMD.CMD_155_2, Fun_155_2);
        AppNet.main.addCMD(CMD.CMD_155_3, Fun_155_3);
        AppNet.main.addCMD(CMD.CMD_155_4, Fun_155_4);
        AppNet.main.addCMD(CMD.CMD_155_5, Fun_155_5);
        AppNet.main.addCMD(CMD.CMD_155_6, Fun_155_6);
        AppNet.main.addCMD(CMD.CMD_155_7, Fun_155_7);
        AppNet.main.addCMD(CMD.CMD_155_8, Fun_155_8);
        AppNet.main.addCMD(CMD.CMD_155_9, Fun_155_9);
        AppNet.main.addCMD(CMD.CMD_155_10, Fun_155_10);
        AppNet.main.addCMD(CMD.CMD_155_11, Fun_155_11);
        AppNet.main.addCMD(CMD.CMD_155_12, Fun_155_12);
        AppNet.main.addCMD(CMD.CMD_155_13, Fun_155_13);
        AppNet.main.addCMD(CMD.CMD_155_14, Fun_155_14);
        AppNet.main.addCMD(CMD.CMD_155_15, Fun_155_15);
        AppNet.main.addCMD(CMD.CMD_155_16, Fun_155_16);
    }

    // ---- requests

    /// <summary>The court, and whether the player has worshipped it.</summary>
    public void Send_155_1() => Send(Module_155.write_155_1());

    /// <summary>Names a princess, or takes the title back.</summary>
    public void Send_155_2(ulong roleId, byte isRecall) => Ask(Module_155.write_155_2(roleId, isRecall));

    public void Send_155_3() => Ask(Module_155.write_155_3());

    /// <summary>Rank, card and contention.</summary>
    public void Send_155_4() => Send(Module_155.write_155_4());

    /// <param name="type">0 the challenger of the next rank, 1 any contender, 2 a chosen one.</param>
    public void Send_155_5(byte type, ulong id) => Ask(Module_155.write_155_5(type, id));

    public void Send_155_6() => Ask(Module_155.write_155_6());

    /// <summary>Throws an egg; without a number the server picks the target.</summary>
    public void Send_155_7(ulong id) => Ask(Module_155.write_155_7(id));

    /// <summary>
    /// The answer replaces the whole contention list. If the player is not in it, the mode keeps
    /// the MyInfo it had.
    /// </summary>
    public void Send_155_8() => Send(Module_155.write_155_8());
    /// <summary>
    /// Asks for other challengers; the answer replaces challengeObject and sets cd.
    /// </summary>
    public void Send_155_9() => Ask(Module_155.write_155_9());

    /// <summary>The result of a duel, once: 0 won, 1 lost.</summary>
    public void Send_155_10(byte result)
    {
        // AutoResult is the latch that makes a second call for the same duel do nothing. It is set
        // only after the send, and it has to be false again before the result of another duel can
        // go out.
        if (Mode.AutoResult) return;
        Send(Module_155.write_155_10(result));
        Mode.AutoResult = true;
    }

    public void Send_155_11() => Ask(Module_155.write_155_11());
    public void Send_155_12(byte type) => Send(Module_155.write_155_12(type));
    /// <summary>
    /// The answer returns the place and a count, and the mode writes that count into the shop item
    /// with the same pos.
    /// </summary>
    public void Send_155_13(byte type, byte pos, uint goodsId, byte count) => Ask(Module_155.write_155_13(type, pos, goodsId, count));

    /// <param name="way">0 a finished line of the card, 1 the rank that was won.</param>
    public void Send_155_14(byte way, ushort latticeNumber) => Ask(Module_155.write_155_14(way, latticeNumber));

    public void Send_155_16(byte type) => Ask(Module_155.write_155_16(type));

    // ---- answers

    void Fun_155_1(INetData data) => Mode.UpdateKingInfo(data.Read<KingHegemonyKingInfoMsg_155_1>());

    void Fun_155_2(INetData data)
    {
        var msg = data.Read<KingHegemonyRecallMsg_155_2>();
        if (Accepted(msg.code)) Mode.UpdateHegemonyRecall(msg);
    }

    /// <summary>
    /// The answer carries nothing but its code, so the mode itself marks the court as worshipped.
    /// </summary>
    void Fun_155_3(INetData data)
    {
        if (Accepted(data.Read<KingHegemonyWorshipMsg_155_3>().code)) Mode.UpdateWorship();
    }

    /// <summary>
    /// There is no code to check: the message is the full state, and card, claimed lines, rewards
    /// and contention are all replaced by it. The finished places are then counted afresh from the
    /// new card.
    /// </summary>
    void Fun_155_4(INetData data) => Mode.UpdateTaskInfo(data.Read<KingHegemonyTaskBingoMsg_155_4>());

    void Fun_155_5(INetData data)
    {
        var msg = data.Read<KingHegemonyChallengeTheObjectMsg_155_5>();
        // Only the first foe is used. With an empty vsInfo the pattern fails, and the mode keeps
        // the foe of the last duel.
        if (Accepted(msg.code) && msg.vsInfo is [var robot, ..]) Mode.UpdateVserAttr(robot);
    }

    void Fun_155_6(INetData data)
    {
        var msg = data.Read<KingHegemonyInspireMsg_155_6>();
        if (Accepted(msg.code)) Mode.UpdateInspire(msg);
    }

    void Fun_155_7(INetData data)
    {
        if (Accepted(data.Read<KingHegemonyAssaultMsg_155_7>().code)) Mode.UpdateAssault();
    }

    void Fun_155_8(INetData data) => Mode.UpdateContention(data.Read<KingHegemonyContentionMsg_155_8>());

    void Fun_155_9(INetData data)
    {
        var msg = data.Read<KingHegemonyRenovateObjectMsg_155_9>();
        if (Accepted(msg.code)) Mode.UpdateRenovateObject(msg);
    }

    void Fun_155_10(INetData data)
    {
        var msg = data.Read<KingHegemonyChallengeMsg_155_10>();
        // A result of 0 sets isResult in the mode, which means that a rank now waits to be claimed
        // through Send_155_14 with way 1.
        if (Accepted(msg.code)) Mode.UpdateResults(msg);
    }

    void Fun_155_11(INetData data) => Mode.UpdateHeroesHistory(data.Read<KingHegemonyHistoryPeronalMsg_155_11>());
    void Fun_155_12(INetData data) => Mode.UpdateShopItems(data.Read<KingHegemonyShopInfoMsg_155_12>());

    void Fun_155_13(INetData data)
    {
        var msg = data.Read<KingHegemonyBuyShopGoodsMsg_155_13>();
        if (Accepted(msg.code)) Mode.UpdateBuyItems(msg);
    }

    /// <summary>
    /// The latticeNumber decides what the mode does. From 1 to 6 it adds that line to the claimed
    /// ones; 0 means that the rank was claimed, so claimed lines, finished places and isResult are
    /// all cleared.
    /// </summary>
    void Fun_155_14(INetData data)
    {
        var msg = data.Read<KingHegemonyActivationAwardMsg_155_14>();
        if (Accepted(msg.code)) Mode.UpdateGetAward(msg);
    }

    /// <summary>
    /// No request belongs to this command, so it can come at any time. It names one task and its
    /// new progress, and the mode changes just that entry of the card.
    /// </summary>
    void Fun_155_15(INetData data) => Mode.UpdateSomeTaskInfo(data.Read<KingHegemonyGainPropMsg_155_15>());

    void Fun_155_16(INetData data)
    {
        var msg = data.Read<KingHegemonyRefreshShopMsg_155_16>();
        // Brings only the number of refreshes. The goods themselves are replaced when a 155_12
        // message arrives.
        if (Accepted(msg.code)) Mode.UpdateRefreshShop(msg);
    }
}
