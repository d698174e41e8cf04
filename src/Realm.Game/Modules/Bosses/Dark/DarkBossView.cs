/*
 * Lists the dark bosses of one floor, shows the chosen one, and lets the player enter its map or
 * use a ticket. OpenView settles the floor, and HandleAfterOpenView forces that floor's toggle on;
 * the toggle's onChange leads to InitFloorBoss, which fills the rows and forces one of them on,
 * and that row's chosen callback sets curBossInfo and draws the boss. Static rows come from
 * BaseDataMgr, live times from DarkBossModel, whose updates refresh the rows in place. Update
 * steps each row so that its countdown runs.
 */
namespace Realm.Game.Modules.Bosses.Dark;

/// <summary>The page of the dark bosses: three floors, of which it opens that with the strongest boss that the player can fight.</summary>
public sealed class DarkBossView : BossPage<DarkBossView>
{
    const int Group = (int)BossRemindMode.BossType.DarkBoss, InView = 3, NoBoss = -1;
    /// <summary>
    /// The row in Misc with the levels that open the floors: its first number is for the second
    /// floor, column 1 for the third. ComputeFloor and UdpateToggles both read it and must agree,
    /// or a floor could open whose toggle is hidden.
    /// </summary>
    const uint FloorLevels = 1054;

    public override int panelID => Function.DarkBoss;

    [Child("assistCount")]                    UILabel assistCount;
    [Child("toggles/grid/tog_oneFloor")]      UIToggle tog_oneFloor;
    [Child("toggles/grid/tog_twoFloor")]      UIToggle tog_twoFloor;
    [Child("toggles/grid/tog_threeFloor")]    UIToggle tog_threeFloor;
    [Child("add/lab_count")]                  UILabel lab_count;
    [Child("add/btn_add")]                    Button btn_add;
    [Child("add/btn_add/hhhd")]               SceneObject hhhd;
    [Child("go_setting")]                     Button go_setting;
    [Child("btn_wen")]                        Button btn_wen;
    [Child("right/btn_button")]               Button btn_enter;
    [Child("list/scrollview")]                UIScrollView scrollview;
    [Child("list/scrollview/grid")]           UIGrid grid;

    uint m_curFloor = 1;
    readonly List<DarkBossItem> m_darkBossItems = [];
    SysBossFight? curBossInfo;

    static DarkBossModel Mode => DarkBossModel.Instance;
    static uint Tickets => Mode.GetCostGoodId() is not 0 and var ticket ? GoodsMode.Instance.getGoodsCountInBag(ticket) : 0;
    static List<SysBossFight> BossesOf(uint floor) => BaseDataMgr.instance.GetBossFightList(Group).FindAll(boss => boss.floor == floor);

    // ---- opening

    /// <summary>Where it opens depends on the player alone, whatever was asked for.</summary>
    public void OpenView(uint floor, ulong bossId)
    {
        m_curFloor = ComputeFloor();
        OpenView();
    }

    public override void Init()
    {
        btn_wen.onClick = static _ => RulesView.instance.ShowWindow(Function.DarkBoss);
        (btn_enter.onClick, btn_add.onClick, go_setting.onClick) = (OnEnterBtnClick, OnAddBtnClick, OnSettingBtnClick);
        tog_oneFloor.onChange = on => OnToggleStateChange(on, 1);
        tog_twoFloor.onChange = on => OnToggleStateChange(on, 2);
        tog_threeFloor.onChange = on => OnToggleStateChange(on, 3);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
        Listen(Mode, DataUpateWithParam);
    }

    public override void HandleAfterOpenView()
    {
        // The toggles are shown or hidden before InitUIData forces one on. What the model already
        // holds is drawn at once, and the answers to the two requests refresh it later through
        // DataUpdated.
        UdpateToggles();
        InitUIData();
        DarkBossControl.Instance.RequestDarkBossInfo();
        UpdateAddHHHD();
        UpdateAssistCount();
        DarkBossControl.Instance.RequestAssistCount();
    }

