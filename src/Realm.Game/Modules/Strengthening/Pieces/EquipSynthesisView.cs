/*
 * Shows a worn piece beside the same piece with its next star, and sends the request that uses up
 * star stones and spare pieces for it. ShowChosen looks up the recipe and its target; the rest of
 * the page reads curCombineVo, where null means that nothing can be made. Spare pieces get into
 * selectEquip through the list or OnOkAll, and UpdateMaterial redraws the cost cells from it. OnOk
 * checks the goods and hands the ids to sendMsg of the base, which calls SendRequest. The outcome
 * arrives in ResultCame, which ends the attempt with Succeeded or Failed.
 */
namespace Realm.Game.Modules.Strengthening.Pieces;

/// <summary>A worn piece gains a star for star stones and spare pieces.</summary>
public sealed class EquipSynthesisView : SparesPage<EquipSynthesisView>
{
    const uint RecipePage = 2, StarStone = 100101, FirstSpareIcon = 191211, SpareSource = 170806;
    const int LeastColor = 5;
    /// <summary>
    /// Used to turn a recipe's target into the id for the slot and job at hand. Slot 1 and job 1
    /// add 1,000,000 + 100,000, which is exactly TargetBase; slot 3 and job 2 add 3,200,000.
    /// </summary>
    const uint SlotStep = 1_000_000, JobStep = 100_000, TargetBase = 1_100_000;
    const byte StarQuote = 1, StarResult = 1;
    const string Success = "10066", Failure = "10549", SuccessSound = "131108";

    static readonly Vector3 Aside = new(-8, 180, 0), Alone = new(157, 180, 0);

    public override int panelID => Function.EquipSynthesis;

    [Child("nowIcon")]               ItemContainer nowIcon;
    [Child("nowIcon/pos")]           UISprite nowPos;
    [Child("nowIcon/name")]          UILabel lab_nowName;
    [Child("nowIcon/attr")]          SceneObject go_nowAttr;
    [Child("nowIcon/attr/grid")]     UIGrid nowAttr;
    [Child("icon")]                  ItemContainer nextIcon;
    [Child("icon/name")]             UILabel lab_nextName;
    [Child("icon/attr/grid")]        UIGrid nextAttr;
    [Child("none")]                  SceneObject go_none;
    [Child("none/tip")]              UILabel lab_none;
    [Child("none/peak")]             SceneObject peak;
    [Child("material")]              SceneObject go_material;
    [Child("material/grid")]         UIGrid gri_material;
    [Child("synthesis")]             SceneObject go_synthesis;
    [Child("synthesis/Label")]       SceneObject lab_desc;
    [Child("synthesis/autoTog")]     AutoPurchase autoTog;
    [Child("synthesis/btn_ok")]      Button btn_go;
    [Child("synthesis/btn_ok_All")]  Button btn_oneKey;

    PGoods? curMainEquip => Chosen;
    /// <summary>
    /// ShowChosen alone sets these. Whenever curCombineVo is set, both rows are too, and the code
    /// relies on that where it writes an exclamation mark after them.
    /// </summary>
    SysEquipVo? curMainEquipVo, curTargetEquipVo;
    /// <summary>The recipe for the piece's next star; none when there is none.</summary>
    SysCombineVo? curCombineVo;

    protected override string SetWord => "EquipSynthesisView_300";
    protected override Dictionary<byte, bool> Dots => Growth.showEquip1Tips;
    protected override AutoPurchase? Purchase => autoTog;
    protected override AutoPurchase.Texts PurchaseTexts =>
        new("EquipSynthesisView_200", "EquipSynthesisView_100", "EquipSynthesisView_1100", "EquipSynthesisView_1000",
            "EquipSynthesisView_1200", "EquipSynthesisView_1300");
    /// <summary>
    /// Also true without a recipe or a spare cost, since NeededPieces is then 0. OnOk therefore has
    /// to test curCombineVo before it asks this.
    /// </summary>
    protected override bool HasEnough => selectEquip.Count >= NeededPieces;
    protected override string EnoughWord => "EquipSynthesisView_900";
    protected override List<PGoods> Candidates => SynthesisMode.Instance.GetEquipCompose(curMainEquipVo);

    /// <summary>
    /// Reads just the first number of the recipe's cost; a missing or empty cost gives 0, and
    /// UpdateMaterial then adds no cell for spare pieces.
    /// </summary>
    int NeededPieces => curCombineVo?.cost is [var count, ..] ? (int)count : 0;

    protected override uint GetEquipid() => SpareSource;

    /// <summary>Whether a piece could have its next star now, but for the spare pieces.</summary>
    public static bool CanGrow(PGoods piece) =>
        piece.EquipRow is { } row && SynthesisMode.Instance.CheckEquipCanCompose(row) && SynthesisMode.Instance.IsEnoughCost(row, false);

