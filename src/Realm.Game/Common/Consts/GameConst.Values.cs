/*
 * Gives the game its shared numbers and texts as compile-time constants, so nothing here runs or
 * holds state. The other half of this partial class turns some of them into answers: GetObjType
 * maps display types to the OBJ_TYPE_ codes, and PlayerConst.getSexByJob picks between the SEX_
 * values. A constant is copied into the code that uses it, so after a change every assembly that
 * reads it has to be rebuilt. Values are unique only within their own group: 1 is a sex, a job, a
 * camp and a money kind at once.
 */
namespace Realm.Game.Common.Consts;

/// <summary>Codes, limits, addresses and editions that every part of the game reads.</summary>
public static partial class GameConst
{
    // texts and separators
    public const string REPLACE_TAG = "Replace";
    public const string FIRST_ENTER_STORY_NAME = "FIRST_ENTER_STORY_NAME";
    /// <summary>
    /// Three characters that count as one separator. It contains REGX_3 and REGX_4, so text joined
    /// with it must not be split by those first.
    /// </summary>
    public const string FACEBOOK_USER_SEP = "#@$";
    /// <summary>
    /// The REGX_ values are plain characters, not patterns; in a regular expression '|' would mean
    /// "or". Joining two of them with + adds their codes, '|' + ',' being the number 168, so put a
    /// string between them.
    /// </summary>
    public const char REGX_1 = '|';
    public const char REGX_2 = ',';
    public const char REGX_3 = '@';
    public const char REGX_4 = '#';
    public const char REGX_5 = ';';

    // run modes and layout
    public const int RM_DEV = 0;
    public const int RM_ANYSDK = 1;
    public const int RM_IOS = 2;
    /// <summary>
    /// As a constant false, it makes the body of a plain if on it unreachable; switching it on
    /// takes a rebuild, not a setting.
    /// </summary>
    public const bool USE_SCENE_CAMERAEFFECT = false;
    public const float uiScale = 1.5f;
    /// <summary>
    /// Being an int, it cuts off the fraction when it divides another int: 100 / 80 is 1, while 100
    /// / 80f is 1.25.
    /// </summary>
    public const int PIXEL_TO_UNITY = 80;
    public const int CHANGE_SKILL_NUM = 2;
    public const int FIRST_MAP = 99999;
    public const int ConfirmMaskDepth = 60000;

    // kinds of character picture address
    public const int NPC_URL_NPC = 0;
    public const int NPC_URL_MONSTER = 1;
    public const int NPC_URL_ROLE = 2;

    // change triggers and targets
    public const int CHANGE_TRIGGER_TASK = 0;
    public const int CHANGE_TRIGGER_PET = 1;
    public const int CHANGE_TRIGGER_STORY = 2;
    public const int CHANGE_TRIGGER_CARD_BUFF = 3;
    public const int CHANGE_TARGET_ROLE = 0;
    public const int CHANGE_TARGET_PET = 1;
    public const int CHANGE_TARGET_NPC = 2;

    // sex, job, camp, attack type
    public const int SEX_MAN = 1;
    public const int SEX_WUMAN = 2;
    /// <summary>
    /// Jobs 1 to 3 must keep step with PlayerConst, which repeats the numbers in its own enum and
    /// in GetJobName. The values from 10 up get an empty name there, and SEX_MAN from getSexByJob.
    /// </summary>
    public const int JOB_JIAN = 1;
    public const int JOB_FASHI = 2;
    public const int JOB_CHIKE = 3;
    public const int JOB_MON = 10;
    public const int JOB_PET = 20;
    public const int JOB_GUARD = 30;
    public const int JOB_DANCER = 40;
    /// <summary>
    /// MonsterConst.IsFilteredMonster compares the camp with a literal 1, so a new value here has
    /// to be carried over there by hand.
    /// </summary>
    public const int CAMP_ROLE = 1;
    public const int CAMP_MONSTER = 2;
    public const int CAMP_PEACE = 3;
    public const int ATT_TYPE_PHY = 1;
    public const int ATT_TYPE_MAG = 2;
    public const int FIGHTSPIRIT_JOBID_JIANSHI = 10001;
    public const int FIGHTSPIRIT_JOBID_FASHI = 10002;
    public const int FIGHTSPIRIT_JOBID_CIKE = 10003;

