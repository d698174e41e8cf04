namespace Realm.Game.Modules.Mounts;

/// <summary>The tabs of the mount window. Appearance is the stable.</summary>
public enum MountViewType { Mount, Equip, Appearance, Sprite }

/// <summary>The mount window: a frame with tabs, whose pages do the work.</summary>
public sealed class MountView : BaseView<MountView>
{
    public override string url => "UI/Mount/MountView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsShowMoney => true;
    public override bool IsHideMainView => true;
    public override bool isDestroy => true;
    public override int panelID => Function.Mounts;

    [Child("toggles/ckb_wing")]            UIToggle ckb_wing;
    [Child("toggles/ckb_wing/hhhd")]       RedDot advanceDot;
    [Child("toggles/ckb_appearance")]      UIToggle ckb_appearance;
    [Child("toggles/ckb_appearance/hhhd")] RedDot stableDot;
    [Child("toggles/ckb_equip")]           UIToggle ckb_equip;
    [Child("toggles/ckb_sprite")]          UIToggle ckb_sprite;

    MountViewType MainType;
    /// <summary>For the stable, the item whose mount it shows.</summary>
    uint subType = 1;

    UIToggle[] Tabs => [ckb_wing, ckb_equip, ckb_appearance, ckb_sprite];

    static IView[] Pages =>
    [
        MountAdvanceView.Instance, MountEquipView.Instance, MountMewsView.Instance, MountSpriteView.Instance, MountApperanceView.Instance,
    ];

    public void OpenView(int MainType, uint subType)
    {
        (this.MainType, this.subType) = (Enum.IsDefined((MountViewType)MainType) ? (MountViewType)MainType : default, subType);
        // A page that leads to another only turns the tab.
        if (IsOpened && isInited) ShowPage(this.MainType);
        else OpenView();
    }

    public override void Init()
    {
        ExperienceView.Host<MountAdvanceView>(FindChild("advanced")!);
        ExperienceView.Host<MountApperanceView>(FindChild("appearance")!);
        ExperienceView.Host<MountEquipView>(FindChild("equip")!);
        ExperienceView.Host<MountSpriteView>(FindChild("sprite")!);
        ExperienceView.Host<MountMewsView>(FindChild("go_child/MountMewsView")!);
        foreach (var (index, tab) in Tabs.Index()) tab.onChange = on => { if (on) ShowPage((MountViewType)index); };
    }

    public override void RegisterUpdateHandler()
    {
        Listen(MountMode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        MountControl.Instance.request1();
        ShowPage(MainType);
        UpdateTips();
    }

    void ShowPage(MountViewType page)
    {
        Tabs[(int)page].Set(true, notify: false);
        ClosePages();
        if (page == MountViewType.Appearance) MountMewsView.Instance.OpenView(subType);
        else Pages[(int)page].OpenView();
    }

    static void ClosePages()
    {
        foreach (var page in Pages) page.CloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (sender is MountMode || code == GoodsMode.UPDATE_GOODS) UpdateTips();
    }

    void UpdateTips()
    {
        advanceDot.Show(MountMode.Instance.checkAdvancedQiPqoTips());
        stableDot.Show(MountMode.Instance.CheckHavItem());
    }

    public override void OnReturn() => Array.Find(Pages, page => page.IsOpened)?.OnReturn();

    public override void HandleBeforeCloseView()
    {
        ClosePages();
        base.HandleBeforeCloseView();
    }
}

/// <summary>A page that only scripts fill. Its tab is hidden.</summary>
public sealed class MountSpriteView : BaseView<MountSpriteView>
{
    public override bool IsLazyUI => true;
}