    public override void Init()
    {
        base.Init();
        (btn_go.onClick, btn_oneKey.onClick) = (_ => OnOk(), _ => OnOkAll());
    }

    public override void RegisterUpdateHandler()
    {
        base.RegisterUpdateHandler();
        Listen(SynthesisMode.Instance, ResultCame);
    }

    void ResultCame(object sender, int code)
    {
        switch (code)
        {
            case SynthesisMode.UPDATE_SYNTHESISFAILURE: Failed(Failure); break;
            case SynthesisMode.UPDATE_SYNTHESISSUCCESFUL:
                Succeeded(StarResult, Success);
                SoundMgr.Instance.PlayUIAudio(SuccessSound, 0, true);
                break;
        }
    }

    // ---- the piece

    protected override bool HasDot(PGoods piece) => CanGrow(piece);

    /// <summary>
    /// The order matters: rows first, then ForgetSpare, then the drawing. ForgetSpare may redraw an
    /// open list from Candidates, which reads curMainEquipVo, and UpdateMaterial at the end needs
    /// the new recipe and the emptied selection.
    /// </summary>
    protected override void ShowChosen()
    {
        curMainEquipVo = curMainEquip?.EquipRow;
        // The star count picks the recipe within the grade's list: 1 star reads index 0, 3 stars
        // read index 2. No stars give index -1, and a fully starred piece may run past the end;
        // ElementAtOrDefault answers both with null instead of throwing.
        curCombineVo = curMainEquipVo is { color: >= LeastColor } row
            ? SynthesisMode.Instance.GetSubMenuList(RecipePage, (uint)row.grade).ElementAtOrDefault(row.StarCount - 1) : null;
        curTargetEquipVo = curCombineVo?.target is [var target, ..]
            ? BaseDataMgr.instance.getEquipVo((target + SlotStep * (uint)equipPos + JobStep * (uint)MeVo.instance.job).Less(TargetBase)) : null;
        // A recipe whose target has no row counts as no recipe, so that later code can test
        // curCombineVo alone.
        if (curTargetEquipVo == null) curCombineVo = null;
        ForgetSpare();

        nowPos.spriteName = curMainEquip == null ? "pos" + equipPos : "";
        UdpateIcon(nowIcon, lab_nowName, nowAttr, curMainEquipVo);
        if (curMainEquip == null) lab_nowName.text = Word("EquipSynthesisView_500");
        UdpateIcon(nextIcon, lab_nextName, nextAttr, curTargetEquipVo);
        // Without a piece the star count is null, which equals no number: isMax is then false and
        // the ordinary hint appears instead of the peak.
        bool can = curCombineVo != null, isMax = curMainEquipVo?.StarCount == GoodsConst.getEquipMaxStarbyTransfer(curSet);
        (nextIcon.Owner.Active, go_synthesis.Active, go_none.Active) = (can, can, !can);
        nowIcon.Owner.LocalPosition = can ? Aside : Alone;
        go_nowAttr.Active = curMainEquipVo != null;
        if (can)
            lab_desc.Active = GoodsConst.getEquipPolishCount(curMainEquipVo!.StarCount, curSet)
                < GoodsConst.getEquipPolishCount(curTargetEquipVo!.StarCount, curSet);
        else
        {
            HideSpare();
            peak.Active = isMax;
            lab_none.text = Word(isMax ? "EquipSynthesisView_600" : "EquipSynthesisView_700");
        }
        // Hidden only for a piece at its top. One that merely fails the conditions, or an empty
        // slot, still shows which goods the operation takes.
        go_material.Active = can || !isMax;
        UpdateMaterial();
    }

    /// <summary>The worn piece as it is, or as it would be.</summary>
    void UdpateIcon(ItemContainer cell, UILabel name, UIGrid attributes, SysEquipVo? row)
    {
        // A copy, because goodsId is overwritten next; on curMainEquip itself that would turn the
        // worn piece into the target. A row is passed only when a piece is chosen, so there is
        // something to copy.
        var shown = row == null ? null : curMainEquip!.ShallowCopy();
        shown?.goodsId = (uint)row!.id;
        cell.Show(shown);
        name.text = row == null ? "" : GoodsConst.ConvertColorFormat(row.color, true) + Word("EquipSynthesisView_400", row.StarCount);
        attributes.Fill<AttributeRow, uint[]>([.. EquipFacts.Pairs(row?.attribute ?? [])]);
    }

    // ---- what it takes

    protected override void PurchaseChanged() { }

