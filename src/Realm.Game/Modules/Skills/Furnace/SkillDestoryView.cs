/*
 * Lets the player choose stacks of skill books, shows what they would add to the furnace and sends
 * them off to be melted. Toggle and ChooseNone keep selectList and chosenExp in step, and
 * UpdateAdvanceShow turns the sum into the pale bar. OnMelt sends the choice, after a question if
 * the hero's skills still need some of the books. The model's UPDATE_INFO then clears the choice
 * and starts the show in the furnace half, which empties the list.
 */
namespace Realm.Game.Modules.Skills.Furnace;

/// <summary>The bag's page on which books are chosen and melted. The furnace beside them has a file of its own.</summary>
public sealed partial class SkillDestoryView : BagPanel<SkillDestoryView>
{
    const int Columns = 7, FewestCells = 35;

    public override string url => "UI/Role/SkillDestoryView.assetbundle";

    [Child("left/list/sv_")]       UIScrollView scroll;
    [Child("left/list/sv_/grid_")] UIGrid grid;
    [Child("left/hint")]           SceneObject hint;
    [Child("left/btn_autoSelect")] Button btn_autoSelect;
    [Child("left/btn_up")]         Button btn_up;
    [Child("right/btn_ruls")]      Button btn_ruls;

    /// <summary>Each chosen stack with its whole count.</summary>
    readonly List<PKeyValue> selectList = [];
    /// <summary>The cells that exist: they are used again while the list scrolls.</summary>
    readonly List<BookCell> cells = [];
    /// <summary>
    /// The experience that selectList would bring. It is a long because count times worth can pass
    /// the range of uint; advanceNum caps it.
    /// </summary>
    long chosenExp;

    static SkillDestoryModel Model => SkillDestoryModel.Instance;
    /// <summary>
    /// Evaluated anew at each walk, against selectList as it is at that moment.
    /// </summary>
    IEnumerable<ItemContainer> selectItemContainer => cells.Where(cell => cell.IsChosen).Select(cell => cell.container);

    /// <summary>For scripts.</summary>
    SceneObject? parent => mParentObject;

