/*
 * Takes in what NewYearActivityControl reads from the server. An Update method stores the data
 * first, then works out the red dot where there is one, and raises DataUpdate last, so that
 * listeners find the new data and the new dot together. The Mark methods judge by the stored
 * fields and not by the message, so they also serve when only a part of the data has changed. The
 * Change methods and SetBlackMarketClick are different: they record on the client's side whether a
 * page still has something unseen.
 */
namespace Realm.Game.Modules.Festivals.NewYear;

// What the server says.
public sealed partial class NewYearActivityMode
{
    /// <summary>
    /// Claimable and Claimed are states of a step or a day, Fresh and Followed the status of a
    /// robber. The numbers are the same, so take care to compare each with its own field.
    /// </summary>
    const byte Claimable = 1, Claimed = 2, Fresh = 1, Followed = 2;
    const uint Gates = 498, GuildBoss = 512;
    const int OnMe = 4, OnBoss = 5;

    // ---- steps for recharges and spending

    public void Update_29_14(List<PPayActivityInfo> info)
    {
        // Replaces the whole list: an entry that the message leaves out is gone afterwards.
        cacheMsg_pay = info.FindAll(IsMine);
        MarkSteps();
        DataUpdate(UPDATE_Pay_Gift_Info);
    }

    public void Update_29_15(List<PPayActivityUpdate> updates)
    {
        if (cacheMsg_pay is not { Count: > 0 }) return;
        // Collected over the loop, so that each code is raised at most once however many updates
        // come, and only after MarkSteps.
        bool recharges = false, spending = false;
        foreach (var update in updates)
        {
            // Ids that are not stored, such as those of entries that IsMine kept out, are skipped.
            if (cacheMsg_pay.Find(info => info.id == update.id) is not { } info) continue;
            info.value = update.value;
            foreach (var now in update.state)
                if (info.data.Find(step => step.index == now.index) is { } step) (step.state, step.times) = (now.state, now.times);
            recharges |= info.type == Recharges;
            spending |= info.type == Spending;
        }
        MarkSteps();
        if (recharges) DataUpdate(UPDATE_Pay_Gift_Info);
        if (spending) DataUpdate(UPDATA_Consume_Gift_Info);
    }

    public void Update_29_16(uint id, byte index)
    {
        if (cacheMsg_pay?.Find(info => info.id == id) is not { data.Count: > 0 } info) return;
        info.data.Find(step => step.index == index)?.state = Claimed;
        MarkSteps();
        if (info.type == Spending) DataUpdate(UPDATA_Consume_Gift_Info);
        else if (info.type == Recharges) DataUpdate(UPDATE_Pay_Gift_Info);
    }

    void MarkSteps()
    {
        // Without a stored entry of the type its dot goes out, as Waits turns null into false.
        SetHHHDState(Function.FestivalRecharge, Waits(GetPayGiftInfo()));
        SetHHHDState(Function.FestivalSpending, Waits(GetConsumeGiftInfo()));

        static bool Waits(PPayActivityInfo? info) => info?.data.Exists(static step => step.state == Claimable) == true;
    }

    /// <summary>Which parts of the great events run. If one of the races does, the client asks for them.</summary>
    public void Update_29_118(List<PActState> states)
    {
        // Null means that the message names no race, and HaveOpenRankActivity then keeps its
        // value. Once true it stays so for the rest of the loop: 490 closed and 491 open give true
        // in either order, both closed give false.
        bool? races = null;
        foreach (var part in states)
            switch (part.actId)
            {
                case Function.FestivalSpending:
                    // The part's state is not kept. Whether it runs is judged by the stored
                    // startTime and endTime, so only the dots and the page are refreshed.
                    MarkSteps();
                    DataUpdate(UPDATA_Consume_Gift_Info);
                    break;
                case Function.FestivalRecharge:
                    MarkSteps();
                    DataUpdate(UPDATE_Pay_Gift_Info);
                    break;
                case >= 490 and <= 495 or 502 or 503: races = races == true || part.state == Open; break;
                case Gates: ZazeDoorBossControl.Instance.Send_156_1(); break;
                case GuildBoss: GuildBossControl.Instance.send_161_1(); break;
            }
        if (races != null) ActivityMode.Instance.HaveOpenRankActivity = races.Value;
    }

