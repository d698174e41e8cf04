/*
 * Lists the leaders of the world, shows the chosen one with its map and reward, and takes the
 * player there. Opening asks for message 135/1, whose answer comes back through WorldLeaderMode to
 * DataUpdated and Fill; what is already known is drawn at once. The rows report a choice to
 * Choose, which sets m_curRandEvil, and Enter goes to that boss's map. Before that, CheckAssistant
 * compares the attempts left with those that the assistant uses up. Update refreshes the
 * countdowns by the beat.
 */
namespace Realm.Game.Modules.Bosses.Leaders;

/// <summary>The page of the leaders of the world, and the way to the chosen one.</summary>
public sealed class WorldLeaderView : BossPage<WorldLeaderView>
{
    const uint AssistantEntry = 3, PurchaseRight = 8;
    /// <summary>
    /// How many places below the strongest boss within reach one may choose without a question. If
    /// the first boss above the player's level is at index 5, the strongest is at 4: choosing index
    /// 1 is 3 below and asks, index 2 is not. If no boss is above the player's level, nothing is
    /// asked.
    /// </summary>
    const int FarBelow = 2;
    const ushort HighestLevel = 999;

    public override int panelID => Function.WorldLeader;

    [Child("lab_recoverCD")]        UILabel lab_recoverCD;
    [Child("btn_wen")]              Button btn_wen;
    [Child("left/list/ScrolView")]  UIScrollView scroll;
    [Child("left/list/ScrolView/grid")] UIGrid grid;
    [Child("texture")]              UITextureLoader home;
    [Child("left/map")]             UILabel lab_map;
    [Child("right/lab_num")]        UILabel lab_num;
    [Child("add_btn")]              Button add_btn;
    [Child("add_btn/hhhd")]         SceneObject add_hhhd;
    [Child("right/btn_button")]     Button btn_enter;
    [Child("go_setting")]           Button go_setting;
    [Child("btn_hookHelper")]       Button btn_hookHelper;

    readonly SecondBeat beat = new(byRealTime: true);
    /// <summary>
    /// The rows in use, in the order of list, so that an index found in list also picks the row.
    /// </summary>
    readonly List<EvelCopyItem> m_CopyItemList = [];
    List<SysBossFight> list = [];
    SysBossFight? m_curRandEvil;
    /// <summary>The boss that the caller has named; 0 for none.</summary>
    ulong defaultId;
    /// <summary>
    /// Whether the list was filled since the page opened; only the first fill scrolls and chooses a
    /// boss.
    /// </summary>
    bool loaded;

    static WorldLeaderMode Mode => WorldLeaderMode.Instance;
    static HookHelperModel Assistant => HookHelperModel.Instance;
    /// <summary>
    /// Counts 0 as well when the table names no ticket.
    /// </summary>
    static uint Tickets => Mode.GetGoodsId() is not 0 and var ticket ? GoodsMode.Instance.getGoodsCountInBag(ticket) : 0;
    static bool IsAssisted => Assistant.IsOpen((uint)Function.WorldLeader, true) && !Assistant.IsScreenFunc(AssistantEntry);

    // ---- opening

    public void OpenView(ulong monsterId)
    {
        // Stored before opening, because the first fill looks for this boss.
        defaultId = monsterId;
        OpenView();
    }

    public override void Init()
    {
        list = BaseDataMgr.instance.GetBossFightList((int)BossRemindMode.BossType.WorldLeader);
        btn_wen.onClick = static _ => RulesView.instance.ShowWindow(Function.WorldLeader);
        (btn_enter.onClick, add_btn.onClick, go_setting.onClick, btn_hookHelper.onClick) = (OnEnterBtnClick, OnAddBtnClick, OnSettingBtnClick, OnHookHelperBtnClick);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        btn_hookHelper.SetActive(Assistant.FuncIsOpen() && !Assistant.IsScreenFunc(AssistantEntry));
        UpdateBtnState();
        WorldLeaderControl.Instance.Requeset_135_1();
        lab_recoverCD.text = "";
        UpdateAddHHHD();
        int runs = Assistant.GetCurTimes((uint)Function.WorldLeader);
        // Two runs have a text of their own; any other number is put before the common text.
        btn_enter.text = !IsAssisted ? Word("WorldLeaderView_1000") : runs == 2 ? Word("WorldLeaderView_800") : runs + Word("WorldLeaderView_900");
        // What is known already need not wait for the answer.
        if (Mode.bossInfo.bossInfo.Count > 0) Fill();
    }

