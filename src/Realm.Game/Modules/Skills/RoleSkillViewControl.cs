/*
 * Sends the requests of the skill book and passes the replies to RoleSkillModel. The handler of
 * 13_1 learns the purpose of a reply only from the queue, so GetMySkillInfo stores a kind for each
 * request and Fun_13_1 takes the oldest; this relies on replies coming in the order of the
 * requests. After a skill is learned or moved, or the points are reset, the info is asked for
 * again so that the slots follow the server. Replies with a code pass through Refused before
 * anything is changed.
 */
namespace Realm.Game.Modules.Skills;

/// <summary>Server traffic of the skill book: learning, the slots, and buying points.</summary>
public sealed class RoleSkillViewControl : BaseControl<RoleSkillViewControl>
{
    /// <summary>What the skill info is asked for.</summary>
    public const uint ForBook = 1, ForSlotPage = 2, ForButtons = 3, AfterReset = 4, OnEntry = 5;

    const ushort LearnRefusal = 1319, SlotRefusal = 1329;

    /// <summary>The kinds of the requests that wait for their reply, oldest first.</summary>
    readonly Queue<uint> asked = [];
    /// <summary>The kind of the last request that was answered; an info that comes unasked serves it again.</summary>
    uint m_type;

    static RoleSkillModel Model => RoleSkillModel.Instance;

    public override void NetListener()
    {
        var main = AppNet.main;
        main.addCMD(CMD.CMD_13_5, Fun_13_5);
        main.addCMD(CMD.CMD_13_3, Fun_13_3);
        main.addCMD(CMD.CMD_13_4, Fun_13_4);
        main.addCMD(CMD.CMD_13_1, Fun_13_1);
        main.addCMD(CMD.CMD_13_6, Fun_13_6);
        main.addCMD(CMD.CMD_13_36, Fun_13_36);
        main.addCMD(CMD.CMD_13_37, Fun_13_37);
        main.addCMD(CMD.CMD_5_45, Fun_5_45);
    }

    public void GetMySkillInfo(uint type)
    {
        // What was asked on an earlier connection is never answered.
        if (type == OnEntry) asked.Clear();
        // Exactly one kind goes in for each 13_1 request. A request sent around this method would
        // make later replies take the wrong kind.
        asked.Enqueue(type);
        Send(Module_13.write_13_1());
    }

    public void LearnSkill(uint skillId, byte turnlvl) => Send(Module_13.write_13_3(skillId, turnlvl));
    public void ResetSkillPoint() => Send(Module_13.write_13_4());
    public void MoveSkillPos(uint skillId, byte pos) => Send(Module_13.write_13_6(skillId, pos));
    public void TransSkill(byte type, uint consume) => Send(Module_13.write_13_36(type, consume));
    public void RequestTransSkillInfo() => Send(Module_13.write_13_37());

    void Fun_13_1(INetData data)
    {
        var msg = data.Read<SkillInfoMsg_13_1>();
        // An empty queue means that the info came unasked; m_type then keeps its last kind, or 0
        // if nothing was answered yet, which matches no case below.
        bool wanted = asked.TryDequeue(out uint kind);
        if (wanted) m_type = kind;
        // The last digit is the slot, so 123013 and 123021 change places. This must come before
        // the model stores the list.
        if (m_type is ForButtons or AfterReset) msg.onUse = [.. msg.onUse.OrderBy(entry => entry % 10)];
        Model.UpdateSkillInfo(msg);
        // UpdateSkillInfo only stores; UpdateMySkill also raises the events for the skills and the
        // slots.
        if (m_type is ForBook or AfterReset) Model.UpdateMySkill(msg);
        switch (m_type)
        {
            // The page opens only for a reply that was asked for, so an unasked info that repeats
            // this kind cannot bring it up.
            case ForSlotPage when wanted:
                // A false answer also skips the check state at the end.
                if (!ShowSlotPage(msg)) return;
                break;
            case ForButtons or AfterReset:
                Model.UsingSkills = MeVo.instance.skills = msg.onUse;
                AppMap.Instance.me?.Initkill();
                MainView.Instance.skillView.SetSkillIcon();
                break;
            case OnEntry:
                Model.UsingSkills = msg.onUse;
                break;
        }
        // A level has brought a skill: a page that did not know of it would empty its slot.
        if (!wanted && RoleSkillSettingView.Instance.IsOpened) RoleSkillSettingMode.Instance.UpdateMySkill(msg);
        SkillMode.Instance.ChangeCheckState();
    }