    public override void Init()
    {
        cells.Clear();
        (btn_autoSelect.onClick, btn_up.onClick) = (OneKeyOnClick, OnMelt);
        btn_ruls.onClick = _ => RulesView.instance.ShowWindow(Function.DismantleSkills);
        go_sliderTarget.Active = false;
        (curLvlAtRest, gridAtRest) = (lab_curLvl.Owner.LocalPosition, grid1.Owner.LocalPosition);
    }

    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        // The order matters: CreateEffect ends any old show, UpdateAttrInfo sets the level that
        // Reported counts from, and CurExp must be right before ShowSkillList paints the bar.
        CreateEffect();
        UpdateAttrInfo();
        CurExp = Reported;
        ShowSkillList(null, true);
    }

    public override void HandleBeforeCloseView()
    {
        ShowSkillList(null, true);
        StopEffect();
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code != SkillDestoryModel.UPDATE_INFO) return;
        // Has to come before ChooseNone, after which no cell would count as chosen.
        foreach (var cell in selectItemContainer)
            if (scroll.panel.IsVisible(cell.Owner.Get<UIWidget>()!)) cell.ShowDestoryItemEffect(go_target, FlightSeconds);
        // They are in the furnace now, though their cells stay for a moment.
        ChooseNone();
        StopEffect();
        ShowEffectTask = Opening.Start(ShowEffect());
    }

    /// <summary>
    /// Replaces the choice along with the list: a null list gives an empty page, and books whose
    /// row has select set and whose skill is at its maximum are chosen in advance. Without reset
    /// the scroll position stays.
    /// </summary>
    public void ShowSkillList(List<PGoods>? list, bool reset)
    {
        ChooseNone();
        List<PGoods?> shown = [.. list ?? []];
        foreach (var book in list ?? [])
            if (RowOf(book) is { select: true } && RoleSkillModel.Instance.CheckSkillIsMax(book.goodsId)) Toggle(book);
        hint.Active = shown.Count == 0 && ShowEffectTask == null && !IsMax;
        while (shown.Count < FewestCells || shown.Count % Columns != 0) shown.Add(null);
        // The list has been padded with nulls to full lines and at least 35 cells: 3 books give 35
        // cells, 36 books give 42.
        grid.Fill<BookCell, PGoods?>(shown);
        if (reset) scroll.ResetPosition();
        UpdateAdvanceShow(true);
    }

    static SysFurnaceItem? RowOf(PGoods book) => BaseDataMgr.instance.GetDataById<SysFurnaceItem>(book.goodsId);

    void ChooseNone()
    {
        selectList.Clear();
        chosenExp = 0;
    }

    void Toggle(PGoods book)
    {
        var chosen = selectList.Find(entry => entry.key == book.id);
        if (chosen == null) selectList.Add(new() { key = book.id, val = book.count });
        else selectList.Remove(chosen);
        // A stack of 5 worth 20 each adds 100, and a second click takes 100 away. The removal uses
        // the count stored at the choice, so a stack that has changed since leaves no remainder. A
        // book without a row counts 0.
        chosenExp += (RowOf(book)?.furnace_num ?? 0) * (chosen == null ? book.count : -chosen.val);
    }

    public void OneKeyOnClick(SceneObject go)
    {
        if (GoodsMode.Instance.GetCanDestroySkillListInBag() is [_, ..] books) ShowSkillList(books, false);
        else MessageManager.Show(Word("SkillDestoryView_400"));
    }

    void OnMelt(SceneObject go)
    {
        // The second click of a double one would cover the news of the first.
        if (ShowEffectTask != null && selectList.Count == 0) return;
        // Books still needed lead to a question first. With 10 owned and 8 needed, choosing 3
        // asks, since 10 < 8 + 3, while choosing 2 is sent at once.
        if (IsMax) MessageManager.Show(Word("SkillDestoryView_100"));
        else if (selectList.Count == 0) MessageManager.Show(Word("SkillDestoryView_200"));
        else if (!TakesNeeded()) SkillDestoryControl.Instance.Sen_164_2(selectList);
        else
        {
            // Copied because the page may clear or change selectList while the question is open.
            // On OK, stacks that have meanwhile left the bag are dropped.
            List<PKeyValue> chosen = [.. selectList];
            ConfirmMgr.Instance.ShowOkCancelAlert(Word("SkillDestoryView.Needed"), ConfirmCommands.OK_CANCEL,
                () => SkillDestoryControl.Instance.Sen_164_2(chosen.FindAll(stack => GoodsMode.Instance.AllDic.ContainsKey(stack.key))));
        }
    }

    /// <summary>Fewer books would be left than the hero's skills still take.</summary>
    bool TakesNeeded() => selectList.GroupBy(stack => GoodsMode.Instance.GetPGoodsById(stack.key)?.goodsId ?? 0)
        .Any(book => RoleSkillModel.Owned(book.Key) < RoleSkillModel.Instance.StillNeeded(book.Key) + (ulong)book.Sum(static stack => (long)stack.val));

    /// <summary>A click chooses the stack; holding explains it.</summary>
    sealed class BookCell : UIEntry<PGoods?>
    {
        [Child("item")]    public ItemContainer container;
        [Child("go_flag")] SceneObject go_flag;
        [Child("num")]     UILabel num;

        /// <summary>
        /// Set at the release, and read by the click that follows it, so that ending a long press
        /// does not also choose the stack.
        /// </summary>
        bool wasHeld;

        /// <summary>
        /// A cell that is out of use may still carry data, so it must also be active in the tree.
        /// </summary>
        public bool IsChosen => node.ActiveInTree && data != null && Instance.selectList.Exists(entry => entry.key == data.id);

        protected override void Init()
        {
            // Runs once for a cell, not for each book shown in it, so cells holds no duplicates.
            Instance.cells.Add(this);
            container.isShowTipsForLongPress = true;
        }

        protected override void Show()
        {
            container.Show(data?.goodsId ?? 0);
            (container.Id, container.onClick, container.onPress) = (data?.id ?? 0, OnClick, OnPress);
            // The same number twice, because a stack is melted whole.
            num.text = data == null ? "" : $"{data.count}/{data.count}";
            go_flag.Active = data != null && Instance.selectList.Exists(entry => entry.key == data.id);
        }

        void OnPress(SceneObject go, bool down)
        {
            if (!down) wasHeld = container.SetTipsClose();
            else if (data != null) container.TryOpenTips();
        }

        void OnClick(SceneObject go)
        {
            // Padding cells have no data and ignore clicks.
            if (data == null || wasHeld) return;
            Instance.Toggle(data);
            go_flag.Active = IsChosen;
            // Toggle changes the sum without painting, so the pale bar and the button are brought
            // up to date here.
            Instance.UpdateAdvanceShow(true);
        }
    }
}