    public override void HandleBeforeCloseView()
    {
        // Update walks this list, so it must not keep rows of a page that is closing.
        m_darkBossItems.Clear();
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == DarkBossModel.Update_DarkBossInfo) UpdateBossInfo();
        if (code is DarkBossModel.Update_DarkBossInfo or DarkBossModel.Update_BuyEnterNum or DarkBossModel.Update_RemanTimes) UpdateEnterNum();
        if (code == DarkBossModel.UPDATE_ASSIST_COUNT) UpdateAssistCount();
        // Runs for every code, since the mark depends on the bag as well as on the entries, and
        // GoodsMode reports here too.
        UpdateAddHHHD();
    }

    void DataUpateWithParam(object sender, int code, object? param)
    {
        // A boss of another floor has no row in the list, and the news is passed over.
        if (code == DarkBossModel.Update_BossReborn && param is PDarkBoss back) m_darkBossItems.Find(item => item.BossID == back.bossId)?.SetData(back);
    }

    // ---- floors

    /// <summary>
    /// The highest floor that has a boss nearer below the player's level than the floors before it. When the second has none, the third is not asked.
    /// </summary>
    public uint ComputeFloor()
    {
        int level = RoleMode.Instance.GetRoleLv(), value = int.MaxValue;
        // One value passes through all the calls, so a higher floor must beat the lower ones. At
        // level 300, a boss for 250 on floor 1 leaves 50, one for 280 on floor 2 leaves 20, and
        // floor 3 then needs a gap below 20. Before the server has sent its list no boss is found,
        // and the result is 1.
        GetNearestIndex(BossesOf(1), ref value);
        if (level < Misc.Num(FloorLevels) || GetNearestIndex(BossesOf(2), ref value) == NoBoss) return 1;
        return level < Misc.Num(FloorLevels, column: 1) || GetNearestIndex(BossesOf(3), ref value) == NoBoss ? 2u : 3u;
    }

    /// <summary>The boss of the highest level that the player can fight now; -1 when none is nearer than <paramref name="value"/> levels.</summary>
    public int GetNearestIndex(List<SysBossFight> list, ref int value)
    {
        int nearest = NoBoss, level = RoleMode.Instance.GetRoleLv();
        // Stops at the first boss above the player's level, so the list has to be in rising order
        // of enter; one out of order would hide those after it.
        for (int i = 0; i < list.Count && list[i].enter <= level; i++)
        {
            // Passes over bosses that the server has not told of, those still away, and those no
            // nearer than the best so far. With equal levels the earlier row therefore stays.
            if (Mode.Find(list[i].monster) is not { } boss || boss.refreshTime > ServerTime.Instance.Timestamp || level - (int)list[i].enter >= value) continue;
            (nearest, value) = (i, level - (int)list[i].enter);
        }
        return nearest;
    }

    public void InitUIData()
    {
        (m_curFloor switch { 1 => tog_oneFloor, 2 => tog_twoFloor, 3 => tog_threeFloor, _ => null })?.ForceOn();
        UpdateEnterNum();
    }

    public void UdpateToggles()
    {
        int level = RoleMode.Instance.GetRoleLv();
        tog_twoFloor.Owner.Active = level >= Misc.Num(FloorLevels);
        tog_threeFloor.Owner.Active = level >= Misc.Num(FloorLevels, column: 1);
    }

    void OnToggleStateChange(bool state, uint floor)
    {
        if (state) InitFloorBoss(floor);
    }

    public void InitFloorBoss(uint floor)
    {
        scrollview.ResetPosition();
        m_darkBossItems.Clear();
        var rows = BossesOf(floor);
        grid.Fill<DarkBossItem, SysBossFight>(rows);
        // When no boss can be fought, -1 becomes 0 and the first row is chosen.
        int value = int.MaxValue, nearest = Math.Max(0, GetNearestIndex(rows, ref value));
        foreach (var row in grid.Owner.Children)
        {
            // Inactive rows are left out so that positions in m_darkBossItems match those in rows,
            // which the index in nearest relies on.
            if (!row.Active || row.Entry<DarkBossItem, SysBossFight>() is not { } item) continue;
            // Has to be set before ForceOn below, or the choice would not reach curBossInfo.
            item.chosen = Choose;
            m_darkBossItems.Add(item);
        }
        m_darkBossItems.ElementAtOrDefault(nearest)?.toggle.ForceOn();
        // Rows 0 to 2 need no scrolling; from index 3 on the list moves to the chosen one.
        if (nearest >= InView) Opening.After(0, () => grid.Owner.Get<UIList>()?.ScrollTo(nearest, instant: false));
    }

    void Choose(SysBossFight boss)
    {
        curBossInfo = boss;
        UpdateMapInfo();
    }

    /// <summary>
    /// Needs a chosen boss, which Choose sets just before. Without any show_reward2 the list is 0,
    /// and no drops are shown.
    /// </summary>
    public void UpdateMapInfo() => ShowBoss(curBossInfo!, curBossInfo!.show_reward2.FirstOrDefault());

    public void UpdateBossInfo()
    {
        foreach (var item in m_darkBossItems) item.SetData(Mode.Find(item.BossID));
    }

    public override void Update()
    {
        base.Update();
        foreach (var item in m_darkBossItems) item.Step();
    }

    // ---- entries

    public void UpdateEnterNum() => lab_count.text =
        $"{Word("DarkBossView_400")}{Mode.RemanTimes}/{ExperienceMode.Instance.Infos.GetValueOrDefault((uint)Function.DarkBoss)?.totalTimes ?? Mode.RemanTimes}";

    public void UpdateAssistCount()
    {
        uint reward = MiscClientConst.DARK_BOSS_ASSIST;
        // The row's first number is the id of an item, shown by name, and column 1 is the number
        // put into the words before it. An unknown item leaves the name empty.
        assistCount.text = Word("DarkBossView_300", Misc.Num(reward, column: 1), BaseDataMgr.instance.GetDataById<SysItemVo>(Misc.Num(reward))?.name ?? "");
    }

    /// <summary>
    /// The mark appears only when no entry is left and a ticket could give one.
    /// </summary>
    public void UpdateAddHHHD() => hhhd.SetActive_EX(Mode.RemanTimes == 0 && Tickets > 0);

    public void OnAddBtnClick(SceneObject go)
    {
        uint ticket = Mode.GetCostGoodId();
        // Without a ticket the button shows where to get one; otherwise it uses exactly one.
        if (Tickets == 0) GoodsGuideToGetView.Instance.OpenTheView(ticket);
        else GoodsControl.Instance.UseGoodsMany(GoodsMode.Instance.GetIdByGoodsId(ticket), 1);
    }

    public void OnSettingBtnClick(SceneObject go) => BossResurgenceRemindSettingView.Instance.OpenView(BossRemindMode.BossType.DarkBoss);

    void OnEnterBtnClick(SceneObject go) => MapMode.Instance.CheckMapAction(() =>
    {
        if (curBossInfo is not { } boss) return;
        // Level comes before entries, so a player who lacks both is told only of the level.
        if (MeVo.instance.Level < boss.enter) MessageManager.Show(Word("DarkBossView_100"));
        else if (Mode.RemanTimes == 0) ErrorCodeManager.ShowError(Word("DarkBossView_200"));
        else MapMode.Instance.changeScene(boss.map, isBornPlace: false);
    }, true);
}

