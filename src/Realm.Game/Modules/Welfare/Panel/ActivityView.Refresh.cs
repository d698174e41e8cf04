/*
 * Brings tabs, red dots and gift states in line with what ActivityMode and CActivityMode hold.
 * UpdateHandler turns an event's code into the matching Show or Take method and afterwards puts
 * the column and the chosen tab in order. ShowKnown runs many of the same Show methods from stored
 * data. Most leave things alone while their data is null. States are kept by the pages in viewDic,
 * so a page must be there before its method runs.
 */
namespace Realm.Game.Modules.Welfare.Panel;

// What the server's answers change: which tabs there are, their red dots, and the state of every gift.
public sealed partial class ActivityView
{
    /// <summary>Each day's gift of the first ones, and one for having taken them all.</summary>
    const int SevenDayGifts = 8;

    /// <summary>The tabs of events of days, by the event's id.</summary>
    public readonly Dictionary<uint, UIToggle> ActivityTabList = [];

    int ShownTabs => tabGrid.Owner.Children.Count(static tab => tab.Active);

    public void UpdateHandler(object sender, int code)
    {
        // Counted before anything changes, to be compared with the count afterwards.
        int shown = ShownTabs;
        // The sender decides whose codes are meant, so a number from CActivityMode is never looked
        // up among those of ActivityMode.
        if (sender is CActivityMode)
        {
            if (code is CActivityMode.UPDATE_GROWTHFUND_TIPS or CActivityMode.UPDATE_GROWTHFUND) ShowGrowthFund();
        }
        else Refresh(code);
        // The column begins anew then: otherwise it stays where the player has it.
        if (ShownTabs != shown) tabGrid.Reposition();
        // Its last gift was taken, or its event is over.
        if (curTab is { Owner.Active: false }) setTabTrue();
    }

    void Refresh(int code)
    {
        switch (code)
        {
            case ActivityMode.UPDATE_AWARD_INFO or ActivityMode.UPDATE_GET_AWARD: ShowSevenDays(); break;
            case ActivityMode.ONLINE_GIFT_INFO or ActivityMode.ONLINE_GIFT_AWAR: ShowOnlineGifts(); break;
            case ActivityMode.LEVEL_GIFT_INFO or ActivityMode.LEVEL_GIFT_AWAR: ShowLevelGifts(); break;
            case ActivityMode.ZHANLI_GIFT_INFO or ActivityMode.ZHANLI_GIFT_AWAR: ShowPowerGifts(); break;
            case ActivityMode.BIND_AWARDS: ShowBinding(); break;
            case ActivityMode.UPDATE_FACEBOOK_INVITE or ActivityMode.UPDATE_FACEBOOK_INVITE_AWARD: ShowInvitations(); break;
            case ActivityMode.UPDATE_INVITATIONCODE or ActivityMode.UPDATE_CODETARGETS: ShowTargets(); break;
            case ActivityMode.UPDATE_HPFL: ShowRating(); break;
            case ActivityMode.UPDATE_GIFT_RETURN: updateGiftReturnTog(); break;
            case ActivityMode.UPDATE_RETURN_LANDING: ShowReturnLanding(); break;
            case ActivityMode.UPDATE_GIFT_RETURN_LANDING: TakeReturnLanding(); break;
            case ActivityMode.UPDATE_LOGIN_LIMIT_TIME: ShowLoginActivities(); break;
            case ActivityMode.UPDATE_LOGIN_LIMIT_TIME2: TakeLoginActivity(); break;
        }
    }

    /// <summary>At each opening, before the server has answered.</summary>
    void ShowKnown()
    {
        ShowSevenDays();
        ShowOnlineGifts();
        ShowLevelGifts();
        ShowPowerGifts();
        ShowInvitations();
        ShowRating();
        ShowReturnLanding();
        ShowLoginActivities();
        ShowGrowthFund();
        ShowTargets();
    }

    void ShowSevenDays()
    {
        // The tab stays until all 8 gifts are taken. The dot compares gifts taken with the day
        // reached: 2 taken on day 3 lights it, 3 taken does not.
        tab_seven_day.Owner.Active = Mode.Status.Count < SevenDayGifts;
        hhhd_sevenDay.Show(Mode.Status.Count < Mode.Day);
    }

