/*
 * Shows the worn piece of a slot, the piece its recipe makes and the materials for it, then asks
 * the server to make it. BloodMode.RecipeOf supplies the recipe whenever the slot is drawn;
 * without one the page shows its top notice instead. For recipes with picked materials,
 * curConstList holds the choices, filled by one key or cell by cell through the bag selector. Each
 * change to it is followed by ShowConst, which draws the cells from that list.
 */
namespace Realm.Game.Modules.Bloodline.Gear;

/// <summary>Turns the worn piece of a slot into its next one. Some recipes take what lies in the bag, for others the player picks spare pieces.</summary>
public sealed class BloodEquipCompoundView : BloodSlotPage<BloodEquipCompoundView>
{
    /// <param name="Chosen">The kind that lies there; 0 for none.</param>
    readonly record struct Material(int Index, uint Goods, uint Need, uint Chosen, bool IsPicked);

    [Child("go_root/go_curEquip/temp_curEquip")]              ItemContainer temp_curEquip;
    [Child("go_root/go_curEquip/lab_curEquipName")]           UILabel lab_curEquipName;
    [Child("go_root/go_top")]                                 SceneObject go_top;
    [Child("go_root/go_can")]                                 SceneObject go_can;
    [Child("go_root/go_can/go_nextEquip/temp_nextEquip")]     ItemContainer temp_nextEquip;
    [Child("go_root/go_can/go_nextEquip/lab_nextEquipName")]  UILabel lab_nextEquipName;
    [Child("go_root/go_can/go_const/grid_const")]             UIGrid grid_const;
    [Child("go_root/go_can/btn_OnKey")]                       Button btn_OnKey;
    [Child("go_root/go_can/btn_Compound")]                    Button btn_Compound;

    /// <summary>What the player has picked, by cell: the number of the piece and its kind. Both are 0 for an empty one.</summary>
    readonly List<PKeyValue> curConstList = [];
    /// <summary>
    /// The recipe of the shown piece, or null when it has no next one. IsPicked and the click
    /// handlers depend on it, so ShowSlot sets it before anything else is drawn.
    /// </summary>
    SysBloodEquipCombine? combineVo;

    protected override (string Sealed, string Empty) Notes => ("BloodEquipCompoundView_500", "BloodEquipCompoundView_600");

    bool IsPicked => combineVo is { type: BloodMode.PickedMaterials, formula.Length: > 0 };

    public override void Init()
    {
        base.Init();
        (btn_OnKey.onClick, btn_Compound.onClick) = (OnOneKeyBtnClick, OnCompoundBtnClick);
        grid_const.arrangement = GridArrangement.HorizontalCentered;
    }

    public override void UpdatePos(byte pos)
    {
        // Picks belong to the recipe of the slot being left, so they go before the base page turns
        // to the new one.
        curConstList.Clear();
        base.UpdatePos(pos);
    }

    protected override bool IsReady(byte pos) => Mode.CanCompoundByPos(pos);

    protected override void ShowSlot()
    {
        if (goods is not { } piece) return;
        combineVo = BloodMode.RecipeOf(piece);
        temp_curEquip.Show(piece);
        lab_curEquipName.text = piece.EquipRow?.name ?? "";
        (go_can.Active, go_top.Active) = (combineVo != null, combineVo == null);
        // The first number of target is the kind of piece made; a recipe without a target leaves
        // the cells undrawn.
        if (combineVo?.target is not [var target, ..]) return;
        temp_nextEquip.Show(target);
        lab_nextEquipName.text = GoodsConst.GetGoodsName(target);
        btn_OnKey.Owner.Active = IsPicked;
        ShowConst(combineVo);
    }

    void ShowConst(SysBloodEquipCombine vo)
    {
        // Draws the first row of the formula. For a row of kind 7 and need 3, a picked recipe
        // gives three cells of one piece each, and any other recipe one cell reading owned/3. Only
        // picked cells get a click handler.
        if (vo.formula is not [[var goods, var need, ..], ..]) grid_const.Fill<MaterialItem, Material>([]);
        else if (!IsPicked) grid_const.Fill<MaterialItem, Material>([new(0, goods, need, goods, false)]);
        else grid_const.Fill<MaterialItem, Material>([.. Enumerable.Range(0, (int)need).Select(i => new Material(i, goods, 1, GetListGoods(i).val, true))], OnConstItemBtnClick);
    }

