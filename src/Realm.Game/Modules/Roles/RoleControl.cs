/*
 * Connects the server commands about the player's own role to their handlers and sends a few
 * requests. NetListener registers the handlers; each of them reads its message, writes to
 * MeVo.instance or passes the data to RoleMode or another mode, and those tell the views. Where an
 * answer carries a code, 0 means success and a refusal changes none of the stored values. The
 * class also raises two prompts from this state, the warning of low HP and the offer to buy
 * vigour.
 */
namespace Realm.Game.Modules.Roles;

/// <summary>Server traffic of the player's own role.</summary>
public sealed partial class RoleControl : BaseControl<RoleControl>
{
    /// <summary>
    /// The handlers are private and get their messages through this list, so a new one has no
    /// effect until it is added here.
    /// </summary>
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_3_1, Fun_3_1);
        AppNet.main.addCMD(CMD.CMD_3_3, Fun_3_3);
        AppNet.main.addCMD(CMD.CMD_3_4, Fun_3_4);
        AppNet.main.addCMD(CMD.CMD_3_5, Fun_3_5);
        AppNet.main.addCMD(CMD.CMD_3_40, Fun_3_40);
        AppNet.main.addCMD(CMD.CMD_3_41, Fun_3_41);
        AppNet.main.addCMD(CMD.CMD_3_10, Fun_3_10);
        AppNet.main.addCMD(CMD.CMD_3_11, Fun_3_11);
        AppNet.main.addCMD(CMD.CMD_3_20, Fun_3_20);
        AppNet.main.addCMD(CMD.CMD_3_52, Fun_3_52);
        AppNet.main.addCMD(CMD.CMD_3_53, Fun_3_53);
        AppNet.main.addCMD(CMD.CMD_3_68, Fun_3_68);
        AppNet.main.addCMD(CMD.CMD_5_1, Fun_5_1);
        AppNet.main.addCMD(CMD.CMD_5_2, Fun_5_2);
        AppNet.main.addCMD(CMD.CMD_14_25, Fun_14_25);
        AppNet.main.addCMD(CMD.CMD_42_1, Fun_42_1);
        AppNet.main.addCMD(CMD.CMD_42_2, Fun_42_2);
        AppNet.main.addCMD(CMD.CMD_53_0, UpdateLivenessCoin);
        AppNet.main.addCMD(CMD.CMD_42_3, Fun_42_3);
        AppNet.main.addCMD(CMD.CMD_42_4, Fun_42_4);
        AppNet.main.addCMD(CMD.CMD_3_50, Fun_3_50);
        AppNet.main.addCMD(CMD.CMD_14_2, Fun_14_2);
        AppNet.main.addCMD(CMD.CMD_3_65, Fun_3_65);
        AppNet.main.addCMD(CMD.CMD_3_67, Fun_3_67);
        AppNet.main.addCMD(CMD.CMD_3_70, Fun_3_70);
        AppNet.main.addCMD(CMD.CMD_3_71, Fun_3_71);
        AppNet.main.addCMD(CMD.CMD_3_72, Fun_3_72);
        AppNet.main.addCMD(CMD.CMD_3_73, Fun_3_73);
        AppNet.main.addCMD(CMD.CMD_3_74, Fun_3_74);
    }

    // ---- requests

    public void RequestOtherInfo(ulong roleId) => RoleMode.Instance.RequestOtherRoleInfo(roleId);
    public void Send_3_69() => Send(Module_3.write_3_69(1));
    public void Send_3_72(ushort opType, ushort id) => Send(Module_3.write_3_72(opType, id));
    /// <summary>
    /// Sends the values MeVo holds at this moment, so they must be brought up to date before the
    /// call.
    /// </summary>
    public void SendHpMpChange() => RoleMode.Instance.SendHeroHpAndMagic(MeVo.instance.CurHp, MeVo.instance.CurMp);

    // ---- answers

    void Fun_3_4(INetData data)
    {
        var msg = data.Read<RoleAttrMsg_3_4>();
        var me = MeVo.instance;
        // Attributes of another role must not end up in the player's own.
        if (msg.id != me.Id) return;
        // Puts the MP held here into the list in place of the server's figure, so that
        // setAttrByPBase below does not set the current MP back.
        Set(msg.attr, PropertyConst.mp_cur, me.CurMp);
        me.setAttrByPBase(msg.attr, false);
        ulong power = FightPower(msg.attr);
        // Needs the old power and the new one, so it runs before fightPoint is overwritten.
        BossRemindControl.Instance.OnFightPointChange(me.fightPoint, power);
        me.fightPoint = power;
        ActivityMode.Instance.checkZhanliTips();
        RoleMode.Instance.UpdateAttr();
        MountMode.Instance.OnFightVChanged();
    }

    /// <summary>
    /// Changes the entry inside the given list, or adds one if the id is missing. The list belongs
    /// to the message, so whoever reads the message afterwards sees the new value.
    /// </summary>
    static void Set(List<PKeyValue64> attributes, PropertyConst id, ulong value)
    {
        if (attributes.Find(one => one.key == (uint)id) is { } held) held.val = value;
        else attributes.Add(new() { key = (uint)id, val = value });
    }

    /// <summary>
    /// Takes the first entry with the id of the fight power, or 0 if there is none.
    /// </summary>
    static ulong FightPower(List<PKeyValue64> attributes) => attributes.Find(one => one.key == (uint)PropertyConst.fightPoint)?.val ?? 0;

    void Fun_3_5(INetData data)
    {
        var msg = data.Read<RoleFortuneMsg_3_5>();
        var me = MeVo.instance;
        // Compares with the old gold, so it must come before the assignment below. Only a gain is
        // queued, as the difference: going from 500 to 620 shows 120. While MoneyTreeView is open,
        // nothing is queued.
        if (msg.gold > me.gold && !MoneyTreeView.Instance.IsOpened) MainView.itemQueue.Enqueue([GoodsConst.GOLD_GOODS_ID, msg.gold.Less(me.gold)]);
        // The old amounts are kept because the checks under isPlay run after the fields have been
        // overwritten.
        var (gold, diamond, pearls) = (me.gold, me.diamond, me.valuableGold);
        (me.diamond, me.gold, me.bindingDiamond, me.repu) = (msg.diam, msg.gold, msg.diamBind, msg.repu);
        // Decided before arenaCoin changes but acted on afterwards, so that the two updates below
        // count with the new amount.
        bool richer = msg.arena > me.arenaCoin;
        me.arenaCoin = msg.arena;
        if (richer)
        {
            MallMode.Instance.UpdateCreditRedPoint();
            GodHeadMode.Instance.UpdateSublimeHhhds();
        }
        (me.valuableGold, me.expedition, me.magicCrystal, me.justice, me.medal) = (msg.valuableGold, msg.expedition, msg.magicCrystal, msg.justice, msg.medal);
        RoleMode.Instance.UpdateFortune();
        MagicExchangeMode.Instance.OnMoneyUpdate();
        // The server decides with isPlay whether gains are announced. Even then each currency must
        // really have grown, so spending announces nothing.
        if (msg.isPlay == 1)
        {
            if (msg.diam > diamond) RoleMode.Instance.UpdateDimaAdd();
            if (msg.valuableGold > pearls) RoleMode.Instance.UpdatePearlAdd();
            if (msg.gold > gold) RoleMode.Instance.UdpateGoldAdd();
        }
        WingMode.Instance.NeedReCheckTips = true;
        MountMode.Instance.NeedReCheckTips = true;
        PetMode.Instance.NeedReCheckTips = true;
        AlchemyMode.Instance.ChangeCheckState();
        SkillMode.Instance.ChangeCheckState();
        SynthesisMode.Instance.OnHeroMoneyChanged();
        CMessageModel.Instance.OnHeroMoneyChanged();
        TeilTavernModel.Instance.OnHeroMoneyUpdate();
        MallMode.Instance.UpdateLimitRepuCount();
    }

    void Fun_3_20(INetData data)
    {
        var msg = data.Read<RoleReviveMsg_3_20>();
        if (msg.code != 0)
        {
            ErrorCodeManager.ShowError(msg.code);
            return;
        }
        // Players are looked up by their id as text. The invariant culture keeps that text the
        // same whatever the language of the device.
        if (AppMap.Instance.GetPlayer(msg.id.ToString(System.Globalization.CultureInfo.InvariantCulture)) is { } player)
        {
            // A robot gets full HP and revives where it is, without the position of the message.
            // One that is still alive is left alone, and the steps for the own player below are
            // not reached.
            if (player.IsRobot)
            {
                if (!player.IsDie) return;
                player.CurHp = player.MaxHp;
                player.Relive();
                return;
            }
            if (player.PlayerVo is { } vo)
            {
                vo.CurHp = vo.Hp;
                // The message gives tiles and the figure needs world units. The added half puts it
                // in the middle of the tile: tile 10 becomes 10.5 times TILE_SIZE.
                vo.X = (msg.x + 0.5f) * TileConstant.TILE_SIZE;
                vo.Y = (msg.y + 0.5f) * TileConstant.TILE_SIZE;
                player.SetPos(vo.X, vo.Y);
                player.Relive();
            }
        }
        // What follows concerns the player's own revival. It also runs when no figure was found on
        // the map, so the revive window closes in that case too.
        if (msg.id != MeVo.instance.Id) return;
        MapMode.Instance.reviveNum++;
        // The camera is reset only if all three values are 0; a single other value leaves it as it
        // is.
        if ((NpcDialogView.npcDisPlay_x, NpcDialogView.npcDisPlay_y, NpcDialogView.npcDisPlay_z) == (0, 0, 0)) MyCamera.Instance?.ResetCamera();
        RoleMode.Instance.UpdateReLife();
        ReviveView.Instance.CloseView();
    }

    /// <summary>
    /// Stores nothing; the new vigour and the purchase counts come in through Fun_3_41.
    /// </summary>
    void Fun_3_40(INetData data) => Accepted(data.Read<RoleVigourBuyMsg_3_40>().code);

    /// <summary>
    /// The price and the purchase counts stored here are what OpenBuyVigourTips later compares and
    /// shows.
    /// </summary>
    void Fun_3_41(INetData data)
    {
        var msg = data.Read<RoleVigourInfoMsg_3_41>();
        var me = MeVo.instance;
        (me.vigour, me.vigourFull) = (msg.vigour, msg.vigourFull);
        (me.DiamNeedForVigour, me.TodayBuyTime, me.TodayTotalBuyTime) = (msg.diam, msg.buyTime, msg.times);
        RoleMode.Instance.UpdateVigour();
    }

    void Fun_3_50(INetData data) => RoleMode.Instance.UpdateZdy(data.Read<RoleGmZhyListMsg_3_50>().zhyList);

    void Fun_3_53(INetData data)
    {
        var msg = data.Read<RoleChangePkModeMsg_3_53>();
        if (msg.code != 0) ErrorCodeManager.ShowError(msg.code);
        else MeVo.instance.FightMode = (FightMode)msg.pkMode;
    }

    void Fun_3_65(INetData data)
    {
        var msg = data.Read<RoleBattleStatusHpMpChangeMsg_3_65>();
        // The numbers are shown at the player's figure, so without one there is nothing to do. A
        // change of 0 shows no number.
        if (AppMap.Instance.me is not { } me) return;
        if (msg.hp != 0) HeadInfoItemManager.Instance.ShowHeadInfoByTarget(me, HeadInfoItemType.HP, msg.hp.ToString(), 1, 4, 1, 1, 32, false, false, 0, false, -8);
        if (msg.mp != 0) HeadInfoItemManager.Instance.ShowHeadInfoByTarget(me, HeadInfoItemType.MP, msg.mp.ToString(), 1, 4, 1, 1, 32, false, false, 0, false, 0);
    }

    void Fun_3_71(INetData data) => RoleMode.Instance.UpdateRoleFightPointList(data.Read<RoleFightPointListMsg_3_71>().list);
    void Fun_3_72(INetData data)
    {
        var reply = data.Read<RoleUnlockModMsg_3_72>();
        // A refusal unlocks nothing, but those who wait for the answer are told.
        if (Accepted(reply.code)) RoleMode.Instance.UpdateRoleLockMod(reply);
        else RoleMode.Instance.DataUpdate(RoleMode.UPDATE_UNLOCK);
    }

    void Fun_3_73(INetData data) => RoleMode.Instance.InitGoodsVirtualInfo(data.Read<RoleCurrencyScoreMsg_3_73>());
    void Fun_3_74(INetData data) => RoleMode.Instance.UpdateGoodsVirtual(data.Read<RoleCurrencyScoreUpdateMsg_3_74>());

    void Fun_5_1(INetData data)
    {
        var msg = data.Read<GoodsInfoMsg_5_1>();
        RoleMode.Instance.UpdateEquipsInfo(msg.goodsInfo, msg.repos);
    }

    void Fun_5_2(INetData data) => RoleMode.Instance.deleteEquip(data.Read<GoodsDeleteMsg_5_2>());
    void Fun_14_2(INetData data) => RoleMode.Instance.UpdateEquipInfo(data.Read<SmeltGetEquipInfoMsg_14_2>());
    void Fun_14_25(INetData data) => data.Read<SmeltLuckExpChangeMsg_14_25>();
    void UpdateLivenessCoin(INetData data) => ExperienceMode.Instance.UpdateMoney(data.Read<LivenessCoinMsg_53_0>().value);

    // ---- titles

    void Fun_42_1(INetData data) => RoleMode.Instance.UpdateTitleList(data.Read<TitleInfoMsg_42_1>());

    void Fun_42_2(INetData data)
    {
        var msg = data.Read<TitlePutOnOffMsg_42_2>();
        if (msg.code != 0)
        {
            ErrorCodeManager.ShowError(msg.code);
            return;
        }
        // Op 1 puts the title on; any other op leaves 0, which stands for no title. The value is
        // set before UpdateTitlePutOnOff tells the listeners.
        RoleMode.Instance.CurTitle = msg.op == 1 ? msg.titleId : 0;
        RoleMode.Instance.UpdateTitlePutOnOff();
    }

    void Fun_42_3(INetData data) => MeVo.instance.consumeDiam = data.Read<TitleConsumeDiamMsg_42_3>().consumeDiam;

    void Fun_42_4(INetData data)
    {
        const uint FirstMap = 16001, FirstTitle = 20427;
        // The first title on the first map is put on at once, without a window. Any other title
        // opens the window or, if that is open already, joins its list, so that several titles in
        // a row do not replace one another.
        uint title = data.Read<TitleObtainMsg_42_4>().titleId;
        if (MeVo.instance.mapId == FirstMap && title == FirstTitle) RoleMode.Instance.PutOnTitle(title);
        else if (TitlePutOnView.Instance.IsOpened) TitlePutOnView.Instance.titleIds.Add(title);
        else TitlePutOnView.Instance.OpenView(title);
    }

    // ---- prompts

    /// <summary>Warns of low HP on maps that ask for it.</summary>
    public void OnHeroHpDangerous()
    {
        // The row needs at least two values: a first one that is not 0, which switches the warning
        // on, and the percentage. Without a map, or with a shorter row, nothing happens.
        if (MapParser.Instance.MapVo?.blood_warning is not [not 0, var percent, ..]) return;
        // With 30 percent and 2000 HP the limit is about 600: 599 opens the warning and 600 does
        // not. At or above the limit, or at 0 HP, an open warning is closed again.
        float limit = percent * 0.01f * MeVo.instance.Hp;
        // The dead need no warning.
        if (MeVo.instance.CurHp > 0 && MeVo.instance.CurHp < limit)
        {
            if (!HpWarningView.Instance.IsOpened) HpWarningView.Instance.OpenView();
        }
        else if (HpWarningView.Instance.IsOpened) HpWarningView.Instance.CloseView();
    }

    public void OpenBuyVigourTips(RoleMode.BuyVigourFrom buyVigourFrom)
    {
        var me = MeVo.instance;
        string cancel = Word("ConfirmView.Cancel");
        // With 3 of 5 purchases used, the first prompt offers the remaining 2 and buys on consent.
        // At the limit a second prompt appears instead, and agreeing to it closes all views.
        if (me.TodayBuyTime < me.TodayTotalBuyTime)
            ConfirmMgr.Instance.ShowCommonAlert(
                Word("ConfirmView.BuyVigour", me.DiamNeedForVigour, DifferentManager.instance.GetBuyTiLiVal(), me.TodayTotalBuyTime.Less(me.TodayBuyTime)),
                "BUY_VIGOUR", () => BuyVigour(buyVigourFrom), Word("ConfirmView.BuyVigourButton"), null, cancel);
        else
            ConfirmMgr.Instance.ShowCommonAlert(Word("ConfirmView.VigourComplete"), "BUY_VIGOUR",
                static () => ViewManager.CloseAllView(), Word("ConfirmView.UpVip"), null, cancel);
    }

    /// <summary>
    /// The second argument is handed to RoleMode to be run later. It takes up the fast fight again
    /// if the purchase was started from there; for other origins it does nothing.
    /// </summary>
    static void BuyVigour(RoleMode.BuyVigourFrom from) => RoleMode.Instance.BuyVigour(0, () =>
    {
        if (from == RoleMode.BuyVigourFrom.FAST_FIGHT) FastFightHelp.Instance.buyVigourFastFight();
    });

    public void OpenDescView(object? go) => RulesView.instance.ShowWindow(Word("RoleControl_100"), 998, null);
    public void OpenFivePropView(object? go) => RulesView.instance.ShowWindow(Word("RoleControl_100"), 999, null);
}
