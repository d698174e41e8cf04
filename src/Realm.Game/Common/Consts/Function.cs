namespace Realm.Game.Common.Consts;

/// <summary>
/// The functions of the game: the keys of <see cref="SysGuideLimitVo"/>, which are also the ids of <see cref="UIGuideConst"/> and a
/// window's <c>panelID</c>. A feature names those that are no jump in a part of this class in its own folder.
/// </summary>
public static partial class Function
{
    // The role window and the player's name
    public const int Role = 998, BuyVigour = 26, Bloodline = 410, PowerTitle = 406, Medicine = 527, WorldLevel = 1000, Portrait = 632,
        ChangeName = 88;

    // The wardrobe and the decorations
    public const int Wardrobe = 424, WardrobeOutfits = 452, WardrobeWeapons = 453, WardrobeFacepieces = 505, WardrobeBubbles = 507,
        Decorations1 = 655, Decorations2 = 656, Decorations3 = 657, Decorations4 = 658, Decorations5 = 668;

    // Artifacts, the godhead and spirits
    public const int Artifacts = 434, ArtifactsPage1 = 665, ArtifactsPage2 = 666, ArtifactsPage3 = 667, GodHead = 663,
        GodHeadStars = 664, YuLing = 437, YuLingSecondPage = 438;

    // The bag and its pages
    public const int Bag = 1, BagEquipment = 477, EquipStar = 526, Dismantle = 451, DismantlePage1 = 520, DismantlePage2 = 521,
        DismantlePage3 = 522, DismantlePage4 = 602, DismantlePage5 = 603, BagSubPage = 530, DismantleSkills = 550, BagSynthesis4 = 569,
        BagSynthesis5 = 615, BagSynthesis6 = 609, BagSynthesis7 = 642, BagSynthesisTarget = 1001, Warehouse = 175, WhereToGetGold = 21;

    // Shops, payment and VIP
    public const int Recharge = 41, FirstPayGift = 43, GiftShopOffer = 506, GiftShop = 533, VipPet = 575, ShopSpecialOffers = 524,
        ArenaShop = 72, ShopArenaCredit = 201, ShopTerraceCredit = 203, ShopExpeditionCredit = 204, ShopLivenessCredit = 205,
        ShopTowerCredit = 222, ShopCharge = 518, Shop = 46, QuickBuy = 42, ShopCredit = 202, ShopSale = 612, ShopSaleGoods = 617,
        ShopGuard = 618, ShopSkills = 619, ShopPrecious = 620, ShopEssentials = 621, ShopPage21 = 633, ShopPage21Goods = 634,
        ShopPage22 = 635, ShopPage23 = 636, ShopPage24 = 637, Vip = 467;

    // Rewards and recharge activities
    public const int Welfare = 15, WelfareButton = 25, DailyRewards = 16, DailyGift = 420, GrowthFund = 422, EightDayLogin = 466,
        TotalRecharge = 436, RechargeTree = 509, RechargeGift = 519, MonthlyCard = 421, HundredGift = 311, SevenDayLogin = 313,
        RankingEvents = 482, RechargeRewards = 419;

    // The events of a new server and of festivals
    public const int NewServerGifts = 501, NewServerGift1 = 581, NewServerGift2 = 582, NewServerGift3 = 583, NewServerGift4 = 584,
        NewServerGift5 = 585, NewServerGift6 = 586, NewServerGift7 = 587, Festival = 478, FestivalLogin = 468, RobberHunt = 469,
        FestivalMonster = 471, FestivalSpending = 472, FestivalRecharge = 473, BlackMarket = 474, TributeGifts = 475, LanternOffer = 476,
        CarnivalPage1 = 643, CarnivalPage2 = 644, CarnivalPage3 = 645, CarnivalPage4 = 646, CarnivalInfo = 427;

    // The battle pass and the games of events
    public const int BattlePass = 479, TeilTreasure = 553, VoidInvasion = 413, VoidInvasionEntry = 465, RedPackets = 84,
        WorldRedPackets = 428, GuildRedPackets = 429, GuildRedPacketEvent = 283, TavernPage1 = 628, TavernPage2 = 629,
        TavernPage3 = 630, TavernPage4 = 631, DigTreasure = 444, DigRareTreasure = 523;

    // The guild's pages and places
    public const int Guild = 7, GuildSalary = 131, GuildBenefits = 531, GuildActivities = 588, GuildWar = 75, GuildBoss = 512,
        GuildSecretAreaPage = 651, GuildShop = 353, GuildSkills = 71, GuildGifts = 130, GuildDepot = 132, GuildPrayer = 139,
        GuildTaskSubmit = 515, GuildTaskOver = 445, GuildAssist = 528, GuildAssistCall = 563, GuildSecretArea = 572, GuildMap = 418,
        GuildMapForMembers = 443, GuildMapActivity = 423;

