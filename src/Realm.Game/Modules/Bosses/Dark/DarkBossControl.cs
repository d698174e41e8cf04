/*
 * Exchanges the messages of module 157 with the server. The handlers that NetListener registers
 * pass lists, counts and cooldowns to DarkBossModel, which raises the updates that views listen
 * for; the outcomes of helping become messages or windows right here. An offer to help takes two
 * rounds: RequestCanAssist asks, Func_157_12 judges the answer and shows a dialog, and its OK runs
 * Help, which sends RequestAssistOther and goes to the boss's map. Between that request and its
 * answer, tmpRoleId remembers whether help was begun or ended.
 */
namespace Realm.Game.Modules.Bosses.Dark;

/// <summary>The dark bosses, and help for those who fight them.</summary>
[MadeAtFirstUse]
public sealed class DarkBossControl : BaseControl<DarkBossControl>
{
    const int SecondsToRead = 5, Lost = 1;
    const uint MostReputation = 1142;

    /// <summary>
    /// The order is part of the protocol: Func_157_12 casts the state byte to this, so Open is 0
    /// and TooWeak is 3. A new member belongs at the end.
    /// </summary>
    enum Offer : byte { Open, Over, Busy, TooWeak }

    /// <summary>Whom the player last asked to help; 0 = it asked to stop.</summary>
    ulong tmpRoleId;

    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_157_1, Func_157_1);
        AppNet.main.addCMD(CMD.CMD_157_2, Func_157_2);
        AppNet.main.addCMD(CMD.CMD_157_3, Func_157_3);
        AppNet.main.addCMD(CMD.CMD_157_6, Func_157_6);
        AppNet.main.addCMD(CMD.CMD_157_7, Func_157_7);
        AppNet.main.addCMD(CMD.CMD_157_8, Func_157_8);
        AppNet.main.addCMD(CMD.CMD_157_9, Func_157_9);
        AppNet.main.addCMD(CMD.CMD_157_10, Func_157_10);
        AppNet.main.addCMD(CMD.CMD_157_11, Func_157_11);
        AppNet.main.addCMD(CMD.CMD_157_12, Func_157_12);
        AppNet.main.addCMD(CMD.CMD_157_13, Func_157_13);
        AppNet.main.addCMD(CMD.CMD_157_14, Func_157_14);
    }

    // ---- requests

    public void RequestDarkBossInfo() => Send(Module_157.write_157_1());
    /// <summary>
    /// The answer sets RemanTimes in the model, one of the numbers that decide its ShowTips.
    /// </summary>
    public void CheckRedPointNeed() => RequestDarkBossInfo();
    public void RequestAssistCount() => Send(Module_157.write_157_7());
    public void RequestAssist() => Ask(Module_157.write_157_8());
    public void RequestAssistInfo() => Send(Module_157.write_157_9());

    /// <summary>Helps somebody against a boss; 0 and 0 stops helping.</summary>
    public void RequestAssistOther(ulong roleId, uint bossId)
    {
        tmpRoleId = roleId;
        Send(Module_157.write_157_10(roleId, bossId));
    }

    public void RequestCanAssist(ulong roleId, uint bossId) => Send(Module_157.write_157_12(roleId, bossId));

    /// <summary>Tells the helpers whom the hero strikes; 0 for nobody.</summary>
    public void SynAttTarget(ulong id) => Send(Module_157.write_157_13(id));

    /// <summary>Kept for scripts: bosses are followed by the reminders, and a ticket gives more entries.</summary>
    public void ChangeBossFocus(uint boss, byte isFocus) { }
    public void BuyEnterNum() { }

    // ---- answers

    void Func_157_1(INetData data)
    {
        DarkBossModel.Instance.UpdateDarkBossInfo(data.Read<DarkBossInfoMsg_157_1>());
        BossRemindMode.Instance.OnBossInfoInit(BossRemindMode.BossType.DarkBoss);
    }

    void Func_157_2(INetData data) { }
    void Func_157_3(INetData data) => DarkBossModel.Instance.UpdateBossReborn(data.Read<DarkBossNotifyRebornMsg_157_3>());

    [Unregistered("a ticket gives more entries")]
    public void Func_157_4(INetData data)
    {
        var msg = data.Read<DarkBossBuyTimesMsg_157_4>();
        if (Accepted(msg.code)) DarkBossModel.Instance.UpdateBuyEnterNum(msg);
    }

    void Func_157_6(INetData data) => DarkBossModel.Instance.UpdateRemanTimes(data.Read<DarkBossUpdateTimesMsg_157_6>().remainTimes);
    void Func_157_7(INetData data) => DarkBossModel.Instance.UpdateAssistCount(data.Read<DarkBossAssistCountMsg_157_7>());

    void Func_157_8(INetData data)
    {
        var msg = data.Read<DarkBossForAssistMsg_157_8>();
        if (!Accepted(msg.code)) return;
        MessageManager.Show(Word("DarkBossControl_100"));
        // The model writes the cooldown into the last 157_9 answer, so it is kept only if one has
        // come before. A refused call never gets here and leaves the old cooldown as it was.
        DarkBossModel.Instance.UpdateMsg_157_8(msg.cd);
    }

    void Func_157_9(INetData data) => DarkBossModel.Instance.UpdateAssistInfo(data.Read<DarkBossAssistInfoMsg_157_9>());

    void Func_157_10(INetData data)
    {
        // Only the code of the answer is read, so the words depend on what RequestAssistOther
        // noted: any role id gives the text for helping, 0 the text for having stopped.
        if (Accepted(data.Read<DarkBossAssistMsg_157_10>().code)) MessageManager.Show(Word(tmpRoleId != 0 ? "DarkBossControl_400" : "DarkBossControl_300"));
    }

    void Func_157_11(INetData data)
    {
        var msg = data.Read<DarkBossAssistResultMsg_157_11>();
        // Any result but 1 counts as won. The reward window then opens only while the player's
        // reputation is below the number in Misc row 1142; at or above it an error text stands in
        // for the window, and LeaveBoss runs after 5 seconds.
        if (msg.result == Lost) CopyFailView2.Instance.OpenViewWithTips(SecondsToRead, LeaveBoss, null, Word("DarkBossControl_500"));
        else if (MallMode.Instance.RepuNum < Misc.Num(MostReputation)) AssistWinReward.Instance.OpenAssistWinView(msg.name, msg.job, msg.sex, msg.customIcon, msg.reward);
        else
        {
            MessageManager.ShowError(Word("DarkBossControl_600"));
            Main.Session.After(SecondsToRead, LeaveBoss);
        }
    }

    /// <summary>Only from there: the player may have gone into a dungeon meanwhile.</summary>
    static void LeaveBoss()
    {
        if (MapParser.Instance.IsDarkBoss) CopyMode.Instance.ApplyQuitCopy();
    }

    void Func_157_12(INetData data)
    {
        var msg = data.Read<DarkBossCanAssistMsg_157_12>();
        switch ((Offer)msg.state)
        {
            case Offer.Open when msg.count == 0: MessageManager.Show(Word("DarkBossControl_700")); break;
            // The order of the cases matters: this guard has an effect of its own and runs only
            // when the count is not 0. If it returns true no dialog follows now, and its callback
            // asks the server anew, so a fresh answer decides. An open offer for a boss without a
            // SysBossFight row ends silently.
            case Offer.Open when Unasked.FetchesLater(() => RequestCanAssist(msg.assistId, msg.bossId)): break;
            case Offer.Open when BaseDataMgr.instance.GetDataById<SysBossFight>(msg.bossId) is { } boss:
                ConfirmMgr.Instance.ShowCommonAlert(
                    Word("DarkBossControl_800", UILabel.Literal(msg.assistName), boss.name, boss.enter, GameUtils.RewardToString(msg.reward), msg.count),
                    ConfirmCommands.OK_CANCEL, () => Help(msg.assistId, boss));
                break;
            case Offer.Over: MessageManager.Show(Word("DarkBossControl_900")); break;
            case Offer.Busy: MessageManager.Show(Word("DarkBossControl_1000")); break;
            case Offer.TooWeak: MessageManager.Show(Word("DarkBossControl_1100")); break;
        }
    }

    void Help(ulong roleId, SysBossFight boss)
    {
        // When the offer names the player's own id there is nobody to help, and only the journey
        // remains. The request goes out before the change of scene, which is left out for those
        // already on the map.
        if (roleId != MeVo.instance.Id) RequestAssistOther(roleId, boss.monster);
        if (MapParser.Instance.MapId != boss.map) MapMode.Instance.changeScene(boss.map);
    }

    void Func_157_13(INetData data) { }
    void Func_157_14(INetData data) => DarkBossModel.Instance.UpdateOtherAssistState(data.Read<DarkBossAssistStateMsg_157_14>().id);
}