    // ---- the gift of each day

    public void Update_29_109(GiftLoginActiveMsg_29_109 msg)
    {
        (loginInfo, loginGiftIsOpen, loginGiftEndTime) = (msg.info, msg.isOpen, msg.endTime);
        MarkDays();
        DataUpdate(UPDATE_LOGINGIFT_INFO);
    }

    public void Update_29_110(uint id)
    {
        // An unknown id changes nothing. The dot stays lit as long as another day can be claimed.
        loginInfo.Find(day => day.id == id)?.state = Claimed;
        MarkDays();
        DataUpdate(UPDATE_LOGINGIFT_GETREWARD_INFO);
    }

    void MarkDays() => SetHHHDState(Function.FestivalLogin, loginInfo.Exists(static day => day.state == Claimable));

    // ---- the robbers

    public void Update_29_111(GiftStrangeTheftMsg_29_111 msg)
    {
        (robberisOpen, taskId, status, nowCount, maxCount) = (msg.isOpen, msg.taskId, msg.status, msg.nowCount, msg.maxCount);
        (robberNextTime, robberEndTime) = (msg.nextTime, msg.endTime);
        // The server tells when a wait is over.
        SetHHHDState(Function.RobberHunt, taskId != 0 && status is Fresh or Followed && Now >= robberNextTime);
        DataUpdate(UPDATE_ROBBER_INFO);
    }

    // ---- the lantern offer

    public void Update_29_112(GiftNewYearPurchaseMsg_29_112 msg)
    {
        (ThayerIsOpen, ThayerBuyNum, ThayerEndTime) = (msg.isOpen, msg.isClose, msg.endTime);
        // Needs the fields above to be set. The message's isClose has become ThayerBuyNum, where 0
        // means that nothing can be bought.
        MarkLanterns();
        DataUpdate(UPDATE_THALYERLIGHT_INFO);
    }

    /// <summary>How many are left comes with the next 29/112.</summary>
    public void Update_29_113()
    {
        MarkLanterns();
        DataUpdate(UPDATE_THALYERLIGHT_BUY_INFO);
    }

    void MarkLanterns() => SetHHHDState(Function.LanternOffer, ThayerIsShowTips && ThayerCanBuy && CheckThayerIsOpen());

    public void ChangeThayerRedPointState(bool state)
    {
        ThayerIsShowTips = state;
        // Sets the dot without a look at stock or time. The flag stored above rules later calls of
        // MarkLanterns: while it is false, a new 29/112 cannot light the dot.
        SetHHHDState(Function.LanternOffer, state);
        DataUpdate(UPDATE_THALYERLIGHT_BUY_INFO);
    }

    // ---- the tributes

    public void Update_29_116(GiftTeilTributeMsg_29_116 msg)
    {
        (ThayerGiftList, ThayerGiftEndTime) = (msg.list, msg.endTime);
        MarkTributes();
        DataUpdate(UPDATE_THALYERGIFT_INFO);
    }

    public void Update_29_117(List<PGiftTeilTribute> list)
    {
        // The answer brings the whole list. An empty one puts the dot out; otherwise
        // GetThayerGiftId offers its first entry next.
        ThayerGiftList = list;
        MarkTributes();
        DataUpdate(UPDATE_THALYERGIFT_BUY_INFO);
    }

    void MarkTributes() => SetHHHDState(Function.TributeGifts, ThayerGiftIsShowTips && ThayerGiftCanBuy);

