/*
 * Links the server's skill messages to the scene and to the local player's data. NetListener ties
 * message numbers to handlers, which read the message and then move displays, change MeVo or pass
 * the news to SkillMode, whose events tell the views. The request methods only send; their effect
 * comes later through a handler, as ReqBuyMpBottle is answered in Fun_13_27. Skills and hurts of
 * others are looked up in AppMap by id, and a message about somebody who is not there is dropped.
 */
namespace Realm.Game.Modules.Skills;

/// <summary>Server traffic of skills in the scene: who uses which, whom it hurts, and what keeps a fighter going.</summary>
[MadeAtFirstUse]
public partial class SkillControl : BaseControl<SkillControl>
{
    const uint MpBottleGoods = 100130;
    const uint PointsAtOnce = 40;

    /// <summary>
    /// A handler is reached only through its line here, so a new message needs both. Fun_13_39
    /// completes the hits that ComputeDamageByServer has sent.
    /// </summary>
    public override void NetListener()
    {
        var main = AppNet.main;
        main.addCMD(CMD.CMD_13_8, GetSkillSynInfo13_8);
        main.addCMD(CMD.CMD_13_9, GetSkillSynInfo13_9);
        main.addCMD(CMD.CMD_13_11, GetSkillSynInfo13_11);
        main.addCMD(CMD.CMD_13_13, GetSkillDamageSynInfo13_13);
        main.addCMD(CMD.CMD_13_15, GetSkillDamageSynInfo13_15);
        main.addCMD(CMD.CMD_13_16, Fun_13_16);
        main.addCMD(CMD.CMD_13_18, Fun_13_18);
        main.addCMD(CMD.CMD_13_19, Fun_13_19);
        main.addCMD(CMD.CMD_13_21, Fun_13_21);
        main.addCMD(CMD.CMD_13_22, Fun_13_22);
        main.addCMD(CMD.CMD_13_23, Fun_13_23);
        main.addCMD(CMD.CMD_13_24, Fun_13_24);
        main.addCMD(CMD.CMD_13_25, Fun_13_25);
        main.addCMD(CMD.CMD_13_26, Fun_13_26);
        main.addCMD(CMD.CMD_13_27, Fun_13_27);
        main.addCMD(CMD.CMD_13_29, Fun_13_29);
        main.addCMD(CMD.CMD_13_30, Fun_13_30);
        main.addCMD(CMD.CMD_13_33, Fun_13_33);
        main.addCMD(CMD.CMD_13_31, Fun_13_31);
        main.addCMD(CMD.CMD_13_32, Fun_13_32);
        main.addCMD(CMD.CMD_13_34, Fun_13_34);
        main.addCMD(CMD.CMD_13_35, Fun_13_35);
        main.addCMD(CMD.CMD_13_39, Fun_13_39);
        main.addCMD(CMD.CMD_13_42, Fun_13_42);
        SkillViewLogic.InitConfig();
    }

    // Requests

    public void RequestRefineSkill() => Send(Module_13.write_13_21());
    public void UpgradeRefineSkill(uint refindId, bool autoBuyPoint) => Send(Module_13.write_13_22(refindId, autoBuyPoint));
    public void ReqBuyRefinePoint(uint num) => Send(Module_13.write_13_24(num));
    /// <summary>
    /// The number travels as one byte, so num has to lie between 0 and 255; the cast keeps just the
    /// low eight bits.
    /// </summary>
    public void ReqUseMpBottle(int num) => Send(Module_13.write_13_26((byte)num));
    public void ReqBuyMpBottle(int num) => Send(Module_13.write_13_27((byte)num));

    public void BuyRefinePoint() =>
        ConfirmMgr.Instance.ShowOkCancelAlert(Word("SkillControl_500"), "OK_CANCEL", BuyPoints);

    void BuyPoints() => ReqBuyRefinePoint(PointsAtOnce);

    public void OnSkillAllUpClick() => SkillAllUp(MeVo.instance.skills);

    /// <summary>Raises all skills whose button is open.</summary>
    public void SkillAllUp(List<uint> skillList)
    {
        // The filter goes by place in the list, not by skill id, so the caller must pass the
        // skills in slot order. An empty list sends nothing.
        if (skillList.Count > 0) Send(Module_13.write_13_35([.. skillList.Where((_, slot) => isSkillOpen(slot))]));
    }

