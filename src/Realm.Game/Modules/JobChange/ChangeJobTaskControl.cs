/*
 * Carries the traffic of the job changes between the server and ChangeJobTaskModel. NetListener
 * ties each command to a handler, which reads the message and mostly hands it to the model, whose
 * updates then reach the views. Some handlers act on the screen themselves: 144/4 can open a page,
 * 8/97 confirms a call, 8/99 shows rewards and 8/103 announces the victor. The request methods
 * leave the model alone; it changes only when an answer comes in.
 */
namespace Realm.Game.Modules.JobChange;

/// <summary>Server traffic of both changes of job: trials, phases, altars and stages.</summary>
public sealed class ChangeJobTaskControl : BaseControl<ChangeJobTaskControl>
{
    /// <summary>The type of 144/4 that opens the page of the phase.</summary>
    const byte OpensPage = 1;

    static ChangeJobTaskModel Model => ChangeJobTaskModel.Instance;

    public override void NetListener()
    {
        // A command without a line here has no handler in this class, so a new message needs both
        // its handler and its registration.
        AppNet.main.addCMD(CMD.CMD_144_1, Fun_144_1);
        AppNet.main.addCMD(CMD.CMD_144_2, Fun_144_2);
        AppNet.main.addCMD(CMD.CMD_144_3, Fun_144_3);
        AppNet.main.addCMD(CMD.CMD_144_4, Fun_144_4);
        AppNet.main.addCMD(CMD.CMD_144_5, Fun_144_5);
        AppNet.main.addCMD(CMD.CMD_144_6, Fun_144_6);
        AppNet.main.addCMD(CMD.CMD_144_7, Fun_144_7);
        AppNet.main.addCMD(CMD.CMD_8_96, Fun_8_96);
        AppNet.main.addCMD(CMD.CMD_8_97, Fun_8_97);
        AppNet.main.addCMD(CMD.CMD_8_98, Fun_8_98);
        AppNet.main.addCMD(CMD.CMD_8_99, Fun_8_99);
        AppNet.main.addCMD(CMD.CMD_8_100, Fun_8_100);
        AppNet.main.addCMD(CMD.CMD_8_101, Fun_8_101);
        AppNet.main.addCMD(CMD.CMD_8_102, Fun_8_102);
        AppNet.main.addCMD(CMD.CMD_8_103, Fun_8_103);
        AppNet.main.addCMD(CMD.CMD_178_2, Fun_178_2);
    }

    // ---- requests

    public void Request8_97() => Ask(Module_8.write_8_97());
    public void Request8_98() => Ask(Module_8.write_8_98());
    public void Request8_100(bool isAuto) => Send(Module_8.write_8_100(isAuto));
    public void Send_8_101() => Send(Module_8.write_8_101());
    public void Send_8_102() => Send(Module_8.write_8_102());

    /// <param name="round">1 pays for what is missing and hands in the rest; 0 when all is handed in.</param>
    public void RequestLevelBreak(byte round) => Ask(Module_144.write_144_2(round));

    public void RequestItemInfo() => Send(Module_144.write_144_3());
    public void RequestTwoTurnInfo(byte param) => Send(Module_144.write_144_4(param));
    public void Request144_5() => Send(Module_144.write_144_5());
    public void Request144_6() => Send(Module_144.write_144_6());
    public void Request144_7(ushort puri) => Ask(Module_144.write_144_7(puri));
    public void Send_178_2(ushort type) => Send(Module_178.write_178_2(type));

    // ---- answers

    void Fun_144_1(INetData data)
    {
        // The level goes into the model first, so whatever the next call reads from there is
        // already new.
        Model.UpdateChangeJobLvl(data.Read<TurnJobLvlInfoMsg_144_1>());
        RoleHeadIconModel.Instance.CheackHhhd();
    }

    void Fun_144_2(INetData data)
    {
        // A refused hand-in stops at Accepted, and the model is not told of a success.
        if (Accepted(data.Read<TurnJobFinishMsg_144_2>().code)) Model.ChangeJobSuccess();
    }

    void Fun_144_3(INetData data) => Model.UpdateItemInfo(data.Read<TurnJobTaskItemsInfoMsg_144_3>().itemsInfo);

