/*
 * Drives the left and middle part of the tab, where each choice sets off the next.
 * OnChangePageType loads the sub-types through UpdateTypeMenu, OnChangeChange opens one and loads
 * its recipes, and Choose stores the recipe in curCombineVo and redraws menu and recipe. OpenView
 * leaves a request in paramId and curSelectCombine, which the first page shown uses up. Rows are
 * paired with mData and lines with mSubData by position, so lists and objects must be kept in the
 * same order.
 */
namespace Realm.Game.Modules.Forging.Recipes;

/// <summary>
/// The bag's synthesis tab: pages, the sub-types of a page, of which one unfolds into its recipes, and the chosen recipe.
/// </summary>
public sealed partial class SynthesisView : BagPanel<SynthesisView>
{
    public enum PageType { None, material, equip, guard, badge, soul, qiyue, huanggu }

    const float TypeStep = 52, RecipeStep = 42;

    public override string url => "UI/Synthesis/Synthesis.assetbundle";
    public override int panelID => Function.BagSynthesisTarget;

    [Child("left/grid")]         UIGrid pages;
    [Child("left/temp_funcTog")] SceneObject temp_funcTog;
    [Child("right")]             UIScrollView menu;
    [Child("right/grid")]        SceneObject menuRows;
    [Child("none")]              SceneObject none;

    PageType curPageType;
    /// <summary>What the opening asked for: a recipe, or the first that uses these goods.</summary>
    SysCombineVo? curSelectCombine;
    uint paramId;
    /// <summary>The first recipe of each sub-type of the page, and all recipes of the opened one.</summary>
    List<SysCombineVo> mData = [], mSubData = [];
    /// <summary>The opened sub-type.</summary>
    uint Type;
    bool isSubMenuOpen;

    static SynthesisMode Mode => SynthesisMode.Instance;

    public void OpenView(int type, uint goodsId, SysCombineVo? targetCombine)
    {
        (curPageType, paramId, curSelectCombine) = ((PageType)type, goodsId, targetCombine);
        // The request has to be stored before this call, because HandleAfterOpenView reads it.
        OpenView();
    }

    public override void Init()
    {
        // Each tab is named with the number of its page type. OnChangePageType and ShowPageTips
        // parse that name back, so a tab under pages with another kind of name would make
        // uint.Parse throw.
        foreach (var (tab, page) in VoUtils.GetGameObjList(pages, temp_funcTog, Mode.CombineTypeList.Count).Zip(Mode.CombineTypeList))
        {
            (tab.Name, tab.GetOrAdd<Button>().onClick) = (page.type.ToString(), _ => OnChangePageType((PageType)page.type));
            Caption(tab, "nameselect", page.type_desc);
        }
        InitRecipe();
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        // An opening without a page, or one that asks for equip, starts on the material page.
        OnChangePageType(curPageType is PageType.None or PageType.equip ? PageType.material : curPageType);
    }

    /// <summary>The dots are worked out after every change of goods, moneys and worn materials, so the recipe follows them too.</summary>
    public override void DataUpdated(object sender, int code)
    {
        if (code != SynthesisMode.UPDATE_COMBINE_TIPS) return;
        ShowPageTips();
        ShowCurPageTips();
        // Renews the materials alone and not the whole recipe, since UpdateInfo would set the
        // chosen count back to 1.
        if (curCombineVo != null) UpdateMaterial();
    }

    // ---- pages

    void OnChangePageType(PageType type)
    {
        curPageType = type;
        foreach (var tab in pages.Owner.Children) Light(tab, uint.Parse(tab.Name) == (uint)type);
        ShowPageTips();
        // Reads paramId and curSelectCombine, so they may be cleared only afterwards. Once
        // cleared, a later change of page starts at its first recipe.
        UpdateTypeMenu();
        (paramId, curSelectCombine) = (0, null);
    }

    void ShowPageTips()
    {
        foreach (var tab in pages.Owner.Children) tab.Find("hhhd")!.Active = Mode.PageTips(uint.Parse(tab.Name));
    }

    // ---- sub-types and their recipes

