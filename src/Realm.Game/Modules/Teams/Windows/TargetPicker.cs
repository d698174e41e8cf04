namespace Realm.Game.Modules.Teams.Windows;

/// <summary>A target, and whether it is the chosen one of its list.</summary>
public sealed record TargetChoice(TeampMap Target, bool IsChosen);

/// <summary>The block "teamtarget".</summary>
public sealed class TargetRow : UIEntry<TargetChoice>
{
    [Child("name")]          UILabel name;
    [Child("sp")]            SceneObject chosen;
    [Child("sp/selectname")] UILabel selectname;

    public static void Fill(UIGrid grid, IEnumerable<TeampMap> targets, Func<TeampMap, bool> isChosen, Action<TeampMap> onClick) =>
        grid.Fill<TargetRow, TargetChoice>([.. targets.Select(one => new TargetChoice(one, isChosen(one)))], row => onClick(row.Target));

    protected override void Show()
    {
        data.Target.obj = node;
        name.text = selectname.text = data.Target.mapName;
        (name.Owner.Active, chosen.Active) = (!data.IsChosen, data.IsChosen);
    }
}

/// <summary>
/// Up to three lists side by side, the block "teampicker": activities, the maps of one, and the difficulties of a dungeon.
/// </summary>
public sealed class TargetPicker
{
    [Child("superMapList/grid")]         UIGrid superMapListGrid;
    [Child("mapList")]                   SceneObject mapList;
    [Child("mapList/mapList/grid")]      UIGrid mapListGrid;
    [Child("mapList/diffList")]          SceneObject diffList;
    [Child("mapList/diffList/diffList")] SceneObject diffListObj;
    [Child("close")]                     Button close;

    readonly SceneObject superMapList;
    readonly Action<TeampMap> onMap;
    List<TeampMap> targets = [];
    TeampMap? picked;

    /// <param name="onMap">A map was chosen; one with difficulties leaves the picker open.</param>
    /// <param name="onDifficulty">Gets how many maps behind the chosen one the difficulty lies.</param>
    public TargetPicker(SceneObject node, Action<TeampMap> onMap, Action<uint> onDifficulty)
    {
        (superMapList, this.onMap) = (node, onMap);
        Binder.Bind(this, node);
        close!.onClick = _ => Hide();
        node.ClosesOnEscape(Hide);
        foreach (var step in diffListObj!.Children)
            step.GetOrAdd<Button>().onClick = _ =>
            {
                Hide();
                onDifficulty(uint.Parse(step.Name));
            };
        Hide();
    }

    /// <summary>An activity was opened to show its maps.</summary>
    public Action? OnGroup { get; init; }

    public bool IsShown => superMapList.Active;

    public void Offer(List<TeampMap> list) => targets = list;

    public void Show()
    {
        foreach (var target in targets) target.isOpen = false;
        (picked, superMapList.Active, diffList.Active) = (null, true, false);
        Draw();
    }

    public void Hide() => superMapList.Active = false;

    public void ShowDifficulties(uint hardest)
    {
        diffList.Active = true;
        for (int i = 0; i < diffListObj.ChildCount; i++) diffListObj.Children[i].Active = i <= hardest;
    }

    void Draw()
    {
        mapList.Active = targets.Exists(target => target.isOpen);
        TargetRow.Fill(superMapListGrid, targets.Where(target => target.superMap == null), target => target.isOpen, OnClick);
        TargetRow.Fill(mapListGrid, targets.Where(target => target.superMap is { isOpen: true }), target => target == picked, OnClick);
    }

    void OnClick(TeampMap target)
    {
        (picked, diffList.Active) = (target, false);
        if (target.superMap == null)
            foreach (var other in targets) other.isOpen = other == target && target.mapId == 0;
        Draw();
        if (target.mapId == 0)
        {
            OnGroup?.Invoke();
            return;
        }
        if (target.diff == 0) Hide();
        onMap(target);
    }
}