    /// <summary>
    /// Forgets the choice, so that the next opening scrolls afresh and Choose does not pass over
    /// the same boss as already chosen.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        (loaded, defaultId, m_curRandEvil) = (false, 0, null);
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        // The sender is tested as well, for GoodsMode reports here too and its codes are numbered
        // on their own.
        if (sender is WorldLeaderMode && code == WorldLeaderMode.UPDATE_TIMES) ShowAttempts("WorldLeaderView_1100");
        else if (sender is WorldLeaderMode && code == WorldLeaderMode.UPDATE_INFO) Fill();
        if (code is WorldLeaderMode.UPDATE_TIMES or WorldLeaderMode.UPDATE_INFO) UpdateBtnState();
        UpdateAddHHHD();
    }

    void Fill()
    {
        UpdateInfo(!loaded);
        loaded = true;
    }

    // ---- the list

    void UpdateInfo(bool resetScroll)
    {
        if (resetScroll) scroll.ResetPosition();
        ShowAttempts("WorldLeaderView_1200");
        m_CopyItemList.Clear();
        grid.Fill<EvelCopyItem, SysBossFight>(list);
        // Only active rows are taken.
        foreach (var row in grid.Owner.Children)
            if (row.Active && row.Entry<EvelCopyItem, SysBossFight>() is { } item)
            {
                // A filled row gets its handler here, before the first boss is switched on below.
                item.chosen = Choose;
                m_CopyItemList.Add(item);
            }
        if (!resetScroll) return;
        // Without a named boss, the last one within the player's level is taken: with levels 100,
        // 200 and 300, a player of level 250 gets index 1. This counts on a list that rises by
        // level. If nothing is found, -1 becomes 0 and the first row is used.
        int minIndex = defaultId != 0 ? list.FindIndex(boss => boss.monster == defaultId) : list.FindLastIndex(static boss => boss.enter <= MeVo.instance.Level);
        Opening.After(0, () =>
        {
            m_CopyItemList.ElementAtOrDefault(Math.Max(0, minIndex))?.toggle.ForceOn();
            grid.Owner.Get<UIList>()?.ScrollTo(Math.Max(0, minIndex), instant: true);
        });
    }

    void ShowAttempts(string key) => lab_num.text = $"{Word(key)}{Mode.bossInfo.remainTimes}/{Mode.bossInfo.maxTimes}";

    void Choose(SysBossFight boss)
    {
        // Choosing the same boss again does not load its picture and model anew.
        if (m_curRandEvil == boss) return;
        // Set before UpdateMapInfo, which reads it without a test for null.
        m_curRandEvil = boss;
        UpdateMapInfo(boss.map);
    }

    void UpdateMapInfo(uint mapId)
    {
        lab_map.text = BaseDataMgr.instance.GetMapVo(mapId)?.name ?? "";
        home.Load($"UI/Boss/texture/place{m_curRandEvil!.monster}");
        ShowBoss(m_curRandEvil, m_curRandEvil!.show_reward.FirstOrDefault());
    }

    public override void Update()
    {
        base.Update();
        if (!beat.IsDue()) return;
        foreach (var item in m_CopyItemList) item.UpdateTime();
        // Seconds until the next attempt is given back; at 0 or below, the number of recoveries
        // that remain is shown instead.
        long left = Mode.bossInfo.nextRecoverTime - ServerTime.Instance.Timestamp;
        lab_recoverCD.text = left > 0 ? Word("WildLeaderView_RecoverCD", TimeUtil.GetTimeHhmmss((int)left)) : Word("WorldLeaderView_1600") + Mode.bossInfo.remainRecoverTimes;
    }

    // ---- attempts

    void UpdateBtnState() => btn_enter.isEnabled = Mode.bossInfo.remainTimes > 0 || Tickets > 0;
    /// <summary>
    /// The mark on the add button shows when no attempts are left but a ticket in the bag could
    /// give one.
    /// </summary>
    void UpdateAddHHHD() => add_hhhd.Active = !Mode.HasRemainTimes && Tickets > 0;

    public void OnAddBtnClick(SceneObject go) => AddAttempt();

    static void AddAttempt()
    {
        // Uses up a single ticket if there is one, and otherwise opens the purchase.
        if (Tickets > 0) GoodsControl.Instance.UseGoodsMany(GoodsMode.Instance.GetIdByGoodsId(Mode.GetGoodsId()), 1);
        else ConfirmView3.Instance.InitOpenView(Mode.bossInfo.remain, GameConst.BuyTimes_WildLeader, PurchaseRight);
    }

    public void OnSettingBtnClick(SceneObject go) => BossResurgenceRemindSettingView.Instance.OpenView(BossRemindMode.BossType.WorldLeader);

    public void OnHookHelperBtnClick(SceneObject go)
    {
        SystemSettingNewView.Instance.OpenView(SubView.HookHelper, Function.WorldLeader);
        DungeonBossView.Instance.CloseView();
    }

    // ---- the way there

    public void OnEnterBtnClick(SceneObject go) => MapMode.Instance.CheckMapAction(CheckAssistant, true);

    /// <summary>The assistant uses several attempts at once: the player says whether fewer will do.</summary>
    void CheckAssistant()
    {
        // With 3 runs at once, 3 attempts go straight in, 0 lead to adding one, and 1 or 2 let the
        // player choose between adding and entering. Without the assistant the count is not
        // compared.
        int runs = Assistant.GetCurTimes((uint)Function.WorldLeader);
        if (!IsAssisted || Mode.bossInfo.remainTimes >= runs) Enter();
        else if (Mode.bossInfo.remainTimes == 0) AddAttempt();
        else ConfirmMgr.Instance.ShowSelectOneAlert(Word("WorldLeaderView_300", runs), ConfirmCommands.SELECT_ONE, AddAttempt, Word("WorldLeaderView_400"), Enter, Word("WorldLeaderView_500"));
    }

    void Enter()
    {
        if (m_curRandEvil is not { } boss) return;
        // Can be reached with no attempts, because tickets alone keep the button enabled.
        if (Mode.bossInfo.remainTimes == 0) ErrorCodeManager.ShowError(Word("WorldLeaderView_600"));
        else if (ShowBossTips(boss)) ConfirmMgr.Instance.ShowCommonAlert2(Word("WorldLeaderView_700"), ConfirmCommands.WORLDBOSSTIPS, () => Go(boss.map));
        else
        {
            Go(boss.map);
            if (TeamMode.Instance.MyTeamInfo is not { } team) return;
            // Written into the team's own data, so the lowered limit stays after this call.
            team.maxLvl = Math.Min(team.maxLvl, HighestLevel);
            TeamControl.Instance.ChangeMap(boss.map, team.minLvl, team.maxLvl);
        }
    }

    static void Go(uint map)
    {
        DungeonBossView.Instance.CloseView();
        MapMode.Instance.changeScene(map, isBornPlace: false);
    }

    /// <summary>The player could fight a much stronger one.</summary>
    bool ShowBossTips(SysBossFight boss) => list.FindIndex(static other => other.enter > MeVo.instance.Level) is >= 0 and var next && next - 1 - list.IndexOf(boss) > FarBelow;
}

/// <summary>A leader of the world in the list.</summary>
public sealed class EvelCopyItem : BossEntry
{
    [Child("icon")] UISprite spr_icon;
    [Child("time")] UILabel lab_time;

    protected override UISprite Icon => spr_icon;
    protected override UILabel Time => lab_time;

    protected override void Show()
    {
        var kind = BaseDataMgr.instance.getSysMonsterVo(data.monster);
        ShowBoss(kind?.name ?? data.name, kind?.lvl ?? (int)data.enter, "WorldLeaderView_1300", "WorldLeaderView_1400");
        // A moment in server time. It is 0 both for a boss that is there and for one the server
        // has not listed. ShowTime reads it, so it is set first.
        downTime = WorldLeaderMode.Instance.bossInfo.bossInfo.Find(boss => boss.bossId == data.monster)?.rebornTime ?? 0;
        ShowTime(downTime > ServerTime.Instance.Timestamp);
    }

    public void UpdateTime() => ShowTime(downTime != 0 && downTime >= ServerTime.Instance.Timestamp);

    void ShowTime(bool isAway) => ShowRest(isAway, isAway ? TimeUtil.GetTimeHhmmss((int)(downTime - ServerTime.Instance.Timestamp)) : "");
}
