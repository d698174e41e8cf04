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

    [Child("")]                            PageHost pages;
    [Child("toggles/ckb_wing")]            UIToggle ckb_wing;
    [Child("toggles/ckb_wing/hhhd")]       RedDot advanceDot;
    [Child("toggles/ckb_appearance")]      UIToggle ckb_appearance;
    [Child("toggles/ckb_appearance/hhhd")] RedDot stableDot;
    [Child("toggles/ckb_equip")]           UIToggle ckb_equip;
    [Child("toggles/ckb_sprite")]          UIToggle ckb_sprite;

    MountViewType MainType;
    /// <summary>For the stable, the item whose mount it shows.</summary>
    uint subType = 1;

    public void OpenView(int MainType, uint subType)
    {
        (this.MainType, this.subType) = (Enum.IsDefined((MountViewType)MainType) ? (MountViewType)MainType : default, subType);
        // A page that leads to another only turns the tab.
        if (IsOpened && isInited) pages.Open((int)this.MainType);
        else OpenView();
    }

    /// <summary>For the main screen: the page of equipment, or the first that has something while that is empty.</summary>
    public void OpenFirst()
    {
        var owned = MountMode.Instance.m_CurMountInfo?.mountList ?? [];
        var page = GoodsMode.Instance.GetAllWingEquips().Count > 0 || owned.Exists(mount => mount.equips.Count > 0) ? MountViewType.Equip
            : owned.Count == 0 || MountMode.Instance.CheckHavItem() ? MountViewType.Appearance : MountViewType.Mount;
        OpenView((int)page, 1);
    }

    public override void Init()
    {
        // In the order of their types.
        pages.Add<MountAdvanceView>(ckb_wing, place: "advanced");
        pages.Add<MountEquipView>(ckb_equip, place: "equip");
        pages.Add<MountMewsView>(ckb_appearance, place: "go_child/MountMewsView", open: page => page.OpenView(subType));
        pages.Add<MountSpriteView>(ckb_sprite, place: "sprite");
        pages.Add<MountApperanceView>(place: "appearance");
    }

    public override void RegisterUpdateHandler()
    {
        Listen(MountMode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        MountControl.Instance.request1();
        pages.Open((int)MainType);
        UpdateTips();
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

    public override void OnReturn() => pages.OnReturn();
}

/// <summary>A page that only scripts fill. Its tab is hidden.</summary>
public sealed class MountSpriteView : BaseView<MountSpriteView>
{
    public override bool IsLazyUI => true;
}