    void ShowGrowthFund()
    {
        tab_growthFund.Owner.Active = CActivityMode.Instance.HasGrowthFunds;
        tip_growthFund.Show(CActivityMode.Instance.growthFundTip);
    }

    // ---- gifts for minutes, levels and power

    void ShowOnlineGifts()
    {
        if (Mode.OnlineGiftList is not { } taken) return;
        var page = viewDic[ActivityConstant.ONLINE_REWARD];
        // Taken gifts are numbered from 1, places from 0. With OnlineGiftType 3 and gift 1 taken,
        // place 0 is taken, places 1 and 2 can be claimed, and place 3 cannot yet.
        page.SetStates((place, _) => taken.Contains((byte)(place + 1)) ? StatusReward.hadGet : place < Mode.OnlineGiftType ? StatusReward.Get : StatusReward.canNotGet);
        bool isOver = taken.Count >= page.giftList.Count;
        // The page's view may not exist yet; the states above are kept all the same.
        page.view?.Active = !isOver;
        allOnline.Active = isOver;
        // The countdown shows only while gifts remain and time is left, and it is started only
        // then.
        nextOnline.Owner.Active = !isOver && Mode.OnlineGiftTime > 0;
        if (nextOnline.Owner.Active) nextOnline.For(Mode.OnlineGiftTime, Mode.ApplyOnlineGiftInfo);
    }

    void ShowLevelGifts()
    {
        if (Mode.LevelGiftList is not { } taken) return;
        var page = viewDic[ActivityConstant.LEVEL_REWARD];
        page.SetStates((place, gift) => StateOf(taken.Contains((byte)(place + 1)), MeVo.instance.Level >= gift.type));
        tab_dj.Owner.Active = !Mode.LevelRewardIsEnd;
        // Has to follow SetStates, as CanGet reads the states just set. The result also goes to
        // LevelTips, so the model and the dot agree.
        hhhd_dj.Show(Mode.LevelTips = page.CanGet);
    }

    /// <summary>
    /// Works like the level gifts, but a taken number may carry more than its last byte: 257 ends
    /// in byte 1 and so marks place 0.
    /// </summary>
    void ShowPowerGifts()
    {
        if (Mode.ZhanliGiftList is not { } taken) return;
        var page = viewDic[ActivityConstant.ZHANLI_REWARD];
        // Only the last byte is the gift's number.
        page.SetStates((place, gift) => StateOf(taken.Exists(number => (byte)number == place + 1), MeVo.instance.FightPoint >= (ulong)gift.type));
        tab_zl.Owner.Active = !Mode.ZhanRewardIsEnd;
        hhhd_zl.Show(Mode.ZhanliTips = page.CanGet);
    }

    /// <summary>
    /// Taken outweighs reached, so a claimed gift does not become claimable again when the level or
    /// power still suffices.
    /// </summary>
    static StatusReward StateOf(bool taken, bool reached) => taken ? StatusReward.hadGet : reached ? StatusReward.Get : StatusReward.canNotGet;

    // ---- accounts and friends outside the game

    void ShowBinding()
    {
        // Only hides the tab, once the reward's state is anything but Not; nothing here brings it
        // back.
        if (Mode.BindAccountRewardState != ActivityMode.BindAcountAwardType.Not) tab_bind.Owner.Active = false;
    }

    void ShowInvitations()
    {
        // The description belongs to the open tab, so it is rewritten only when that is the one
        // for invitations, even if no rewards are known.
        if (curTab == tab_fbinvite) Describe(InvitedText());
        if (Mode.FbInviteRewards is not { } rewards) return;
        // A state of 0 in the server's list counts as taken. A place beyond the end of that list
        // cannot be claimed, however many friends were invited.
        viewDic[ActivityConstant.FBINVITE_REWARD].SetStates((place, gift) =>
            StateOf(rewards.ElementAtOrDefault(place) is { state: 0 }, place < rewards.Count && Mode.InviteNum >= gift.type));
    }

    void ShowTargets() => hhhd_yq.Show(Mode.CodeTargets?.Exists(static target => target.state == (byte)StatusReward.Get) == true);

    void ShowRating() => tab_hp.Owner.Active = Mode.list_hpflReward != null && Mode.hpflState < RatingPage.Nothing;

    // ---- coming back after a while