    public void ChangeThayerGiftRedPointState(bool state)
    {
        ThayerGiftIsShowTips = state;
        SetHHHDState(Function.TributeGifts, state);
        DataUpdate(UPDATE_THALYERGIFT_INFO);
    }

    // ---- the black market

    public void Update_29_114(GiftBlackMarketMsg_29_114 msg)
    {
        cacheMsg_blackMarket = msg;
        MarkMarket();
        DataUpdate(UPDATE_BLACKMARKET);
    }

    public void Update_29_115(uint id, uint remainNum)
    {
        if (cacheMsg_blackMarket is { } market)
        {
            // remainTimes is taken from the server, but buyLog is counted here, one for each
            // accepted purchase. GetBlackMarketGoodsRemainBuyTimes subtracts it from the row's
            // num: with num 3, the first purchase adds a log of 1 and leaves 2.
            market.list.Find(entry => entry.id == id)?.remainTimes = remainNum;
            if (market.buyLog.Find(log => log.key == id) is { } bought) bought.val++;
            else market.buyLog.Add(new() { key = id, val = 1 });
        }
        MarkMarket();
        DataUpdate(UPDATE_BLACKMARKET);
    }

    /// <summary>
    /// Entries without a row in the table do not count. A negative onetime counts whatever
    /// remainTimes says, while with onetime 2 and remainTimes 0 the entry does not. No market
    /// received yet means no dot.
    /// </summary>
    void MarkMarket() => SetHHHDState(Function.BlackMarket, !blackMarketClick && GetBlackMarketGoodsList()?.Exists(static entry =>
        BaseDataMgr.instance.GetDataById<SysGiftBlackmarket>(entry.id) is { } row && (row.onetime < 0 || entry.remainTimes != 0)) == true);

    /// <summary>The player has seen its goods.</summary>
    public void SetBlackMarketClick(bool click)
    {
        blackMarketClick = click;
        // False lights nothing by itself; the dot waits for the next MarkMarket. If the dot is
        // already out, nothing changes and the pages are not told.
        if (!click || !ShowTip(Function.BlackMarket)) return;
        SetHHHDState(Function.BlackMarket, false);
        DataUpdate(UPDATE_BLACKMARKET);
    }

    // ---- the monster

    public void Update_154_1(List<PGiftDungeonInfo> info)
    {
        // Only the first entry is used. An empty list gives null, which IsOutTime takes for over,
        // so this must be set before the dot is worked out.
        cacheMsg_monster = info is [var first, ..] ? first : null;
        SetHHHDState(Function.FestivalMonster, !IsOutTime(Function.FestivalMonster) && cacheMsg_monster is { remainTimes: not 0 });
        DataUpdate(UPDATE_Monster_Info);
    }

    public void Update_154_2(ulong hurt)
    {
        // A total that replaces the last one; nothing is added up here.
        monsterHurt = hurt;
        DataUpdate(UPDATE_Monster_Hurt);
    }

    public void Update_154_3(List<ushort> list)
    {
        monsterEventList = list;
        DataUpdate(UPDATE_Monster_Event);
    }

    /// <summary>Most help is the server's. What strengthens the player or weakens the monster begins here.</summary>
    public void Update_154_4(bool accepted, ushort id)
    {
        // The row must hold at least two numbers, buff and level; a shorter one gives no buff.
        if (accepted && MapParser.Instance.IsYearMonsterMap
            && BaseDataMgr.instance.GetDataById<SysDungeonEnventVo>(id) is { num: [var buff, var level, ..] } help)
        {
            // Types other than 4 and 5 get no target, and without a target no buff is added here.
            ActionDisplay? target = help.type switch { OnMe => AppMap.Instance.me, OnBoss => AppMap.Instance.GetBoss(), _ => null };
            if (target != null) BuffMode.Instance.AddBuff(buff, level, target, true, AppMap.Instance.me, 0, null);
        }
        DataUpdate(UPDATE_Monster_SelectRest);
    }
}
