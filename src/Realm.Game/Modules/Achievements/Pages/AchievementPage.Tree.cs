namespace Realm.Game.Modules.Achievements.Pages;

// The tree at the left. It is no plain list: one grid of branches moves to wherever the open type stands.
public abstract partial class AchievementPage<T>
{
    /// <summary>From the middle of a type to that of the next; the same for branches; how much closer a branch lies to a type.</summary>
    protected readonly record struct TreeSteps(float Type, float Branch, float Tuck);

    public const string SUBTYPE_NAME = "subType";
    const string Branches = "itemKindView/" + SUBTYPE_NAME;

    [Child("itemKindView")]      SceneObject tfTypes;
    [Child("itemKindView")]      UIScrollView scroll;
    [Child("itemKindView/type")] SceneObject typeTemplate;
    [Child(Branches)]            SceneObject tfSubTypes, itemKindViewsubType;
    [Child(Branches)]            UIGrid gridSubType;
    [Child(Branches + "/0")]     UIToggle tog;

    ItemAsynCreater itemCreat = null!;
    UIArrowScrollMove ScrollArrow = null!;
    bool isopenchildren = true;

    /// <summary>The branches of the open type.</summary>
    public List<int> TypeListNew = [];

    protected abstract TreeSteps Steps { get; }
    public abstract List<SysAchievementTypeVo> listType { get; }

    IEnumerable<AchievementTreeItem> TypeItems => itemCreat.Items.Select(AchievementTreeItem.Of);
    IEnumerable<AchievementTreeItem> BranchItems => tfSubTypes.Children.Where(go => go.Active).Select(AchievementTreeItem.Of);

    /// <summary>A type has opened and shows its branches: choose one.</summary>
    protected abstract void OnTypeOpened();

    void InitTree()
    {
        itemKindViewsubType.Active = false;
        // Switched off, it places nothing and only tells the arrows how high a cell is.
        tfTypes.Add(new UIGrid { Enabled = false, cellHeight = Steps.Type });
        itemCreat = tfTypes.GetOrAdd<ItemAsynCreater>();
        itemCreat.itemTemplete = typeTemplate;
        ScrollArrow = tfTypes.GetOrAdd<UIArrowScrollMove>().Init(tfTypes, itemCreat);
        ScrollArrow.autoHideBtn = false;
    }

    // ---- types

    public void updateType()
    {
        for (int index = 0; index < listType.Count; index++) setTypeInfo(itemCreat.GetPoolItem<AchievementTreeItem>(index).Owner, index);
    }

    public void setTypeInfo(SceneObject transform, int index)
    {
        transform.Name = index.ToString();
        transform.GetOrAdd<UIWidgetContainer>().onClick = onTypeClick;
        AchievementTreeItem.Of(transform).toggle.onChange = onTypeChange;
        InitAchievementType(transform, listType[index]);
    }

    public void InitAchievementType(SceneObject obj, SysAchievementTypeVo vo) => AchievementTreeItem.Of(obj).Show(vo);

    /// <summary>As a click would. A type that is not in the tree gives way to the first.</summary>
    protected void OpenType(int type)
    {
        if ((TypeItems.FirstOrDefault(item => item.Id == type) ?? TypeItems.FirstOrDefault()) is not { } chosen) return;
        chosen.toggle.value = true;
        onTypeClick(chosen.Owner);
    }

    /// <summary>A click opens a type, a second one closes it.</summary>
    public void onTypeClick(SceneObject go)
    {
        var item = AchievementTreeItem.Of(go);
        isopenchildren = item.toggle.value;
        if (isopenchildren)
        {
            curType = item.Id;
            updateSubType(GetSubtypeData(curType));
            OnTypeOpened();
        }
        else
        {
            resetTypeState();
            ChangeRight(curType);
        }
    }

    public void onTypeChange(bool state) => UIToggle.current?.Owner.Get<AchievementTreeItem>()?.ShowChosen(state);

    public void resetTypeState()
    {
        foreach (var item in TypeItems) item.toggle.value = false;
        updateSubType(null);
    }

    // ---- branches

    /// <summary>The branches of a type, each named after its first achievement; <see cref="TypeListNew"/> keeps their order.</summary>
    public Dictionary<int, string> GetSubtypeData(int type)
    {
        var firsts = AchievementMode.All.Where(vo => vo.type == type).DistinctBy(BranchOf).ToList();
        TypeListNew = firsts.ConvertAll(BranchOf);
        return firsts.ToDictionary(BranchOf, vo => vo.name);
    }

    public void updateSubType(Dictionary<int, string>? dic)
    {
        itemKindViewsubType.Active = true;
        gridSubType.Owner.GetOrAdd<UIList>()
            .Fill(dic?.Count ?? 0, (go, index) => setSubTypeInfo(go, TypeListNew[index], dic![TypeListNew[index]]));
        resetTypePos();
    }

    public void setSubTypeInfo(SceneObject go, int subtype, string name)
    {
        var item = AchievementTreeItem.Of(go);
        go.Name = subtype.ToString();
        item.Show(subtype, name);
        item.toggle.onChange = onSubType;
    }

    public void onSubType(bool state)
    {
        if (UIToggle.current?.Owner.Get<AchievementTreeItem>() is not { } item) return;
        item.ShowChosen(state);
        if (!state) return;
        curSubType = item.Id;
        ChangeRight(curType);
    }

    /// <summary>Also when it is chosen already. A branch that the type does not have gives way to the first.</summary>
    protected void OpenBranch(int branch)
    {
        if (getSubTypeActiveNum() > 0) (BranchItems.FirstOrDefault(item => item.Id == branch)?.toggle ?? tog).ForceOn();
        else ChangeRight(curType);
    }

    public byte getSubTypeActiveNum() => (byte)BranchItems.Count();

    // ---- red dots

    public virtual void SetLeftTips()
    {
        foreach (var item in TypeItems) item.tips.Show(AchievementMode.Instance.IsWaiting(item.Id));
        SetLeftSubTips();
    }

    public void SetLeftSubTips()
    {
        foreach (var item in BranchItems) item.tips.Show(IsWaiting(item.Id));
    }

    protected bool IsWaiting(int branch) => AchievementMode.All.Exists(vo =>
        vo.type == curType && BranchOf(vo) == branch && AchievementMode.Instance.IsWaiting(vo.type, vo.subtype));

    // ---- places

    public void resetTypePos()
    {
        var at = typeTemplate.LocalPosition;
        foreach (var item in TypeItems)
        {
            item.Owner.LocalPosition = at;
            at.Y -= Steps.Type;
            if (!item.toggle.value) continue;
            tfSubTypes.LocalPosition = tfSubTypes.LocalPosition with { Y = at.Y + Steps.Tuck };
            at.Y -= Steps.Branch * getSubTypeActiveNum();
        }
        scroll.InvalidateBounds();
        if (isopenchildren) duiyingID();
        else scroll.ResetPosition();
    }

    /// <summary>Brings the open type up, so that its branches can be seen.</summary>
    public void duiyingID() => ScrollArrow.AutoMoveAppointedPosionY2(curType, ScrollArrow.initialY);
}
