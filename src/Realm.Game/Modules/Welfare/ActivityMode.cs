namespace Realm.Game.Modules.Welfare;

/// <summary>
/// The rewards for coming back, as the server last told them: gifts for days, minutes, levels and power, events of days, notices,
/// goods back for what was spent, and the limited offer.
/// </summary>
public sealed partial class ActivityMode : BaseMode<ActivityMode>
{
    public enum BindAcountAwardType : byte { None, Not, Get }

    public const int UPDATE_AWARD_INFO = 1;
    public const int UPDATE_GET_AWARD = 2;
    public const int ONLINE_GIFT_INFO = 3;
    public const int ONLINE_GIFT_AWAR = 4;
    public const int LEVEL_GIFT_INFO = 5;
    public const int LEVEL_GIFT_AWAR = 6;
    public const int GONGGAO_INFO = 7;
    public const int ZHANLI_GIFT_INFO = 8;
    public const int ZHANLI_GIFT_AWAR = 9;
    public const int BIND_AWARDS = 11;
    public const int UPDATE_FACEBOOK_INVITE = 12;
    public const int UPDATE_FACEBOOK_INVITE_AWARD = 13;
    public const int UPDATE_INVITATIONCODE = 14;
    public const int UPDATE_CODETARGETS = 15;
    public const int UPDATE_SDK_BIND_REWARD_STATE = 16;     // told by scripts only
    public const int UPDATE_HPFL = 17;
    public const int UPDATE_LOGIN_REWARD_ID = 18;
    public const int UPDATE_GIFT_RETURN = 19;
    public const int UPDATE_RETURN_LANDING = 20;
    public const int UPDATE_GIFT_RETURN_LANDING = 21;
    public const int UPDATE_ATTENTIONWX = 22;               // told by scripts only
    public const int UPDATE_HUNDRED_GIFT = 23;
    public const int UPDATE_LOGIN_LIMIT_TIME = 100;
    public const int UPDATE_LOGIN_LIMIT_TIME2 = 200;
    public const int SHOW_COMPETE_ACTIVITY = 201;
    public const int HIDE_COMPETE_ACTIVITY = 202;
    public const int GOAL_REWARD_STATE = 203;
    public const int CLOSE_FUN_CHANGED = 204;               // the server has closed other functions
    public const int UPDATE_TICKESTS_BUYSUCC = 255;         // one more attempt at a boss was bought

    const string FirstHundredKey = "firsthundredGift";

    // ---- data

    /// <summary>The days of the seven that have come, and those of them whose gift was taken, counted from 1.</summary>
    public byte Day { get; set; }
    public List<byte> Status { get; set; } = [];
    /// <summary>Counted when first asked for: the server speaks to this before the tables are there.</summary>
    public int LoginDays => field > 0 ? field : field = BaseDataMgr.instance.GetGiftListByID(ActivityConstant.LOGIN_REWARD).Count;

    public float _onlineGiftTime;
    /// <summary>When the next online gift falls due, by the real clock.</summary>
    public float OnlineEndTime;
    /// <summary>How many online gifts have fallen due, and the numbers of those that were taken.</summary>
    public byte OnlineGiftType { get; set; }
    public List<byte>? OnlineGiftList { get; set; }

    /// <summary>The level gifts that were taken, by their number, and the last one.</summary>
    public List<byte>? LevelGiftList { get; set; }
    public byte LevelGiftType { get; set; }
    public List<uint>? ZhanliGiftList { get; set; }
    public uint ZhanliGiftType { get; set; }

    /// <summary>The days on which the hero has come, and the next reward for them: an id of <see cref="SysLoginGiftVo"/>.</summary>
    public uint LoginDay { get; set; }
    public uint LoginRewardId { get; set; }
    public List<SysLoginGiftVo>? datas;

    /// <summary>Events of days, by id. In those of type 2 <c>restTime</c> is a moment of the game's clock.</summary>
    public Dictionary<uint, PLoginActivity> loginActivityList = [];
    /// <summary>The day that was claimed last; the window takes it from here.</summary>
    public PLoginActivityState? loginLimitTimeReward;

    public List<PReturnLandingActivity>? ReturnLandingList;
    public int ReturnLandingGiftDay, ReturnLandingGiftType;