    static bool isSkillOpen(int slot)
    {
        // The index is the slot and the value the level that opens it. At level 10 the slots 0, 1
        // and 2 are open, while slot 3 waits for level 16; slots from 5 on are refused.
        ReadOnlySpan<int> levels = [0, 2, 8, 16, 24];
        return slot < levels.Length && MeVo.instance.Level >= levels[slot];
    }

    // Skills that others use

    void GetSkillSynInfo13_8(INetData data) => data.Read<SkillWarnMsg_13_8>();

    /// <summary>A monster that the server moves uses a skill: it first goes to where the server says that it stands.</summary>
    void GetSkillSynInfo13_9(INetData data)
    {
        if (StoryMode.IsStopAI) return;
        var msg = data.Read<SkillMonUseMsg_13_9>();
        if (AppMap.Instance.GetMonster(msg.id.ToString()) is not { } monster) return;
        var from = TileConstant.ToPiexls(new Vector3(msg.x, msg.y, 0));
        var target = TileConstant.ToPiexls(new Vector3(msg.targetX, msg.targetY, 0));
        // The side is worked out from the message and not from where the monster stands now, so it
        // also holds after the walk. Equal columns face left.
        int direct = msg.x < msg.targetX ? Directions.Right : Directions.Left;
        var at = monster.Position;
        // A monster on another tile walks first and uses the skill from the callback at the end of
        // the walk. One that is already on the tile has its move ended and uses the skill at once.
        if (!MapParser.Instance.IsSameTile(from.X, from.Y, at.X, at.Y))
        {
            AutoRoad.intance.MoveDislayToTarget(monster, from, 0, _ => Use(), false);
            return;
        }
        monster.SetMoveEndCall(null, 0, 0);
        monster.StopMove();
        Use();

        void Use()
        {
            monster.ChangeDirect(direct);
            ForceUseSkill(monster, target, msg.skillId);
        }
    }

    public void ForceUseSkill(ActionDisplay display, Vector3 targetPoint, uint skillId)
    {
        // The target of a skill that moves its user has to be set before the skill starts. A skill
        // without a row, or with moveSkillType 0, starts without one.
        if (BaseDataMgr.instance.GetSysSkillBaseVo(skillId) is { moveSkillType: not 0 }) display.SetSkillMoveTarget(targetPoint);
        display.UseSkillForce(skillId);
    }

    /// <summary>Another actor uses a skill; called as soon as the message is read.</summary>
    public void GetSkillSynInfo13_11(INetData data)
    {
        const byte player = 2, pet = 3, follower = 7;
        var msg = data.Read<SkillUseSyncMsg_13_11>();
        // For a follower msg.id is its master, and the copy with a FightSpirit is the one that
        // acts. The local player's own id gives null, so a skill that was already used here is not
        // played a second time.
        ActionDisplay? display = msg.type switch
        {
            follower => PlayerMgr.Instance.getFollowFromByMaster(msg.id).Find(copy => copy.FightSpirit != null) is { } spirit
                ? AppMap.Instance.GetFollow(spirit.Id.ToString()) : null,
            pet => AppMap.Instance.GetPet(msg.petId.ToString()),
            player when msg.id != MeVo.instance.Id => AppMap.Instance.GetPlayer(msg.id.ToString()),
            _ => null,
        };
        // The casts bring back the sign of places sent as 16 bits: 65436 becomes -100, which
        // SynSkill turns into -1.0. Without them a place left of or below zero would land far off
        // on the other side.
        if (display != null) SynSkill(display, msg, (short)msg.x, (short)msg.y, (short)msg.targetX, (short)msg.targetY);
    }

    static void SynSkill(ActionDisplay display, SkillUseSyncMsg_13_11 msg, short x, short y, short targetX, short targetY)
    {
        display.StopMove();
        display.SetPos(x * 0.01f, y * 0.01f);
        display.ChangeDirect(msg.angle);
        display.SynUseSkill(msg.skillId, new(targetX * 0.01f, targetY * 0.01f, 0));
    }

    // Hurts

    void GetSkillDamageSynInfo13_13(INetData data)
    {
        foreach (var hurt in data.Read<SkillDropHpMsg_13_13>().hurt) ShowHurt(hurt);
    }

