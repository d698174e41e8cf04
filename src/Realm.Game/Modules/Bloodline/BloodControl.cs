namespace Realm.Game.Modules.Bloodline;

/// <summary>Server traffic of the bloodline: its level, its souls, and the talents with their skills.</summary>
public sealed partial class BloodControl : BaseControl<BloodControl>
{
    static BloodMode Mode => BloodMode.Instance;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_137_1, Fun_137_1);
        AppNet.main.addCMD(CMD.CMD_137_2, Fun_137_2);
        AppNet.main.addCMD(CMD.CMD_137_3, Fun_137_3);
        AppNet.main.addCMD(CMD.CMD_137_4, Fun_137_4);
        AppNet.main.addCMD(CMD.CMD_137_5, Fun_137_5);
        AppNet.main.addCMD(CMD.CMD_137_6, Fun_137_6);
        AppNet.main.addCMD(CMD.CMD_137_7, Fun_137_7);
        AppNet.main.addCMD(CMD.CMD_137_8, Fun_137_8);
        AppNet.main.addCMD(CMD.CMD_137_9, Fun_137_9);
        AppNet.main.addCMD(CMD.CMD_137_10, Fun_137_10);
        AppNet.main.addCMD(CMD.CMD_137_11, Fun_137_11);
        AppNet.main.addCMD(CMD.CMD_137_12, Fun_137_12);
        AppNet.main.addCMD(CMD.CMD_137_13, Fun_137_13);
        AppNet.main.addCMD(CMD.CMD_137_15, Fun_137_15);
        ListenForGear();
    }

    // ---- requests

    public void SendInfo() => Send(Module_137.write_137_1());
    public void SendUpLevel() => Ask(Module_137.write_137_2());
    public void SendSoulInfo() => Send(Module_137.write_137_4());
    /// <summary>Puts on a soul. The one that the present level grants is claimed by this, too.</summary>
    public void SendSoulUse(uint id) => Ask(Module_137.write_137_5(id));
    public void SendTalentInfo() => Send(Module_137.write_137_6());
    /// <param name="isOneKey">1 feeds the whole stack, or as much of it as the talent can take.</param>
    public void SendTalentUpLevel(uint type, uint goodsId, byte isOneKey) => Ask(Module_137.write_137_7(type, goodsId, isOneKey));
    public void RequestForBloodExpInfo() => Send(Module_137.write_137_9());
    public void ExchangeBlood() => Ask(Module_137.write_137_10());
    public void RequestBloodSkill() => Send(Module_137.write_137_11());
    public void ActiveBloodSkill(uint type, uint skillId) => Ask(Module_137.write_137_12(type, skillId));
    public void StudyBloodSkill(uint type, uint skillId) => Ask(Module_137.write_137_13(type, skillId));
    public void RequestBloodTalentUnblock(uint type) => Ask(Module_137.write_137_15(type));

    // ---- answers

    void Fun_137_1(INetData data) => Mode.UpdateInfo(data.Read<BloodInfoMsg_137_1>());

    void Fun_137_2(INetData data)
    {
        // The button asks only when all is there, so a refusal means that the answer to an earlier tap was faster.
        var reply = data.Read<BloodUpLevelMsg_137_2>();
        if (reply.code == 0) Mode.UpdateUpLevel(reply);
    }

    void Fun_137_3(INetData data) => Mode.UpdateExp(data.Read<BloodExpMsg_137_3>());
    void Fun_137_4(INetData data) => Mode.UpdateSoulInfo(data.Read<BloodSoulInfoMsg_137_4>());

    void Fun_137_5(INetData data)
    {
        var reply = data.Read<BloodSoulUseMsg_137_5>();
        if (Accepted(reply.code)) Mode.UpdateSoulUse(reply);
        // Otherwise the next soul that is put on would be celebrated as the one that was refused.
        else Mode.sendingSpecialUse = false;
    }

    void Fun_137_6(INetData data) => Mode.UpdateTalentInfo(data.Read<BloodTalentInfoMsg_137_6>());

    void Fun_137_7(INetData data)
    {
        var reply = data.Read<BloodTalentUpLevelMsg_137_7>();
        if (Accepted(reply.code)) Mode.UpdateTalentUpLevel(reply);
    }

    void Fun_137_8(INetData data) => Mode.UpdateTalentExp(data.Read<BloodTalentExpMsg_137_8>());
    void Fun_137_9(INetData data) => Mode.UpdateExpExchangeInfo(data.Read<BloodExpInfoMsg_137_9>().list);

    void Fun_137_10(INetData data)
    {
        var reply = data.Read<BloodExchangeMsg_137_10>();
        if (Accepted(reply.code)) Mode.UpdateExchangeInfo(reply.remainTimes);
    }

    /// <summary>The skills stand in the hero's own record.</summary>
    void Fun_137_11(INetData data) => data.Read<BloodTalentSkillMsg_137_11>();

    void Fun_137_12(INetData data) => Accepted(data.Read<BloodTalentSkillActivateMsg_137_12>().code);
    void Fun_137_13(INetData data) => Accepted(data.Read<BloodTalentSkillStudyMsg_137_13>().code);

    void Fun_137_15(INetData data)
    {
        var reply = data.Read<BloodTalentUnblockMsg_137_15>();
        if (Accepted(reply.code)) Mode.UpdateTalentUpLevel(reply.level, reply.exp, reply.type);
    }
}
