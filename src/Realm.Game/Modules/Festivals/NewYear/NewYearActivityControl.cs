/*
 * Carries the festival's traffic in both directions. NetListener ties each command to a handler,
 * which reads the message and hands it to an Update method of NewYearActivityMode; that one stores
 * the data, sets the red dot where one depends on it and tells the pages. The request methods only
 * send, and no festival data changes until the answer arrives. Claims and purchases get a code in
 * their answer, and a refused one leaves the stored data as it was.
 */
namespace Realm.Game.Modules.Festivals.NewYear;

/// <summary>Server traffic of a festival. Some of its messages carry other events too, whose own Controls take their part.</summary>
[MadeAtFirstUse]
public sealed class NewYearActivityControl : BaseControl<NewYearActivityControl>
{
    /// <summary>
    /// Must have run before an answer arrives, or the answer finds no handler here. A new command
    /// needs a line here as well as its Fun_ method.
    /// </summary>
    public override void NetListener()
    {
        base.NetListener();
        AppNet.main.addCMD(CMD.CMD_29_14, Fun_29_14);
        AppNet.main.addCMD(CMD.CMD_29_15, Fun_29_15);
        AppNet.main.addCMD(CMD.CMD_29_16, Fun_29_16);
        AppNet.main.addCMD(CMD.CMD_154_1, Fun_154_1);
        AppNet.main.addCMD(CMD.CMD_154_2, Fun_154_2);
        AppNet.main.addCMD(CMD.CMD_154_3, Fun_154_3);
        AppNet.main.addCMD(CMD.CMD_154_4, Fun_154_4);
        AppNet.main.addCMD(CMD.CMD_29_109, Fun_29_109);
        AppNet.main.addCMD(CMD.CMD_29_110, Fun_29_110);
        AppNet.main.addCMD(CMD.CMD_29_111, Fun_29_111);
        AppNet.main.addCMD(CMD.CMD_29_112, Fun_29_112);
        AppNet.main.addCMD(CMD.CMD_29_113, Fun_29_113);
        AppNet.main.addCMD(CMD.CMD_29_114, Fun_29_114);
        AppNet.main.addCMD(CMD.CMD_29_115, Fun_29_115);
        AppNet.main.addCMD(CMD.CMD_29_116, Fun_29_116);
        AppNet.main.addCMD(CMD.CMD_29_117, Fun_29_117);
        AppNet.main.addCMD(CMD.CMD_29_118, Fun_29_118);
    }

    // ---- requests

    /// <summary>All that the main screen must know. The black market comes by itself.</summary>
    public void Request_NewYearActivityInfo()
    {
        // Six separate questions, whose answers each fill their own share of Mode. In a fresh
        // Mode, IsOutTime takes a part for over until its answer has come, since its info is null
        // or its end time is 0.
        Request_29_14();
        Request_154_1();
        RequestRobberInfo();
        RequestLoginGiftInfo();
        RequestThayerLightInfo();
        Requet_29_116();
    }

    public void RequestRedPointNeed()
    {
        // Both answers end in SetHHHDState, so asking again is enough to bring these two dots up
        // to date.
        RequestRobberInfo();
        RequestLoginGiftInfo();
    }

    public void Request_29_14() => Send(Module_29.write_29_14());
    public void Request_154_1() => Send(Module_154.write_154_1());
    public void RequestRobberInfo() => Send(Module_29.write_29_111());
    public void RequestLoginGiftInfo() => Send(Module_29.write_29_109());
    public void RequestThayerLightInfo() => Send(Module_29.write_29_112());
    public void Requet_29_116() => Send(Module_29.write_29_116());

    /// <summary>Claims a step of recharges or of spending.</summary>
    public void Request_29_16(uint id, byte index) => Ask(Module_29.write_29_16(id, index));

    /// <summary>
    /// On success Fun_29_110 marks the day with the returned id as claimed; the list of days is not
    /// asked for again.
    /// </summary>
    public void GetLoginGift(uint id) => Ask(Module_29.write_29_110(id));
    public void ThayerLightBuy() => Ask(Module_29.write_29_113());

    /// <param name="opType">1 pays for other goods at once.</param>
    public void Request_29_114(byte opType) => Ask(Module_29.write_29_114(opType));
    public void Request_29_115(uint id) => Ask(Module_29.write_29_115(id));
    public void ThayerLightGiftBuy(uint id) => Ask(Module_29.write_29_117(id));