    public List<PCostReturnGift>? ListGiftReturn { get; set; }

    /// <summary>What the window shows, and what opens over the town one after the other.</summary>
    public GiftActivityNoticeMsg_29_40? gongGaoMsg, activityNoticeMode;
    public bool isGongGao;
    public bool ShowGongGaoTips { get; set; }
    public int activityNum;

    public PHundredGift? hundredGift;
    /// <summary>The offer has come to this hero for the first time.</summary>
    public bool firsthundredGift;

    /// <summary>A rating in a store: 0 not given, 1 given, 2 there is none to give.</summary>
    public byte hpflState = 2;
    public string hpflUrl = "";
    public List<PGoodsSimple>? list_hpflReward;

    public BindAcountAwardType BindAccountRewardState;
    public GiftFollowMsg_29_68? AttentionWXmsg;
    public PWGift? MyGift { get; set; }
    public bool isTestMode, isTestModeSee, isWeiXinSee;

    // ---- questions

    /// <summary>Seconds until the next online gift.</summary>
    public float OnlineGiftTime
    {
        get => OnlineEndTime < Platform.Clocks.Real ? 0 : _onlineGiftTime = (float)(OnlineEndTime - Platform.Clocks.Real);
        set => OnlineEndTime = (float)(Platform.Clocks.Real + (_onlineGiftTime = value));
    }

    public bool IsOpen => OpenLevelLimitManager.CheckOpenState(Function.Rewards);

    /// <summary>There is no offer, or it is over.</summary>
    public bool isGetHundred => hundredGift == null || ServerTime.Instance.Timestamp >= hundredGift.endTime;

    public bool CheckLoginActInTimeSpan(uint id) => loginActivityList.TryGetValue(id, out var activity)
        && activity.startTime < ServerTime.Instance.Timestamp && ServerTime.Instance.Timestamp < activity.endTime;

    /// <summary>Only the first event for returning heroes is ever claimed from.</summary>
    public PReturnLandingActivityReward? ReturnLandingReward(byte day) => ReturnLandingList?.FirstOrDefault()?.list.Find(reward => reward.day == day);

    public PActivityNotice? GetGongGaoInfo(ushort type) => gongGaoMsg?.info.Find(notice => notice.order == type);

    /// <summary>The next notice over the town. Each is handed out once.</summary>
    public PActivityNotice? GetActivityNotice()
    {
        if (activityNoticeMode is not { info: var notices }) return null;
        var next = notices.ElementAtOrDefault(activityNum++);
        ShowGongGaoTips = activityNum < notices.Count;
        return next;
    }

    // ---- requests

    public void ApplyDayInfo() => Send(Module_29.write_29_0());
    public void ApplyAward(byte day) => Ask(Module_29.write_29_1(day), waits: true);
    public void ApplyOnlineGiftInfo() => Send(Module_29.write_29_5());
    public void ApplyGetOnlineGift(byte type) => Ask(Module_29.write_29_6(type), waits: true);
    public void ApplyLevelGiftInfo() => Send(Module_29.write_29_7());
    public void ApplyGetLevelGift(byte type) => Ask(Module_29.write_29_8(type), waits: true);
    public void QueryTestMode() => Send(Module_29.write_29_20());
    public void ApplyQQInviteInfo() => Fetch(Module_29.write_29_39());
    public void ApplyGetGongGao(byte type) => Send(Module_29.write_29_40(type));
    public void ApplyZhanliGiftInfo() => Send(Module_29.write_29_41());
    public void ApplyGetZhanliGift(uint type) => Ask(Module_29.write_29_42(type), waits: true);
    public void ApplyLoginLimitTimeInfo() => Send(Module_29.write_29_43());
    public void ApplyGetLoginLimitTimeGift(uint id, byte day) => Ask(Module_29.write_29_44(id, day), waits: true);
    public void ApplySDKBindAcountAward(uint id) => Ask(Module_29.write_29_46(id));
    /// <summary>The waiting view stands over the window until all that was asked for before is there, too.</summary>
    public void SendhpflInfo() => Fetch(Module_29.write_29_52());
    public void SendGethpflReward() => Ask(Module_29.write_29_53());
    public void GetLoginReward() => Ask(Module_29.write_29_55());
    public void GetGiftReturn(uint id, byte pos) => Ask(Module_29.write_29_57(id, pos));
    public void ApplyReturnLandingInfo() => Send(Module_29.write_29_59());
    public void ApplyGetReturnLandingGift(uint id, byte day, byte type) => Ask(Module_29.write_29_60(id, day, type), waits: true);
    public void GetHundredInfo() => Send(Module_29.write_29_72());
    public void GetHundredGift(uint id) => Ask(Module_29.write_29_73(id));