    void ShowReturnLanding()
    {
        // Only the first event is used. Its page accepts the data once, so later answers do not
        // alter the gifts; a claim reaches them through TakeReturnLanding.
        if (Mode.ReturnLandingList is not [var first, ..]) return;
        tab_hg.Owner.Active = true;
        viewDic[ActivityConstant.RETURN_LANDING].SetReturnLandingData(first);
        hhhd_hg.Show(Mode.CheckReturnLandingGiftTips());
    }

    void TakeReturnLanding()
    {
        // Day 0 means that no claim waits to be marked. It is set back to 0 below, so the same
        // event coming twice marks nothing the second time.
        if (Mode.ReturnLandingList is not { Count: > 0 } || Mode.ReturnLandingGiftDay == 0) return;
        // Days arrive from 1 and the page counts from 0: day 3 with type 2 becomes 2 * 2 + 1, the
        // gift with index 5.
        viewDic[ActivityConstant.RETURN_LANDING].setItemStatus(Mode.ReturnLandingGiftDay - 1, Mode.ReturnLandingGiftType, StatusReward.hadGet);
        (Mode.loginLimitTimeReward, Mode.ReturnLandingGiftDay) = (null, 0);
        hhhd_hg.Show(Mode.CheckReturnLandingGiftTips());
    }

    // ---- events of days

    void ShowLoginActivities()
    {
        foreach (var (id, activity) in Mode.loginActivityList)
        {
            // An event outside its time gets no tab, and one that has a tab is passed over, so
            // repeated answers neither double it nor reset its gifts.
            if (!Mode.CheckLoginActInTimeSpan(id) || ActivityTabList.ContainsKey(id)) continue;
            var tab = tab_xsdl.Owner.Clone(tabGrid.Owner).Get<UIToggle>()!;
            tab.Owner.Find("name")?.Get<UILabel>()?.text = activity.title;
            ActivityTabList[id] = tab;
            var place = right_xsdl.Clone(gameObject);
            (tab.Owner.Name, place.Name) = ($"{tab_xsdl.Owner.Name}_{id}", $"{right_xsdl.Name}_{id}");
            // Below the description.
            place.SiblingIndex = right_xsdl.SiblingIndex;
            // Comes before the lookup in viewDic, which needs the page under this id. The id is
            // also the key by which TakeLoginActivity finds it.
            AddGifts(tab, (int)id, place, () => DescribeEvent(id, place));
            viewDic[(int)id].SetLoginLimitTimeData(activity);
            // Shown only when its gifts are in place. UpdateHandler then counts one more tab and
            // arranges the column anew.
            tab.Owner.Active = true;
            ShowDot(id, tab);
        }
    }

    /// <summary>All events share one page of the layout: the title of its card is the event's own.</summary>
    static string? DescribeEvent(uint id, SceneObject place)
    {
        // An event that has left the list has no description.
        if (!Mode.loginActivityList.TryGetValue(id, out var activity)) return null;
        place.Find("title")?.Get<UILabel>()?.text = activity.title;
        return activity.desc;
    }

    void TakeLoginActivity()
    {
        // The reward does not name its event, so it is taken to belong to the open tab. If that
        // tab is no event's, the search gives an empty entry, the pattern fails and the reward
        // stays stored.
        if (Mode.loginLimitTimeReward is not { } taken || ActivityTabList.FirstOrDefault(entry => entry.Value == curTab) is not { Value: { } tab, Key: var id }) return;
        var (activity, page) = (Mode.loginActivityList[id], viewDic[(int)id]);
        // A timed event has its gift at place 0 and starts waiting again instead of being marked
        // as taken. For other events the day's place in the status list is the gift's index; a day
        // not found gives -1, which matches no gift and changes nothing.
        if (activity.type == ItemInfo.Timed) page.setItemResttime(0, activity.restTime);
        else page.setItemStatus(activity.status.IndexOf(taken), (StatusReward)taken.state);
        // Cleared once used, so that another event does not apply the same reward again.
        Mode.loginLimitTimeReward = null;
        ShowDot(id, tab);
    }

    /// <summary>
    /// A tab without a dot in its layout is passed over.
    /// </summary>
    static void ShowDot(uint id, UIToggle tab) => tab.Owner.Find("hhhd")?.Get<RedDot>()?.Show(Mode.CheckActTips(id));
}
