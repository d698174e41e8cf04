/*
 * Draws the recipe held in curCombineVo and sends the request to make it. UpdateInfo runs when a
 * recipe is chosen: it switches between the recipe and the empty state, resets the count and fills
 * in product, chance, condition and materials. UpdateMaterial also runs alone when stocks change,
 * so it passes the chosen count on and renews its limit. Both buttons end in Make, which checks
 * the materials and then the title or job level before it calls SynthesisControl.
 */
namespace Realm.Game.Modules.Forging.Recipes;

// The chosen recipe: what it makes, its materials around that, and the buttons.
public sealed partial class SynthesisView
{
    const string Block = "synthesis/", Sound = "131106", Met = "[c=good]", Unmet = "[c=bad]";
    /// <summary>
    /// Slots is both the number of material cells and the divisor of the circle they stand on.
    /// ChanceOfPercent scales recipe.chance down for display: 7500 is shown as 75.
    /// </summary>
    const int Slots = 6, ChanceOfPercent = 100;
    const float Radius = 128;
    /// <summary>Inherited pieces come out of it.</summary>
    const uint HeirloomCasket = 191050;

    [Child("synthesis")]                   SceneObject synthesis;
    [Child(Block + "icon")]                ItemContainer icon;
    [Child(Block + "rate")]                UILabel rate;
    [Child(Block + "lab_condition_title")] UILabel lab_condition_title;
    [Child(Block + "script/go_matRoot")]   SceneObject go_matRoot;
    [Child(Block + "script/temp_item")]    SceneObject temp_item;
    [Child(Block + "GoodsTips")]           SceneObject tipsRoot;
    [Child(Block + "GoodsTips/num")]       CountStepper num;
    [Child(Block + "btn_ok_All")]          Button btn_ok_All;
    [Child(Block + "btn_ok")]              Button btn_ok;

    readonly GoodsTips goodsTips = new();
    SysCombineVo? curCombineVo;

    /// <summary>
    /// Worked out from the current recipe at each use, so it needs no refresh, and empty while no
    /// recipe is chosen. A row is read as goods id, then the number needed for one product.
    /// </summary>
    IEnumerable<uint[]> Materials => EquipFacts.Pairs(curCombineVo?.formula ?? []);

    void InitRecipe()
    {
        goodsTips.buildView(tipsRoot);
        (btn_ok.onClick, btn_ok_All.onClick, num.onRefused) = (OnOk, OnOkAll, OnChangeNum);
    }

    void UpdateInfo()
    {
        (synthesis.Active, none.Active) = (curCombineVo != null, curCombineVo == null);
        if (curCombineVo == null) return;
        btn_ok_All.Owner.Active = curPageType != PageType.guard;
        // Takes the count back to 1 for the new recipe. It must come before UpdateItemInfo, which
        // ends in UpdateMaterial, where num.Value is read again and given its real limit.
        num.Show(1, 1);
        UpdateItemInfo(curCombineVo);
    }

    void UpdateItemInfo(SysCombineVo recipe)
    {
        uint made = recipe.target.FirstOrDefault();
        icon.Show(made);
        rate.text = Word("SynthesisView.Chance", recipe.chance / ChanceOfPercent);
        goodsTips.ShowView(made);
        lab_condition_title.text = Condition(recipe);
        UpdateMaterial();
    }

    void UpdateMaterial()
    {
        foreach (var (k, slot) in VoUtils.GetGameObjList(go_matRoot, temp_item, Slots).Index())
        {
            // Slot 0 stands at the top and the others follow counterclockwise in steps of 60
            // degrees: slot 1 is at about (-111, 64), slot 3 at (0, -128).
            var (sin, cos) = MathF.SinCos(MathF.Tau * k / Slots);
            slot.LocalPosition = new(-Radius * sin, Radius * cos, 0);
            // A slot past the last material gets id 0 and need 0. Id 0 marks it empty below, and
            // with need 0 the test owned < need is false, so its add sign stays hidden.
            var (goods, need) = Materials.ElementAtOrDefault(k) is [var id, var count, ..] ? (id, count) : (0u, 0u);
            ulong owned = Mode.Owned(goods);
            var (cell, add) = (slot.Find("item")!.Get<ItemContainer>()!, slot.Find("add")!);
            (slot.Find("itemBg")!.Active, cell.Owner.Active, add.Active) = (goods == 0, goods != 0, owned < need);
            slot.Write("num",
                goods == 0 ? "" : $"{(owned < need ? Unmet : "")}{VoUtils.GetStringValue(owned)}/{VoUtils.GetStringValue(need)}");
            if (goods == 0) continue;
            cell.Show(goods);
            cell.IsGray = owned < need;
            add.GetOrAdd<Button>().onClick = _ => GoodsGuideToGetView.Instance.OpenTheView(GetMeciel(goods));
        }
        // With 25 of a material that needs 10 and 9 of one that needs 3, the limit is the smaller
        // of 2 and 3, so 2.
        num.Show(num.Value, CanCombineNum());
    }