    // ---- changes

    public void UpdateDayInfo(GiftLoginGiftStatusMsg_29_0 msg)
    {
        (Day, Status) = (msg.day, msg.status);
        (LoginTips, LoginRewardIsEnd) = (Status.Count < Day, Status.Count == LoginDays);
        DataUpdate(UPDATE_AWARD_INFO);
    }

    // The list that is asked for after every claim sets the red dot.
    public void UpdateAward(GiftGetLoginGiftMsg_29_1 msg)
    {
        Status.Add(msg.day);
        MessageManager.Show(Word("ActivityMode_200"));
        DataUpdate(UPDATE_GET_AWARD);
    }

    public void UpdateOnlineGift(GiftOnlineGiftMsg_29_5 msg)
    {
        (OnlineGiftTime, OnlineGiftList, OnlineGiftType) = (msg.remainTime, msg.list, msg.type);
        CheckOnlineGiftTips();
        DataUpdate(ONLINE_GIFT_INFO);
    }

    public void UpdateGetOnlineGift(GiftGetOnlineGiftMsg_29_6 msg)
    {
        (OnlineGiftList ??= []).Add(msg.type);
        CheckOnlineGiftTips();
        DataUpdate(ONLINE_GIFT_AWAR);
    }

    public void UpdateLevelGiftInfo(GiftLevelGiftMsg_29_7 msg)
    {
        LevelGiftList = msg.typeList;
        checkLevelTips();
        DataUpdate(LEVEL_GIFT_INFO);
    }

    public void UpdateGetLevelGift(GiftGetLevelGiftMsg_29_8 msg)
    {
        LevelGiftType = msg.type;
        if (LevelGiftList?.Contains(msg.type) == false) LevelGiftList.Add(msg.type);
        checkLevelTips();
        DataUpdate(LEVEL_GIFT_AWAR);
    }

    public void UpdateZhanliGiftInfo(GiftFightpointGiftMsg_29_41 msg)
    {
        ZhanliGiftList = msg.list;
        checkZhanliTips();
        DataUpdate(ZHANLI_GIFT_INFO);
    }

    public void UpdateGetZhanliGift(GiftGetFightpointGiftMsg_29_42 msg)
    {
        ZhanliGiftType = msg.type;
        if (ZhanliGiftList?.Contains(msg.type) == false) ZhanliGiftList.Add(msg.type);
        DataUpdate(ZHANLI_GIFT_AWAR);
    }

    public void UpdateLoginDay(uint day) => LoginDay = day;

    /// <summary>Offers the reward that follows the last one taken; after the last of all, none.</summary>
    public void UpdateLoginRewardId(uint lastRewardId)
    {
        datas ??= BaseDataMgr.instance.GetDataListByType<SysLoginGiftVo>();
        int last = datas.FindIndex(reward => reward.id == lastRewardId);
        var next = lastRewardId == 0 ? datas.FirstOrDefault() : last < 0 ? null : datas.ElementAtOrDefault(last + 1);
        LoginRewardId = next?.id ?? 0;
        DataUpdate(UPDATE_LOGIN_REWARD_ID);
    }

    /// <summary>Events that are not named stay as they are.</summary>
    public void UpdateLoginActivities(List<PLoginActivity> info)
    {
        foreach (var activity in info)
        {
            if (activity.type == TimedActivity) activity.restTime += GameSeconds;
            loginActivityList[activity.id] = activity;
        }
        DataUpdate(UPDATE_LOGIN_LIMIT_TIME);
    }

    public void UpdateGetLoginActivity(GiftGetLoginActivityMsg_29_44 msg)
    {
        if (!loginActivityList.TryGetValue(msg.id, out var activity) || activity.status.Find(entry => entry.day == msg.day) is not { } day) return;
        CommonNewItemsAlertView.Instance.addPGoodsList(day.reward);
        CommonNewItemsAlertView.Instance.addComplete();
        day.state = (byte)StatusReward.hadGet;
        loginLimitTimeReward = day;
        activity.restTime = GameSeconds + msg.restTime;
        UpdateReward(activity);
    }