    /// <summary>
    /// Cells beyond the picks get a blank pair, so ShowConst need not check the length.
    /// </summary>
    PKeyValue GetListGoods(int index) => curConstList.ElementAtOrDefault(index) ?? new();

    // ---- picking

    void OnOneKeyBtnClick(SceneObject go)
    {
        if (!IsPicked) return;
        // Starts from nothing, so choices made by hand are replaced and no piece is entered twice.
        curConstList.Clear();
        foreach (uint[] need in combineVo!.formula)
            curConstList.AddRange(GoodsMode.Instance.GetSameGoodsIdListByGoodsId(need[0]).Select(spare => new PKeyValue { key = spare.id, val = spare.goodsId }));
        ShowConst(combineVo);
        if (curConstList.Count < combineVo.formula.Length) MessageManager.ShowError(Word("BloodEquipCompoundView_300"));
    }

    void OnConstItemBtnClick(Material material)
    {
        if (IsPicked) BagGoodsSelecterView.Instance.OpenView([.. combineVo!.formula.Select(need => need[0])], material.Index, OnSelecterOKCB, curConstList);
    }

    void OnSelecterOKCB(int index, List<PKeyValue> picked)
    {
        // An empty choice leaves the cell as it was. The recipe may be gone too, since closing the
        // page clears it while the selector can still answer.
        if (picked.Count == 0 || combineVo == null) return;
        while (curConstList.Count <= index) curConstList.Add(new());
        // The loop above fills the gap with blanks: picking for cell 2 of an empty list gives
        // three entries, of which 0 and 1 stay blank.
        curConstList[index] = new() { key = picked[0].key, val = picked[0].val };
        ShowConst(combineVo);
    }

    // ---- making it

    void OnCompoundBtnClick(SceneObject go)
    {
        if (goods == null || combineVo == null) return;
        // Both tests are needed: blanks count towards the length, so a need of 3 with only cell 2
        // picked has three entries but two empty ones.
        if (IsPicked && (curConstList.Exists(choice => choice.val == 0) || curConstList.Count < combineVo.formula.Sum(need => need[1])))
        {
            MessageManager.ShowError(Word("BloodEquipCompoundView_400"));
            return;
        }
        // Finds the first material the bag holds too little of and leads to its source. When
        // nothing is missing, Find returns null, the pattern fails and the request goes out.
        if (Array.Find(combineVo.formula, need => GoodsMode.Instance.getGoodsCountInBag(need[0]) < need[1]) is [var missing, ..])
            GoodsGuideToGetView.Instance.OpenTheView(missing);
        else BloodControl.Instance.Request_14_58(goods.pos);
    }

    public override void OnReturn()
    {
        // The key works only while the button can be seen, not on the notices for a slot without a
        // piece or recipe.
        if (go_root.Active && go_can.Active) btn_Compound.PressByKey();
    }

    public override void HandleBeforeCloseView()
    {
        curConstList.Clear();
        (combineVo, pos) = (null, 0);
        base.HandleBeforeCloseView();
    }

    sealed class MaterialItem : UIEntry<Material>
    {
        [Child("temp_goods")] ItemContainer temp_goods;
        [Child("go_add")]     SceneObject go_add;
        [Child("amount")]     UILabel amount;

        protected override void Show()
        {
            temp_goods.Show(data.Chosen);
            // The plus sign marks a cell still waiting for a pick. Fixed materials carry their
            // kind from the start and show the owned amount instead, coloured by whether it
            // reaches the need.
            go_add.Active = data.IsPicked && data.Chosen == 0;
            uint owned = GoodsMode.Instance.getGoodsCountInBag(data.Goods);
            amount.text = data.IsPicked ? "" : $"[{(owned < data.Need ? "FF8C8C" : "7BE08F")}]{owned}/{data.Need}";
        }
    }
}