    static string TitleName(uint order, uint rank) => RoleTitleMode.Step(order, rank)?.name_grade ?? Word("SynthesisView_1000");

    static string Condition(SysCombineVo recipe)
    {
        var titles = RoleTitleMode.Instance;
        // A limit is read by page type: as order and rank of a title for sub-types 1 and 2 of the
        // material page, as a job level for qiyue. A limit that is too short or a job level of 0
        // gives no text.
        return ((PageType)recipe.type, recipe.subtype, recipe.limit) switch
        {
            (PageType.material, 1 or 2, [var order, var rank, ..]) =>
                Word("SynthesisView_900") + (titles.IsGetTitle(order, rank) ? Met : Unmet)
                + TitleName(titles.currentOrder, titles.currentRank) + "/" + TitleName(order, rank),
            (PageType.qiyue, _, [not 0 and var change, ..]) =>
                Word("SynthesisView_1200", MeVo.instance.ChangeJobLevel < change ? Unmet : Met, change),
            _ => "",
        };
    }

    /// <summary>The goods whose sources are shown for a material.</summary>
    uint GetMeciel(uint id) => GoodsConst.IsEquip(id) && curCombineVo?.type == (uint)PageType.huanggu ? HeirloomCasket : id;

    /// <summary>How many the materials allow, as far as a request can count; -1 for a recipe without any.</summary>
    int CanCombineNum() =>
        Materials.Select(row => row[1] == 0 ? 0 : (int)Math.Min(Mode.Owned(row[0]) / row[1], ushort.MaxValue)).DefaultIfEmpty(-1).Min();

    /// <summary>Says where the first material that is short can be had.</summary>
    bool HasMaterials()
    {
        // A recipe without materials, or with enough of each, finds no row. The default is then
        // null, which the list pattern does not match, so the answer is true.
        if (Materials.FirstOrDefault(row => Mode.Owned(row[0]) < row[1]) is not [var lacking, ..]) return true;
        GoodsGuideToGetView.Instance.OpenTheView(GetMeciel(lacking));
        return false;
    }

    void OnChangeNum(int refused) => HasMaterials();
    void OnOk(SceneObject go) => Make(num.Value, "SynthesisView_400", "SynthesisView_500");
    void OnOkAll(SceneObject go) => Make(CanCombineNum(), "SynthesisView_200", "SynthesisView_300");

    /// <summary>
    /// The order of the checks decides what the player sees: no recipe gives a message, a lack
    /// opens the guide from within HasMaterials, and title or job level are looked at after that. A
    /// count of 0 or -1 ends without a message.
    /// </summary>
    void Make(int count, string titleKey, string jobKey)
    {
        if (curCombineVo is not { } recipe) MessageManager.Show(Word("SynthesisView_100"));
        else if (!HasMaterials() || count < 1) return;
        else if (curPageType == PageType.material && recipe.limit is [var order, var rank]
            && !RoleTitleMode.Instance.IsGetTitle(order, rank))
            MessageManager.ShowError(Word(titleKey) + TitleName(order, rank));
        else if (curPageType == PageType.qiyue && recipe.limit is [var change, ..] && MeVo.instance.ChangeJobLevel < change)
            MessageManager.ShowError(Word(jobKey, change));
        else
        {
            CommonNewItemsAlertView.SetSoundEffect(Sound);
            // CanCombineNum stops at 65535, so the count of btn_ok_All fits the ushort cast.
            SynthesisControl.Instance.OnSynthetise((ushort)recipe.id, (ushort)count, true);
        }
    }
}
