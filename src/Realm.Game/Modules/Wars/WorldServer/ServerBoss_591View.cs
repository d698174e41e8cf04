/*
 * Lets the player choose a floor and a target on it, see its model, drops and times, and travel
 * there. Opening requests the news; DataUpdated chooses the floor on the first news and afterwards
 * refreshes the lists in place. Control runs from ShowFloorList through OnFloorBtnClick and
 * ShowBossList to OnMonsterItemClick, the default choices being made by calling the same click
 * handlers. Buttons and entries carry their floor or id in their names. curFloor, curMonsterId,
 * curCfg and pBoss hold the choice, which the timer, the models and the buttons read.
 */
using System.Globalization;

namespace Realm.Game.Modules.Wars.WorldServer;

/// <summary>The floors on which several realms fight: who and what is there, what it may leave, and the way to it.</summary>
public sealed class ServerBoss_591View : BaseView<ServerBoss_591View>
{
    /// <summary>
    /// Boss and Gathered are compared with task_type. MostLeft is the highest rebornTime that
    /// TimeOf reads as a number of things left rather than as a time.
    /// </summary>
    const int Boss = 1, Gathered = 3, VigourIcon = 900042, MostLeft = 99;
    const float ModelSize = 70, TrapSize = 120, DropScale = 0.9f;
    const int ModelAngle = 125, TrapAngle = 90, Tilt = 345;
    const string Short = "af0b0b", Enough = "00af00", Away = "[DB0606]";

    public override int panelID => Function.WorldServerPage2;
    public override bool IsLazyUI => true;

    [Child("btn_log")]                 Button btn_log;
    [Child("btn_go")]                  Button btn_go;
    [Child("btn_help")]                Button btn_help;
    [Child("btn_msg")]                 Button btn_msg;
    [Child("btn_msg/go_flag")]         SceneObject go_flag;
    [Child("go_maskRoot")]             SceneObject go_maskRoot;
    [Child("go_maskRoot/go_monster_mask")] SceneObject go_monster_mask;
    [Child("go_maskRoot/go_floor_mask")] SceneObject go_floor_mask;
    [Child("place")]                   UITextureLoader place;
    [Child("go_floor/temp_floor")]     SceneObject temp_floor;
    [Child("go_floor/list/sv_floor")]  UIScrollView sv_floor;
    [Child("go_floor/list/sv_floor/tab_floor")] UITable tab_floor;
    [Child("go_floor/none")]           EmptyNote noFloor;
    [Child("go_model")]                SceneObject go_model;
    [Child("go_model/spin_")]          UIDragRotate spin_;
    [Child("go_model/spin_")]          UIWidget spinRoom;
    [Child("go_model/lab_monster_name")]  UILabel lab_monster_name;
    [Child("go_model/lab_monster_timer")] UILabel lab_monster_timer;
    [Child("go_model/lab_monster_vig")]   UILabel lab_monster_vig;
    [Child("go_model/temp_vig")]       UISprite temp_vig;
    [Child("temp_vig_1")]              UISprite temp_vig_1;
    [Child("go_drop/temp_drop")]       SceneObject temp_drop;
    [Child("go_drop/list/sv_drop")]    UIScrollView sv_drop;
    [Child("go_drop/list/sv_drop/grid_drop")] UIGrid grid_drop;
    [Child("go_moster_list/temp_monster")] SceneObject temp_monster;
    [Child("go_moster_list/sv_monster")] UIScrollView sv_monster;
    [Child("go_moster_list/sv_monster/grid_monster")] UIGrid grid_monster;
    [Child("lab_other")]               UILabel lab_other;
    [Child("temp_task")]               SceneObject temp_task;
    [Child("grid_task")]               UIGrid grid_task;
    [Child("lab_tili")]                UILabel lab_tili;
    [Child("go_child")]                PageHost go_child;