    void UpdateTypeMenu()
    {
        mData = Mode.GetMenuList((uint)curPageType);
        // The first child of menuRows serves as the template of the rows, so the layout must hold
        // at least one.
        foreach (var (row, first) in VoUtils.GetGameObjList(menuRows, menuRows.Children[0], mData.Count).Zip(mData))
        {
            Caption(row, "name", first.target_name);
            row.Write("lab_info", first.subtype.ToString());
            row.GetOrAdd<Button>().onClick = row.Find("arrow")!.GetOrAdd<Button>().onClick = _ => OnMenuChange(first.subtype);
        }
        // A recipe that was asked for directly wins. Otherwise the sub-types are searched in order
        // for a recipe that uses paramId, and the search stops at the first hit.
        curSelectCombine ??= mData.Select(first => Mode.GetCombineFormular(first, paramId)).FirstOrDefault(recipe => recipe != null);
        // Without a wanted recipe both right-hand values are null and equal no row, so the next
        // line falls back to the first sub-type, or to 0 on an empty page.
        var opened = mData.Find(first => (first.type, first.subtype) == (curSelectCombine?.type, curSelectCombine?.subtype));
        OnChangeChange((opened ?? mData.FirstOrDefault())?.subtype ?? 0);
    }

    /// <summary>Another sub-type opens; the opened one folds and unfolds, and keeps its recipe.</summary>
    void OnMenuChange(uint subtype)
    {
        if (subtype != Type)
        {
            OnChangeChange(subtype);
            return;
        }
        // Folding changes the flag and the layout but leaves curCombineVo alone, so the recipe
        // beside the menu stays as it is.
        isSubMenuOpen = !isSubMenuOpen;
        UpdateSubMenu();
        menu.ResetPosition();
    }

    void OnChangeChange(uint subtype)
    {
        (Type, isSubMenuOpen) = (subtype, true);
        if (curPageType == PageType.equip) Mode.SetEquipCombineItemClick((int)subtype);
        mSubData = mData.Count == 0 ? [] : Mode.GetSubMenuList((uint)curPageType, subtype);
        // The wanted recipe is taken if this sub-type holds it, else the first one. Null, from an
        // empty list, makes UpdateInfo show the empty state.
        Choose(mSubData.Find(recipe => recipe == curSelectCombine) ?? mSubData.FirstOrDefault());
        menu.ResetPosition();
    }

    void Choose(SysCombineVo? recipe)
    {
        // Set before both redraws, since UpdateSubMenu lights the chosen line by it and UpdateInfo
        // draws it.
        curCombineVo = recipe;
        UpdateSubMenu();
        UpdateInfo();
    }

    /// <summary>
    /// Places the rows by hand because an unfolded one takes more room. If the first is open with 3
    /// recipes, the second stands at -(52 + 3 * 42) = -178 and the third at -230.
    /// </summary>
    void UpdateSubMenu()
    {
        float y = 0;
        foreach (var (row, first) in menuRows.Children.Zip(mData))
        {
            bool unfolded = isSubMenuOpen && first.subtype == Type;
            Light(row, first.subtype == Type);
            row.Find("arrow/sign")!.Get<UISprite>()!.flipY = unfolded;
            row.LocalPosition = row.LocalPosition with { Y = -y };
            y += TypeStep + (unfolded ? RecipeStep * mSubData.Count : 0);
            var list = row.Find("grid")!;
            // This assigns as well as tests: the list is shown or hidden, and a folded row needs
            // no lines.
            if (!(list.Active = unfolded)) continue;
            foreach (var (line, recipe) in VoUtils.GetGameObjList(list.Get<UIGrid>()!, mSubData.Count)!.Zip(mSubData))
            {
                Caption(line, "name", recipe.subtype_name);
                line.Write("lab_info", recipe.id.ToString());
                Light(line, recipe == curCombineVo);
                line.GetOrAdd<Button>().onClick = _ => Choose(recipe);
            }
        }
        // Comes last, because the dots of the recipes sit on the lines made above.
        ShowCurPageTips();
    }

    void ShowCurPageTips()
    {
        foreach (var (row, first) in menuRows.Children.Zip(mData))
        {
            row.Find("hhhd")!.Active = Mode.SubTypeTips(first.type, first.subtype);
            // mSubData belongs to the opened sub-type, so the lines of another row must not be
            // paired with it.
            if (first.subtype != Type) continue;
            foreach (var (line, recipe) in row.Find("grid")!.Children.Zip(mSubData)) line.Find("hhhd")!.Active = Mode.Tips(recipe.id);
        }
    }

    static void Caption(SceneObject row, string label, string text)
    {
        row.Write("highlight/" + label, text);
        row.Write("background/" + label, text);
    }

    static void Light(SceneObject row, bool chosen) => (row.Find("highlight")!.Active, row.Find("background")!.Active) = (chosen, !chosen);

    /// <summary>
    /// Drops the request and the recipe, so a data change that arrives later finds no recipe and
    /// skips UpdateMaterial.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        (paramId, curSelectCombine, curCombineVo) = (0, null, null);
        base.HandleBeforeCloseView();
    }
}