    // object types (codes of buff requests)
    public const int OBJ_TYPE_MONSTER = 1;
    public const int OBJ_TYPE_ROLE = 2;
    public const int OBJ_TYPE_PET = 3;
    public const int OBJ_TYPE_FOLLOW = 7;
    public const int OBJ_TYPE_ROBOT = 10;

    // skill and effect kinds
    public const int ATTACK = 1;
    public const int SUPERSKILL = 2;
    public const int MAGIC = 3;
    public const int STORE = 4;
    public const int STOREATTACK = 5;
    public const int EFFECT_ANIMATION = 0;
    public const int EFFECT_FX_MAKER = 1;
    public const int GUIDE_SKILL_ATTACK = 0;
    public const int GUIDE_SKILL_SKILL1 = 1;
    public const int GUIDE_SKILL_SKILL2 = 2;
    public const int GUIDE_SKILL_SKILL3 = 3;
    public const int GUIDE_SKILL_SKILL4 = 4;
    public const int GUIDE_SKILL_ROLL = 5;

    // damage types
    public const uint DAMAGE_TYPE_MISS = 0;
    public const uint DAMAGE_TYPE_CRIT = 2;
    public const uint DAMAGE_TYPE_NORMAL = 3;
    public const uint DAMAGE_TYPE_RIGOR = 5;
    public const uint DAMAGE_TYPE_BACK = 6;
    public const uint DAMAGE_TYPE_REF = 7;
    public const uint DAMAGE_TYPE_ABSORB = 8;
    public const byte DAMAGE_TYPE_ELF_ROBBED = 9;
    public const byte DAMAGE_TYPE_ELF_ROBBED_TIME = 10;
    public const byte DAMAGE_TYPE_RESIST = 11;
    public const uint SKILL_DAMAGE_STATE_NONE = 0;
    public const uint SKILL_DAMAGE_STATE_STIFF = 1;

    // state bit positions
    public const int STATE_POS_NO_MOVE = 0;
    public const int STATE_POS_NO_USE_SKILL = 1;
    public const int STATE_POS_SLEEP = 2;
    public const int STATE_POS_HIDE = 3;
    public const int STATE_POS_NOTBEATTACK = 4;
    public const int STATE_POS_AUTO_ATT_TARGET = 5;
    public const int STATE_POS_IMMUNITY = 6;
    public const int STATE_POS_COLLECTION = 7;
    public const int STATE_POS_MEDITATION = 8;
    public const int STATE_POS_NORMALATTACK = 9;
    public const int STATE_POS_NOUSEPOTION = 10;
    public const int STATE_POS_NOUSEHP = 11;
    public const int STATE_POS_NOUSEMP = 12;
    public const int STATE_POS_PETCANATTACK = 13;
    public const int STATE_POS_CRUISE = 14;
    public const int STATE_POS_FROZEN = 15;
    public const int STATE_POS_HOOK_LEFT = 16;
    public const int STATE_POS_HOOK_RIGHT = 17;
    public const int STATE_STAR = 19;

    // probability and power bases
    public const double PROB_FULL_D = 10000.0;
    public const float PROB_FULL_F = 10000.0f;
    public const int PROB_FULL_I = 10000;
    public const int TrumpFightValueConst = 10000;