    readonly SecondBeat timer = new(byRealTime: true);
    /// <summary>
    /// A curMonsterId of 0 means that none is chosen yet, and OnMonsterItemShowOver then looks for
    /// one.
    /// </summary>
    uint actId, curMonsterId;
    int curFloor = 1;
    /// <summary>
    /// Kept beside curMonsterId so that a click can tell a new target from the one already shown.
    /// </summary>
    SysCrossBoss? curCfg;
    PBossSimple? pBoss;
    /// <summary>The first news since the page opened chooses the floor.</summary>
    bool isFirst = true;
    List<int> floorList = [];
    List<SysCrossBoss> bossCacheData = [];
    List<uint> dropCacheData = [];
    /// <summary>A monster or what is gathered: one at most.</summary>
    BaseDisplay? display, trapDisplay;

    static BaseDataMgr Tables => BaseDataMgr.instance;
    static WorldServerModel Model => WorldServerModel.Instance;

    SysCrossActivity? Activity => Tables.GetDataById<SysCrossActivity>(actId);

    // ---- opening

    public override void OpenView(object? param)
    {
        // An id that is no number or has no activity row leaves the page unopened and its state
        // untouched.
        if (!uint.TryParse(param?.ToString(), out uint id) || Tables.GetDataById<SysCrossActivity>(id) == null) return;
        (actId, curFloor, curMonsterId) = (id, 1, 0);
        base.OpenView(param);
    }

    public override void Init()
    {
        foreach (var template in (SceneObject[])[temp_floor, temp_drop, temp_monster, temp_task]) template.Active = false;
        go_child.Add<ServerBossLogView>();
        (btn_msg.onClick, btn_go.onClick, btn_help.onClick, btn_log.onClick) = (OnMsgBtnClick, OnGoBtnClick, OnHelpBtnClick, OnLogBtnClick);
    }

    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView()
    {
        go_model.Active = true;
        // Read before any news is handled, since ShowFloorList filters this list.
        floorList = Model.GetFloorList(actId);
        go_flag.Active = false;
        isFirst = true;
        (lab_monster_name.text, lab_monster_timer.text) = ("", "");
        // When an earlier answer is still in the model, it is shown below at once and clears
        // isFirst. The answer to this request then takes the refreshing branch and does not move
        // the player off the chosen floor.
        WorldServerControl.Instance.Request_174_2();
        temp_vig.SetItemIcon(VigourIcon);
        temp_vig_1.SetItemIcon(VigourIcon);
        // What is known already need not wait for the answer.
        if (Model.cacheMsg_174_2 != null) DataUpdated(Model, WorldServerModel.UPDATE_174_2);
    }

