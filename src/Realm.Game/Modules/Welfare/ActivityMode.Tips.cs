namespace Realm.Game.Modules.Welfare;

// What waits to be claimed: the red dots of the main screen, of the window's tabs and of their pages.
public sealed partial class ActivityMode
{
    /// <summary>An event whose next day opens after a rest, not at midnight.</summary>
    const int TimedActivity = 2;
    const int SevenDays = 7, NoOpenDay = 10;

    /// <summary>Outlives a logout: who has seen them all needs no dot for the next hero.</summary>
    [OutlivesLogout] public static bool IsShowGiftReturnTips = true;

    public bool LoginTips { get; set; }
    public bool LevelTips { get; set; }
    public bool ZhanliTips { get; set; }
    public bool ReturnTips { get; set; }
    public bool LoginReturnTips { get; set; }
    public bool ShowOnlineGiftTips;
    /// <summary>Every gift of its kind was taken.</summary>
    public bool LoginRewardIsEnd { get; set; }
    public bool LevelRewardIsEnd { get; set; }
    public bool ZhanRewardIsEnd { get; set; }

    public bool showHHHdHolidayCelebrations;
    public uint _timestamp;

    static uint GameSeconds => (uint)Math.Round(Platform.Clocks.Game);

    static int LevelOfSevenDays => BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(Function.SevenDayLogin)?.lvl ?? 0;

    /// <summary>Whether the gifts of the seven days are still to be shown.</summary>
    public bool ShowSevenDay => Status.Count < SevenDays && MeVo.instance.Level >= LevelOfSevenDays;

    public bool ShowHHHdHolidayCelebrations => showHHHdHolidayCelebrations && ServerTime.Instance.Timestamp < _timestamp;

    /// <summary>The first day whose gift can be taken, counted from 0.</summary>
    public byte GetOpenDay()
    {
        for (byte day = 0; day < SevenDays && day < Day; day++)
            if (!Status.Contains((byte)(day + 1))) return day;
        return NoOpenDay;
    }

    public bool CanGetLoginReward() =>
        LoginRewardId != 0 && BaseDataMgr.instance.GetDataById<SysLoginGiftVo>(LoginRewardId) is { } reward && reward.id <= LoginDay;

    public bool CheckActTips(uint id) => loginActivityList.TryGetValue(id, out var activity) && IsClaimable(activity);

    // The main screen asks every second.
    public bool CheckLoginTips()
    {
        LoginReturnTips = false;
        foreach (var (_, activity) in loginActivityList) LoginReturnTips |= IsClaimable(activity);
        return LoginReturnTips;
    }

    static bool IsClaimable(PLoginActivity activity) => activity.type == TimedActivity ? Platform.Clocks.Game > activity.restTime : HasClaimableDay(activity);
    static bool HasClaimableDay(PLoginActivity activity) => activity.status.Exists(static day => day.state == (byte)StatusReward.Get);

    public void CheckOnlineGiftTips()
    {
        int due = Math.Min(BaseDataMgr.instance.GetGiftListByID(ActivityConstant.ONLINE_REWARD).Count, OnlineGiftType);
        ShowOnlineGiftTips = false;
        for (int gift = 1; gift <= due; gift++) ShowOnlineGiftTips |= OnlineGiftList?.Contains((byte)gift) != true;
    }

    // Gifts are counted, not compared: one whose level was lost again stays taken.
    public void checkLevelTips()
    {
        if (LevelGiftList is not { Count: var taken }) return;
        var gifts = BaseDataMgr.instance.GetGiftListByID(ActivityConstant.LEVEL_REWARD);
        (LevelTips, LevelRewardIsEnd) = (taken < gifts.Count(static gift => gift.type <= MeVo.instance.Level), taken == gifts.Count);
    }

    public void checkZhanliTips()
    {
        if (ZhanliGiftList is not { Count: var taken }) return;
        var gifts = BaseDataMgr.instance.GetGiftListByID(ActivityConstant.ZHANLI_REWARD);
        (ZhanliTips, ZhanRewardIsEnd) = (taken < gifts.Count(static gift => (ulong)gift.type <= MeVo.instance.FightPoint), taken == gifts.Count);
    }

    public bool CheckReturnLandingGiftTips() => ReturnTips = ReturnLandingList?.Exists(static activity =>
        activity.list.Exists(static reward => reward.payStatus == (byte)StatusReward.Get || reward.landStatus == (byte)StatusReward.Get)) == true;
}
