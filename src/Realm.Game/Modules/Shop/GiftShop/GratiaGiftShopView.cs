namespace Realm.Game.Modules.Shop.GiftShop;

/// <summary>The gift shop: a tab for each gift that is paid with play money and one for all that cost diamonds, beside the chosen one's page.</summary>
public sealed class GratiaGiftShopView : BaseView<GratiaGiftShopView>
{
    const int Hour = 3600, Minute = 60;
    const float CellScale = 0.8f;

    public override string url => "UI/GratiaGiftShop/GratiaGiftShopView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsHideMainView => true;
    public override bool isDestroy => true;
    public override int panelID => Function.GiftShop;

    SimpleView view1 = null!, view2 = null!, view3 = null!, view4 = null!;

    [Child("menu")]        UIGrid TogGrid;
    [Child("node1")]       SceneObject node1;
    [Child("node2")]       SceneObject node2;
    [Child("node3")]       SceneObject node3;
    [Child("node4")]       SceneObject node4;
    [Child("sprite/time")] UILabel lab_time;
    [Child("sprite/days")] UILabel days;

    /// <summary>The next list is the first one of this opening.</summary>
    bool isFirst = true;
    double timer;

    static GratiaGiftShopMode Mode => GratiaGiftShopMode.Instance;
    SimpleView[] Pages => [view1, view2, view3, view4];

    // ---- opening

    public override void Init()
    {
        // It may come again after it was cut short, and a page can be built once.
        (view1, view2, view3, view4) = (new MultiGiftView(), new FashionGiftView(), new SingleGiftView(), new TrumpGiftView());
        foreach (var (page, node) in Pages.Zip([node1, node2, node3, node4])) page.buildView(node);
        GGS_BatchBuyView.Instance.gameObject = FindChild("BatchBuyView");
        GGS_BatchBuyView.Instance.gameObject!.Active = false;
        SetSubViewInfo(GGS_BatchBuyView.Instance, UISubViewGroupType.None);
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        timer = Platform.Clocks.Real;
        Mode.CanOpenSelfFormMonCard = false;
        // What is known is there at once; the answer draws it anew.
        UpdateLeftView();
        GratiaGiftShopControl.Instance.Sen_29_141();
    }

    public override void DataUpdated(object sender, int code)
    {
        UpdateLeftView();
        Mode.isFirst = false;
    }

    // ---- tabs

    void UpdateLeftView()
    {
        var tabs = Mode.GetData();
        GameUtils.CreateItemrenders<GiftTogItem, GiftVO>(TogGrid, tabs);
        if (tabs.Count > 0) SelectDefaultTog(tabs);
    }

    void SelectDefaultTog(List<GiftVO> tabs)
    {
        if (!isFirst || Mode.nowSelectGiftVo != null)
            Select(Mode.nowSelectGiftVo is { } chosen ? tabs.FindIndex(chosen.IsSameTab) : 0);
        else
        {
            isFirst = false;
            if (Mode.OpenFormmMonCard) Select(tabs.FindIndex(tab => tab.data.Count > 1));
            else if (!Mode.haveRedBall) Select(0);
            Mode.OpenFormmMonCard = false;
        }
        Mode.haveRedBall = false;
    }

    /// <summary>Shows a tab, also when it is shown already. In the place of one that has left the shop comes the first.</summary>
    void Select(int index) => TogGrid.Owner.Child(Math.Max(0, index))!.Get<UIToggle>()!.ForceOn();

    public void UpdateRightView(GiftVO vo)
    {
        Mode.nowSelectGiftVo = vo;
        CloseSkillShowView();
        ShowTime();
        if (Pages.ElementAtOrDefault(vo.groupId - 1) is not { } shown) return;
        foreach (var page in Pages)
            if (page != shown) page.Hide();
        shown.Show();
    }

    // ---- the time that is left

    public override void Update()
    {
        if (Mode.nowSelectGiftVo == null || Platform.Clocks.Real - timer <= 1) return;
        timer = Platform.Clocks.Real;
        ShowTime();
    }

    /// <summary>The clock counts to the next midnight. Whole days stand beside it.</summary>
    void ShowTime()
    {
        long left = Math.Max(0, (long)Mode.Time - ServerTime.Instance.Timestamp), rest = left % ServerTime.OneDaySecond;
        lab_time.text = left == 0 ? "" : Word("GratiaGiftShopView_200", $"{rest / Hour:00}", $"{rest % Hour / Minute:00}", $"{rest % Minute:00}");
        days.text = left == 0 ? "" : left < ServerTime.OneDaySecond ? Word("GratiaGiftShopView.Ends") : Word("GratiaGiftShopView.EndsInDays", left / ServerTime.OneDaySecond);
    }

    // ---- what its pages share

    /// <summary>Shows pairs of goods and count. Cells that are missing are copied from the given one.</summary>
    public void ShowAwardItems(uint[][]? drops, UIGrid grid, SceneObject temp_item)
    {
        drops ??= [];
        for (int i = 0; i < drops.Length; i++)
        {
            var cell = grid.Owner.Child(i) ?? AddCell(grid.Owner, temp_item);
            cell.Active = true;
            cell.GetOrAdd<ItemContainer>().Show(drops[i][0], drops[i][1]);
        }
        for (int i = grid.Owner.ChildCount - 1; i >= drops.Length; i--) grid.Owner.Child(i)!.Active = false;
        grid.Reposition();
    }

    static SceneObject AddCell(SceneObject grid, SceneObject template)
    {
        var cell = template.Clone(grid);
        cell.LocalScale = new(CellScale);
        return cell;
    }

    /// <summary>The small show beside a gift.</summary>
    public void CloseSkillShowView()
    {
        if (SkillShowView_1.Instance.IsOpened) SkillShowView_1.Instance.CloseView();
        if (BuffShowView_1.Instance.IsOpened) BuffShowView_1.Instance.CloseView();
    }

    /// <summary>Only the pages of a single gift have one main button.</summary>
    public override void OnReturn()
    {
        foreach (var page in (SceneObject[])[node2, node3, node4])
            if (page.Active) page.Find("diban/buybtn")?.Get<Button>()?.PressByKey();
    }

    // ---- closing

    public override void CloseView()
    {
        base.CloseView();
        CloseSkillShowView();
    }

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        Mode.nowSelectGiftVo = null;
        foreach (var page in Pages) page.Hide();
    }
}
