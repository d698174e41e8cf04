/*
 * Brings the features of the game into being and sends their first requests. Init reads Instance
 * on a fixed list of Controls and then calls MakeOthers for the rest; a class built on BaseControl
 * registers its server callbacks and itself with Main while it is constructed. InitAfterIntoScene
 * builds on that: it calls into Controls and Modes one after another, so Init has to come first
 * for the callbacks to stand ready when answers arrive. Outside development runs it ends with
 * TellChannel, which hands the role's data to the channel's SDK. No changing state is kept here;
 * it lives in the singletons.
 */
using System.Globalization;
using Realm.Game.App.Scripts;

namespace Realm.Game.App;

/// <summary>Which features exist before the player enters the world, and what each of them first asks there.</summary>
public static partial class AppFacde
{
    /// <summary>
    /// How far back the guild assist request reaches, in the unit of ServerTime's Timestamp, from
    /// which it is subtracted.
    /// </summary>
    const int AssistHistory = 1800;

    /// <summary>
    /// Creates the features. Each registers its handlers, so their order is that of the handlers of a message that several of them hear. A new
    /// one needs no line here.
    /// </summary>
    public static void Init()
    {
        // The read itself is what counts, so its value is discarded. For a class built on
        // BaseControl, NetListener runs first, then Main.RegisterControl, then the lines of its
        // own constructor, all before the next line here begins. Moving a line therefore changes
        // who hears a shared message first: as listed, MapControl comes before LoginControl.
        _ = BaseLuaControl.Instance;
        _ = MapControl.Instance;
        _ = LoginControl.Instance;
        _ = GoodsControl.Instance;
        _ = WarehouseControl.Instance;
        _ = RoleControl.Instance;
        _ = EquipSetControl.Instance;
        _ = Equip1Control.Instance;
        _ = ChatControl.Instance;
        _ = MailControl.Instance;
        _ = SystemSettingControl.Instance;
        _ = ArenaControl.Instance;
        _ = ActivityControl.Instance;
        _ = GuildControl.Instance;
        _ = GuildRedPacketControl.Instance;
        _ = VIPControl.Instance;
        _ = BuffControl.Instance;
        _ = LoginAwardControl.Instance;
        _ = GuildBossControl.Instance;
        _ = DarkBossBattleControl.Instance;
        _ = TeamCopyControl.Instance;
        _ = WingControl.Instance;
        _ = MountControl.Instance;
        _ = FlowerControl.Instance;
        _ = PetControl.Instance;
        _ = TeamControl.Instance;
        _ = RedPacketControl.Instance;
        _ = ChangeNameControl.Instance;
        _ = TaskControl.Instance;
        _ = ExperienceControl.Instance;
        _ = ClosetControl.Instance;
        _ = MallControl.Instance;
        _ = DiggerControl.Instance;
        _ = MeditationControl.Instance;
        _ = AchievementControl.Instance;
        _ = ChallengeLordsBattleControl.Instance;
        _ = BabelTowerControl.Instance;
        _ = PUBGControl.Instance;
        _ = RoleSkillViewControl.Instance;
        _ = DungeonTeamControl.Instance;
        _ = BloodControl.Instance;
        _ = TeamConfirmControl.Instance;
        _ = RobberTreasureBattleControl.Instance;
        _ = VoidInvasionControl.Instance;
        _ = CampfireControl.Instance;
        _ = CActivityControl.Instance;
        _ = TransPowerControl.Instance;
        _ = CardRewardControl.Instance;
        _ = ChapterControl.Instance;
        _ = TaierPassControl.Instance;
        _ = ZazeDoorBossControl.Instance;
        _ = AttachMagicControl.Instance;
        _ = EquipStarControl.Instance;
        _ = BloodRuinControl.Instance;
        _ = MoneyTreeControl.Instance;
        _ = MiningWarControl.Instance;
        _ = AuctionControl.Instance;
        // Takes an explicit Init call on top of its creation, and keeps its place in the order:
        // after AuctionControl, before RankControl.
        FamilyWarControl.Instance.Init();
        _ = RankControl.Instance;
        _ = GoldMinerControl.Instance;
        _ = LootControl.Instance;
        _ = FightElfControl.Instance;
        _ = ChangeJobTaskControl.Instance;
        _ = YuLingControl.Instance;
        _ = GuarderControl.Instance;
        // Stands last so that the features listed above register ahead of the remaining ones. A
        // feature that must hear a message before one of those needs its own line above, at the
        // right place.
        MakeOthers();
    }