    protected override void UpdateMaterial()
    {
        // The icon follows the target's tier, or the open set when there is no target: tier 2
        // gives 191211 + 2 = 191213.
        uint spareIcon = FirstSpareIcon + (uint)(curTargetEquipVo?.transfer ?? curSet);
        // Without a recipe both cells get a need of 0, which makes them show the goods with no
        // amount and no reaction to a tap.
        List<Material> cells = curCombineVo == null
            ? [new(StarStone, 0, false, null), new(spareIcon, 0, false, null)]
            : [.. EquipFacts.Pairs(curCombineVo.formula).Select(row => new Material(row[0], (int)row[1], false, null))];
        if (curCombineVo != null && NeededPieces > 0)
            cells.Add(new(spareIcon, NeededPieces, true, UpateSelectEquip) { Chosen = selectEquip.Count });
        gri_material.Fill<MaterialCell, Material>(cells);
        lab_ItemListDesc.text = Word("EquipSynthesisView_800", selectEquip.Count, NeededPieces, HasEnough ? "[00cc2d]" : "[DB0606]");
        autoTog.Refresh();
    }

    /// <summary>
    /// Does not tick one by one as the base does, but takes the first NeededPieces candidates at
    /// once, or fewer if the bag has fewer. A lack of stones opens the guide, yet the ticks stay.
    /// </summary>
    protected override void OnOkAll()
    {
        if (curCombineVo == null)
        {
            MessageManager.Show(Word("SynthesisView_100"));
            return;
        }
        selectEquip.Clear();
        selectEquip.AddRange(Candidates.Take(NeededPieces));
        // The selection was changed without the chooser, so a list that is open must be drawn
        // again to show the new ticks.
        RedrawSpare();
        if (MissingMaterial(curCombineVo.formula) is { } missing) GoodsGuideToGetView.Instance.OpenTheView(missing);
        UpdateMaterial();
    }

    // ---- the next star

    public override void OnReturn() => btn_go.PressByKey();

    /// <summary>
    /// The checks run from the recipe to the stones to the spare pieces, and the first that fails
    /// decides what opens. With the purchase toggle on, both shortages are let through and sendMsg
    /// asks the toggle instead.
    /// </summary>
    void OnOk()
    {
        if (curCombineVo == null) MessageManager.Show(Word("SynthesisView_100"));
        else if (!autoTog.IsOn && MissingMaterial(curCombineVo.formula) is { } missing) GoodsGuideToGetView.Instance.OpenTheView(missing);
        else if (!autoTog.IsOn && !HasEnough) GoodsGuideToGetView.Instance.OpenTheView(GetEquipid());
        else sendMsg([curMainEquip!.id, .. selectEquip.Select(piece => piece.id)]);
    }

    /// <summary>
    /// The quote is asked for the recipe, the slot and the pieces ticked at this moment. False
    /// means that no request went out.
    /// </summary>
    protected override bool AskPrice()
    {
        if (curMainEquip == null || curCombineVo == null) return false;
        SynthesisControl.Instance.RequestAutoBuyInfo(StarQuote, curCombineVo.id, (byte)curMainEquipVo!.pos, getCurSelectMaterial());
        return true;
    }

    /// <summary>
    /// The worn piece is not passed separately: OnOk has put its id at the head of the list, before
    /// the spare pieces.
    /// </summary>
    protected override void SendRequest(PGoods piece, List<uint> list, bool isAutoBuy) =>
        SynthesisControl.Instance.RequestCompose(curCombineVo!.id, isAutoBuy, list);

    /// <param name="Need">0 only shows what it would take.</param>
    /// <param name="IsSpare">Pieces that the player chooses.</param>
    readonly record struct Material(uint Goods, int Need, bool IsSpare, Action? Choose)
    {
        public int Chosen { get; init; }
    }

    sealed class MaterialCell : UIEntry<Material>
    {
        [Child("item")]   ItemContainer ic;
        [Child("amount")] UILabel amount;
        [Child("add")]    SceneObject add;
        [Child("name")]   UILabel name;

        protected override void Show()
        {
            // Spare pieces count by what is ticked, not by what the bag holds: with 1 of 3 ticked
            // the cell reads 1/3 even if ten lie in the bag.
            long held = data.IsSpare ? data.Chosen : GoodsMode.Instance.getGoodsCountInBag(data.Goods);
            bool lacks = held < data.Need;
            ic.Show(data.Goods);
            name.text = GoodsConst.GetGoodsName(data.Goods);
            amount.text = data.Need == 0 ? ""
                : $"{(lacks ? "[c=bad]" : "")}{held}/{data.Need}";
            add.Active = lacks;
            // A cell with Choose opens the list even when it is satisfied, so that the choice can
            // still be changed. The others react only while goods are lacking, and lead to where
            // these are found.
            ic.onClick = data.Choose is { } choose ? _ => choose()
                : lacks ? _ => GoodsGuideToGetView.Instance.OpenTheView(data.Goods) : null;
        }
    }

    sealed class AttributeRow : UIEntry<uint[]>
    {
        [Child("name")]  UILabel name;
        [Child("value")] UILabel value;

        /// <summary>
        /// The pair holds the attribute first and its value second; GetAttr takes them the other
        /// way round.
        /// </summary>
        protected override void Show() => (name.text, value.text) = (EquipFacts.AttributeName(data[0]), VoUtils.GetAttr(data[1], data[0]));
    }
}
