namespace Realm.Game.Modules.Roles;

/// <summary>
/// The window of the player's own character: pages behind tabs. A tab shows once its function is open, and the column of tabs once
/// there is more than one.
/// </summary>
public sealed class RoleView : BaseView<RoleView>
{
    public override string url => "UI/Role/RoleView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ViewType viewType => ViewType.CityView;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsHideMainView => true;

    [Child("title")] UILabel txtTitle;
    [Child("left")] SceneObject left;
    [Child("left/ckb_shuxing")] UIToggle ckb_shuxing;
    [Child("Property")] SceneObject property;

    /// <summary>The page that an entry has asked for.</summary>
    int currentId;

    /// <summary>Opens a certain page; pages that are not open yet leave the attributes.</summary>
    [Unbuilt]
    public void OpenProView(int index, int subType)
    {
        currentId = index;
        OpenView();
    }

    [Unbuilt]
    public void OpenRoleWorldLevelView() => OpenProView(9, 1);

    public override void Init()
    {
        RolePropView.Instance.gameObject = property;
        ckb_shuxing.onChange = onShuxing;
    }

    public override void HandleAfterOpenView()
    {
        bool tabs = left.Children.Count(tab => tab.Active) > 1;
        left.SetActive_EX(tabs);
        // A tab that cannot be seen does not switch.
        if (tabs) ckb_shuxing.ForceOn();
        else onShuxing(true);
    }

    void onShuxing(bool state)
    {
        if (!state)
        {
            RolePropView.Instance.CloseView();
            return;
        }
        RolePropView.Instance.OpenView();
        txtTitle.text = Word("RoleView_100");
    }

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        RolePropView.Instance.CloseView();
        currentId = 0;
    }
}