    // setting keys and defaults
    public const uint CritShakeKey = 10001;
    public const uint HidePlayerKey = 10002;
    public const uint MuteKey = 10003;
    public const uint SceneVolumnKey = 10004;
    /// <summary>
    /// The five positions are consecutive, so SkillPos1 + n reaches them for n from 0 to 4 and no
    /// further.
    /// </summary>
    public const uint SkillPos1 = 13001;
    public const uint SkillPos2 = 13002;
    public const uint SkillPos3 = 13003;
    public const uint SkillPos4 = 13004;
    public const uint SkillPos5 = 13005;
    public const uint DefaultSceneVolumn = 100;
    public const uint DefaultEffectVolumn = 100;
    /// <summary>
    /// Unsigned, so compare before subtracting: 50 - 51 in uint arithmetic wraps round to
    /// 4294967295 instead of going below zero.
    /// </summary>
    public const uint MaxPlayerNumInScene = 50;
    public const uint DefaultAutoEatHpPer = 70;
    public const uint DefaultAutoEatMpPer = 70;

    // money kinds
    public const int MONEY_DIAMOND = 1;
    public const int MONEY_BINGING_DIAMOND = 2;
    public const int MONEY_DIAM = 3;
    public const byte BUY_VIGOUR_BY_MONEY = 0;
    public const byte BUY_VIGOUR_BY_TOOL = 1;

    // purchase of extra attempts
    public const uint BuyTimes_WildLeader = 1038;
    public const uint BuyTimes_WildLeader_vip = 8;
    public const uint BuyTimes_DarkBoss = 1039;
    public const uint BuyTimes_ExpCopy = 1040;
    public const uint BuyTimes_BloodBoss = 1041;
    public const uint BuyTimes_Arena = 1042;
    public const uint BuyTimes_MiningWar = 1043;
    public const uint BuyTimes_mount = 1044;
    public const uint BuyTimes_StarBoss = 1095;

    // VIP rights
    public const int VIP_DROITID_FAST_ONE = 17;
    public const int VIP_DROITID_FAST_TEN = 20;
    public const int VIP_DROITID_MAP_TRANSFER = 31;
    /// <summary>
    /// 0 is a right in its own right here, so it cannot also stand for "no right needed".
    /// </summary>
    public const int VIP_AUTO_REFINE = 0;
    public const int VIP_AUTO_STRENGTHEN = 6;
    public const int VIP_DROITID_CALL_ELF = 32;
    public const int VIP_GUILD_ANIMAL_FEED_BIND_DIAM = 33;
    public const int VIP_GUILD_ANIMAL_FEED_DIAM = 34;

    // item ids and prices
    public const uint FristPetId = 192;
    /// <summary>
    /// Ids and prices are tied by name alone: 9, 99 and 999 flowers cost 2, 20 and 200. A new
    /// bundle needs both an id and a price.
    /// </summary>
    public const uint flowerId9 = 100043;
    public const uint flowerId99 = 100044;
    public const uint flowerId999 = 100045;
    public const uint eggs = 100097;
    public const uint flower9Price = 2;
    public const uint flower99Price = 20;
    public const uint flower999Price = 200;
    public const uint eggsPrice = 20;
    public const uint flowerVipLimit = 4;

    // title ids
    public const uint title_pvpDuelCrossTop1 = 20403;
    public const uint title_pvpDuelCrossTop2To100 = 20404;
    public const uint title_kingwarTop1 = 20501;
    public const uint title_kingwarTop2 = 20502;
    public const uint title_kingwarTop3 = 20503;
    public const ulong KingWarTopRoleId = 0;

    // level thresholds
    public const uint CrossMapFlyLv = 30;
    public const int GUAJI_OPEN_LEVEL = 8;
    public const int GUIDE_TRUMP_SUMMON_START_LEVEL = 9;
    public const int GUIDE_TRUMP_SUMMON_END_LEVEL = 10;
    public const int TIPS_OPEN_LEVEL = 15;
    public const int TIPS_OPEN_LEVEL_1 = 10;
    public const int TIPS_OPEN_LEVEL_ALCHEMY = 35;
    public const int ClimbTowerAutoNextLevel = 43;
    public const int GuardOpenLevel = 48;
    public const int DuoBaoLevel = 42;
    public const int FiveLevel = 50;
    public const int WARNING_LEVEL = 8;
    public const byte BetterEquipTipsLv = 30;
    public const byte IdentifyEquipTipsLv = 10;

