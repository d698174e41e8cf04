/*
 * Shows the listed portraits in a grid and, beside it, the selected one with its condition or its
 * button. ShowList refills the cells and may move curSelectId; AutoSelectItem must follow, as it
 * looks for the cell of that id and draws the details through OnItemBtnClick. Each cell is named
 * after its portrait's id, which ties clicks, search and selection together. Unlocking hides the
 * lock and plays a burst before the request is sent, and pressedId remembers the head until the
 * model reports back.
 */
using static Realm.Game.Modules.Roles.HeadIcons.RoleHeadIconModel;

namespace Realm.Game.Modules.Roles.HeadIcons;

/// <summary>All portraits: what each asks for, unlocking one and putting it on.</summary>
public sealed class RoleHeadSelectView : BaseView<RoleHeadSelectView>
{
    const string Decoration = "40016", Activation = "40015";
    const int PerRow = 4;
    const float RowsInView = 3.5f, ActivationSeconds = 0.7f, LockedAlpha = 0.5f;
    static readonly Vector3 NeedPlace = new(0, -235, 0);

    public override string url => "UI/Role/RoleHeadSelectView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override int panelID => Function.Portrait;

    [Child("diban")]                                 Button diban;
    [Child("go_markRoot")]                           SceneObject go_markRoot;
    [Child("go_markRoot/go_itemMark")]               SceneObject go_itemMark;
    [Child("go_root/go_list/sv_list")]               UIScrollView sv_list;
    [Child("go_root/go_list/sv_list/grid_list")]     UIGrid grid_list;
    [Child("go_root/go_list/temp_item")]             SceneObject temp_item;
    [Child("go_root/go_list/none")]                  EmptyNote none;
    [Child("go_root/nothing")]                       EmptyNote nothingChosen;
    [Child("go_root/go_curSelect")]                  SceneObject go_curSelect;
    [Child("go_root/go_curSelect/light")]            EffectSlot effect1;
    [Child("go_root/go_curSelect/sp_icon")]          UISprite sp_icon;
    [Child("go_root/go_curSelect/lab_desc")]         UILabel lab_desc;
    [Child("go_root/go_curSelect/lab_need")]         UILabel lab_need;
    [Child("go_root/go_curSelect/sp_need")]          UISprite sp_need;
    [Child("go_root/go_state")]                      SceneObject go_state;
    [Child("go_root/go_state/go_state_0")]           SceneObject go_state_0;
    [Child("go_root/go_state/go_state_0/btn_fire")]  Button btn_fire;
    [Child("go_root/go_state/go_state_1")]           SceneObject go_state_1;
    [Child("go_root/go_state/go_state_1/btn_use")]   Button btn_use;
    [Child("go_root/go_state/go_state_2")]           SceneObject go_state_2;
    [Child("go_root/above/burst")]                   EffectSlot effect2;

    /// <summary>0 is none.</summary>
    public int curSelectId;
    /// <summary>
    /// The cell of the selected head, where the burst is placed. It is dropped when the cells are
    /// destroyed.
    /// </summary>
    SceneObject? targetT;
    /// <summary>The row of the selected head, from 1.</summary>
    int rows;
    /// <summary>
    /// The delay between the burst and the request; 0 when none is running.
    /// </summary>
    int vp_TimeId;
    /// <summary>The head whose lock has burst, until the server has answered.</summary>
    uint pressedId;

    static RoleHeadIconModel Model => RoleHeadIconModel.Instance;

    /// <summary>
    /// The player's portrait is kept as text, so the number is compared in that form.
    /// </summary>
    static bool IsWorn(PHeadActivation entry) => $"{entry.print}" == MeVo.instance.custom_icon;

    // ---- opening and closing

    public override void OpenView()
    {
        base.OpenView();
        // The money bar gives way only if this window did open; closing brings it back when the
        // role window is still there.
        if (IsOpened) MoneyView.Instance.CloseView();
    }

    public override void Init()
    {
        diban.onClick = OnClickClose;
        btn_fire.onClick = OnFireBtnClick;
        btn_use.onClick = OnUseBtnClick;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Model, DataUpdated);
        Listen(RoleMode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        // With nothing selected, ShowList may fall back on the first head.
        curSelectId = 0;
        ShowList(true);
        AutoSelectItem();
        // Needs the row that AutoSelectItem has just worked out.
        AutoMoveToTarget();
        effect1.Show(Decoration, true);
    }