    /// <summary>All other Controls, but for those marked <see cref="MadeAtFirstUseAttribute"/>: the build writes them down.</summary>
    static partial void MakeOthers();

    /// <summary>Once for each login, at its first map: what every feature wants to know.</summary>
    public static void InitAfterIntoScene()
    {
        DarkBossControl.Instance.CheckRedPointNeed();
        // Some requests go through a Mode instead of a Control. If this read is the first use of a
        // Mode built on BaseMode, its constructor registers it with Main and runs InitMode before
        // the request is made.
        RoleMode.Instance.SGetEquipPosList();
        ClosetControl.Instance.RequestInfo();
        GoodsControl.Instance.RequestGoodsInfo(GoodsConst.REPOS_YULING);
        CarnivalControl.Instance.RequestCarnivalInfo();
        RoleSkillViewControl.Instance.GetMySkillInfo(RoleSkillViewControl.OnEntry);
        // From here to MPAutomaticKillControl, Instance is read and nothing is called on it.
        // TaskControl, ChangeJobTaskControl and MountControl are also in Init's list; for a
        // Control marked as made at first use, such a read can be the one that creates it.
        _ = CopyControl.Instance;
        _ = TaskControl.Instance;
        _ = SkillControl.Instance;
        _ = FriendControl.Instance;
        _ = ExchangeControl.Instance;
        _ = SynthesisControl.Instance;
        _ = ChangeJobTaskControl.Instance;
        _ = MarryControl.Instance;
        _ = CollectControl.Instance;
        _ = MountControl.Instance;
        _ = WorldLeaderControl.Instance;
        _ = MPAutomaticKillControl.Instance;
        RefineControl.Instance.GetAddRateList();
        BuffControl.Instance.RequestBuffList();
        ActivityMode.Instance.ApplyOnlineGiftInfo();
        ActivityMode.Instance.QueryTestMode();
        ActivityMode.Instance.ApplyLevelGiftInfo();
        ActivityMode.Instance.ApplyZhanliGiftInfo();
        ActivityMode.Instance.ApplyGetGongGao(1);
        ActivityMode.Instance.ApplyGetGongGao(2);
        MallControl.Instance.RequestFirstPayInfo();
        MallControl.Instance.Send29_76();
        MailMode.Instance.GetGongGaoInfo();
        PetControl.Instance.requset166_1(1);
        PetControl.Instance.requset166_1(2);
        ActivityMode.Instance.GetHundredInfo();
        RoleSkillFlairControl.Instance.Send_176_1();
        BloodControl.Instance.SendSoulInfo();
        ExperienceControl.Instance.RewardFindInfoMsgs();
        // Belongs to entering the world, unlike FamilyWarControl's Init, which is called when the
        // features are created. It follows two requests made on the same Control.
        MallControl.Instance.Init();
        BloodTaskControl.Instance.RequestTeamTaskInfo();
        GuildBossControl.Instance.send_161_1();
        SkillDestoryControl.Instance.Sen_164_1();
        BabelTowerControl.Instance.Request_128_1();
        SevenDayActivityControl.Instance.Send_29_143();
        CopyPointMode.Instance.ApplyCopyInfo(0);
        ArenaMode.Instance.ApplyArenaInfo();
        CActivityControl.Instance.RequestForDailyGiftlist();
        CActivityControl.Instance.RequestForGrowthFundlist();
        RedPacketControl.Instance.RequestForRedPacketPoolMsg();
        OffHookControl.Instance.RequsetOffHookInfo();
        VIPControl.Instance.getVipInfo();
        RoleTitleControl.Instance.SendInitRequest();
        MarryControl.Instance.Request_152_1();
        FightElfControl.Instance.Send_14_61();
        GoodsControl.Instance.Send_5_49();
        RoleHeadIconControl.Instance.RequestCustomHeadIconList();
        BloodBossControl.Instance.RequestBloodBossInfo();
        StarBossControl.Instance.RequestStarBossInfo();
        WorldLeaderControl.Instance.Requeset_135_1();
        MoneyTreeControl.Instance.Sen_158_1(0);
        RoleControl.Instance.Send_3_72(0, 0);
        GratiaGiftShopControl.Instance.Sen_29_141();
        MonsterAtlasControl.Instance.Send_159_1();
        BloodControl.Instance.RequestBloodSkill();
        BloodControl.Instance.SendInfo();
        VIPBossControl.Instance.RequestBossInfo();
        // One call for each value from 1 to 3, as a call takes a single one.
        FightElfControl.Instance.Sen_5_67(1);
        FightElfControl.Instance.Sen_5_67(2);
        FightElfControl.Instance.Sen_5_67(3);
        FightElfControl.Instance.Sen_14_77();
        FightElfControl.Instance.Sen_14_76();
        ChangeJobTaskControl.Instance.Send_8_101();
        ChangeJobTaskControl.Instance.Send_8_102();
        GuildControl.Instance.Request_31_81();
        MallControl.Instance.Request_29_14();
        RoleTitleControl.Instance.Send_132_10();
        DarkBossControl.Instance.RequestAssistCount();
        MiningWarControl.Instance.Sen_160_17();
        GoldMinerControl.Instance.GetMyMinerInfo();
        // Counts back from the server's time, not the device's: a Timestamp of 1700000000 sends
        // 1699998200. The cast to uint needs a difference that is not negative, so ServerTime must
        // hold at least 1800 by now.
        GuildAssistControl.Instance.Send_31_75((uint)(ServerTime.Instance.Timestamp - AssistHistory));
        GuarderControl.Instance.RequestInfo();
        HangUpControl.Instance.Sen_8_80();
        heroExpeditiontControl.Instance.Request_8_90();
        PetEquiptControl.Instance.Sen_5_55(PetEquiptMode.Polish);
        PetEquiptControl.Instance.Sen_5_52(0);
        ChangeJobTaskControl.Instance.RequestTwoTurnInfo(0);
        BloodControl.Instance.SendTalentInfo();
        // Comes after all requests above have been called. A development run, where debug is 0,
        // has no channel to tell.
        if (!AppStart.IsDebug()) TellChannel();
    }

    /// <summary>
    /// Starts from the role report that LoginControl builds, adds two entries and passes the whole
    /// to the SDK as JSON text.
    /// </summary>
    static void TellChannel()
    {
        // Without an SDK manager there is nobody to tell, and the report is not even built.
        if (Main.MySDKManager is not { } sdk) return;
        // Only this one channel gets the level as a score, and gets it before the entry is
        // reported. The invariant culture keeps the digits the same on every system, so level 85
        // is sent as "85".
        if (sdk.SDKType == "_000011") sdk.SDKUploadScore("0", MeVo.instance.Level.ToString(CultureInfo.InvariantCulture));
        var report = LoginControl.RoleReport();
        // Both entries must be set before ToJsonString, which writes out the report as it is at
        // that moment. Setting a key that is already there replaces its value.
        report["loginServerId"] = LoginMode.Instance.serverId;
        report["binduserNoticeUrl"] = "";
        sdk.SDKEnterScene(report.ToJsonString());
    }

    /// <summary>A role was let in, perhaps after a lost connection; scripts can add what they need.</summary>
    public static void ReConnect() { }
}
