namespace Realm.Game.Modules.Welfare;

public static class ActivityConstant
{
    // Gifts: ids of SysGiftVo.
    public const int LOGIN_REWARD = 1000001, LEVEL_REWARD = 1000003, ONLINE_REWARD = 1000004, ZHANLI_REWARD = 1000005, BIND_REWARD = 1000006,
        GUILD_MTASK_REWARD = 1000007, FBINVITE_REWARD = 1000010, GIFT_DOWNLOAD = 1000048;

    // Events that the server names.
    public const int LOGIN_LIMIT_TIME = 1001, HOUR8_REWARD = 1002, RETURN_LANDING = 10000, ROBBER_ACTIVITY = 103;

    /// <summary>How many digits the id of an event has tells which kind it is.</summary>
    public const int LOGIN_LIMIT_TIMElENGTH = 4, RETURN_LANDING_IDLENGTH = 5;
}