    public override void DataUpdated(object sender, int code)
    {
        // The model sends UPDATE_HEADICON_HHHD just before the list's own code; leaving it out
        // avoids drawing twice for one change.
        if ((sender, code) is not ((RoleHeadIconModel, UPDATE_HEADICON_INFOLIST or ACTIVATION_REFUSED)
            or (RoleMode, RoleMode.Update_AVATAR_UPLOAD) or (GoodsMode, GoodsMode.UPDATE_GOODS))) return;
        // While the delay runs the request has not been sent, so news from the model cannot be its
        // answer and the lock stays hidden. Afterwards such news, a refusal included, ends the
        // wait.
        if (sender is RoleHeadIconModel && vp_TimeId == 0) pressedId = 0;
        ShowList(false);
        AutoSelectItem();
    }

    /// <summary>
    /// The fresh list also ends a wait whose answer was lost with the connection.
    /// </summary>
    public override void OnReConnect() => RoleHeadIconControl.Instance.RequestCustomHeadIconList();

    /// <summary>
    /// The key unlocks a head that is not owned yet and otherwise puts it on.
    /// </summary>
    public override void OnReturn() => (go_state_0.Active ? btn_fire : btn_use).PressByKey();

    public override void HandleBeforeCloseView()
    {
        (vp_TimeId, pressedId, curSelectId) = (0, 0, 0);
        // The mark sits inside the selected cell and would be destroyed with it by ForgetRows.
        go_itemMark.SetParent(go_markRoot, keepWorldPlace: false);
        go_itemMark.Active = false;
        if (RoleView.Instance.IsOpened) MoneyView.Instance.OpenView(RoleView.Instance, RoleView.Instance.gameObject);
        base.HandleBeforeCloseView();
    }

    public override void ForgetRows()
    {
        targetT = null;
        grid_list.Owner.DestroyChildren();
    }

    // ---- drawing

    public void ShowList(bool restSV)
    {
        // Offered heads (2) come first, then activated (1), then locked ones (0), each group by
        // the order in its table. IsListed has already dropped entries without a row, so RowOf is
        // not null in the sorting.
        List<PHeadActivation> heads =
        [
            .. (Model.GetHeadIconInfo() ?? []).Where(IsListed)
                .OrderByDescending(entry => entry.isActivation).ThenBy(entry => RowOf(entry)!.order),
        ];
        foreach (var (cell, entry) in VoUtils.GetGameObjList(grid_list, temp_item, heads.Count).Zip(heads))
        {
            cell.Name = $"{entry.id}";
            cell.Get<Button>()!.onClick = OnItemBtnClick;
            var icon = cell.Find("sp_icon")!.Get<UISprite>()!;
            icon.SetHeadIcon($"{entry.print}");
            icon.alpha = entry.isActivation == Locked ? LockedAlpha : 1;
            cell.Find("go_flag")!.Active = IsWorn(entry);
            cell.Find("go_hhhd")!.Active = Model.SethhhdState(entry);
            // The pressed head stays without its lock even if a change of goods redraws the list
            // before the server answers.
            cell.Find("go_suo")!.Active = entry.isActivation != Activated && entry.id != pressedId;
        }
        if (restSV) sv_list.ResetPosition();
        none.Show(heads.Count == 0);
        // A head that can be activated comes before the worn one, and the first of the list counts
        // only when nothing is selected. With 7 locked and first, 9 worn and nothing ready, an
        // opening selects 9. If none of these is found, the selection stays.
        if ((heads.Find(Model.SethhhdState) ?? heads.Find(IsWorn) ?? (curSelectId == 0 ? heads.FirstOrDefault() : null)) is { } first)
            curSelectId = (int)first.id;
    }

    public void AutoSelectItem()
    {
        int index = grid_list.Owner.Children.ToList().FindIndex(cell => cell.Active && cell.Name == $"{curSelectId}");
        // Index 13 gives 13 / 4 + 1 = 4, the fourth row. A head that was not found (-1) counts as
        // row 1.
        rows = Math.Max(0, index) / PerRow + 1;
        if (index >= 0) OnItemBtnClick(grid_list.Owner.Children[index]);
        else SetDefaultClick();
    }

    /// <summary>
    /// Used when the selected id has no active cell. If the first cell is missing or inactive too,
    /// the selection becomes 0 and the empty note is shown.
    /// </summary>
    public void SetDefaultClick()
    {
        if (grid_list.Owner.Child(0) is { Active: true } first) OnItemBtnClick(first);
        else ShowState(curSelectId = 0);
    }

    public void AutoMoveToTarget()
    {
        // Rows 1 to 3 are in view without moving. Row 4 shifts the list by half a cell, row 6 by
        // 2.5 cells.
        if (rows > RowsInView) sv_list.SpringTo(sv_list.Owner.LocalPosition + Vector3.UnitY * (rows - RowsInView) * grid_list.cellHeight);
    }

