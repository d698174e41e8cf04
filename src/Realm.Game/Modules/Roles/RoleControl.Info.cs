/*
 * Takes in the server's news of the whole role, its experience and its level, writes it to
 * MeVo.instance and then tells the modes and views that depend on it. Fun_3_1 fills the role in
 * one go, while Fun_3_10 and Fun_3_11 change experience and level and both ask CheckMaxLv whether
 * the cap is reached. CheckMaxLv only queues the announcement, and TellOfTheCap makes it when its
 * turn comes. RoleMode.ShowWorldLevelTips is the shared mark that holds back a second
 * announcement.
 */
namespace Realm.Game.Modules.Roles;

// The whole role at once, and experience.
public sealed partial class RoleControl
{
    void Fun_3_1(INetData data)
    {
        var role = data.Read<RoleInfoMsg_3_1>().role;
        var me = MeVo.instance;
        me.Id = role.id;
        me.Name = role.name;
        me.sex = role.sex;
        me.Level = role.level;
        me.job = role.job;
        me.ChangeJobLevel = role.turnLvl;
        (me.exp, me.expFull) = (role.exp, role.expFull);
        me.vip = role.vip;
        me.nation = role.nation;
        (me.gold, me.diamond, me.bindingDiamond) = (role.gold, role.diam, role.diamBind);
        (me.arenaCoin, me.justice, me.valuableGold) = (role.arena, role.justice, role.valuableGold);
        me.vigour = role.vigour;
        me.magicCrystal = role.magicCrystal;
        me.vigourFull = role.vigourFull;
        me.hasCombine = role.hasCombine;
        me.customFace = role.customFace;
        me.titleList = role.titleList;
        me.repu = role.repu;
        // Taken before Dress writes the new clothes, so that SkinEquals below compares the old
        // look with the new one. Taken after Dress, the two would match and the figure would keep
        // its old clothes.
        var worn = me.Clone(clearOldFash: false);
        Dress(me, role);
        // The figure outlives a lost line, and later news of the same clothes changes nothing.
        if (!me.SkinEquals(worn)) AppMap.Instance.me?.DressAnew();
        me.skills = role.skills;
        me.refineSkills = role.skillRefine;
        me.medal = role.medal;
        me.custom_icon = role.customIcon;
        me.FameTitleId = role.fameLvl;
        me.FightMode = (FightMode)role.pkMode;
        me.MountStar = role.mountStar;
        me.Refine = role.suitRefine;
        me.servId = role.servId;
        me.BuffList = role.buffList;
        me.AchieveLvl = role.achieveLvl;
        (me.EquipSet, me.EquipSetList) = (role.equipSet, role.equipSetList);
        me.charm = role.charm;
        // The power comes out of the attribute list; without such an entry it becomes 0.
        me.fightPoint = FightPower(role.attr);
        (me.deed, me.guarder, me.nobility) = (role.deed, role.guarder, role.nobility);
        me.RoleFightPointList = role.fightPointList;
        me.cultivateSkill = role.cultivateSkill;
        // The ids are compared before JoinGuild overwrites the old one. A repeated message with
        // the same guild therefore sends no new guild requests.
        if (role.guildId != me.guildId) JoinGuild(me, role);

        me.stageLevel = role.stageLevel;
        MagicExchangeMode.Instance.OnDataReadyOK();
        me.setAttrByPBase(role.attr, true);
        me.expedition = role.expedition;
        me.shieldType = role.guard;
        me.loveState = (LoveState)role.loveState;
        (me.loveId, me.loveName, me.loveTime, me.loveFaithLvl) = (role.loveId, role.loveName, role.loveTime, role.loveFaithLvl);
        me.OrgMountId = role.mountId;
        me.MountId = role.mountId;
        me.MountSpeed = role.mountSpeed;
        GoodsMode.Instance.capacity = role.bagCount;
        (WarehouseMode.Instance.capacity, WarehouseMode.Instance.capacity1) = (role.storeCount, role.storeCount1);
        me.nameColorChange = role.nameBeautify != 0;
        // Only the first entry of the list counts. An empty list gives null, and the flag on the
        // next line then becomes false.
        me.NeedCreateFightSpirit = role.fightSpirit is [var spirit, ..] ? spirit : null;
        me.isHaveFightSpirit = me.NeedCreateFightSpirit != null;
        me.fightTitle = role.fightPointTitle;
        me.adornList = role.adornList;

        // Follows the assignments above, so that listeners find the whole role and not a mixture
        // of old and new values.
        me.DataUpdate(0);
        _ = SkillControl.Instance;      // registers its handlers
        PetControl.Instance.requset1();
        RoleMode.Instance.UpdateEquip2PosOpenDic();
        AppMap.Instance.me?.ResetSkill();       // who learned something in the midst of the world can use it at once
        MainView.Instance.skillView.SetSkillIcon();
    }

