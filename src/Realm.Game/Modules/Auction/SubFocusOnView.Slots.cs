/*
 * Draws the two slot pages, equipment and wing gear, and the menus that narrow them. InitView1 and
 * InitView2 run once to fill menus and slots; after that a menu choice changes curJob or curFilter
 * and calls UpdateView1 or UpdateView2, which fetch CurFocus for the new choice and redraw the
 * ticks. A player's tick goes the other way, through the handler set in FillSlots to FollowSlot.
 * Slots are numbered from 1 while nodes and menu entries count from 0.
 */
namespace Realm.Game.Modules.Auction;

// Equipment and wing gear: slots, sorted by job and set, or by grade.
public sealed partial class SubFocusOnView
{
    /// <summary>
    /// Indexed by job - 1, so job 1 takes the first word.
    /// </summary>
    static readonly string[] jobWords = ["SubBuyView_700", "SubBuyView_800", "SubBuyView_900"];

    [Child("1/selectTypr/Grid")] UIGrid equipmentSlots;
    [Child("2/selectTypr/Grid")] UIGrid wingSlots;

    /// <summary>
    /// Null until InitView1 and InitView2 have run. The update methods use them without a check, so
    /// the menus must be built before a type is shown.
    /// </summary>
    FocusMenu? jobMenu, stageMenu, gradeMenu;

    /// <summary>The entries of the menus of sets and of grades.</summary>
    public List<SceneObject> GradeScreeningList = [], GradeScreeningList_view2 = [];

    /// <summary>
    /// Gives an empty list while the tables are not loaded or hold nothing for the type, so callers
    /// need no null check.
    /// </summary>
    List<TypeInfo> GradesOf(uint type) => types?.OfType((int)type).FirstOrDefault()?.list ?? [];

    // ---- equipment

    void InitView1()
    {
        jobMenu = new(equipmentPage, "JobScreening", "JobScreeningTips");
        // Jobs count from 1 and entries from 0: a player of job 2 starts with entry 1 marked, and
        // picking entry 1 calls ChooseJob(2).
        jobMenu.Fill([.. jobWords.Select(LanguageManager.GetWord)], MeVo.instance.job - 1, i => ChooseJob(i + 1));
        var stages = GradesOf(AuctionTypes.Equipment);
        stageMenu = new(equipmentPage, "gradeScreening", "GradeScreeningTips");
        GradeScreeningList = stageMenu.Fill([.. stages.Select(stage => stage.type_name)], 0, i => ChooseStage(stages[i]));
        stageMenu.Caption = stages.FirstOrDefault()?.type_name ?? "";
        FillSlots(equipmentSlots, AuctionTypes.Equipment, VoUtils.GetEquipPosName, (slot, toggle) =>
        {
            // No piece of this job and set belongs there: the tick would say nothing.
            if (PieceFor(slot) is { } piece) FollowSlot((byte)piece.pos, toggle.value);
            else toggle.Set(false, notify: false);
        });
    }

    void ChooseJob(int job)
    {
        curJob = job;
        UpdateView1();
    }

    void ChooseStage(TypeInfo stage)
    {
        curFilter = (int)stage.type;
        UpdateView1();
    }

    public void UpdateView1()
    {
        var stages = GradesOf(AuctionTypes.Equipment);
        // Zero means not chosen yet. The defaults must be in place before FetchFocus, which looks
        // up the saved entry by curFilter and curJob.
        if (curJob == 0) curJob = MeVo.instance.job;
        if (curFilter == 0) curFilter = (int)(stages.FirstOrDefault()?.type ?? 0);
        FetchFocus();
        if (stages.Find(stage => stage.type == curFilter) is { } chosen) stageMenu!.Caption = chosen.type_name;
        // A job outside the three words finds nothing here and leaves the caption as it was.
        if (jobWords.ElementAtOrDefault(curJob - 1) is { } word) jobMenu!.Caption = LanguageManager.GetWord(word);
        ShowSlots(equipmentSlots, slot => PieceFor(slot) is { } piece ? (byte)piece.pos : null);
    }

    SysEquipVo? PieceFor(int slot) =>
        BaseDataMgr.instance.GetItem<SysEquipVo>(piece => piece.job == curJob && piece.transfer == curFilter && piece.pos == slot);

    // ---- wing gear

