namespace Realm.Game.Modules.Wardrobe;

/// <summary>A page on which the hero tries things on: types, their looks, and the hero who wears what was tapped.</summary>
public abstract class DressPage<V> : BaseView<V> where V : class, new()
{
    public override bool IsLazyUI => true;

    [Child("go_model/stage")] protected TurningModel stage;
    [Child("btn_attr")]       Button btn_attr;
    [Child("grid_type")]      UIGrid grid_type;
    [Child("list/sv_")]       protected UIScrollView sv_;
    [Child("list/sv_/grid_")] protected UIGrid grid_;
    [Child("btn_save")]       protected Button btn_save;
    [Child("btn_revert")]     protected Button btn_revert;

    /// <summary>The chosen type.</summary>
    protected SysWardrobeManage? curCfg;

    /// <summary>The function whose attributes are summed up.</summary>
    protected abstract int Summed { get; }
    /// <summary>The parent of its types in <see cref="SysWardrobeManage"/>.</summary>
    protected abstract int TypesOf { get; }

    /// <summary>The hero on the stage; none while it is closed.</summary>
    protected RoleDisplay? display => stage.Display as RoleDisplay;

    protected abstract void ShowList(bool fromStart);
    protected abstract void OnSaveBtnClick(SceneObject go);
    protected abstract void OnReverseBtnClick(SceneObject go);

    public override void Init()
    {
        btn_attr.onClick = OnAttrBtnClick;
        btn_save.onClick = OnSaveBtnClick;
        btn_revert.onClick = OnReverseBtnClick;
    }

    public override void OnReturn() => btn_save.PressByKey();

    void OnAttrBtnClick(SceneObject go) => RoleDecorateView.Instance.ShowAttr(Summed);

    // ---- types

    /// <summary>Lists the types, with this one or the first chosen, and its looks.</summary>
    protected void ShowTypeBtns(int? wanted = null)
    {
        var types = BaseDataMgr.instance.GetItems<SysWardrobeManage>(row => row.p_id == TypesOf);
        curCfg = types.Find(row => row.sub_id == wanted) ?? types.FirstOrDefault();
        DrawTypes(types);
        ShowList(fromStart: true);
    }

    void DrawTypes(List<SysWardrobeManage> types) =>
        grid_type.Fill<LookTypeButton, LookType>([.. types.Select(row => new LookType(row, row == curCfg))], type => OnTypeBtnClick(type.Row));

    protected virtual void OnTypeBtnClick(SysWardrobeManage row) => ShowTypeBtns(row.sub_id);

    // ---- the hero

    protected RoleDisplay? StageMe()
    {
        if (display != null) return display;
        stage.ShowMe();
        display?.PlayShowAnimation();
        return display;
    }

    public override void HandleBeforeCloseView()
    {
        curCfg = null;
        stage.Clear();
        base.HandleBeforeCloseView();
    }
}