/// <summary>A dark boss in the list.</summary>
public sealed class DarkBossItem : BossEntry
{
    [Child("spr_icon")] UISprite spr_icon;
    [Child("lab_time")] UILabel lab_time;

    readonly SecondBeat beat = new(byRealTime: false);

    protected override UISprite Icon => spr_icon;
    protected override UILabel Time => lab_time;

    public uint BossID => data.monster;
    public PDarkBoss? PBossVo { get; private set; }

    protected override void Show()
    {
        ShowBoss(data.name, (int)data.enter, "DarkBossView_500", "DarkBossView_600");
        SetData(DarkBossModel.Instance.Find(BossID));
    }

    /// <param name="boss">Null while the server has not told of it.</param>
    public void SetData(PDarkBoss? boss)
    {
        (PBossVo, downTime) = (boss, boss?.refreshTime ?? 0);
        beat.Restart();
        // A new state is first written by GetTimeHhmm; from the next beat on, Step writes it by
        // GetTimeMmss.
        ShowTime(hasSeconds: false);
    }

    public void Step()
    {
        if (beat.IsDue()) UpdateReviveTime();
    }

    public void UpdateReviveTime() => ShowTime(hasSeconds: true);

    void ShowTime(bool hasSeconds)
    {
        // Subtracts as long, so that a time already past goes below zero and is cut to 0 instead
        // of wrapping round. A downTime of 1000 at second 940 leaves 60; a downTime of 0 leaves 0,
        // and ShowRest clears the text and the grey.
        int left = (int)Math.Max(0, (long)downTime - ServerTime.Instance.Timestamp);
        ShowRest(left > 0, hasSeconds ? TimeUtil.GetTimeMmss(left) : TimeUtil.GetTimeHhmm(left));
    }

    void OnBtnRewardClick(SceneObject go) => DropShowView.Instance.OpenView(data.show_reward2.FirstOrDefault());
}
