/*
 * Connects server messages about recharge rewards with CActivityMode. NetListener ties each
 * command to a handler; the request methods only send, and state changes when an answer arrives.
 * List answers replace what the mode holds, while accepted claims mark a single entry, and the
 * mode then informs its listeners.
 */
namespace Realm.Game.Modules.Welfare.Recharge;

/// <summary>Server traffic of what follows recharges: the gifts of the day, month cards, growth funds and the rewards for both recharge events.</summary>
public sealed class CActivityControl : BaseControl<CActivityControl>
{
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_29_102, Fun_29_102);
        AppNet.main.addCMD(CMD.CMD_29_104, Fun_29_104);
        AppNet.main.addCMD(CMD.CMD_45_33, Fun_45_33);
        AppNet.main.addCMD(CMD.CMD_45_34, Fun_45_34);
        AppNet.main.addCMD(CMD.CMD_29_11, Fun_29_11);
        AppNet.main.addCMD(CMD.CMD_29_12, Fun_29_12);
        AppNet.main.addCMD(CMD.CMD_29_105, Fun_29_105);
        AppNet.main.addCMD(CMD.CMD_29_106, Fun_29_106);
        AppNet.main.addCMD(CMD.CMD_29_107, Fun_29_107);
        AppNet.main.addCMD(CMD.CMD_29_108, Fun_29_108);
    }

    // ---- requests

    public void RequestForGrowthFundlist() => Send(Module_29.write_29_11());
    public void GetGrowFundReward(ushort id) => Ask(Module_29.write_29_12(id));
    public void RequestForDailyGiftlist() => Send(Module_29.write_29_102());
    /// <summary>Claims a gift for liveness.</summary>
    public void GetFreeDailyGift(uint id) => Ask(Module_29.write_29_104(id));
    public void RequestForDailyPaylist() => Send(Module_29.write_29_105());
    /// <param name="diam">The amount of the grade, which is its name.</param>
    public void GetDailyPayReward(uint diam) => Ask(Module_29.write_29_106(CActivityMode.Instance.dailyPayId, diam));
    public void RequestForGiftTotalPaylist() => Send(Module_29.write_29_107());
    public void GetTotalPayReward(uint id) => Ask(Module_29.write_29_108(id));
    /// <summary>
    /// The answer changes no state here, as its handler is empty.
    /// </summary>
    public void ClaimMonthlyCardDailyReward() => Ask(Module_45.write_45_34());

    // ---- answers

    void Fun_29_11(INetData data)
    {
        var reply = data.Read<GiftGrowFundInfoMsg_29_11>();
        // Without isUpdate the reply replaces all funds. With it, each fund replaces the known one
        // of the same id, and listeners are told once per fund: three changed funds on valid pages
        // cause three rounds.
        if (!reply.isUpdate) CActivityMode.Instance.UpdateGrowthFundlist(reply.info);
        else foreach (var fund in reply.info) CActivityMode.Instance.UpdateGrowthFundlist(fund);
    }

    void Fun_29_12(INetData data)
    {
        var reply = data.Read<GiftGetGrowFundRewardMsg_29_12>();
        // The id selects the overload that marks a step as claimed. A refused claim leaves the
        // mode unchanged.
        if (Accepted(reply.code)) CActivityMode.Instance.UpdateGrowthFundlist(reply.id);
    }

    void Fun_29_102(INetData data) => CActivityMode.Instance.UpdateDailyGiftlist(data.Read<GiftDailyGiftMsg_29_102>());

    void Fun_29_104(INetData data)
    {
        var reply = data.Read<GiftGetDailyGiftMsg_29_104>();
        // Marks the gift as taken and counts the tip anew.
        if (Accepted(reply.code)) CActivityMode.Instance.UpdateDailyGiftTreasurebox(reply.id);
    }

    void Fun_29_105(INetData data) => CActivityMode.Instance.UpdateDailyPaylist(data.Read<GiftDailyPayMsg_29_105>());

    void Fun_29_106(INetData data)
    {
        var reply = data.Read<GiftGetDailyPayRewardMsg_29_106>();
        // The grade is found by its amount, since the reply carries no separate id.
        if (Accepted(reply.code)) CActivityMode.Instance.UpdateDailyPaylist(reply.diam);
    }

    void Fun_29_107(INetData data) => CActivityMode.Instance.UpdateGiftTotalPaylist(data.Read<GiftTotalPayMsg_29_107>());

    void Fun_29_108(INetData data)
    {
        var reply = data.Read<GiftGetTotalPayRewardMsg_29_108>();
        if (Accepted(reply.code)) CActivityMode.Instance.UpdateGiftTotalPaylist(reply.id);
    }

    /// <summary>
    /// Stores the cards as they come; this class has no request for them.
    /// </summary>
    void Fun_45_33(INetData data) => CActivityMode.Instance.UpdateMonthlyCardDailyRewardlist(data.Read<PayMonthCardViewInfoMsg_45_33>());

    /// <summary>What the cards pay each day comes by letter.</summary>
    void Fun_45_34(INetData data) { }
}