    /// <summary>Chooses the help against the monster.</summary>
    public void Request_154_4(ushort id) => Send(Module_154.write_154_4(id));

    // ---- answers

    static NewYearActivityMode Mode => NewYearActivityMode.Instance;

    void Fun_29_14(INetData data)
    {
        // A message without an entry of this festival is dropped whole. If it were passed on,
        // Update_29_14 would filter it down to an empty list and wipe the steps that are already
        // stored.
        var info = data.Read<GiftPayActivityInfoMsg_29_14>().info;
        if (info.Exists(NewYearActivityMode.IsMine)) Mode.Update_29_14(info);
    }

    /// <summary>
    /// Needs no filter: Update_29_15 looks each id up in the stored list and skips those that it
    /// does not hold.
    /// </summary>
    void Fun_29_15(INetData data) => Mode.Update_29_15(data.Read<GiftUpdatePayActivityInfoMsg_29_15>().info);

    void Fun_29_16(INetData data)
    {
        var reply = data.Read<GiftGetPayActivityRewardMsg_29_16>();
        if (Accepted(reply.code)) Mode.Update_29_16(reply.id, reply.index);
    }

    void Fun_29_109(INetData data) => Mode.Update_29_109(data.Read<GiftLoginActiveMsg_29_109>());

    void Fun_29_110(INetData data)
    {
        var reply = data.Read<GiftGetLoginActiveMsg_29_110>();
        if (Accepted(reply.code)) Mode.Update_29_110(reply.id);
    }

    void Fun_29_111(INetData data) => Mode.Update_29_111(data.Read<GiftStrangeTheftMsg_29_111>());
    void Fun_29_112(INetData data) => Mode.Update_29_112(data.Read<GiftNewYearPurchaseMsg_29_112>());

    void Fun_29_113(INetData data)
    {
        // Leaves before the words of success on a refusal. ShowError, in spite of its name, shows
        // that success message below.
        if (!Accepted(data.Read<GiftByPurchaseMsg_29_113>().code)) return;
        Mode.Update_29_113();
        ErrorCodeManager.ShowError(Word("NewYearActivityControl_300"));
    }

    void Fun_29_114(INetData data)
    {
        var reply = data.Read<GiftBlackMarketMsg_29_114>();
        if (Accepted(reply.code)) Mode.Update_29_114(reply);
    }

    void Fun_29_115(INetData data)
    {
        var reply = data.Read<GiftBlackMarketBuyMsg_29_115>();
        if (Accepted(reply.code)) Mode.Update_29_115(reply.id, reply.remainNum);
    }

    // A refusal only means that there are none.
    void Fun_29_116(INetData data)
    {
        // The code is tested directly and not through Accepted. On anything but 0 the stored
        // tributes and their end time stay as they were.
        var reply = data.Read<GiftTeilTributeMsg_29_116>();
        if (reply.code == 0) Mode.Update_29_116(reply);
    }

    void Fun_29_117(INetData data)
    {
        var reply = data.Read<GiftTeilTributeBuyMsg_29_117>();
        if (!Accepted(reply.code)) return;
        Mode.Update_29_117(reply.list);
        ErrorCodeManager.ShowError(Word("NewYearActivityControl_200"));
    }

    void Fun_29_118(INetData data) => Mode.Update_29_118(data.Read<GiftActStateMsg_29_118>().actState);

    void Fun_154_1(INetData data) => Mode.Update_154_1(data.Read<GiftDungeonInfoMsg_154_1>().info);
    void Fun_154_2(INetData data) => Mode.Update_154_2(data.Read<GiftDungeonHurtInfoMsg_154_2>().hurt);
    void Fun_154_3(INetData data) => Mode.Update_154_3(data.Read<GiftDungeonRandEventMsg_154_3>().list);

    void Fun_154_4(INetData data)
    {
        var reply = data.Read<GiftDungeonSelectEventMsg_154_4>();
        // A refusal is passed on as well, unlike with the claims and purchases: Update_154_4 then
        // skips the buff but still raises UPDATE_Monster_SelectRest.
        Mode.Update_154_4(Accepted(reply.code), reply.id);
    }
}