    public override void HandleBeforeCloseView()
    {
        (curCfg, pBoss, isFirst, actId, curFloor, curMonsterId) = (null, null, true, 0, 1, 0);
        grid_monster.Owner.RecycleGFLoader();
        grid_drop.Owner.RecycleGFLoader();
        // Both masks hang under list entries while something is chosen, so they are brought home
        // on closing.
        UtilsHelper.AddChild(go_maskRoot, go_monster_mask, false);
        UtilsHelper.AddChild(go_maskRoot, go_floor_mask, false);
        DisposeModels();
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == WorldServerModel.UPDATE_BOSS_FOURCE) ShowMsgFlag();
        if (code != WorldServerModel.UPDATE_174_2) return;
        if (isFirst)
        {
            // The order matters: this sets curFloor, ShowFloorList looks for the button of that
            // floor, and isFirst may fall only afterwards because ShowFloorList reads it.
            GetDefaultBossInfo();
            ShowMatInfo();
            ShowFloorList();
            isFirst = false;
        }
        else
        {
            // Rebuilds the entries with the new state but keeps the scroll position; the chosen
            // target is found again by curMonsterId.
            ShowBossList(resetSV: false);
            ShowMatInfo();
            ShowMsgFlag();
        }
        int left = Model.GetRemainVig();
        lab_tili.text = Word("ServerBoss_591View_100", left < 1 ? Short : Enough, left, Model.GetMaxVig());
    }

    public override void Update()
    {
        base.Update();
        // Countdowns change without news from the model, so they are redrawn on the beat.
        if (timer.IsDue()) ShowTimer();
    }

    // ---- floors

    bool IsAlive(SysCrossBoss row) => Model.GetActBoss(actId, (uint)row.id) is { } boss && Model.IsBossOpend(boss, actId);

    /// <summary>The highest floor that the player may enter and where a boss stands; else the first one.</summary>
    void GetDefaultBossInfo()
    {
        var rows = Tables.GetDataListByType<SysCrossBoss>().FindAll(row => row.task_type == Boss && row.act_id == actId);
        // FindLast goes by table order, so the highest floor is found as long as the rows come
        // with rising floors. If the bosses of floors 1, 2 and 3 need levels 10, 20 and 30, a
        // player of level 25 gets floor 2 when its boss stands and its day has come. Without a
        // match the first row serves, and without rows the floor is 0.
        var best = rows.FindLast(row => row.open_lvl <= MeVo.instance.Level && row.open_day <= LoginMode.Instance.serverOpenedDay && IsAlive(row)) ?? rows.FirstOrDefault();
        (curFloor, curMonsterId) = (best?.floor ?? 0, (uint)(best?.id ?? 0));
    }

    void ShowFloorList()
    {
        if (isFirst) sv_floor._Reset_(Vector3.Zero);
        // Level and server age must both suffice; floors that fail either get no button.
        var open = floorList.FindAll(floor => MeVo.instance.Level >= Model.GetFloorLv(actId, floor) && LoginMode.Instance.serverOpenedDay >= Model.GetFloorOpenDay(actId, floor));
        var buttons = VoUtils.GetGameObjList(tab_floor.Owner, temp_floor, open.Count);
        foreach (var (button, floor) in buttons.Zip(open))
        {
            // OnFloorBtnClick reads the floor back from this name, and the default choice below
            // searches by it.
            button.Name = floor.ToString(CultureInfo.InvariantCulture);
            var click = button.Get<Button>()!;
            (click.text, click.isEnabled, click.onClick) = (Word("ServerBoss_591View_600", VoUtils.GetChineseNum(floor)), true, OnFloorBtnClick);
            button.Find("lab_condition")!.Get<UILabel>()!.text = "";
        }
        tab_floor.Reposition();
        noFloor.Show(open.Count == 0);
        // Falls back to the first button when curFloor has none, and does nothing when no floor is
        // open.
        if (isFirst && (buttons.Find(button => button.Name == $"{curFloor}") ?? buttons.FirstOrDefault()) is { } chosen) OnFloorBtnClick(chosen);
    }

    /// <summary>
    /// Sets curMonsterId to 0 because an id from the former floor would not be in the new list.
    /// That must happen before ShowBossList, whose end callback chooses the target.
    /// </summary>
    public void OnFloorBtnClick(SceneObject go)
    {
        if (!int.TryParse(go.Name, CultureInfo.InvariantCulture, out int floor)) return;
        (curMonsterId, curFloor) = (0, floor);
        UtilsHelper.AddChild(go, go_floor_mask, true);
        place.Load($"UI/Activity/texture/floor{floor}");
        ShowBossList(resetSV: true);
    }

    // ---- who and what is there

    void ShowBossList(bool resetSV)
    {
        // The pattern's "or" joins the two task types before && applies, so the activity and floor
        // conditions hold for both. Other task types get no entry.
        bossCacheData = Tables.GetDataListByType<SysCrossBoss>().FindAll(row => row.task_type is Boss or Gathered && row.act_id == actId && row.floor == curFloor);
        if (resetSV) sv_monster._Reset_(Vector3.Zero);
        // The choice waits for the end callback because it looks for an entry by name, and that
        // exists only after building.
        grid_monster.Owner.BuildGFLoader(temp_monster, bossCacheData.Count, 0, 1, OnMonsterItemShow, () => OnMonsterItemShowOver(resetSV)).Boot();
    }

    void OnMonsterItemShow(SceneObject entry, int index, int first, bool reposition)
    {
        // An index past the end gives null and hides the entry instead of failing, should the list
        // have been replaced by a shorter one.
        var target = bossCacheData.ElementAtOrDefault(index);
        entry.Active = target != null;
        if (target != null)
        {
            entry.GetOrAdd<MonsterItem>().SetData(target, actId);
            // The name carries the id to OnMonsterItemClick and to the search in
            // OnMonsterItemShowOver.
            entry.Name = target.id.ToString(CultureInfo.InvariantCulture);
            entry.Get<Button>()!.onClick = OnMonsterItemClick;
        }
        if (reposition) grid_monster.Reposition();
    }

    void OnMonsterItemShowOver(bool scrolls)
    {
        if (curMonsterId == 0) curMonsterId = GetDefaultBossInfo(curFloor);
        // Takes the first entry if the chosen id is not in the list. The pattern also turns away
        // an empty grid and a hidden entry.
        if ((grid_monster.Owner.Find($"{curMonsterId}") ?? grid_monster.Owner.Child(0)) is not { Active: true } entry) return;
        // A refresh passes through here too, so the click handler must do no more than needed for
        // an unchanged target.
        OnMonsterItemClick(entry);
        if (scrolls) entry.MoveToViewArea(sv_monster, grid_monster.cellWidth);
    }

    /// <summary>
    /// Finds a target on the floor that is worth showing first: a boss that stands, or something
    /// gathered whose task has a val other than 0. It gives 0 if there is none, and the caller then
    /// takes the first entry.
    /// </summary>
    uint GetDefaultBossInfo(int floor) => (uint)(Tables.GetItem<SysCrossBoss>(row => row.floor == floor
        && (row.task_type == Boss && Model.IsBossOpend(Model.GetActBoss((uint)row.act_id, (uint)row.id), (uint)row.act_id)
            || row.task_type == Gathered && Model.GetActTask((uint)row.act_id, row.task_type) is { val: not 0 }))?.id ?? 0);

    public void OnMonsterItemClick(SceneObject entry)
    {
        UtilsHelper.AddChild(entry, go_monster_mask, true);
        if (!uint.TryParse(entry.Name, CultureInfo.InvariantCulture, out uint id)) return;
        // News come often: the chosen one goes on standing there, and what it drops stays where it was scrolled to.
        bool isNew = curCfg?.id != id;
        (curMonsterId, curCfg, pBoss) = (id, Tables.GetDataById<SysCrossBoss>(id), Model.GetActBoss(actId, id));
        if (curCfg is not { } target) return;
        bool isBoss = target.task_type == Boss;
        (btn_msg.Owner.Active, temp_vig.Owner.Active) = (isBoss, isBoss);
        // The cost is marked as short when less is left than it takes: with a vigour of 20, 15
        // left is short and 20 is enough.
        lab_monster_vig.text = isBoss ? $"[{(Model.GetRemainVig() < target.vigour ? Short : Enough)}]×{target.vigour}" : "";
        // Compared before curCfg was replaced. After opening curCfg is null, so the first target
        // counts as new and gets its model and drops; the same target again renews just the texts
        // and the flag.
        if (isNew)
        {
            if (isBoss) ShowMonsterModel(id);
            else ShowTrapModel(id);
            ShowDropList(target.drop_show);
        }
        // Starts the beat anew, as ShowTimer is called directly below.
        timer.Restart();
        lab_monster_name.text = target.name;
        ShowTimer();
        ShowMsgFlag();
    }

    // ---- the chosen one

    void DisposeModels()
    {
        display?.Dispose();
        trapDisplay?.Dispose();
        display = trapDisplay = null;
    }

    /// <summary>Models lie over everything: none may come while the log is read.</summary>
    void HideBehindLog(BaseDisplay loaded)
    {
        // Runs when a model has loaded, which can be after the log was opened. Clearing the field
        // matters: the log's closing callback creates the model again only if both fields are
        // null.
        if (!ServerBossLogView.Instance.IsOpened) return;
        loaded.Dispose();
        if (loaded == display) display = null;
        if (loaded == trapDisplay) trapDisplay = null;
    }

    void ShowMonsterModel(uint id)
    {
        // The former model goes first, so a target without a monster row leaves the place empty
        // rather than showing the wrong one.
        DisposeModels();
        if (Tables.getSysMonsterVo(id) != null) display = DisplayCreater.CreateUIMonster(id, go_model, ModelSize, ModelAngle, spin_, spinRoom, HideBehindLog);
    }

    void ShowTrapModel(uint id)
    {
        DisposeModels();
        if (Tables.GetDataById<SysTrapVo>(id) == null) return;
        trapDisplay = DisplayCreater.CreateTrap(new TrapVo { TrapId = id }, false, HideBehindLog, false);
        trapDisplay?.AddToUINode(go_model, Vector3.Zero, TrapSize, TrapAngle, -1, spin_, Tilt);
    }

    void ShowDropList(uint[] ids)
    {
        sv_drop._Reset_(Vector3.Zero);
        dropCacheData = Tables.GetDropItems(ids, true);
        grid_drop.Owner.BuildGFLoader(temp_drop, dropCacheData.Count, 0, 1, (cell, index, _, reposition) =>
        {
            cell.Active = index < dropCacheData.Count;
            if (cell.Active) cell.GetOrAdd<ItemContainer>().Show(dropCacheData[index]);
            cell.LocalScale = new(DropScale);
            if (reposition) grid_drop.Reposition();
        }).Boot();
    }

    /// <summary>
    /// Draws the travel button and the time below the name. A wait of 5 with isCD shows the 5 on
    /// the button; a wait without isCD shows a fixed text and no time. With no wait the button is
    /// free and the label tells the target's own time.
    /// </summary>
    void ShowTimer()
    {
        bool isCD = false;
        int wait = Model.GetActCD(actId, ref isCD);
        // Set before curCfg is checked, so the button loses its grey even when nothing is chosen.
        btn_go.background?.grey = wait >= 1;
        if (wait >= 1)
        {
            btn_go.text = isCD ? Word("ServerBoss_591View_900", wait) : Word("ServerBoss_591View_1200");
            lab_monster_timer.text = isCD ? Word("ServerBoss_591View_1000") : "";
            return;
        }
        if (curCfg is not { } target) return;
        btn_go.text = Word("ServerBoss_591View_800");
        lab_monster_timer.text = TimeOf(target);
    }

    string TimeOf(SysCrossBoss target)
    {
        int today = TimeUtil.GetCurWeekDay();
        // A boss that does not fight today names its next weekday; this comes before any
        // countdown.
        if (target.task_type == Boss && !Model.IsOpenWeekDay(target.ref_data, today))
            return Word("ServerBoss_591View_1300", Model.GetWeekDayStr(Model.GetNextWeekDay(target.ref_data, today)));
        // Here rebornTime is a number left, not a time. With num 5, a value of 0 gives 0 of 5 in
        // the short colour and 7 gives 7 of 7, since the total is raised to what is there.
        if (target.task_type != Boss && pBoss is { rebornTime: <= MostLeft } field)
            return Word("ServerBoss_591View_1400", field.rebornTime == 0 ? Short : Enough, field.rebornTime, Math.Max(target.num, field.rebornTime));
        // A countdown of 0 or less leaves the label empty.
        return Model.GetActBossCD(pBoss) is > 0 and var seconds ? Away + TimeUtil.GetTimeHhmmss(seconds) : "";
    }

    // ---- buttons

    public void OnGoBtnClick(SceneObject go)
    {
        bool isCD = false;
        // Asked again at the click, because grey is only a look here and the label may be up to a
        // beat old.
        if (Model.GetActCD(actId, ref isCD) >= 1)
        {
            MessageManager.Show(Word(isCD ? "ServerBoss_591View_200" : "ServerBoss_591View_300"));
            return;
        }
        if (curCfg is not { } target) return;
        // Set before the scene changes, so that the choice is already in the model by then.
        if (target.task_type == Boss) Model.curSelectMonsterId = curMonsterId;
        MapMode.Instance.changeScene((uint)target.map_id);
    }

    public void OnMsgBtnClick(SceneObject go)
    {
        // Copied because the confirmation can come after another target was chosen; the answer
        // must still concern the boss that was asked about.
        uint boss = curMonsterId;
        // Switching off sends 0 at once, switching on sends 1 after a confirmation. The flag is
        // not touched here: it follows the model when UPDATE_BOSS_FOURCE arrives.
        if (Model.IsFouce(boss)) WorldServerControl.Instance.Request_174_6(0, boss);
        else ConfirmMgr.Instance.ShowSelectOneAlert(Word("ServerBoss_591View_400"), ConfirmCommands.SELECT_ONE, () => WorldServerControl.Instance.Request_174_6(1, boss));
    }

    void ShowMsgFlag() => go_flag.Active = Model.IsFouce(curMonsterId);

    public void OnLogBtnClick(SceneObject go) => go_child.Open<ServerBossLogView>(log => log.OpenView(isOpen =>
    {
        // The log may report its closing when this page's objects are already gone.
        if (!go_model.Alive()) return;
        // Hides the model while the log is open. On closing it comes back, or is created anew for
        // curCfg if HideBehindLog threw it away, provided this page is still open.
        go_model.Active = !isOpen;
        // One that came meanwhile was sent away.
        if (!isOpen && IsOpened && display == null && trapDisplay == null && curCfg is { } target)
            if (target.task_type == Boss) ShowMonsterModel((uint)target.id);
            else ShowTrapModel((uint)target.id);
    }));

    public void OnHelpBtnClick(SceneObject go) => RulesView.instance.ShowWindow(Function.WorldServerPage2);

    // ---- what can be done there

    void ShowMatInfo()
    {
        if (Activity is not { } activity) return;
        lab_other.text = Word("ServerBoss_591View_500", activity.des);
        var tasks = Tables.GetDataListByType<SysCrossBossTask>().FindAll(task => task.act_id == activity.id && task.task_type > 2);
        foreach (var (line, task) in VoUtils.GetGameObjList(grid_task, temp_task, tasks.Count).Zip(tasks))
        {
            var done = Model.GetActTask(actId, task.task_type);
            // Without an entry in the model the line shows 0 and the table's number, such as 0/10
            // for a task_num of 10. With an entry both numbers come from it: val 3 and type 8 give
            // 3/8.
            line.Get<UILabel>()!.text = $"[bea98e]{task.task_desc}: [fff5df]{done?.val ?? 0}/{done?.type ?? (uint)task.task_num}\n";
        }
    }

    /// <summary>Somebody or something that is found on a floor.</summary>
    public sealed class MonsterItem : Component
    {
        [Child("go_lv/lab_lv")] UILabel lab_lv;
        [Child("sp_icon")]      UISprite sp_icon;
        [Child("sp_ele")]       UISprite sp_ele;
        [Child("go_die")]       SceneObject go_die;

        [OwnState] readonly SecondBeat timer = new(byRealTime: true);
        /// <summary>
        /// Null until SetData has run, which is why Step checks it.
        /// </summary>
        SysCrossBoss? cfg;
        PBossSimple? boss;
        [OwnState] bool inited;

        public void SetData(SysCrossBoss cfg, uint actId)
        {
            // SetData comes again when an entry is reused or refreshed, but the children need
            // binding just once.
            if (!inited) Binder.Bind(this, Owner, nameof(MonsterItem));
            inited = true;
            (this.cfg, boss) = (cfg, Model.GetActBoss(actId, (uint)cfg.id));
            // The element belongs to bosses, so the sprite is switched both ways: a reused entry
            // may have shown the other kind before.
            sp_ele.Owner.Active = cfg.task_type == Boss;
            if (cfg.task_type == Boss)
            {
                var monster = Tables.getSysMonsterVo((uint)cfg.id);
                lab_lv.text = $"{monster?.lvl}";
                (sp_icon.atlas, sp_icon.spriteName) = (AtlasManager.Instance.GetAtlas(AtlasManager.MonsterHeadAtlas), monster == null ? "" : $"{monster.icon}0");
                sp_ele.SetCommon($"zl_sx_{cfg.element_type}");
            }
            else
            {
                lab_lv.text = Word("ServerBoss_591View_1500");
                sp_icon.SetItemIcon(Tables.GetDataById<SysTrapVo>(cfg.id)?.icon ?? 0);
            }
            // Shows the state at once instead of leaving the former one until the next beat.
            ShowState();
        }

        void ShowState()
        {
            // A boss with time left on its countdown is grey and carries the death mark; something
            // gathered can turn grey but gets no mark. Without a boss entry the comparison of
            // rebornTime with null is false, so a gathered thing keeps its colour.
            bool isBoss = cfg!.task_type == Boss, isAway = isBoss ? Model.GetActBossCD(boss) > 0 : boss?.rebornTime > MostLeft + 1;
            (go_die.Active, sp_icon.grey) = (isBoss && isAway, isAway);
        }

        protected override void Step()
        {
            if (cfg != null && timer.IsDue()) ShowState();
        }
    }
}
