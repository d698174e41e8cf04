/*
 * Keeps the chosen body part and function for the two outfit pages, dressing and adding stars. On
 * opening, SetDefaultPos settles the part and the look to begin with, then the host opens the page
 * for funcType, and Open hands both values to it. Tapping a part afterwards updates the page in
 * place. Red dots on parts and on both buttons are redrawn at each change of part and when the
 * closet reports news.
 */
namespace Realm.Game.Modules.Wardrobe;

/// <summary>The tab of the outfits: a part of the body, and for that to dress or to add stars.</summary>
public sealed class RoleDecorate_FashionView : BaseView<RoleDecorate_FashionView>
{
    /// <summary>
    /// The values are the function numbers themselves, which lets OpenView cast the page it is
    /// given.
    /// </summary>
    public enum FuncType { Dress = Function.Decorations1, UpStar = Function.Decorations5 }

    public override bool IsLazyUI => true;

    [Child("grid_pos")]               UIGrid grid_pos;
    [Child("go_func/btn_dress")]      UIToggle btn_dress;
    [Child("go_func/btn_dress/hhhd")] RedDot dressDot;
    [Child("go_func/btn_upStar")]      UIToggle btn_upStar;
    [Child("go_func/btn_upStar/hhhd")] RedDot upStarDot;
    [Child("go_child")]               PageHost go_child;

    /// <summary>The chosen part of the body.</summary>
    int curPos;
    FuncType funcType = FuncType.Dress;
    /// <summary>The goods of the look that the page begins with.</summary>
    uint seleGoodsId;

    static ClosetMode Mode => ClosetMode.Instance;

    /// <param name="param">The page and the goods of a look, both 0 for any.</param>
    public override void OpenView(object? param)
    {
        // Only a list of exactly two numbers is taken; with anything else the fields stay as they
        // are. Page 0 means dressing.
        if (param is List<uint> and [var page, var goods]) (funcType, seleGoodsId) = (page == 0 ? FuncType.Dress : (FuncType)page, goods);
        OpenView();
    }

    public override void Init()
    {
        // Both pages open through Open, so funcType follows the page on show and OnPosBtnClick can
        // rely on it.
        go_child.Add<RoleDecorate_Fashion_DressView>(btn_dress, open: page => Open(FuncType.Dress, page));
        go_child.Add<RoleDecorate_Fashion_UpStarView>(btn_upStar, open: page => Open(FuncType.UpStar, page));
        go_child.Add<RoleDecorate_Fashion_TipsView>();
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // Has to come before a page is opened, because Open passes on the curPos and seleGoodsId
        // set here.
        SetDefaultPos();
        if (funcType == FuncType.UpStar) OnUpStarBtnClick(btn_upStar.Owner);
        else OnDressBtnClick(btn_dress.Owner);
        // The wish holds for the first page only; a page opened later gets 0 as its goods.
        seleGoodsId = 0;
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == ClosetMode.ON_UPDATE_INFO) UpdateHHHD();
    }

    public void OnDressBtnClick(SceneObject go) => go_child.Open<RoleDecorate_Fashion_DressView>();
    public void OnUpStarBtnClick(SceneObject go) => go_child.Open<RoleDecorate_Fashion_UpStarView>();

    void Open(FuncType type, IView page)
    {
        funcType = type;
        page.OpenView(new List<uint> { (uint)curPos, seleGoodsId });
    }

    // ---- parts of the body

    public void SetDefaultPos()
    {
        var positions = Mode.GetPosList();
        var wanted = seleGoodsId == 0 ? null : BaseDataMgr.instance.GetItem<SysWardrobe>(row => row.goods == seleGoodsId);
        // Without a wished look, or with one whose part is not listed, the first look that waits
        // for a star or for activation is taken, depending on funcType. Its goods become the wish,
        // so the page begins with that look.
        if (wanted == null || !positions.Contains((int)wanted.type))
        {
            uint due = funcType == FuncType.UpStar ? Mode.GetFirstUpStarEquip() : Mode.GetFirstActiveEquip();
            wanted = BaseDataMgr.instance.GetDataById<SysWardrobe>(due);
            if (wanted != null) seleGoodsId = wanted.goods;
        }
        // Falls back to the first listed part, or to 0 when the list is empty.
        curPos = wanted != null && positions.Contains((int)wanted.type) ? (int)wanted.type : positions.FirstOrDefault();
        UpdateHHHD();
    }

    public void OnPosBtnClick(int pos)
    {
        curPos = pos;
        UpdateHHHD();
        // The page is already open, so it is told of the new part directly and not opened again.
        if (funcType == FuncType.UpStar) RoleDecorate_Fashion_UpStarView.Instance.UpdatePos((byte)pos);
        else RoleDecorate_Fashion_DressView.Instance.UpdatePos(pos);
    }

    public void UpdateHHHD()
    {
        // Rebuilds the whole row of buttons, which also moves the chosen mark. Each listed part
        // needs a row, as the button and the tap both read it.
        grid_pos.Fill<LookTypeButton, LookType>([.. Mode.GetPosList().Select(pos =>
            new LookType(ClosetMode.PositionRow(pos)!, pos == curPos, Mode.HasHHHD((byte)pos)))], type => OnPosBtnClick(type.Row.sub_id));
        dressDot.Show(Mode.HasActiveHHHD());
        upStarDot.Show(Mode.HasUpStarHHHD());
    }

    public override void OnReturn() => go_child.OnReturn();

    /// <summary>
    /// The next opening starts from dressing unless OpenView names another page; seleGoodsId was
    /// already cleared after opening.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        (curPos, funcType) = (0, FuncType.Dress);
        base.HandleBeforeCloseView();
    }
}
