/*
 * Sends the hub's requests and hands the server's answers to ExperienceMode, which holds the state
 * and tells the views. NetListener has to register the handlers before their answers can arrive
 * here. Most handlers read a typed message, test its code with Accepted and only then change the
 * mode; pure status messages are passed on untested.
 */
namespace Realm.Game.Modules.Daily;

/// <summary>Server traffic of liveness, timed activities and rewards that can be found back.</summary>
public sealed class ExperienceControl : BaseControl<ExperienceControl>
{
    /// <summary>
    /// The one refusal of a daily prize that still reaches the mode, through UpdateError.
    /// </summary>
    const ushort NoDailyReward = 5301;

    static ExperienceMode Mode => ExperienceMode.Instance;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_53_1, LivenessInfo);
        AppNet.main.addCMD(CMD.CMD_53_2, UpdateLivenessInfo);
        AppNet.main.addCMD(CMD.CMD_53_3, RewardCallback);
        AppNet.main.addCMD(CMD.CMD_53_6, Fun_53_6);
        AppNet.main.addCMD(CMD.CMD_53_7, Fun_53_7);
        AppNet.main.addCMD(CMD.CMD_53_8, Fun_53_8);
        AppNet.main.addCMD(CMD.CMD_53_9, Fun_53_9);
        AppNet.main.addCMD(CMD.CMD_118_1, RewardFindAllInfoMsgs);
        AppNet.main.addCMD(CMD.CMD_118_2, RewardFindOneInfoMsgs);
        AppNet.main.addCMD(CMD.CMD_118_3, RewardFindOneKeyAllPriceInfoMsgs);
        AppNet.main.addCMD(CMD.CMD_118_4, RewardFindOneKeyAllInfoMsgs);
        AppNet.main.addCMD(CMD.CMD_118_5, Fun_118_5);
    }

    // ---- requests

    public void GetInfo() => Send(Module_53.write_53_1());
    /// <param name="id">The chest, by the points that it needs.</param>
    public void GetReward(ushort id) => Send(Module_53.write_53_3(id));
    public void GetGodStoneInfo() => Send(Module_53.write_53_4());
    public void UpgradeStone() => Send(Module_53.write_53_5());
    /// <summary>Takes the prize of a daily activity.</summary>
    public void Send_53_6(uint id) => Send(Module_53.write_53_6(id));
    /// <summary>
    /// The cast narrows isMultiples to a byte, so only 0 to 255 arrive unchanged.
    /// </summary>
    public void Sweep(uint id, int isMultiples, ushort count) => Send(Module_53.write_53_7(id, (byte)isMultiples, count));
    public void Request53_8() => Send(Module_53.write_53_8());

    /// <summary>Signs up for a timed activity. The answer does not say for which, so its row is noted.</summary>
    public void Request53_9(uint key, uint id)
    {
        // The row's key stays here while the id goes out. There is one field for it, so a second
        // request before the first answer replaces the key.
        Mode.SignUpActivityId = key;
        Send(Module_53.write_53_9(id));
    }

    public void RewardFindInfoMsgs() => Send(Module_118.write_118_1());
    public void RewardFindSingle(byte id, byte num, byte moneyType) => Ask(Module_118.write_118_2(id, num, moneyType));
    public void RewardFindOneKeyInfoMsgs() => Send(Module_118.write_118_3());
    public void RewardFindOneKeyAll(byte moneyType) => Ask(Module_118.write_118_4(moneyType));

    // ---- answers

    void LivenessInfo(INetData data)
    {
        Mode.LivenessInfo(data.Read<LivenessInfoMsg_53_1>());
        CActivityMode.Instance.UpdateLivenessInfo();
    }

    void UpdateLivenessInfo(INetData data)
    {
        // The mode takes in the change before CActivityMode is told to refresh.
        Mode.UpdateLivenessInfo(data.Read<LivenessInfoUpdateMsg_53_2>());
        CActivityMode.Instance.UpdateLivenessInfo();
    }

    void RewardCallback(INetData data)
    {
        var reply = data.Read<LivenessGetRewardMsg_53_3>();
        if (Accepted(reply.code)) Mode.RewardCallback(reply.id);
    }

    void Fun_53_6(INetData data)
    {
        var reply = data.Read<LivenessDailyRewardMsg_53_6>();
        if (Accepted(reply.code)) Mode.UpdateDailyRewardMsgs();
        else if (reply.code == NoDailyReward) Mode.UpdateError();
    }

    /// <summary>
    /// Only the code is looked at; no state changes here when a sweep succeeds.
    /// </summary>
    void Fun_53_7(INetData data) => Accepted(data.Read<LivenessQuicklyFinishMsg_53_7>().code);

    void Fun_53_8(INetData data)
    {
        // UpdateState replaces the whole list and recomputes dots and announcements, so
        // LimitActFastModel is told afterwards.
        Mode.UpdateState(data.Read<LivenessActivityStatusMsg_53_8>().activityList);
        LimitActFastModel.Instance.UpdateMsg_53_8();
    }

    void Fun_53_9(INetData data)
    {
        var reply = data.Read<LivenessSignUpActivityMsg_53_9>();
        // Opens the sign-up window with the answer; the stored list of states is not touched.
        if (Accepted(reply.code)) Mode.UpdateActivityState(reply);
    }

    void RewardFindAllInfoMsgs(INetData data)
    {
        var reply = data.Read<RewardFindInfoMsg_118_1>();
        // Fills the cache that the later find-back answers alter. Until it has arrived, 118_2 and
        // 118_5 are dropped by the mode.
        if (Accepted(reply.code)) Mode.UpdateMsg_118_1(reply);
    }

    void RewardFindOneInfoMsgs(INetData data)
    {
        var reply = data.Read<RewardFindSingleFindMsg_118_2>();
        // The mode adds the gained times to those already used, capped at the entry's limit: 1
        // used of 3 with 5 gained becomes 3.
        if (Accepted(reply.code)) Mode.UpdateMsg_118_2(reply);
    }

    void RewardFindOneKeyAllPriceInfoMsgs(INetData data) =>
        Mode.RewardFindOneKeyAllPriceInfoMsgsMode(data.Read<RewardFindOneKeyInfoMsg_118_3>().costInfo);

    void RewardFindOneKeyAllInfoMsgs(INetData data)
    {
        var reply = data.Read<RewardFindOneKeyFindMsg_118_4>();
        // Marks every cached entry as used up, besides showing the goods.
        if (Accepted(reply.code)) Mode.RewardFindOneKeyAllInfoMsgs(reply.reward);
    }

    void Fun_118_5(INetData data) => Mode.UpdateMsg_118_5(data.Read<RewardFindPushCoinMsg_118_5>().value);

    // ---- answers that only scripts register

    public void UpgradeCallBack(INetData data)
    {
        // The upgrade's answer is used for its code alone, so the new state is asked for with a
        // fresh 53_4.
        if (Accepted(data.Read<LivenessGodStoneUpgradeMsg_53_5>().code)) GetGodStoneInfo();
    }

    public void SummonBossNextTime(INetData data) => Mode.SummonBossNextTime(data.Read<SummonBossNextTimeMsg_47_9>().list);
}
