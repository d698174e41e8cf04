/*
 * Lets the player share a stack of boxes out among the goods a box can yield, or only look at them
 * when uid is 0. OpenView stores the box; HandleAfterOpenView then clears the old picks and has
 * Show build one Choice for each usable drop entry. Rows hand their clicks back to the view
 * through their Choice, and the view changes selectList and redraws heading and rows with
 * ShowPicks. The sum over selectList stays within maxCount, because OnItemBtnClick and OnAdd test
 * it before they add.
 */
namespace Realm.Game.Modules.Bag.Boxes;

/// <summary>A box from which the player chooses: one pick for each box in the bag, shared out at will.</summary>
public sealed class GoodsSelectTipsView : BaseView<GoodsSelectTipsView>
{
    /// <summary>The description is written on parchment.</summary>
    const string Ink = "[8e4623]";

    public override string url => "UI/Tips/GoodsTips/GoodsSelectTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("root/go_title/lab_title")]      UILabel title;
    [Child("root/btn_cross")]               Button cross;
    [Child("root/lab_desc")]                UILabel description;
    [Child("root/go_award/lab_awardTitle")] UILabel heading;
    [Child("root/go_award/list/sv_")]       UIScrollView scroll;
    [Child("root/go_award/list/sv_/grid_")] UIGrid grid;
    [Child("root/btn_get")]                 Button btn_get;

    uint curGoodsId, maxCount;
    /// <summary>The stack in the bag; 0 only shows what such a box holds.</summary>
    uint uid;
    /// <summary>Goods, and how many boxes go to them.</summary>
    readonly List<PKeyValue> selectList = [];
    List<Choice> choices = [];

    /// <summary>
    /// Carries the view along, because a row knows only its data and needs View to reach the picks
    /// and the handlers.
    /// </summary>
    sealed record Choice(GoodsSelectTipsView View, uint GoodsId, ulong Count);

    /// <summary>
    /// maxCount is read once here, so boxes gained or spent while the window is open do not move
    /// the limit.
    /// </summary>
    public void OpenView(uint goodsId, uint uid)
    {
        (curGoodsId, this.uid, maxCount) = (goodsId, uid, GoodsMode.Instance.getGoodsCountInBag(goodsId));
        if (BaseDataMgr.instance.getGoodsVo(goodsId) != null) OpenView();
    }

    public bool HasIn(uint id) => PickOf(id) != null;
    public void Remove(uint id) => selectList.RemoveAll(pick => pick.key == id);
    public uint CurSelectNum() => (uint)selectList.Sum(pick => pick.val);
    /// <summary>
    /// Returns the entry itself, not a copy, so OnAdd and OnReduce change the count in selectList
    /// by writing to it.
    /// </summary>
    PKeyValue? PickOf(uint id) => selectList.Find(pick => pick.key == id);

    public override void Init() => (btn_get.onClick, cross.onClick) = (OnGetBtnClick, OnClickClose);

    public override void HandleAfterOpenView()
    {
        selectList.Clear();
        Show();
    }

    void Show()
    {
        var box = BaseDataMgr.instance.getGoodsVo(curGoodsId);
        btn_get.Owner.Active = uid != 0;
        (title.text, description.text) = (box?.name ?? "", Ink + box?.desc);
        // The box's other must hold exactly one number, the drop; with none or several, entries is
        // null and the list stays empty.
        var entries = ItemRules.Numbers(box?.other) is [var drop] ? BaseDataMgr.instance.GetDropItems(drop, true) : null;
        choices = [.. (entries ?? []).Where(entry => entry.Length >= 2).Select(entry => new Choice(this, (uint)entry[0], entry[1]))];
        ShowPicks();
        scroll.ResetPosition();
    }

    void ShowPicks()
    {
        heading.text = uid == 0 ? Word("GoodsSelectTipsView.Holds") : Word("GoodsSelectTipsView.Chosen", CurSelectNum(), maxCount);
        grid.Fill<ChoiceRow, Choice>(choices, OnItemBtnClick);
    }

    /// <summary>
    /// Works as a switch. A click on a picked row frees all its boxes at once: with 3 of 5 boxes on
    /// it, 3 become free again. A click on an unpicked row gives it 1, if a box is left.
    /// </summary>
    void OnItemBtnClick(Choice row)
    {
        if (uid == 0) return;
        if (HasIn(row.GoodsId)) Remove(row.GoodsId);
        else if (CurSelectNum() < maxCount) selectList.Add(new() { key = row.GoodsId, val = 1 });
        else MessageManager.Show(Word("GoodsSelectTipsView_300"));
        ShowPicks();
    }

    void OnReduce(Choice row)
    {
        if (PickOf(row.GoodsId) is not { } pick) return;
        // The last box cannot be taken away here; a click on the row itself removes the pick.
        if (pick.val < 2) MessageManager.Show(Word("GoodsSelectTipsView_100"));
        else pick.val = pick.val.Less(1);
        ShowPicks();
    }

    /// <summary>
    /// With boxes left, an unpicked row goes through OnItemBtnClick, which enters it with a count
    /// of 1, or does nothing when uid is 0.
    /// </summary>
    void OnAdd(Choice row)
    {
        if (CurSelectNum() >= maxCount) MessageManager.Show(Word("GoodsSelectTipsView_200"));
        else if (PickOf(row.GoodsId) is { } pick) pick.val++;
        else OnItemBtnClick(row);
        ShowPicks();
    }

    /// <summary>
    /// An empty choice keeps the window open so that the player can still pick. The send comes
    /// before CloseView, since closing sets uid to 0.
    /// </summary>
    void OnGetBtnClick(SceneObject sender)
    {
        if (uid == 0) MessageManager.Show(Word("GoodsSelectTipsView_500"));
        else if (selectList.Count > 0) GoodsControl.Instance.Sen_5_42(uid, selectList);
        else
        {
            MessageManager.Show(Word("GoodsSelectTipsView_400"));
            return;
        }
        CloseView();
    }

    public override void OnReturn() => btn_get.PressByKey();

    public override void HandleBeforeCloseView()
    {
        (curGoodsId, uid) = (0, 0);
        base.HandleBeforeCloseView();
    }

    sealed class ChoiceRow : UIEntry<Choice>
    {
        [Child("go_mark")]    SceneObject mark;
        [Child("go_flag")]    SceneObject flag;
        [Child("go_flag/on")] SceneObject tick;
        [Child("go_item")]    ItemContainer item;
        [Child("lab_name")]   UILabel name;
        [Child("btn_reduce")] Button btn_reduce;
        [Child("lab_num")]    UILabel number;
        [Child("btn_add")]    Button btn_add;

        /// <summary>
        /// The handlers read data when clicked, so they act on the entry that the row shows at that
        /// moment.
        /// </summary>
        protected override void Init() =>
            (btn_reduce.onClick, btn_add.onClick) = (_ => data.View.OnReduce(data), _ => data.View.OnAdd(data));

        protected override void Show()
        {
            bool owned = data.View.uid != 0;
            uint picked = data.View.PickOf(data.GoodsId)?.val ?? 0;
            item.Show(data.GoodsId, data.Count);
            name.text = GoodsConst.GetGoods16Color(data.GoodsId) + GoodsConst.GetGoodsName(data.GoodsId);
            flag.Active = btn_reduce.Owner.Active = btn_add.Owner.Active = owned;
            mark.Active = tick.Active = picked > 0;
            number.text = owned ? picked.ToString() : "";
        }
    }
}