    void Fun_144_4(INetData data)
    {
        var reply = data.Read<TurnJobTwoTurnInfoMsg_144_4>();
        // The model is updated before a page can open, so that page finds the new phase and not
        // the one before.
        Model.UpdateTwoTurnInfo(reply);
        // With any other type the reply only refreshes the model, and no window opens.
        if (reply.type != OpensPage) return;
        switch (reply.phase)
        {
            case 0: MessageManager.Show(Word("ChangeJobTaskControl_200")); break;
            // Purifying and waiting share the first page, so moving from one to the other keeps
            // the player on it. A phase that matches no case opens nothing.
            case ChangeJobTaskModel.Purifying or ChangeJobTaskModel.Waiting: ChangeJobSecondView.Instance.OpenSubTypeView(UISubViewGroupType.One); break;
            case ChangeJobTaskModel.Expelling: ChangeJobSecondView.Instance.OpenSubTypeView(UISubViewGroupType.Two); break;
            case ChangeJobTaskModel.HandingIn: ChangeJobSecondView.Instance.OpenSubTypeView(UISubViewGroupType.Three); break;
        }
    }

    void Fun_144_5(INetData data) => Model.UpdateTwoTurnFirstPhase(data.Read<TurnJobTwoTurnFirstPhaseInfoMsg_144_5>());
    void Fun_144_6(INetData data) => Model.UpdateTwoTurnSecondPhase(data.Read<TurnJobTwoTurnSecondPhaseInfoMsg_144_6>());

    void Fun_144_7(INetData data)
    {
        var reply = data.Read<TurnJobTwoTurnFirstPhaseGetMsg_144_7>();
        // The reply names the puri itself, so the handler need not remember which one was asked
        // for.
        if (Accepted(reply.code)) Model.OnGetAward(reply.puri);
    }

    void Fun_8_96(INetData data) => Model.UpdateProgress(data.Read<DungeonHeroicAltarProgressMsg_8_96>());

    void Fun_8_97(INetData data)
    {
        // This only confirms the call. The number of calls and the time of the next one come with
        // the progress report 8/96, which sets CallTimes and CallCD.
        if (Accepted(data.Read<DungeonHeroicAltarCallMsg_8_97>().code)) MessageManager.Show(Word("ChangeJobTaskControl_100"));
    }

    // The attempts come with 144/5.
    void Fun_8_98(INetData data) => Accepted(data.Read<DungeonHeroicAltarBuyTimesMsg_8_98>().code);

    void Fun_8_99(INetData data) => SuccesView3.Instance.ShowReward(data.Read<DungeonHeroicAltarResultMsg_8_99>().list);

    void Fun_8_100(INetData data)
    {
        var reply = data.Read<DungeonHeroicAltarAutoCallBossMsg_8_100>();
        // The setting is taken from the reply and not from the request, so a refused change leaves
        // isAutoCall as it was.
        if (Accepted(reply.code)) Model.UpdateAutoCallSetting(reply.isAuto);
    }

    /// <summary>
    /// This message and the next each replace the stored one as a whole, and the model then
    /// refreshes the plates of the NPCs.
    /// </summary>
    void Fun_8_101(INetData data) => Model.UpdaeSecondChangeJobTask(data.Read<DungeonExpelDevilInfoMsg_8_101>());
    void Fun_8_102(INetData data) => Model.UpdateMagicPower(data.Read<DungeonExpelDevilMagicPowerMsg_8_102>());

    void Fun_8_103(INetData data)
    {
        string victor = data.Read<DungeonExpelDevilLeavePrepareMapMsg_8_103>().leaderName;
        ChangeJob2TipView.Instance.OpenView(0, ChangeJob2TipView.Leaving);
        MainTopLeftView.Instance.ShowChangeJobScroll(true, Word("ChangeJobTaskControl_300", UILabel.Literal(victor)));
    }

    /// <summary>
    /// The model takes over the counts only when the type is that of the job change: an entry with
    /// key 2 and value 3 then sets the count for money type 2 to 3. Other types leave the counts
    /// alone but still raise the progress update.
    /// </summary>
    void Fun_178_2(INetData data) => Model.Update_8_102(data.Read<StimulateInfoMsg_178_2>());
}
