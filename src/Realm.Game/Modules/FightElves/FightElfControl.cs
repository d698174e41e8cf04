/*
 * Carries the requests for the fight elf to the server and brings back its answers. NetListener
 * ties each command to its handler; a handler reads the reply, tests its code where it has one,
 * and then updates FightElfMode or shows a message. Two things outlast a single call: awaited,
 * which tells a whole stone list from the news of one slot, and the delay set by Send_14_64, which
 * has to be released if no result window opens.
 */
namespace Realm.Game.Modules.FightElves;

/// <summary>Server traffic of the fight elf: its equipment, its star stones and its skills.</summary>
public sealed class FightElfControl : BaseControl<FightElfControl>
{
    static readonly byte[] stoneTypes = [1, 2, 3];

    /// <summary>The stone types whose whole list was asked for. Later lists name only the stone of one slot.</summary>
    readonly HashSet<byte> awaited = [];

    /// <summary>
    /// A handler gets answers only through its line here, so a new command needs both.
    /// </summary>
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_5_50, Fun_5_50);
        AppNet.main.addCMD(CMD.CMD_5_51, Fun_5_51);
        AppNet.main.addCMD(CMD.CMD_5_55, Fun_5_55);
        AppNet.main.addCMD(CMD.CMD_5_65, Fun_5_65);
        AppNet.main.addCMD(CMD.CMD_5_66, Fun_5_66);
        AppNet.main.addCMD(CMD.CMD_5_67, Fun_5_67);
        AppNet.main.addCMD(CMD.CMD_13_40, Fun_13_40);
        AppNet.main.addCMD(CMD.CMD_13_41, Fun_13_41);
        AppNet.main.addCMD(CMD.CMD_14_60, Fun_14_60);
        AppNet.main.addCMD(CMD.CMD_14_61, Fun_14_61);
        AppNet.main.addCMD(CMD.CMD_14_62, Fun_14_62);
        AppNet.main.addCMD(CMD.CMD_14_63, Fun_14_63);
        AppNet.main.addCMD(CMD.CMD_14_64, Fun_14_64);
        AppNet.main.addCMD(CMD.CMD_14_67, Fun_14_67);
        AppNet.main.addCMD(CMD.CMD_14_68, Fun_14_68);
        AppNet.main.addCMD(CMD.CMD_14_75, Fun_14_75);
        AppNet.main.addCMD(CMD.CMD_14_76, Fun_14_76);
        AppNet.main.addCMD(CMD.CMD_14_77, Fun_14_77);
    }

    // ---- requests

    public void Send_5_50(uint id) => Ask(Module_5.write_5_50(id));
    public void Send_5_51(uint id) => Ask(Module_5.write_5_51(id));
    public void Sen_5_65(uint id, byte pos) => Ask(Module_5.write_5_65(id, pos));
    public void Sen_5_66(uint id) => Ask(Module_5.write_5_66(id));

    public void Sen_5_67(byte set)
    {
        // Marked before sending, so that Fun_5_67 finds the mark when the answer comes.
        awaited.Add(set);
        Send(Module_5.write_5_67(set));
    }

    /// <param name="accepted">Runs when the skill has risen. A list that only tells of the skills does not run it.</param>
    public void Send_13_40(uint skillId, Action? accepted = null) => Ask(Module_13.write_13_40(skillId), accepted);
    public void Send_13_41() => Send(Module_13.write_13_41());

    public void Send_14_60(byte pos, List<uint> equipList) => Ask(Module_14.write_14_60(pos, equipList));
    public void Send_14_61(byte pos = 0) => Send(Module_14.write_14_61(pos));
    public void Send_14_62(uint goodsId) => Ask(Module_14.write_14_62(goodsId));
    public void Send_14_63(List<uint> list) => Ask(Module_14.write_14_63(list));

    public void Send_14_64(uint targetId, bool isAutoBuy, List<uint> equipList)
    {
        // The gain in power comes before the answer, and is shown after the window with the piece before and after.
        RoleMode.DelayShows = RoleMode.DelayShowsType.elfCombineTips;
        // If no result window opens, Fun_14_64 or OnConnected has to release the delay; otherwise
        // what waits for the window would go on waiting.
        Ask(Module_14.write_14_64(targetId, isAutoBuy, equipList));
    }

    public void Send_14_67(uint targetId, List<uint> equipList) => Ask(Module_14.write_14_67(targetId, equipList));
    public void Sen_14_75(uint targetId, List<uint> equipList, byte num) => Ask(Module_14.write_14_75(targetId, equipList, num));
    public void Sen_14_76() => Send(Module_14.write_14_76());
    public void Sen_14_77() => Send(Module_14.write_14_77());

    /// <summary>After a cut line it asks anew: the first map, at which all this is asked for, comes only once.</summary>
    public void OnConnected()
    {
        // The answer that would have told of a new star is lost with the line.
        if (!FightElfCombineTipsView.Instance.IsOpened) FightElfCombineTipsView.Instance.Release();
        // An empty stoneDic leaves the asking to the first map.
        if (FightElfMode.Instance.stoneDic.Count == 0) return;
        Send_14_61();
        // Sen_5_67 marks each type as awaited, so its next reply is taken as a whole list and not
        // as one slot.
        foreach (byte type in stoneTypes) Sen_5_67(type);
        Sen_14_77();
        Sen_14_76();
    }

    // ---- answers

    void Fun_5_50(INetData data)
    {
        // A refused request leaves the mode as it was; putting on and taking off share the same
        // update.
        if (Accepted(data.Read<GoodsElfEquipPutonMsg_5_50>().code)) FightElfMode.Instance.UdpateEquip();
    }

    void Fun_5_51(INetData data)
    {
        if (Accepted(data.Read<GoodsElfEquipTakeoffMsg_5_51>().code)) FightElfMode.Instance.UdpateEquip();
    }

    /// <summary>
    /// This message has no code to test here: the reply goes to the mode as it is.
    /// </summary>
    void Fun_5_55(INetData data) => FightElfMode.Instance.UpdateStone(data.Read<GoodsVirtualGoodsUpdateMsg_5_55>());

    void Fun_5_65(INetData data)
    {
        // Only the player is told here. The mode learns of stones in Fun_5_55 and Fun_5_67.
        if (Accepted(data.Read<GoodsStarStonePutonMsg_5_65>().code)) MessageManager.Show(Word("FightElfControl_200"));
    }

    void Fun_5_66(INetData data)
    {
        if (Accepted(data.Read<GoodsStarStoneTakeoffMsg_5_66>().code)) MessageManager.Show(Word("FightElfControl_100"));
    }

    void Fun_5_67(INetData data)
    {
        var reply = data.Read<GoodsStarStoneInfoMsg_5_67>();
        // Remove is true only if this set was asked for, and clears the mark at once. After one
        // request for set 2 the first reply counts as the whole list, the next one as news of a
        // single slot.
        FightElfMode.Instance.UpdateFightElfStone(reply, awaited.Remove(reply.set));
    }

    void Fun_13_40(INetData data)
    {
        var reply = data.Read<SkillElfSkillUpMsg_13_40>();
        // The answer carries the skill list, so the mode is updated as by Fun_13_41, but only on
        // success.
        if (Accepted(reply.code)) FightElfMode.Instance.UpdateSkill(reply.elfSkillList);
    }

    void Fun_13_41(INetData data) => FightElfMode.Instance.UpdateSkill(data.Read<SkillElfSkillListMsg_13_41>().elfSkillList);

    void Fun_14_60(INetData data)
    {
        var reply = data.Read<SmeltElfStrenMsg_14_60>();
        if (Accepted(reply.code)) FightElfMode.Instance.UdpateStrengthen(reply);
    }

    void Fun_14_61(INetData data) => FightElfMode.Instance.UdpatePosInfo(data.Read<SmeltElfEquipInfoMsg_14_61>());

    void Fun_14_62(INetData data)
    {
        if (Accepted(data.Read<SmeltElfEquipExchangeMsg_14_62>().code)) FightElfMode.Instance.UpdateExchenge();
    }

    void Fun_14_63(INetData data)
    {
        // On refusal the mode is not told, so the exchange page keeps its choice of pieces.
        if (!Accepted(data.Read<SmeltElfEquipDestroyMsg_14_63>().code)) return;
        MessageManager.Show(Word("FightElfControl_300"));
        FightElfMode.Instance.UpdateDestroy();
    }

    void Fun_14_64(INetData data)
    {
        var reply = data.Read<SmeltElfEquipCombineMsg_14_64>();
        // UpdateCombine must run before the test of IsOpened below, since through the combine page
        // it can open the result window. A refusal goes to the page, which passes it to its
        // purchase switch.
        if (Accepted(reply.code)) FightElfMode.Instance.UpdateCombine(reply);
        else FightElfCombineView.Instance.SetErrorMsg(true);
        // Without a new star no window opens, and nothing may wait for one.
        if (!FightElfCombineTipsView.Instance.IsOpened) FightElfCombineTipsView.Instance.Release();
    }

    void Fun_14_67(INetData data)
    {
        var reply = data.Read<SmeltElfEquipPolishMsg_14_67>();
        if (Accepted(reply.code)) FightElfMode.Instance.UpdatePolish(reply);
    }

    void Fun_14_68(INetData data) => FightElfMode.Instance.UpateMaxFight(data.Read<SmeltElfEquipMaxFightPointMsg_14_68>().fightPoint);

    void Fun_14_75(INetData data)
    {
        // Nothing of the reply is stored; the mode is only given the code of the event for its
        // listeners.
        if (Accepted(data.Read<SmeltStarStoneCombineMsg_14_75>().code)) FightElfMode.Instance.DataUpdate(FightElfMode.UPDATE_STONE_COMBINE);
    }

    void Fun_14_76(INetData data) => FightElfMode.Instance.UpdateStonePos(data.Read<SmeltStarStoneUnlockMsg_14_76>());
    void Fun_14_77(INetData data) => FightElfMode.Instance.UpdateAttr(data.Read<SmeltElfAttrInfoMsg_14_77>());
}