    /// <summary>False when none of several skills could lie on a slot.</summary>
    static bool ShowSlotPage(SkillInfoMsg_13_1 msg)
    {
        // The page may no longer be wanted when the reply arrives; true lets Fun_13_1 finish as
        // usual.
        if (!SkillMainView.Instance.WantsSlotPage) return true;
        // Fewer than two skills bring only a message; the method still returns true.
        if (msg.skillList.Count < 2) MessageManager.Show(Word("RoleSkillViewControl_300"), MessageManager.ShowType.FAST);
        else if (!msg.skillList.Exists(id => RoleSkillSettingMode.FitsASlot(RoleSkillModel.Row(id))))
        {
            MessageManager.Show(Word("RoleSkillViewControl_200"), MessageManager.ShowType.FAST);
            return false;
        }
        else if (RoleSkillSettingView.Instance.IsOpened) RoleSkillSettingMode.Instance.UpdateMySkill(msg);
        else
        {
            RoleSkillSettingMode.Instance.msg13_1 = msg;
            RoleSkillSettingView.Instance.OpenView();
        }
        return true;
    }

    void Fun_13_3(INetData data)
    {
        var msg = data.Read<SkillStudyMsg_13_3>();
        if (Refused(msg.code, managed: msg.code is LearnRefusal or SlotRefusal)) return;
        // UpdateLearnSkill applies the new level from this message, and the info asked for here
        // supplies the slot digits that the message does not give it.
        GetMySkillInfo(ForButtons);
        Model.UpdateLearnSkill(msg);
    }

    void Fun_13_4(INetData data)
    {
        if (Refused(data.Read<SkillResetSkillMsg_13_4>().code)) return;
        // MySkills is the model's own list, so this empties the book without an event until the
        // AfterReset reply fills it again.
        Model.MySkills.Clear();
        GetMySkillInfo(AfterReset);
    }

    void Fun_13_5(INetData data) => Model.UpdateSkillPoint(data.Read<SkillPointMsg_13_5>());

    void Fun_13_6(INetData data)
    {
        var msg = data.Read<SkillOnUseMsg_13_6>();
        if (Refused(msg.code, managed: msg.code == SlotRefusal)) return;
        GetMySkillInfo(ForButtons);
        RoleSkillSettingMode.Instance.UpdateSkillPos(msg);
    }

    void Fun_13_36(INetData data)
    {
        if (Refused(data.Read<SkillExchangeSkillMsg_13_36>().code)) return;
        // This reply is read only for its code, so the new offers have to be asked for.
        RequestTransSkillInfo();
        MessageManager.Show(Word("RoleSkillViewControl_100"));
    }

    void Fun_13_37(INetData data)
    {
        var msg = data.Read<SkillExchangeSkillInfoMsg_13_37>();
        // A refusal leaves the earlier offers in place.
        if (!Refused(msg.code)) Model.UpdateTransData(msg.exchangeKillInfo);
    }

    void Fun_5_45(INetData data) => Model.UpdateEquipStar(data.Read<GoodsStarLevelMsg_5_45>().star);

    /// <param name="managed">The error manager shows it, and may offer a way out.</param>
    static bool Refused(ushort code, bool managed = false)
    {
        // Zero means success. Any other code returns true, even if the table has no text for it
        // and nothing is shown, so the caller stops in each case.
        if (code == 0) return false;
        if (managed) ErrorCodeManager.ShowError(code);
        else if (BaseDataMgr.instance.GetErrorCodeVo(code) is { } error) MessageManager.Show(error.desc, MessageManager.ShowType.FAST);
        return true;
    }
}
