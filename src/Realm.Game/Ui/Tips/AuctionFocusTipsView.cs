namespace Realm.Game.Ui.Tips;

/// <summary>Says that a lot which the player follows is on sale, or that the auction of the guild has begun.</summary>
public sealed class AuctionFocusTipsView : CornerPopUp<AuctionFocusTipsView>
{
    const int AuctionHouse = 401, AuctionLot = 458;

    public override string url => "UI/Tips/AuctionFocusTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;

    [Child("anchor/bg/title")] UILabel title;
    [Child("anchor/icon")]     SceneObject icon;
    [Child("anchor/item")]     ItemContainer item;
    [Child("anchor/name")]     UILabel lab_name;
    [Child("anchor/btn_go")]   Button btn_go;

    /// <summary>It would lie over one window after the other.</summary>
    protected override bool IsInFront => true;

    /// <summary>The lots that wait, with their goods.</summary>
    readonly OrderedDictionary<ulong, uint> dicFocusItems = [];
    bool IsFocus;
    ulong focusId;
    uint goodsId;

    public void OpenAuctionFocusTips(uint goodsId, ulong focusId)
    {
        if (IsOpened)
        {
            dicFocusItems.TryAdd(focusId, goodsId);
            return;
        }
        (this.focusId, this.goodsId, IsFocus) = (focusId, goodsId, true);
        OpenView();
    }

    /// <summary>It takes the place of what is shown, and stays until it is closed.</summary>
    public void OpenViewForGuildAuctionTips()
    {
        IsFocus = false;
        OpenView();
    }

    public override void Init()
    {
        base.Init();
        btn_go.onClick = OnClickGo;
    }

    public override void HandleAfterOpenView() => ShowNotice();

    void ShowNotice()
    {
        title.text = Word(IsFocus ? "AuctionFocusTipsView_100" : "AuctionFocusTipsView_200");
        lab_name.text = IsFocus ? GoodsConst.GetItemName(goodsId, true) : "";
        icon.Active = !IsFocus;
        item.SetActive(IsFocus);
        if (IsFocus) item.Show(goodsId);
        StartTime(runs: IsFocus);
    }

    protected override bool ShowNext()
    {
        if (dicFocusItems.Count == 0) return false;
        (focusId, goodsId) = dicFocusItems.GetAt(0);
        dicFocusItems.RemoveAt(0);
        IsFocus = true;
        ShowNotice();
        return true;
    }

    void OnClickGo(SceneObject go)
    {
        ViewManager.CloseAllView();
        if (IsFocus) UIGuideConst.openByUIGuideID2(AuctionLot, focusId);
        else UIGuideConst.openByUIGuideID2(AuctionHouse);
    }

    public override void OnReturn() => btn_go.PressByKey();
}