    public void ShowCurSelect(int id)
    {
        if (Model.GetHeadIconInfo((uint)id) is { } entry) sp_icon.SetHeadIcon($"{entry.print}");
    }

    public void ShowState(int id)
    {
        var entry = Model.GetHeadIconInfo((uint)id);
        var row = entry == null ? null : RowOf(entry);
        (lab_desc.text, lab_need.text, sp_need.Owner.Active) = (row?.desc ?? "", "", false);
        // Without a row in the table neither the details nor the buttons are shown, and the note
        // takes their place.
        go_state.Active = go_curSelect.Active = row != null;
        nothingChosen.Show(row == null);
        if (entry == null || row == null) return;

        // Exactly one of the three states is on: to be unlocked, to be put on, or worn already.
        bool owned = entry.isActivation == Activated;
        (go_state_0.Active, go_state_1.Active, go_state_2.Active) = (!owned, owned && !IsWorn(entry), owned && IsWorn(entry));
        if (owned) return;
        // Job stage and title are judged by the player's own values. For the other kinds the state
        // sent by the server decides, so an offered head enables the button.
        btn_fire.isEnabled = row.type is ByJobChange or ByTitle ? Model.SethhhdState(entry) : entry.isActivation != Locked;
        // Null for other kinds, and also when the title's need has fewer than two numbers; NeedOf
        // then supplies the text.
        var title = row is { type: ByTitle, need: [var order, var rank, ..] } ? RoleTitleMode.Step(order, rank) : null;
        lab_need.text = title != null ? Word("RoleHeadSelectView_100") : NeedOf(row);
        lab_need.pivot = title != null ? Pivot.Right : Pivot.Center;
        // Set after the pivot, so that the label stands at the same place with either one.
        lab_need.Owner.LocalPosition = NeedPlace;
        sp_need.Owner.Active = title != null;
        if (title != null) sp_need.SetTitleIcon(title.title);
    }

    /// <summary>
    /// The patterns demand as many numbers as each text uses; a shorter need gives an empty text
    /// instead of an error.
    /// </summary>
    static string NeedOf(SysHeadVo row) => row switch
    {
        { type: ByJobChange, need: [var stage, ..] } => Word("RoleHeadIconView_Condition_SubJob_Desc", stage),
        { type: ByGoods, need: [var goods, var count, ..] } => Word("RoleHeadIconView_Condition_Goods_Desc",
            BaseDataMgr.instance.getGoodsVo(goods)?.name ?? "", GoodsMode.Instance.GetGoodsNum(goods), count),
        { type: ByAchievement, need: [var id, ..] } => BaseDataMgr.instance.GetDataById<SysAchievementVo>(id)?.dec ?? "",
        _ => "",
    };

    // ---- clicks

    public void OnItemBtnClick(SceneObject cell)
    {
        // A cell whose name is not a number leaves the selection alone.
        if (!int.TryParse(cell.Name, out int id)) return;
        (curSelectId, targetT) = (id, cell);
        go_itemMark.SetParent(cell, keepWorldPlace: false);
        // The mark takes the cell's own place and size, whatever it had in the cell before.
        go_itemMark.PlaceLocally(Vector3.Zero, Quaternion.Identity, Vector3.One);
        go_itemMark.Active = true;
        ShowState(id);
        ShowCurSelect(id);
    }

    public void OnFireBtnClick(SceneObject go)
    {
        // One unlocking at a time: a second press is ignored until the first has been answered.
        if (curSelectId == 0 || pressedId != 0 || targetT == null) return;
        pressedId = (uint)curSelectId;
        targetT.Find("go_suo")!.Active = false;
        // The effect lies outside the grid, so it has to be moved over the cell.
        effect2.Owner.Position = targetT.Position;
        effect2.Play(Activation, ActivationSeconds);
        // The request waits 0.7 seconds, so the answer cannot redraw the list in the middle of the
        // burst.
        vp_TimeId = Opening.After(ActivationSeconds, Activate);
    }

    void Activate()
    {
        // Cleared before sending, so that DataUpdated takes the next news from the model as the
        // answer.
        vp_TimeId = 0;
        RoleHeadIconControl.Instance.RequestFireCustomHeadIcon(pressedId);
    }

    public void OnUseBtnClick(SceneObject go)
    {
        // Putting on sends the number of the picture, whereas unlocking sends the id of the entry.
        if (Model.GetHeadIconInfo((uint)curSelectId) is { } entry) RoleHeadIconControl.Instance.RequestUseCustomHeadIcon(entry.print);
    }
}
