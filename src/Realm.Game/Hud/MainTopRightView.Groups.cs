namespace Realm.Game.Hud;

// Several buttons behind one: a copy of the group's button stands in the rows, and a click on it shows the members in a frame below.
// The first row is fixed, and the second belongs to what ends soon: every other function has its place in a group. A group of which
// only one member is open would be a tap for nothing: the member stands there itself.
public sealed partial class MainTopRightView
{
    const int MenuDepth = 4000, MenuColumns = 3, MenuMargin = 14, MenuRow = 98, MenuBelow = 62;
    const float GuidePause = 1;

    [Child("container/content/menuBg")] UIWidget menuBg;
    [Child(Grid + "btn_contests")] Button btn_contests;
    [Child(Grid + "btn_offers")] Button btn_offers;
    [Child(Grid + "btn_together")] Button btn_together;

    /// <summary>The members of each group, by its button.</summary>
    readonly Dictionary<Button, List<Button>> menu = [];
    /// <summary>What stands in for each group's button.</summary>
    readonly Dictionary<SceneObject, SceneObject> cloneDic = [];
    /// <summary>What the open frame shows.</summary>
    readonly List<Button> popped = [];
    SceneObject? clickedClone;
    double menuClicked = double.MinValue;

    void InitMenu()
    {
        menu.Clear();
        cloneDic.Clear();
        HidePopMenu();
        menuBg.Owner.ClosesOnEscape(HidePopMenu);
        AddGroup(btnLoginReward,
            [btnLoginReward, btnLeiChong, btn_HangUp, btn_TaierPass, btn_TeilTreasure, btn_teilTavern, btn_newYearAct, btn_carnival, btnLoginGift]);
        AddGroup(btn_contests, [btn_challenge, btn_KingWar, btn_WorldServer, btn_compete]);
        AddGroup(btn_offers,
            [btn_newServerGift, btn_huodong, btn_hundred, btn_GratiaGiftShop, btn_spriteDeed, btn_giftrecharge, btn_GoodsLimitsShop]);
        AddGroup(btn_together, [btn_party, btn_wedding, btn_act_10, btn_mTask, btnQQInvite]);
    }

    /// <summary>The group's button may be a member, too: then it leads to a function of its own.</summary>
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
        }
        Keep(clone, true);
    }

    /// <summary>Whether a button takes a place in the rows. A group does while several members are open, and shows their red dot.</summary>
    bool CheckButtonVisible(Button btn)
    {
        foreach (var (group, members) in menu)
        {
            bool stands = IsCloneFromResource(btn.Owner, group.Owner);
            if (!stands && btn != group && !members.Contains(btn)) continue;
            int open = 0;
            bool waits = false;
            foreach (var member in members)
            {
                if (!IsInOpenList(member)) continue;
                open++;
                waits |= member.FindChild("hhhd") is { Active: true };
            }
            if (stands) btn.SetActive("hhhd", waits);
            bool visible = stands ? open > 1 : open == 1 && members.Contains(btn) && IsInOpenList(btn);
            // Members in the open frame stay where they are.
            if (!visible && (stands || !IsPopped(members))) btn.SetActive(false);
            return visible;
        }
        return true;
    }

    bool IsInOpenList(Button btn) => _openedButtonsTop.Contains(btn);
    bool IsCloneFromResource(SceneObject? go, SceneObject resource) => go != null && cloneDic.GetValueOrDefault(resource) == go;
    bool IsPopped(List<Button> members) => clickedClone != null && MembersOf(clickedClone) == members;

    /// <summary>Whether one of the nearest ancestors of an object is this one.</summary>
    static bool IsChild(SceneObject parent, SceneObject? child, int num) =>
        num > 0 && child?.Parent is { } above && (above == parent || IsChild(parent, above, num - 1));

    List<Button> MembersOf(SceneObject? clone) => menu.FirstOrDefault(group => IsCloneFromResource(clone, group.Key.Owner)).Value ?? [];

    /// <summary>The button in the rows behind which this one waits, if it does.</summary>
    public SceneObject? GroupOf(SceneObject? member)
    {
        foreach (var (group, members) in menu)
            if (cloneDic[group.Owner] is { Active: true } clone && members.Exists(one => one.Owner == member)) return clone;
        return null;
    }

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
        popped.AddRange(MembersOf(clickedClone).Where(IsInOpenList));
        int columns = popped.Count == 4 ? 2 : Math.Clamp(popped.Count, 1, MenuColumns), rows = (popped.Count + columns - 1) / columns;
        (menuBg.width, menuBg.height, menuBg.depth) = (Column * columns + 2 * MenuMargin, MenuRow * rows + 2 * MenuMargin, MenuDepth - 1);
        // Below both rows, and beside what stands under the map.
        float x = Math.Min(content.ToLocal(clickedClone!.Position).X, grid.LocalPosition.X + Right + (Column - menuBg.width) / 2f);
        float top = grid.LocalPosition.Y - Column * Math.Min(rowsBelow, 1) - MenuBelow;
        menuBg.Owner.LocalPosition = new(x, top - menuBg.height / 2f, 0);
        menuBg.Owner.Active = true;
        foreach (var (i, member) in popped.Index())
        {
            var (row, column) = Math.DivRem(i, columns);
            member.Owner.Position =
                menuBg.Owner.ToWorld(new(Column * (column - (columns - 1) / 2f), menuBg.height / 2f - MenuMargin / 2f - MenuRow * (row + 0.5f), 0));
            Raise(member, MenuDepth);
            member.SetActive(true);
        }
        // Its bubble would lie over the next row.
        giftPackage.SetActive(false);
        // The whole group bears the name of its first function.
        btnLoginReward.text = Word("MainTopRightView.signIn");
        if (!GuideModel.Instance.IsInButtonGuide) UIEvents.pressHook = GlobalHandler;
    }

    static void Raise(Button member, int depth)
    {
        foreach (var widget in member.Owner.AllBelow<UIWidget>(includeInactive: true)) widget.depth += depth;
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
        if (clickedClone == null) return;
        foreach (var member in popped)
        {
            member.SetActive(false);
            Raise(member, -MenuDepth);
        }
        popped.Clear();
        btnLoginReward.text = Word("MainTopRightView.302");
        clickedClone = null;
    }

    /// <summary>A guide may point at a button that waits in a group.</summary>
    void PopUpFor(SceneObject? guided)
    {
        if (GroupOf(guided) is not { } clone || clone == clickedClone) return;
        HidePopMenu();
        clickedClone = clone;
        ShowPopMenu();
    }
}
