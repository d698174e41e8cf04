namespace Realm.Game.Common.Consts;

/// <summary>Buff ids and kinds.</summary>
public static class BuffConst
{
    // element buff ids
    public const int BUFF_ID_ELEM_FIRE = 0;
    public const int BUFF_ID_ELEM_GOLD = 0;
    public const int BUFF_ID_ELEM_WOOD = 0;
    public const int BUFF_ID_ELEM_WATER = 0;
    public const int BUFF_ID_ELEM_EARTH = 0;

    // effect positions
    public const int BUFF_EFFECT_POS_HEAD = 1;
    public const int BUFF_EFFECT_POS_BODY = 2;
    public const int BUFF_EFFECT_POS_FOOT = 3;

    // check interval
    public const int BUFF_CHECK_INTERVAL = 500;

    // duration kinds
    public const int LASTTYPE_EXPIRE_TIME = 1;
    public const int LASTTYPE_ONLINE = 2;
    public const int LASTTYPE_CONSUME_VALUE = 3;
    public const int LASTTYPE_EXPIRE_TIME_ALL = 4;

    // removal kinds
    public const int SWEEPTYPE_REMAIN_COUNT = 1;
    public const int SWEEPTYPE_EXPIRE_TIME = 2;
    public const int SWEEPTYPE_ONLINE = 3;
    public const int SWEEPTYPE_VALUE = 4;
    public const int SWEEPTYPE_EXPIRE_TIME_ALL = 5;

    // buff ids
    public const int SLEEP_BUFFID = 100007;
    public const int HIDE_UFFID = 100010;
    public const int SHIELDDEF_BUFFID = 100024;
    public const int ShuiJingDun = 100055;
    public const int MageshieldBuff = 600001;
    public const int BUFF_MONSTER_SHIELD = 400001;
    public const int BUFF_TYPE_EXP_MEDICINE = 400100;
    public const int BUFF_ID_WORLD_LVL_EXP = 999999;
    public const int BUFF_ID_TEAM_LVL_EXP = 999998;
    public const int BUFF_ID_WORLD_LVL_EXP_LOCK = 999997;
    public const int BUFF_ID_CHANGEJOB_LVL_EXP_LOCK = 999996;

    // buff types
    public const int BUFF_TYPE_ATTR = 1;
    public const int BUFF_TYPE_OVERLAP = 5;
    public const int BUFF_TYPE_BEATTACK_SPREAD = 6;
    public const int BUFF_TYPE_STREN = 11;
    public const int BUFF_TYPE_REFINE = 12;
    public const int BUFF_TYPE_MOUNT_STEP = 13;
    public const int BUFF_TYPE_STRENSTONE = 14;
    public const int BUFF_TYPE_CHANGE_CARD = 31;
}