    /// <summary>
    /// Weapon, fashion and wing ids each go into two fields, the Org one and the plain one, so both
    /// start from the server's value.
    /// </summary>
    static void Dress(MeVo me, PRoleAttr role)
    {
        me.OrgWeaponId = role.weapon;
        me.WeaponId = role.weapon;
        (me.HeadId, me.HairId, me.HatId, me.GlassesId, me.FacepieceId) = (role.head, role.hair, role.hat, role.glasses, role.mouth);
        me.WeaponStar = (byte)role.weaponStar;
        me.OrgFashionId = role.fashion;
        me.fashionId = role.fashion;
        me.OrgWingId = role.wing;
        me.WingId = role.wing;
        me.WingStar = role.wingAwakeLevel;
    }

    /// <summary>
    /// The guild's id, icon, name and position are in place before NotifyGuildIdChanged, so whoever
    /// reacts to it reads the new guild. The details are requested last. The guildName of the
    /// message holds the icon as well as the name, which GetGuildNameIcon takes apart.
    /// </summary>
    static void JoinGuild(MeVo me, PRoleAttr role)
    {
        me.guildId = role.guildId;
        (me.guildIcon, me.guildName) = GuildMode.GetGuildNameIcon(role.guildName);
        me.guildPosition = role.guildPosition;
        GuildMode.Instance.NotifyGuildIdChanged();
        GuildMode.Instance.GetGuildBaseInfo(role.guildId);
        GuildMode.Instance.RequestPrayInfo();
    }

    /// <summary>
    /// A refused or empty answer leaves the data of the player looked at before as it was and opens
    /// no window. Otherwise everything is stored first, because the window opens on what RoleMode
    /// holds.
    /// </summary>
    void Fun_3_3(INetData data)
    {
        var msg = data.Read<RoleInfoOtherMsg_3_3>();
        if (!Accepted(msg.code) || msg.role.Count == 0) return;
        var mode = RoleMode.Instance;
        mode.petList = msg.petList;
        mode.UpdateOtherInfo(msg.role);
        mode.UpdateChuanSEquip(msg.inheritedEquip);
        mode.UpdateOtherEquips(msg.equipList);
        OtherInfoView.Instance.OpenView();
    }

    // ---- experience and levels

    void Fun_3_10(INetData data)
    {
        const int LevelLock = 664;
        const byte Fight = 1;
        var msg = data.Read<RoleExpChangeMsg_3_10>();
        var me = MeVo.instance;
        me.exp = msg.exp;
        // Only experience of type Fight is queued for display and brings a new rate. The rate
        // arrives in hundredths: 150 becomes 1.5. While the player hangs up, the gain goes to a
        // queue of its own.
        if (msg.type == Fight)
        {
            (MapParser.Instance.IsHangUp ? MainView.HangUpExpQueue : MainView.itemQueue).Enqueue([GoodsConst.EXP_GOODS_ID, msg.change, msg.worldExp, msg.teamExp]);
            me.expRate = msg.rate / 100f;
        }
        // True once the experience is at least twice what the level needs: with expFull 1000, 1999
        // stays silent and 2000 opens the tip. The test for zero comes first because expFull is
        // the divisor. IsOpened keeps the next gain from opening the window again.
        if (me.expFull != 0 && me.exp / me.expFull >= 2 && !LockLevelTipsView.Instance.IsOpened)
            LockLevelTipsView.Instance.OpenView(LevelLock, Word("RoleControl_1500"));
        GodHeadMode.Instance.UpdateUpStarHhhd();
        CheckMaxLv();
    }

    void Fun_3_11(INetData data)
    {
        const int GuildBoss = 512, GateBoss = 498, LevelsToShare = 5;
        var msg = data.Read<RoleUpgradeMsg_3_11>();
        var me = MeVo.instance;
        // Read before me.Level is overwritten, since many calls below need both the old and the
        // new level.
        int oldLv = me.Level;
        // Asked while the old level still holds and asked again after the change. The pair tells
        // BossRemindControl whether a boss has just opened: closed before and open now gives true,
        // open both times gives false.
        bool guildBoss = OpenLevelLimitManager.CheckOpenState(GuildBoss), gateBoss = OpenLevelLimitManager.CheckOpenState(GateBoss);
        (me.exp, me.expFull, me.Level) = (msg.exp, msg.expFull, msg.lvl);
        RoleMode.Instance.PlayerUpgrade(oldLv, msg.lvl);
        ExperienceMode.Instance.UpdateMsg_LevelChange();
        BossRemindControl.Instance.OnRoleLvChange(oldLv, msg.lvl,
            !guildBoss && OpenLevelLimitManager.CheckOpenState(GuildBoss), !gateBoss && OpenLevelLimitManager.CheckOpenState(GateBoss));
        TaskNavigator.Instance.updateMainTaskText(TaskModel.Instance.CurrentMainTaskVo);
        GuildMode.Instance.NeedReCheckTips = true;
        SynthesisMode.Instance.OnHeroLvChanged(oldLv, me.Level);
        ExperienceMode.Instance.checkQiPqoTips();
        FuncRecommendModel.Instance.UpdateHeroLv();
        GoodsMode.Instance.CheckCanUseGoods();
        GoodsMode.Instance.OnHeroLvChanged(oldLv, me.Level);
        MagicExchangeMode.Instance.OnLevelUpdate();
        CheckMaxLv();
        // Levels 5, 10 and 15 are shared; 12 leaves a remainder of 2 and is not.
        if (msg.lvl % LevelsToShare == 0) DifferentManager.instance.FacebookShare(FacebookShareType.LEVEL_UP);
        StarBossModel.Instance.CalculteTipsState();
        AlchemyMode.Instance.ChangeCheckState();
        MainView.Instance.skillView.SetSkillIcon();
        GuideScriptManager.Instance.TriggerGuide(msg.lvl, TriggerType.Level);
        RoleMode.Instance.UpdateLevelBreakInfo();
        TeilTavernControl.Instance.Init();
        StarEquipMode.Instance.needCheckTime = true;
        SystemSettingMode.Instance.OnHeroLvChanged(oldLv, me.Level);
        FuncOpenNoticeModel.Instance.OnHeroLvChanged(oldLv, me.Level);
        ExperienceMode.Instance.OnHeroLvUp();
        CMessageModel.Instance.OnHeroLevelChanged();
        GuildMode.Instance.OnFuncWillChange();
        Celebrate(msg.lvl);
    }

