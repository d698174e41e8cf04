/*
 * Shows the lots of the guild auction, the player's dividend and, when there are no lots, the
 * events that yield them. OpenView asks the server for the list; the answer comes as a
 * GuildAuctionModel notice, which DataUpdatedWithParam keeps in listInfo and hands to ShowList and
 * ShowDividend. A purchase, a changed lot, a new job or a reconnect does not patch the rows but
 * calls RequestList again. Rows are cloned on demand into items and used again by later lists.
 */
namespace Realm.Game.Modules.Auction;

/// <summary>The spoils of the player's guild, and what the player gets of their price. Without any it tells where spoils come from.</summary>
public sealed class SubGuildAuctionView : BaseView<SubGuildAuctionView>
{
    /// <summary>
    /// The goods id of the lot that ShowList moves to the top.
    /// </summary>
    const uint Casket = 191050;
    /// <summary>
    /// Days are numbered up to 7 for Sunday, and a time list of seven entries stands for every day.
    /// </summary>
    const int WholeWeek = 7, Sunday = 7;
    const uint GuildWar = (uint)Function.GuildWar, GuildBoss = (uint)Function.GuildBoss;

    /// <summary>The events whose spoils are auctioned: a row for each, named after its first activity.</summary>
    static readonly uint[][] actIdList = [[144], [108], [116, 119]];

    public override bool IsLazyUI => true;

    [Child("diban/shop_title")]                     SceneObject? shop_title;
    [Child("diban/shop_title/lab_shop_title1")]     UILabel lab_shop_title1;
    [Child("diban/shop_title/lab_shop_title2")]     UILabel lab_shop_title2;
    [Child("diban/shop_title/lab_shop_title3")]     UILabel lab_shop_title3;
    [Child("toggles")]                              SceneObject toggleGrid;
    [Child("toggles/0")]                            UIToggle togMode;
    [Child("bg_right")]                             SceneObject bg_right;
    [Child("bg_right/list/auction")]                UIScrollView sv_;
    [Child("bg_right/list/auction/Grid")]           UIGrid m_grid;
    [Child("bg_right/list/auction/Grid/0")]         SceneObject m_auctionItem;
    [Child("bg_right/go_dividend")]                 SceneObject go_dividend;
    [Child("bg_right/go_dividend/go_dividend_0")]   SceneObject outside;
    [Child("bg_right/go_dividend/go_dividend_0/lab_dividend_0")] UILabel lab_dividend_0;
    [Child("bg_right/go_dividend/go_dividend_1")]   SceneObject share;
    [Child("bg_right/go_dividend/go_dividend_1/lab_dividend_1")] UILabel lab_dividend_1;
    [Child("bg_right/go_dividend/go_dividend_1/labDiam")]   UILabel labDiam;
    [Child("bg_right/go_dividend/go_dividend_1/labPearl")]  UILabel labPearl;
    [Child("bg_right/go_dividend/go_dividend_1/iconDiam")]  UISprite iconDiam;
    [Child("bg_right/go_dividend/go_dividend_1/iconPearl")] UISprite iconPearl;
    [Child("go_none")]                              SceneObject go_none;
    [Child("go_none/grid_")]                        UIGrid grid_none;
    [Child("go_none/temp_")]                        SceneObject temp_none;
    [Child("go_none/lab_none_desc")]                Button btn_none;
    [Child("btn_Job")]                              Button btn_job;
    [Child("go_JobTips")]                           SceneObject go_jobTips;
    [Child("go_JobTips/items")]                     UIGrid jobItems;
    [Child("go_JobTips/mask")]                      Button jobMask;

    /// <summary>
    /// Row i shows lot i of the latest list. Rows beyond its end stay here hidden, ready for a
    /// longer list.
    /// </summary>
    readonly List<AuctionItem> items = [];
    /// <summary>
    /// The latest answer. On reopening, its dividend is shown until a new answer arrives.
    /// </summary>
    GuildAuctionInfoMsg_162_1? listInfo;
    /// <summary>0 for all jobs.</summary>
    public byte curJob;
    /// <summary>
    /// The tens digit of the number that RequestList sends, with the job as units: type 1 and job 2
    /// give 12, all jobs give 10. A job must therefore stay below 10.
    /// </summary>
    readonly byte m_auctionType = 1;
    /// <summary>Nothing was shown yet: the list begins at its top.</summary>
    bool isFrist = true;

    static GuildAuctionModel Model => GuildAuctionModel.Instance;

    public override void Init()
    {
        items.Clear();
        (lab_shop_title1.text, lab_shop_title2.text, lab_shop_title3.text) =
            (Word("GuildAuctionView_Shop_title_1"), Word("GuildAuctionView_Shop_title_2"), Word("GuildAuctionView_Shop_title_3"));
        // Both nodes serve only as templates; their clones are switched on one by one.
        m_auctionItem.Active = temp_none.Active = false;
        BuildToggles();
        btn_none.onClick = _ => AuctionView.Instance.OpenAuctionView(Function.AuctionPage2, 0);
        btn_job.onClick = _ => ShowJobs();
        jobMask.onClick = _ => go_jobTips.Active = false;
        btn_job.SetActive(false);
        bg_right.Active = true;
    }

