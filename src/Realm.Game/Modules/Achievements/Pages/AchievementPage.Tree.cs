namespace Realm.Game.Modules.Achievements.Pages;

// The tree at the left. It is no plain list: one grid of branches moves to wherever the open type stands.
public abstract partial class AchievementPage<T>
{
    /// <summary>From the middle of a type to that of the next; the same for branches; how much closer a branch lies to a type.</summary>
    protected readonly record struct TreeSteps(float Type, float Branch, float Tuck);

    [Child("itemKindView")]         UIScrollView scroll;
    [Child("itemKindView/subType")] UIGrid gridSubType;
    [Child("itemKindView/type")]    SceneObject typeTemplate;

    ItemAsynCreater itemCreat = null!;
    UIArrowScrollMove ScrollArrow = null!;
    readonly List<AchievementTypeItem> typeItems = [];
    OrderedDictionary<int, string> branches = [];
    bool isopenchildren = true;

    protected abstract TreeSteps Steps { get; }
    protected abstract List<SysAchievementTypeVo> listType { get; }
    /// <summary>The branches of the open type.</summary>
    protected IEnumerable<int> TypeListNew => branches.Keys;

    /// <summary>A type has opened and shows its branches: choose one.</summary>
    protected abstract void OnTypeOpened();

    void InitTree()
    {
        // Switched off, it places nothing and only tells the arrows how high a cell is.
        scroll.Owner.Add(new UIGrid { Enabled = false, cellHeight = Steps.Type });
        itemCreat = scroll.Owner.GetOrAdd<ItemAsynCreater>();
        itemCreat.itemTemplete = typeTemplate;
        ScrollArrow = scroll.Owner.GetOrAdd<UIArrowScrollMove>().Init(scroll.Owner, itemCreat);
        ScrollArrow.autoHideBtn = false;
    }

    // ---- types

    protected void updateType()
    {
        typeItems.Clear();
        foreach (var (index, type) in listType.Index())
        {
            var item = itemCreat.GetPoolItem<AchievementTypeItem>(index);
            item.Owner.Name = index.ToString();
            item.InitAchievementType(type, onTypeClick);
            typeItems.Add(item);
        }
    }

    /// <summary>As a tap would. A type that is not in the tree gives way to the first.</summary>
    protected void OpenType(int type)
    {
        if ((typeItems.Find(item => item.Type == type) ?? typeItems.FirstOrDefault()) is not { } chosen) return;
        chosen.IsOpen = true;
        onTypeClick(chosen);
    }

    void onTypeClick(AchievementTypeItem item)
    {
        isopenchildren = item.IsOpen;
        if (isopenchildren) curType = item.Type;
        updateSubType(isopenchildren ? GetSubtypeData(curType) : []);
        if (isopenchildren) OnTypeOpened();
        else ChangeRight(curType);
    }

    // ---- branches

    /// <summary>The branches of a type in the table's order, each named after its first achievement.</summary>
    public OrderedDictionary<int, string> GetSubtypeData(int type)
    {
        var found = new OrderedDictionary<int, string>();
        foreach (var vo in AchievementMode.All.Where(vo => vo.type == type)) found.TryAdd(BranchOf(vo), vo.name);
        return found;
    }

    void updateSubType(OrderedDictionary<int, string> dic)
    {
        branches = dic;
        SetLeftSubTips();
        resetTypePos();
    }

    protected void onSubType(int branch)
    {
        curSubType = branch;
        SetLeftSubTips();
        ChangeRight(curType);
    }

    // ---- red dots

    public virtual void SetLeftTips()
    {
        foreach (var item in typeItems) item.HasTip = AchievementMode.Instance.IsWaiting(item.Type);
        SetLeftSubTips();
    }

    public void SetLeftSubTips() => gridSubType.Fill<AchievementBranchItem, AchievementBranch>(
        [.. branches.Select(branch => new AchievementBranch(branch.Key, branch.Value, branch.Key == curSubType, IsWaiting(branch.Key)))],
        OnClickBranch);

    void OnClickBranch(AchievementBranch branch) => onSubType(branch.Id);

    protected bool IsWaiting(int branch) => AchievementMode.All.Exists(vo =>
        vo.type == curType && BranchOf(vo) == branch && AchievementMode.Instance.IsWaiting(vo.type, vo.subtype));

    // ---- places

    void resetTypePos()
    {
        var at = typeTemplate.LocalPosition;
        foreach (var item in typeItems)
        {
            item.Owner.LocalPosition = at;
            at.Y -= Steps.Type;
            if (!item.IsOpen || branches.Count == 0) continue;
            gridSubType.Owner.LocalPosition = gridSubType.Owner.LocalPosition with { Y = at.Y + Steps.Tuck };
            at.Y -= Steps.Branch * branches.Count;
        }
        scroll.InvalidateBounds();
        if (isopenchildren) duiyingID();
        else scroll.ResetPosition();
    }

    /// <summary>Brings the open type up, so that its branches can be seen.</summary>
    void duiyingID() => ScrollArrow.AutoMoveAppointedPosionY2(curType, ScrollArrow.initialY);
}