    public void UpdateReward(PLoginActivity activity)
    {
        showHHHdHolidayCelebrations = ServerTime.Instance.Timestamp < activity.endTime && HasClaimableDay(activity);
        DataUpdate(UPDATE_LOGIN_LIMIT_TIME2);
    }

    public void UpdateGiftReturn(List<PCostReturnGift> list)
    {
        ListGiftReturn = list;
        if (list.Count == 0) IsShowGiftReturnTips = false;
        DataUpdate(UPDATE_GIFT_RETURN);
    }

    public void UpdateGiftReturnData(List<PCostReturnUpdate> list)
    {
        if (ListGiftReturn is not { } gifts) return;
        foreach (var update in list)
            if (gifts.Find(gift => gift.id == update.id)?.list.Find(goods => goods.pos == update.pos) is { } goods) goods.rewardNum = update.rewardNum;
        DataUpdate(UPDATE_GIFT_RETURN);
    }

    public void UpdateReturnLangingInfo(GiftReturnLandingActivityMsg_29_59 msg)
    {
        ReturnLandingList = msg.list;
        DataUpdate(UPDATE_RETURN_LANDING);
    }

    public void UpdateReturnLangingUpdate(GiftReturnLandingActivityUpdateMsg_29_61 msg)
    {
        foreach (var update in msg.list)
            if (ReturnLandingReward(update.day) is { } reward) (reward.landStatus, reward.payStatus) = (update.landStatus, update.payStatus);
        CheckReturnLandingGiftTips();
    }

    public void UpdateGetZhanliGift(GiftGetReturnLandingActivityRewardMsg_29_60 msg)
    {
        (ReturnLandingGiftDay, ReturnLandingGiftType) = (msg.day, msg.type);
        DataUpdate(UPDATE_GIFT_RETURN_LANDING);
    }

    public void UpdateGongGao(GiftActivityNoticeMsg_29_40 msg)
    {
        gongGaoMsg = msg;
        if (msg.info.Count > 0) isGongGao = true;
        DataUpdate(GONGGAO_INFO);
    }

    public void UpdateActivityNotices(GiftActivityNoticeMsg_29_40 msg)
    {
        activityNoticeMode = msg;
        if (msg.info.Count > 0) ShowGongGaoTips = true;
    }

    public void UpdateHundredGiftInfo(GiftHundredInfoMsg_29_72 msg)
    {
        hundredGift = msg.list.FirstOrDefault();
        if (hundredGift != null)
        {
            Announce();
            HundredGiftView.Instance.UpdateTime((int)(hundredGift.endTime - (long)ServerTime.Instance.Timestamp));
        }
        DataUpdate(UPDATE_HUNDRED_GIFT);
    }

    void Announce()
    {
        string key = $"{MeVo.instance.Id}{FirstHundredKey}";
        if (Platform.Preferences.GetInt(key) != 0) return;
        Platform.Preferences.Set(key, 1);
        firsthundredGift = true;
    }

    /// <summary>The offer was bought.</summary>
    public void UpdateActivityId()
    {
        hundredGift = null;
        DataUpdate(UPDATE_HUNDRED_GIFT);
    }

    public void Updatehpfl(GiftFiveStarInfoMsg_29_52 msg)
    {
        (hpflUrl, list_hpflReward) = (msg.url, msg.reward);
        Updatehpfl(msg.state);
    }

    public void Updatehpfl(byte state)
    {
        hpflState = state;
        DataUpdate(UPDATE_HPFL);
    }

    public void UpdateAttentionWX(GiftFollowMsg_29_68 msg) => AttentionWXmsg = msg;
    public void UpdateWeixin(GiftMsg_29_17 msg) => MyGift = msg.info;

    public void UpdateSDKBindRewardState(byte state)
    {
        BindAccountRewardState = (BindAcountAwardType)state;
        DataUpdate(BIND_AWARDS);
    }

    public void Update_TickBuySucc() => DataUpdate(UPDATE_TICKESTS_BUYSUCC);
}