    /// <summary>There is one kind of auction so far; the second tab waits for another.</summary>
    void BuildToggles()
    {
        for (int i = 1; i <= 2; i++)
        {
            // Takes the tab if it is there already and clones the template otherwise, so building
            // twice adds no tabs. The first stands at 65 - 65 = 0, the second at 65 - 130 = -65.
            var tab = toggleGrid.Find($"{i}") ?? togMode.Owner.Clone(toggleGrid);
            (tab.Name, tab.LocalPosition) = ($"{i}", new(0, 65 - 65 * i, 0));
            tab.Find("select/name")!.Get<UILabel>()!.text = tab.Find("Sprite/name")!.Get<UILabel>()!.text =
                Word(i == 1 ? "SubGuildAuctionView_100" : "SubGuildAuctionView_200");
            tab.Get<UIToggle>()!.Set(i == 1, notify: false);
            tab.Active = i == 1;
        }
        togMode.Owner.Active = false;
    }

    public override void OpenView()
    {
        // The job goes back to 0 before the request, which carries it; a job chosen at an earlier
        // opening does not last.
        curJob = 0;
        RequestList();
        base.OpenView();
    }

    /// <summary>The spoils for the chosen job.</summary>
    public void RequestList() => GuildAuctionControl.Instance.GetAuctionItemsInfo((byte)(m_auctionType * 10 + curJob));

    public override void OnReConnect() => RequestList();

    public override void RegisterUpdateHandler()
    {
        Listen(AuctionMode.Instance, DataUpdated);
        Listen(Model, DataUpdatedWithParam);
        GuildMode.Instance.RedPoints = [];
    }