    /// <summary>Shows what a player or a pet suffered; its HP come with other messages.</summary>
    static void ShowHurt(PHurt hurt)
    {
        const byte player = 2, pet = 3;
        var map = AppMap.Instance;
        bool me = hurt.id == MeVo.instance.Id;
        ActionDisplay? attacker = hurt.actorType switch
        {
            player => map.GetPlayer(hurt.actorId.ToString()),
            pet => map.GetPet(hurt.petId.ToString()),
            _ => null,
        };
        // A blow at the local player's id goes to SkillMode as well, whichever target is found
        // below. That includes a blow at the player's pet, if the message carries the owner's id.
        if (attacker != null && me) SkillMode.Instance.UpdateMsg_13_13(hurt, attacker);

        ActionDisplay? target = null;
        if (hurt.type == player)
        {
            // The player's pet learns who struck its master; in the branch for pets it learns who
            // struck the pet itself.
            if (attacker != null && me && map.me?.petDisplay is { } companion) companion.AttackMasterDisplay = attacker;
            target = map.GetPlayer(hurt.id.ToString());
        }
        else if (hurt.type == pet && map.GetPet(hurt.petId.ToString()) is { } petDisplay)
        {
            if (attacker != null && me) petDisplay.AttackPetDisplay = attacker;
            target = petDisplay;
        }
        if (target?.BaseRoleVo is not { } vo) return;
        // This is the number for the head display, and CurHp itself stays as it is. With 500 HP a
        // hurt of 120 gives 380; with 100 HP it gives 1, since death is not decided here; with 0
        // HP it gives 0.
        ulong left = vo.CurHp > hurt.hurt ? vo.CurHp.Less(hurt.hurt) : Math.Min(vo.CurHp, 1);
        // Each miss gets a text of its own, and the hurt follows as one sum, so a message with two
        // misses and some damage shows three texts.
        for (int i = 0; i < hurt.missTimes; i++) target.AddHudView(true, false, false, 0, (long)left, ColorConst.Blood, HeadInfoItemType.HP, false, false);
        if (hurt.hurt != 0) target.AddHudView(false, false, false, (long)hurt.hurt, (long)left, ColorConst.Blood, HeadInfoItemType.HP, false, false);
    }

    void GetSkillDamageSynInfo13_15(INetData data) => data.Read<SkillAbsorbHpMsg_13_15>();

    void Fun_13_16(INetData data)
    {
        var msg = data.Read<SkillAddShieldMsg_13_16>();
        CrystalShieldMgr.instance.addShield(msg.id, msg.skillId, TileConstant.ToPiexls(new Vector3(msg.x, msg.y, 0)));
    }

    void Fun_13_29(INetData data) => data.Read<SkillPullToMySideMsg_13_29>();
    void Fun_13_30(INetData data) => SkillMode.Instance.OnSeqKill(data.Read<SkillSeqKillMsg_13_30>());
    void Fun_13_42(INetData data) => SkillMode.Instance.UpdateTeamBeHurt(data.Read<SkillAttackedMsg_13_42>());

    void Fun_13_34(INetData data)
    {
        var msg = data.Read<SkillBackKillFlagMsg_13_34>();
        SkillMode.Instance.OnBackKillFlag(msg.type, msg.id);
    }

    // Mana

    void Fun_13_18(INetData data)
    {
        var msg = data.Read<SkillSyncMpMsg_13_18>();
        // The local player is left out, so this message does not overwrite the mana that the
        // client keeps for him.
        if (msg.id != MeVo.instance.Id && AppMap.Instance.GetPlayer(msg.id.ToString())?.PlayerVo is { } player) player.CurMp = msg.mp;
    }

    void Fun_13_19(INetData data)
    {
        var msg = data.Read<SkillChangeOtherMpMsg_13_19>();
        if (AppMap.Instance.GetPlayer(msg.rid.ToString()) is not { BaseRoleVo: { } vo } target) return;
        vo.CurMp = vo.CurMp.Less(msg.mp);
        ShowMp(target, $"-{msg.mp}", -1);
    }

    static void ShowMp(ActionDisplay target, string text, int sign) =>
        HeadInfoItemManager.Instance.ShowHeadInfoByTarget(target, HeadInfoItemType.MP, text, sign, Directions.Left, 1, 1, 32, false, false, 0, false, -8);

    /// <summary>
    /// Shows the error for a code other than 0 and returns true, so that callers can leave before
    /// they change any data. Fun_13_24 uses it just for the error text.
    /// </summary>
    static bool Refused(ushort code)
    {
        if (code != 0) ErrorCodeManager.ShowError(code);
        return code != 0;
    }

