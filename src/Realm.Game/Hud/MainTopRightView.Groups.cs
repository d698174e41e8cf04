namespace Realm.Game.Hud;

// Several buttons behind one: a copy of the group's button stands in the rows, and a click on it shows the members in a frame below.
// There is no group unless a script adds one.
public sealed partial class MainTopRightView
{
    const int MenuDepth = 4000, MenuColumns = 3, MenuMargin = 14, MenuRow = 98, MenuBelow = 62;
    const float GuidePause = 1;

    [Child("container/content/menuBg")] UIWidget menuBg;

    /// <summary>The members of each group, by its button.</summary>
    readonly Dictionary<Button, List<Button>> menu = [];
    /// <summary>What stands in for each group's button.</summary>
    readonly Dictionary<SceneObject, SceneObject> cloneDic = [];
    SceneObject? clickedClone;
    double menuClicked = double.MinValue;

    void InitMenu()
    {
        menu.Clear();
        cloneDic.Clear();
        HidePopMenu();
    }

    public void AddGroup(Button group, List<Button> members)
    {
        menu.Add(group, members);
        group.SetActive(false);
        var clone = (cloneDic[group.Owner] = group.Owner.Clone(group.Owner.Parent)).Get<Button>()!;
        clone.onClick = OnClickMenu;
        sortClone.Insert(sortClone.Contains(group) ? sortClone.IndexOf(group) : sortClone.Count, clone);
        if (firstRow.Contains(group)) firstRow.Insert(firstRow.IndexOf(group), clone);
        foreach (var member in members)
        {
            member.SetActive(false);
            member.clickDelegate += HidePopMenu;
            foreach (var widget in member.Owner.AllBelow<UIWidget>(includeInactive: true)) widget.depth += MenuDepth;
        }
        Keep(clone, true);
    }

    /// <summary>Whether a button takes a place in the rows. A group does while it has an open member, and shows their red dot.</summary>
    bool CheckButtonVisible(Button btn)
    {
        foreach (var (group, members) in menu)
        {
            if (btn == group || members.Contains(btn)) return false;
            if (!IsCloneFromResource(btn.Owner, group.Owner)) continue;
            btn.SetActive("hhhd", members.Exists(member => IsInOpenList(member) && member.FindChild("hhhd") is { Active: true }));
            return btn.Owner.Active = members.Exists(IsInOpenList);
        }
        return true;
    }

    bool IsInOpenList(Button btn) => _openedButtonsTop.Contains(btn);
    bool IsCloneFromResource(SceneObject? go, SceneObject resource) => go != null && cloneDic.GetValueOrDefault(resource) == go;

    /// <summary>Whether one of the nearest ancestors of an object is this one.</summary>
    static bool IsChild(SceneObject parent, SceneObject? child, int num) =>
        num > 0 && child?.Parent is { } above && (above == parent || IsChild(parent, above, num - 1));

    List<Button> MembersOf(SceneObject? clone) => menu.FirstOrDefault(group => IsCloneFromResource(clone, group.Key.Owner)).Value ?? [];

    void OnClickMenu(SceneObject go)
    {
        // A guide that leads into the group must not find it closed again by a double click.
        if (GuideModel.Instance.IsInButtonGuide && Platform.Clocks.Real - menuClicked < GuidePause) return;
        menuClicked = Platform.Clocks.Real;
        bool again = go == clickedClone;
        HidePopMenu();
        if (again) return;
        clickedClone = go;
        ShowPopMenu();
    }

    void ShowPopMenu()
    {
        var members = MembersOf(clickedClone).FindAll(IsInOpenList);
        int columns = Math.Clamp(members.Count, 1, MenuColumns), rows = (members.Count + columns - 1) / columns;
        (menuBg.width, menuBg.height, menuBg.depth) = (Column * columns + 2 * MenuMargin, MenuRow * rows + MenuMargin, MenuDepth - 1);
        menuBg.Owner.LocalPosition = content.ToLocal(clickedClone!.Position) - new Vector3(0, MenuBelow + menuBg.height / 2f, 0);
        menuBg.Owner.Active = true;
        for (int i = 0; i < members.Count; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            members[i].Owner.Position =
                menuBg.Owner.ToWorld(new(Column * (column - (columns - 1) / 2f), menuBg.height / 2f - MenuRow * (row + 0.5f), 0));
            members[i].SetActive(true);
        }
        if (!GuideModel.Instance.IsInButtonGuide) UIEvents.pressHook = GlobalHandler;
    }

    // The hook hears one press only, before that becomes a click: groups and their members close the frame themselves.
    void GlobalHandler(SceneObject? target)
    {
        bool within = target != null && cloneDic.ContainsValue(target)
            || MembersOf(clickedClone).Exists(member => member.Owner == target || IsChild(member.Owner, target, 1));
        if (within) UIEvents.pressHook = GlobalHandler;
        else HidePopMenu();
    }

    void HidePopMenu()
    {
        menuBg.Owner.Active = false;
        if (UIEvents.pressHook == GlobalHandler) UIEvents.pressHook = null;
        foreach (var member in MembersOf(clickedClone)) member.SetActive(false);
        clickedClone = null;
    }
}