    public override void HandleAfterOpenView()
    {
        go_jobTips.Active = go_dividend.Active = false;
        ShowJobName();
        // Without an earlier answer the dividend stays hidden until the first list comes.
        if (listInfo != null) ShowDividend(listInfo);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == AuctionMode.UPDATE_BUY_SUCCESS) RequestList();
    }

    void DataUpdatedWithParam(object sender, int code, object? param)
    {
        // A changed lot only causes a new request; that notice then ends at the next check, as it
        // carries no list. The pattern also turns away a list notice without a proper message.
        if (code == GuildAuctionModel.UPDATE_AUCTION_ITEM_INFO) RequestList();
        if (code != GuildAuctionModel.UPDATE_AUCTION_LIST || param is not GuildAuctionInfoMsg_162_1 message) return;
        listInfo = message;
        ShowList(message.auctionList);
        ShowDividend(message);
    }

    public override void Update()
    {
        base.Update();
        // Passes on the time since the last frame, to hidden spare rows as well.
        foreach (var row in items) row.Update(Platform.Clocks.Delta);
    }

    public override void HandleBeforeCloseView()
    {
        // The next opening begins at the top of the list again.
        isFrist = true;
        Model.CurItem = null;
        base.HandleBeforeCloseView();
    }

    public override void Clear()
    {
        base.Clear();
        // The rows must go with the page: ShowList clones new ones only where items has none.
        items.Clear();
    }

    // ---- the spoils

    void ShowList(List<PGuildAuction> list)
    {
        // Kept in a local because isFrist is overwritten two lines down, while the end of the
        // method still needs the old value.
        bool starts = isFrist;
        if (starts) sv_._Reset_(Vector3.Zero);
        // An empty list does not count as shown, so the first one with lots still begins at the
        // top.
        isFrist = list.Count == 0;
        // The pattern passes only an index above 0: -1 means there is no such lot, and 0 that it
        // already leads. From index 3, the lots at 0, 1 and 2 move down by one. This reorders the
        // list of the message itself.
        if (list.FindIndex(lot => lot.goodsId == Casket) is > 0 and var at)
        {
            var first = list[at];
            list.RemoveAt(at);
            list.Insert(0, first);
        }
        for (int i = 0; i < list.Count; i++)
        {
            // Rows are added one at a time, so i never gets past the count. With 5 rows and 8
            // lots, clones are made at 5, 6 and 7.
            if (i == items.Count)
            {
                var row = m_auctionItem.Clone(m_grid.Owner);
                row.Name = $"{i + 1}";
                items.Add(new(row));
            }
            items[i].m_thisObj.Active = true;
            items[i].SetData(list[i], i, curJob);
            items[i].CheckState(list[i].state);
        }
        // With 3 lots and 5 rows, the last two rows are hidden. With no spare rows the loop does
        // nothing.
        foreach (var spare in items.Skip(list.Count)) spare.m_thisObj.Active = false;
        m_grid.Reposition();
        // On the first showing the scroll view was already reset above, before the rows were
        // filled.
        if (!starts) sv_._TryToResetSV(m_grid);
        Model.IsReset = false;
        ShowEvents(list.Count == 0);
    }

    void ShowDividend(GuildAuctionInfoMsg_162_1 message)
    {
        // Exactly one of the two panels is shown: the share for those who joined, the explanation
        // for others. The amounts are written in either case, with digit grouping, so 12500 reads
        // 12,500 in English.
        bool isJoined = message.isJoin == 1;
        go_dividend.Active = true;
        (outside.Active, share.Active) = (!isJoined, isJoined);
        lab_dividend_0.text = Word("GuildAuctionView_Dividend_desc");
        lab_dividend_1.text = Word("GuildAuctionView_Dividend_title", ":");
        (labDiam.text, labPearl.text) = (message.diamProfitRebate.ToString("N0"), message.pearlProfitRebate.ToString("N0"));
        LotPrices.ShowMoney(iconDiam, AuctionMode.GetMoneyType(false));
        LotPrices.ShowMoney(iconPearl, AuctionMode.GetMoneyType(true));
    }

    // ---- jobs

    void ShowJobName() => btn_job.Owner.Find("Label")?.Get<UILabel>()?.text = VoUtils.GetJobName(curJob);

    void ShowJobs()
    {
        go_jobTips.Active = true;
        // Filled at each opening, so that the mark stands on the present job.
        Choices.FillJobs(jobItems, curJob, ChooseJob);
    }

    void ChooseJob(byte job)
    {
        // Set first, since both the name on the button and the request read it. The old list stays
        // on screen until the answer comes.
        curJob = job;
        go_jobTips.Active = false;
        ShowJobName();
        RequestList();
    }

    // ---- nothing to buy: where spoils come from

    void ShowEvents(bool on)
    {
        go_none.Active = on;
        shop_title?.Active = !on;
        // The event rows are needed only while the list is empty, so they are not built otherwise.
        if (!on) return;
        var rows = VoUtils.GetGameObjList(grid_none.Owner, temp_none, actIdList.Length);
        // Rows and events are matched by position, one row for each entry of actIdList.
        foreach (var (row, keys) in rows.Zip(actIdList)) ShowEvent(row, keys);
        grid_none.Reposition();
    }

    static void ShowEvent(SceneObject row, uint[] keys)
    {
        // An event that the table does not know leaves its row empty.
        List<SysCrontabActivity> activities = [.. keys.Select(key => BaseDataMgr.instance.GetDataById<SysCrontabActivity>(key)).OfType<SysCrontabActivity>()];
        row.Active = activities.Count > 0;
        if (activities.Count == 0) return;
        // The first activity that the table knows, which need not be the first key. It gives the
        // icon, the name and the place that a tap leads to.
        var first = activities[0];
        row.Find("sp_icon")!.Get<UISprite>()!.SetCommon(first.icon);
        row.Find("lab_name")!.Get<UILabel>()!.text = first.id == GuildWar ? Word("SubGuildAuctionView_300") : first.name;
        // One line for each activity. Two activities with the same day and instruction, as 116 and
        // 119 might have, shrink to one line.
        row.Find("lab_")!.Get<UILabel>()!.text = string.Join('\n',
            activities.Select(activity => $"[402d27]{DayOf(activity)}: [007d1c]{activity.instruction}").Distinct());
        row.GetOrAdd<Button>().onClick = _ => GoTo(first.id);
    }

    /// <summary>
    /// The order of the cases matters: a list of all seven days would also match the later patterns
    /// by its first entry. Otherwise only the first day counts, so [3, 5] is named after day 3. An
    /// empty or missing list gives no text.
    /// </summary>
    static string DayOf(SysCrontabActivity activity) => activity.time switch
    {
        { Length: WholeWeek } => Word("SubGuildAuctionView_400"),
        [Sunday, ..] => Word("SubGuildAuctionView_500"),
        [var day, ..] => Word("SubGuildAuctionView_600", VoUtils.GetWeekTime((int)day)),
        _ => "",
    };

    /// <summary>Two of the events are only for members: others are offered to join a guild.</summary>
    static void GoTo(uint function)
    {
        // The "or" belongs to the pattern and binds before the "&&", so the guild is checked for
        // both events. A player without a guild is stopped at either, and goes straight on to any
        // other event.
        bool needsGuild = function is GuildWar or GuildBoss && MeVo.instance.guildId == 0;
        if (!needsGuild)
        {
            AuctionView.Instance.CloseView();
            UIGuideConst.openByUIGuideID2((int)function, null);
        }
        else if (OpenLevelLimitManager.CheckOpenState((int)function))
            ConfirmMgr.Instance.ShowSelectOneAlert(Word("SubGuildAuctionView_700"), ConfirmCommands.SELECT_ONE, () =>
            {
                // Runs only once the player agrees. The question itself is asked only if
                // CheckOpenState allows the function.
                AuctionView.Instance.CloseView();
                GuildJoinView.Instance.OpenView();
            }, Word("SubGuildAuctionView_800"));
    }
}