    /// <summary>Opens the window of a new level on the maps where it does not disturb.</summary>
    static void Celebrate(ushort level)
    {
        // Ends here unless the map's row has type 6 and subtype 20. A map id without a row ends
        // here as well.
        if (BaseDataMgr.instance.GetDataById<SysMapVo>(MeVo.instance.mapId) is not { type: 6, subtype: 20 }) return;
        if (Misc.Row(MiscClientConst.SHOW_LVUPVIEW).Contains(level)) LvUpView.Instance.OpenView();
    }

    void Fun_3_52(INetData data)
    {
        var msg = data.Read<RoleExpBuffMsg_3_52>();
        RoleMode.Instance.UpdateWorldLv(msg.worldLvl, msg.addPercent);
    }

    void Fun_3_67(INetData data)
    {
        var msg = data.Read<RoleWorldClassMsg_3_67>();
        // The cap that was announced has come: the player may be told anew.
        if (RoleMode.Instance.roleWorldLevelInfo.nextGrade == msg.nowadaysGrade) RoleMode.Instance.ResetMaxLvRecordOnWorldLvChanged();
        // Replaced only after the comparison, which needs the nextGrade that the previous message
        // announced.
        RoleMode.Instance.roleWorldLevelInfo = msg;
    }

    void Fun_3_68(INetData data)
    {
        var msg = data.Read<RoleLvlBreakMsg_3_68>();
        if (msg.code != 0) ErrorCodeManager.ShowError(msg.code);
        else MessageManager.Show(Word("RoleControl_1400"));
    }

    void Fun_3_70(INetData data)
    {
        // Shows the gift of the last level in the list; an empty list shows nothing.
        if (data.Read<RoleLevelSpecialGiftMsg_3_70>().lvlList is [.., var last]) RoleMode.Instance.ShowSpecailLevelGift((int)last);
    }

    /// <summary>
    /// Runs after each change of experience or level and from the check at the sign-in. It opens
    /// nothing itself: TellOfTheCap waits in the queue for windows that the player did not ask for.
    /// </summary>
    public void CheckMaxLv()
    {
        if (RoleMode.Instance.IsMaxLv() && !RoleMode.Instance.ShowWorldLevelTips) Unasked.InTurn(Kind.Window, TellOfTheCap);
    }

    /// <summary>The only way onward is told once a day: it counts when there is time to read it.</summary>
    static void TellOfTheCap()
    {
        // Asked again because time may pass in the queue, and the role may no longer be at the cap
        // by then.
        if (!RoleMode.Instance.IsMaxLv()) return;
        // Marked before the window opens, so that later calls of CheckMaxLv queue nothing more
        // until the mark is reset.
        RoleMode.Instance.ShowWorldLevelTips = true;
        RoleMode.Instance.SetLastWorldLvTipsShowTime();
        WorldLevelView.Instance.OpenView();
    }

    /// <summary>At the sign-in: tells once a day that the cap is reached.</summary>
    public void CheckDayFristMaxLv()
    {
        if (RoleMode.Instance.ShowWorldLevelTips) return;
        // When the tip is not due at this sign-in, a role at the cap is marked as told, which
        // keeps the next gain of experience from announcing it after all. A role below the cap
        // stays unmarked, so it is still told when it gets there.
        if (RoleMode.Instance.IsCanShowWorldLvTipsOnLogin()) CheckMaxLv();
        else if (RoleMode.Instance.IsMaxLv()) RoleMode.Instance.ShowWorldLevelTips = true;
    }
}