    // Teams and their dungeon
    public const int MyTeam = 605, TeamFinder = 648, TeamDungeons = 62, TeamQuest = 281, TeamQuestSearch = 282;

    // Dungeons
    public const int MaterialDungeon = 441, BabelTower = 402, BraveChallenge = 562, MysteriousPlaces = 514, ExpDungeon = 484,
        WingMaterialDungeon = 442;

    // The hub of daily activities
    public const int Activities = 60, DailyTasks = 431, TimedTasks = 432, GrowStronger = 546, BloodRuin = 508, HeroExpedition = 592,
        ExpQuest = 532, ExpQuestWindow = 547, FeaturedActivity = 411;

    // The settings and unattended fighting
    public const int Settings = 9, Assistant = 559, CampChoice = 560, TrainingCamp = 561, OfflineTraining = 298, AutomaticKill = 216;

    // The window in which equipment grows
    public const int Alchemy = 52, AlchemyEntry2 = 124, AlchemyEntry3 = 126, Strengthen = 2, Refine = 408, Forge = 435,
        ForgePage2 = 589, AttachMagic = 500, EquipSynthesis = 499, EquipQuality = 610, EquipAwaken = 638, BloodEquipGrowth = 574,
        StarMarks = 580;

    // Pets and deeds
    public const int PetAdvance = 564, PetLotto = 558, PetLineUp = 516, PetLineUpWithTips = 570, PetEquip = 599,
        PetEquipStrengthen = 600, PetEquipTreasure = 601, PetDevour = 649, PetCombine = 567, PetAwaken = 650, Pets = 412, GetPet = 440,
        SpriteDeed = 463;

    // Mounts
    public const int Mounts = 287, MountsEntry2 = 125, MountsPage2 = 447, Stable = 345, StableEntry2 = 346, StableMount = 425;

    // Wings
    public const int Wings = 65, WingsPage2 = 448, WingAppearance = 571;

    // Fight elves
    public const int FightElves = 593, FightElfStrengthen = 594, FightElfStrengthenEntry2 = 595, FightElfStone = 596,
        FightElfCombine = 597, FightElfExchange = 598;

    // Blood equipment and its tasks
    public const int BloodEquip = 545, BloodEquipEntry2 = 551, BloodTasks = 459;

    // The changes of job
    public const int JobChange = 430, SecondJobChange = 623, SecondJobChangePage1 = 669, SecondJobChangePage2 = 670;

    // The monster atlas
    public const int MonsterAtlas = 510;

    // The window of bosses
    public const int Bosses = 296, BossPage1 = 74, BloodBoss = 364, BossPage3 = 405, GateBoss = 498, VipBoss = 517, StarBoss = 573,
        WorldLeader = 117, DarkBoss = 497;

    // The arena and the challenge of the lords
    public const int Arena = 18, ChallengeLords = 400;

    // Wars between players and between servers
    public const int KingWar = 480, LastStanding = 403, StarBattlefield = 404, WorldServer = 590, WorldServerPage2 = 591,
        WorldServerPage3 = 640, WorldServerPage4 = 652, MiningWar = 511, MiningEntry = 513, MiningPillage = 606, MiningPrompt = 608;

    // The auction house
    public const int Auction = 401, AuctionPage1 = 182, AuctionPage2 = 456, AuctionPage3 = 457, AuctionPage4 = 458, AuctionPage5 = 613;

    // Marriage and flowers
    public const int MarriageWish = 525, Matchmaker = 462, BookWedding = 111, Weddings = 112, FlowerLog = 98;

    // Achievements
    public const int Achievements = 226;

    // The rankings
    public const int Rankings = 14, PowerRanking = 502;

    // Friends, mail and the horn
    public const int Friends = 200, Mail = 17, Horn = 86, WorldServerChat = 607;

    // The skill window
    public const int Skills = 162, Talents = 641;

    // Quests
    public const int FightNpc = 159, FightNpcWithHelp = 160, QuestsTaken = 167, QuestsOffered = 168, NeedLevel = 318;

    // The chapters
    public const int Chapters = 450, ChaptersEntry2 = 10, Chapter1 = 535, Chapter2 = 536, Chapter3 = 537, Chapter4 = 538,
        Chapter5 = 539, Chapter6 = 540, Chapter7 = 541, Chapter8 = 542, Chapter9 = 543, Chapter10 = 544, Chapter11 = 554,
        Chapter12 = 555, Chapter12Entry2 = 565;

    // Of no feature
    public const int Notice = 10000, FixedMap = 178, Idle1 = 23, Idle2 = 63, Idle3 = 73, Idle4 = 110, Idle5 = 163, Idle6 = 164,
        Idle7 = 312, Idle8 = 464;
}
