/*
 * Names two sets of numbers by which guide data is matched. TriggerGuide compares a row's
 * trigger_type with the TriggerType value, while BeginScript and the script dictionary take the
 * guide numbers. TriggerType counts up from AcceptTask at 1, so FunOpen is 9, and a member put in
 * the middle would shift those after it away from the table.
 */
namespace Realm.Game.Modules.Story.Guides;

/// <summary>What a row of the guide table listens to. Nothing in the game raises 3, 4, 6 and 8.</summary>
public enum TriggerType { AcceptTask = 1, FinishTask, SpecailCopy, Self, Level, BranchTask, FirstTaskType, MarryGuide, FunOpen }

/// <summary>The guides that features and scripts ask for by number.</summary>
public static class GuideType
{
    /// <summary>
    /// Each number is the key in scriptDict and the tail of the saved flag's name, 109 giving
    /// "Guide_Flag109", so a changed number no longer finds its script or its flag. They stand in
    /// no numeric order; search the whole list before adding one. 0 is also what curGuideType holds
    /// before any request and after Forget.
    /// </summary>
    public const int GuideEquipStren1 = 1, GuideEquipStren2 = 2, GuidePrimordial = 11, GuidePetSummon = 12, GuideSkillLearn1 = 13,
        GuideLuckDraw = 17, GuideLoginAward = 19, GuideGrowGoal = 21, GuideArenaOpen = 22, GuideClimbTower = 23, GuideAdventure = 24,
        GuideTrumpGroup = 27, GuideVipReward = 28, GuideCopyElite = 29, GuideExpCopy = 30, GuideGuildOpen = 33, GuideEquipPolish = 34,
        GuideGemInlay = 35, GuideFiveRefine = 36, GuideTeamCopy = 37, GuideTianGong = 38, GuideGuard = 39, GuideGodWeaponFashion = 40,
        GuideShopBuy = 41, GuideCopySweep = 42, GuidePower = 43, GuideTrumpMark = 44, GuideEquipMark = 45, GuideZiFu = 46,
        GuideEquipRefine = 48, GuideEquipIdentify = 51, GuideFirstFight1 = 100, GuideFirstFight2 = 101, GuideFirstFight3 = 102,
        GuideFirstFight4 = 103, GuideFirstFight5 = 104, GuideFirstFight6 = 105, GuideSkillOpen2 = 106, GuideSkillOpen3 = 107,
        GuideSkillOpen4 = 108, GuideAutoFight = 109, GuidePetTalentSkill = 110, GuideWaBao = 112, GuideGoldCopy = 113,
        GuideUseLevelUp = 114, GuideTakeTask = 120, GuideConstellation = 121, GuideQuickFinishTask = 122, GuideWareHouse = 123,
        GuideAuction = 182, GuideLoveHome = 124, GuideSoul = 183, GuideFashionGet = 184, GuideMountGet = 185, GuideCangBaoTu = 186,
        GuideOrderMarry = 219, GuideCopy = 0, GuideCopyAward = 999, GuideCopyAllStar = 998, GuideDailyTaskGo = 997,
        GuideQuitMarry = 996, GuideClickHead = 187, GuideMedicine = 188, GuideSterious = 331, GuidePetUpLv = 1001,
        GuideEquipDestroy = 1002, GuideBlackMarket = 1003, GuideMount = 1004, GuideSurpriseChest = 4001, GuideSnacks = 4002,
        GuideEXCCopy = 4003;
}