    void InitView2()
    {
        // An entry of type 0 is put ahead of the grades of the table, so picking entry 0 sets
        // curFilter back to 0 and entry 1 is the first real grade.
        List<TypeInfo> grades = [new(0, Word("SubFocusOnView_300")), .. GradesOf(AuctionTypes.WingGear)];
        gradeMenu = new(wingPage, "gradeScreening", "GradeScreeningTips") { Caption = Word("SubFocusOnView_400") };
        GradeScreeningList_view2 = gradeMenu.Fill([.. grades.Select(grade => grade.type_name)], 0, i =>
        {
            curFilter = (int)grades[i].type;
            UpdateView2();
            // Must follow UpdateView2, which writes its own caption for filter 0. Picking entry 0
            // thus ends with another caption than arriving by the tab.
            if (curFilter == 0) gradeMenu.Caption = Word("SubFocusOnView_500");
        });
        FillSlots(wingSlots, AuctionTypes.WingGear, VoUtils.GetWingEquipPosName, (slot, toggle) =>
        {
            if (RowFor(slot) is { } row) FollowSlot((byte)row.subtype, toggle.value);
            else toggle.Set(false, notify: false);
        });
    }

    public void UpdateView2()
    {
        // Wing gear is not kept by job, so its entries are fetched with job 0.
        curJob = 0;
        FetchFocus();
        gradeMenu!.Caption = curFilter == 0 ? Word("SubFocusOnView_600")
            : GradesOf(AuctionTypes.WingGear).Find(grade => grade.type == curFilter)?.type_name ?? "";
        ShowSlots(wingSlots, slot => RowFor(slot) is { } row ? (byte)row.subtype : null);
    }

    /// <summary>
    /// The grade plays no part here: the slot number is compared with the subtype alone.
    /// </summary>
    SysAuctionVo? RowFor(int slot) => listVo.Find(row => row.type == curType && row.subtype == slot);

    // ---- ticks of both

    void FillSlots(UIGrid grid, uint type, Func<int, string> nameOf, Action<int, UIToggle> tick)
    {
        foreach (var (i, node) in VoUtils.GetGameObjList(grid, types!.OfType((int)type).Count)!.Index())
        {
            node.Find("name")!.Get<UILabel>()!.text = nameOf(i + 1);
            var toggle = node.Get<UIToggle>()!;
            toggle.Set(false, notify: false);
            // The toggle itself is handed on, so that the handler can read its new value and also
            // take back a tick that has no meaning.
            toggle.onChange = _ => tick(i + 1, toggle);
        }
    }

    /// <summary>Drawing a tick edits nothing.</summary>
    void ShowSlots(UIGrid grid, Func<int, byte?> valueOf)
    {
        // Relies on the children standing in the order in which FillSlots numbered them. A slot
        // without a value is drawn unticked.
        foreach (var (i, node) in grid.Owner.Children.Index())
            node.Get<UIToggle>()?.Set(valueOf(i + 1) is { } value && Saved?.subtypeList.Contains(value) == true, notify: false);
    }
}

/// <summary>A button that unfolds a choice, with an arrow that turns.</summary>
sealed class FocusMenu
{
    const float Open = 90, Shut = -90;

    readonly SceneObject tips, flag;
    readonly UILabel caption;
    readonly UIGrid items;

    public FocusMenu(SceneObject page, string button, string tips)
    {
        // The pages are still inactive when their menus are built, so the label is looked for
        // among inactive nodes too.
        var face = page.Find(button)!;
        (this.tips, flag, caption) = (page.Find(tips)!, face.Find("flag")!, face.GetBelow<UILabel>(includeInactive: true)!);
        items = this.tips.Find("items")!.Get<UIGrid>()!;
        this.tips.Active = false;
        face.GetOrAdd<Button>().onClick = _ => Show(true);
        this.tips.Find("mask")!.GetOrAdd<Button>().onClick = _ => Show(false);
        this.tips.ClosesOnEscape(() => Show(false));
    }

    public string Caption { get => caption.text; set => caption.text = value; }

    public List<SceneObject> Fill(List<string> names, int chosen, Action<int> choose)
    {
        var entries = VoUtils.GetGameObjList(items, names.Count)!;
        Choices.Fill(entries, names, chosen, i =>
        {
            // Folds the menu before the choice is acted on, as choose redraws the page.
            Show(false);
            choose(i);
        });
        return entries;
    }

    void Show(bool open)
    {
        tips.Active = open;
        flag.LocalAngles = new(0, 0, open ? Open : Shut);
    }

    public void TurnBack() => flag.LocalAngles = new(0, 0, Shut);
}
