/*
 * Lists the blood gear among the player's goods, lets pieces be picked, adds up the chips they
 * give and sends the picked ones to be resolved. The ids in selectPosList are the only state;
 * clicks and data updates change them and then call Show, which redraws the list, the button and
 * the total from them. Pieces are looked up afresh by id, so no old PGoods is held between
 * updates.
 */
namespace Realm.Game.Modules.Bloodline.Gear;

/// <summary>Resolves spare pieces of blood gear into chips.</summary>
public sealed class BloodEquipResolveView : BaseView<BloodEquipResolveView>
{
    public override string url => "UI/Role/BagGoodsSelecterView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;

    [Child("root/go_title/lab_title")]         UILabel lab_title;
    [Child("root/list/sv_")]                   UIScrollView sv_;
    [Child("root/list/sv_/grid_")]             UIGrid grid_;
    [Child("root/lab_none")]                   UILabel lab_none;
    [Child("root/go_resolve")]                 SceneObject go_resolve;
    [Child("root/go_resolve/lab_bloodClipName")] UILabel lab_bloodClipName;
    [Child("root/go_resolve/lab_bloodClipNum")] UILabel lab_bloodClipNum;
    [Child("root/go_resolve/lab_resolveDesc")] UILabel lab_resolveDesc;
    [Child("root/btn_OK")]                     Button btn_OK;

    /// <summary>The numbers of the pieces that are picked.</summary>
    readonly List<uint> selectPosList = [];

    /// <summary>
    /// Looks the ids up again on each use; an id whose piece is no longer found drops out here.
    /// </summary>
    IEnumerable<PGoods> Picked => selectPosList.Select(GoodsMode.Instance.GetPGoodsById).OfType<PGoods>();

    /// <summary>
    /// Builds a new list by going through all goods, so callers take it once and keep it in a
    /// local.
    /// </summary>
    static List<PGoods> Spare => [.. GoodsMode.Instance.AllDic.Values.Where(static goods =>
        GoodsConst.IsEquip(goods.goodsId) && goods.EquipRow is { EquipKind: GoodsConst.EquipType.BloodEquip })];

    public override void Init()
    {
        go_resolve.Active = true;
        btn_OK.onClick = OnOKBtnClick;
    }

    public override void DisposeLangText()
    {
        lab_title.text = Word("BloodEquipResolveView_100");
        lab_bloodClipName.text = BaseDataMgr.instance.getGoodsVo(BloodMode.bloodClipId)?.name ?? Word("BloodEquipResolveView_200");
        (lab_none.text, btn_OK.text, lab_resolveDesc.text) = (Word("BloodEquipResolveView_300"), Word("BloodEquipResolveView_400"), Word("BloodEquipResolveView_500"));
    }

    public override void RegisterUpdateHandler()
    {
        Listen(BloodMode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        // An opening starts with nothing picked, and this must come before Show, which marks the
        // picked cells.
        selectPosList.Clear();
        Show();
        sv_.ResetPosition();
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (sender, code)
        {
            // A finished resolve drops the whole choice, while a change of goods drops only what
            // has vanished, so that an unrelated gain does not undo the player's picks. Other
            // codes redraw nothing.
            case (BloodMode, BloodMode.UPDATE_BLOODEQUIP_RESOLVE): selectPosList.Clear(); break;
            case (GoodsMode, GoodsMode.UPDATE_GOODS): ClearSelectList(); break;
            default: return;
        }
        Show();
    }

    /// <summary>What is gone can no longer be resolved.</summary>
    void ClearSelectList()
    {
        var spare = Spare;
        selectPosList.RemoveAll(id => !spare.Exists(piece => piece.id == id));
    }

    void Show()
    {
        var spare = Spare;
        grid_.Fill<ChoiceItem, Choice>(spare.ConvertAll(piece => new Choice(piece, selectPosList.Contains(piece.id))), OnItemBtnClick);
        lab_none.Owner.Active = spare.Count == 0;
        btn_OK.onlyRefuses = selectPosList.Count == 0;
        ShowBloodClip();
    }

    void OnItemBtnClick(Choice choice)
    {
        // Remove returns false when the id was not picked, and then it is added: a second click
        // takes the pick back.
        if (!selectPosList.Remove(choice.Goods.id)) selectPosList.Add(choice.Goods.id);
        Show();
    }

    /// <summary>
    /// Goes through the drop rows of the picked pieces, keeps those whose first number is
    /// bloodClipId and sums their second. Rows of 5 and 7 chips beside one of another item give 12;
    /// with nothing picked the sum is 0.
    /// </summary>
    void ShowBloodClip() => lab_bloodClipNum.text = CommonPart.Amount(Picked
        .SelectMany(static piece => BaseDataMgr.instance.GetDropItems((uint)(piece.EquipRow?.destroy ?? 0), true) ?? [])
        .Where(static row => row is [BloodMode.bloodClipId, _, ..]).Aggregate(0ul, static (sum, row) => sum + row[1]));

    void OnOKBtnClick(SceneObject go)
    {
        // A piece is sent as its id with its full count, so a stack is never split.
        if (selectPosList.Count == 0) MessageManager.ShowError(Word("BloodEquipResolveView_600"));
        else BloodControl.Instance.Request_14_57([.. Picked.Select(static piece => new PKeyValue { key = piece.id, val = piece.count })]);
    }

    public override void OnReturn() => btn_OK.PressByKey();
}