    // limits and counts
    public const ushort MaxRobTimes = 2;
    public const ushort MaxAssistTimes = 5;
    public const byte GlodDrawFreeTimes = 5;
    public const byte runeHoleNum = 5;
    public const byte runeMaxLv = 15;
    public const byte chatCd = 5;
    public const byte chatRollGuild = 10;
    public const byte chatRollWorld = 30;
    public const byte SpiritStep = 8;
    public const byte SpiritSubStep = 8;
    public const byte WingAwakenMaxStar = 10;
    public const byte ClosetFumoMaxCount = 4;
    public const byte MarkHoleMax = 6;
    public const byte ZifuPetRandomRange = 4;
    public const int MEDAL_MAX_STAR = 9;
    /// <summary>
    /// Far below the uint limit: two full amounts add up to 199999998, so a sum can be formed first
    /// and capped afterwards without wrapping.
    /// </summary>
    public const uint BlackCoinMax = 99999999;
    public const uint ClosetFumoNeedGold = 10000;
    public const uint powerHoleMax = 5;

    // scene and display
    public const float HitPointEffectOffH = 0.45f;
    public const float HitPointRadius = 0.7f;
    public const float MagicBustX = -448.3f;
    public const float DropGoodsMoneyRadius = 4.5f;
    public const float DropGoodsRadius = 0.2f;
    public const float DropGoodsRange = 2.0f;
    public const float DropGoodsAutoPickTime = 2.0f;
    public const int HeadPortraitSize = 128;
    public const int HeadPortraitQuality = 40;

    // notices and daily goals
    public const uint SystemNoticeId = 1;
    public const byte ActivityNotictType1 = 1;
    public const byte ActivityNotictType2 = 2;
    public const uint DailyGoalMouthCard = 17;
    public const uint DailyGoalVip7 = 18;

    // steps of the start-up that the statistics count
    public const ushort START_STEP_SET_SDKTYPE = 8001;
    public const ushort START_STEP_ASSET_UPDATE_START = 8002;
    public const ushort START_STEP_ASSSET_UPDATE_SERVERGET_START = 8003;
    public const ushort START_STEP_ASSET_UPDATE_SERVERGET_OVER = 8004;
    public const ushort START_STEP_ASSET_UPDATED = 8005;
    public const ushort START_STEP_ENTER_MAIN = 8006;
    public const ushort START_STEP_APK_UPDATE_START = 8007;
    public const ushort START_STEP_APK_UPDATED = 8008;
    public const ushort START_STEP_SDK_INITSTART = 8009;
    public const ushort START_STEP_SDK_INITED = 8010;
    public const ushort START_STEP_SDK_LOGINSTART = 8011;
    public const ushort START_STEP_SDK_LOGINED = 8012;
    public const ushort START_STEP_OPEN_LOGINVIEW = 8013;
    public const ushort START_STEP_CONNECT_SERVER_START = 8014;
    public const ushort START_STEP_SERVER_CONNECTED = 8015;
    public const ushort START_STEP_GET_ROLELIST = 8016;
    public const ushort START_STEP_CREATE_ROLE_START = 8017;
    public const ushort START_STEP_LOGIN_SUCCESS = 8018;
    public const ushort START_STEP_ENTER_SCENE = 8019;
    public const ushort START_STEP_READY_CG = 8020;
    public const ushort START_STEP_PLAY_CG = 8021;
    public const ushort START_STEP_CG_END = 8022;
    public const ushort START_STEP_CGEND_ENTER = 8023;
}