    void Fun_13_25(INetData data)
    {
        MeVo.instance.MpBottle = data.Read<SkillMpBottleInfoMsg_13_25>().num;
    }

    void Fun_13_26(INetData data)
    {
        const int fixedAmount = 1;
        var msg = data.Read<SkillUseMpBottleMsg_13_26>();
        if (Refused(msg.code)) return;
        var me = MeVo.instance;
        me.MpBottle = msg.restNum;
        // The goods' value must hold at least a mode and an amount. If it does not, the number of
        // bottles is already stored, but no mana is added and nothing is shown.
        if (StringUtils.GetStringToInt(BaseDataMgr.instance.getGoodsVo(MpBottleGoods)?.value ?? "") is not [var mode, var amount, ..]) return;
        // Mode 1 gives the amount as it is; other modes read it as ten-thousandths of Mp. With
        // 8000 Mp and an amount of 1500 that is 8000 * 1500 / 10000 = 1200. The product is a long,
        // so it does not overflow 32 bits, and a fraction is cut off.
        uint gain = mode == fixedAmount ? (uint)amount : (uint)((float)((long)me.Mp * amount) / 10000);
        MessageManager.Show(Word("SkillControl_600") + gain);
        if (AppMap.Instance.me is { } display) ShowMp(display, $"+{gain}", 1);
        me.CurMp += gain;
    }

    void Fun_13_27(INetData data)
    {
        var msg = data.Read<SkillBuyMpBottleMsg_13_27>();
        if (!Refused(msg.code)) MeVo.instance.MpBottle = msg.restNum;
    }

    void Fun_13_31(INetData data)
    {
        var msg = data.Read<SkillUseRecoverDrugMsg_13_31>();
        // The cooldown starts with the server's consent, not with the request. A refusal is shown
        // only for a drug that was not taken automatically, so automatic use does not bring up
        // errors.
        if (msg.code == 0) SkillMode.Instance.SetUseEatCDByGoodsID(msg.goodsId);
        else if (!msg.isAuto) ErrorCodeManager.ShowError(msg.code);
    }

    void Fun_13_32(INetData data) => SkillMode.Instance.UpdateDeleteRecoverItem(data.Read<SkillDeleteRecoverDrugMsg_13_32>().list);
    void Fun_13_33(INetData data) => SkillMode.Instance.UpdateRecoverInfo(data.Read<SkillRecoverDrugInfoMsg_13_33>().list);

    // Refined skills

    void Fun_13_21(INetData data)
    {
        // The new list is in place before the passive skills are set up again. Without a player in
        // the scene only the data changes.
        MeVo.instance.refineSkills = data.Read<SkillRefineInfoMsg_13_21>().list;
        AppMap.Instance.me?.InitPassiveSkill();
    }

    void Fun_13_22(INetData data)
    {
        var msg = data.Read<SkillUpgradeRefineMsg_13_22>();
        if (Refused(msg.code)) return;
        var list = MeVo.instance.refineSkills;
        // The new id goes to the end of the list, so the order is not kept across an upgrade. The
        // event comes last, so that listeners find the new id in the list.
        list.Remove(msg.refineId);
        list.Add(msg.newRefineId);
        MeVo.instance.refineSkills = list;
        SkillMode.Instance.DataUpdateWithParam(SkillMode.RefineSkillUpGrade, (msg.refineId, msg.newRefineId));
    }

    void Fun_13_23(INetData data)
    {
        var msg = data.Read<SkillRefinePointMsg_13_23>();
        uint before = MeVo.instance.refinePoint;
        // The gain is shown only if the server asks for it and the points have grown: from 30 to
        // 70 it names 40. The old value has to be read before the new one is stored.
        if (msg.hint && msg.point > before)
            MessageManager.Show(Word("SkillControl_300") + msg.point.Less(before) + Word("SkillControl_400"));
        MeVo.instance.refinePoint = msg.point;
        SkillMode.Instance.DataUpdateWithParam(SkillMode.UpdateRefinePoint, msg.point);
    }

    void Fun_13_24(INetData data) => Refused(data.Read<SkillBuyRefinePointMsg_13_24>().code);

    void Fun_13_35(INetData data)
    {
        // The content is not used; the event just tells listeners that the skills may have
        // changed.
        data.Read<SkillOneKeyUpAllMsg_13_35>();
        SkillMode.Instance.DataUpdateWithParam(SkillMode.UpdateRoleSkill, null);
    }
}
