/*
 * Shows the outcome of an upgrade as sections stacked from the top down. OpenView stores the kind
 * and both pieces, and HandleAfterOpenView then fills the sections in a fixed order. Y is the
 * running height they share: each section is placed at it and then adds its own height, so the
 * calls must stay in the order in which the sections appear. A star shows base attributes and
 * perhaps a new one, an awakening base and polish attributes, and a colour only the suit's last
 * attribute.
 */
namespace Realm.Game.Modules.Forging.Recipes;

/// <summary>What a piece has become by one more star, an awakening or a better colour: its attributes before and after.</summary>
public sealed class SynthesisTips : AwaitedView<SynthesisTips>
{
    const byte StarUp = 1, Awaken = 2, Colour = 3;
    /// <summary>
    /// A section is its head plus 25 for each line: three base lines take 50 + 3 * 25 = 125.
    /// </summary>
    const int LineHeight = 25, HeadHeight = 50, PolishHeadHeight = 60, LeastHeight = 200;
    /// <summary>The window without its sections.</summary>
    const int FrameHeight = 290, ButtonRoom = 34;

    public override string url => "UI/Alchemy/SynthesisTips.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsHideMainView => true;
    public override bool isDestroy => true;
    /// <summary>
    /// The same value that SynthesisControl sets before it asks for a composition or a better
    /// colour.
    /// </summary>
    protected override RoleMode.DelayShowsType Delays => RoleMode.DelayShowsType.SynthesisTips;

    [Child("sheet")]             UIWidget sheet;
    [Child("title")]             UITextureLoader title;
    [Child("heading")]           UILabel heading;
    [Child("item")]              ItemContainer item;
    [Child("item/desc")]         UILabel desc;
    [Child("allAttr/attr")]      SceneObject attr;
    [Child("allAttr/newAttr")]   SceneObject newAttr;
    [Child("allAttr/MagicAttr")] SceneObject MagicAttr;
    [Child("allAttr/btn_ok")]    Button btn_ok;

    byte type = StarUp;
    PGoods oldPgoods = new(), newPoods = new();
    /// <summary>How far down the sections reach so far.</summary>
    float Y;

    /// <summary>
    /// If either piece is null nothing is stored or opened. The fields are set before OpenView
    /// because filling the window reads them.
    /// </summary>
    public void OpenView(byte type, PGoods? oldPgoods, PGoods? newPoods)
    {
        if (oldPgoods == null || newPoods == null) return;
        (this.type, this.oldPgoods, this.newPoods) = (type, oldPgoods, newPoods);
        OpenView();
    }

    public override void Init() => btn_ok.onClick = _ => CloseView();
    public override void OnReturn() => btn_ok.PressByKey();

    public override void HandleAfterOpenView()
    {
        // Y and the sections are reset first, since a section without content is skipped and would
        // otherwise keep its earlier state.
        Y = 0;
        attr.Active = newAttr.Active = MagicAttr.Active = false;
        item.Show(newPoods);
        UpdateAttrInfo();
        UpdateBaseAttr();
        UpdateNewAttr();
        UpdateMagicAttrInfo();
        // Three base lines and a new attribute give 125 + 75 = 200, just the least height, and a
        // sheet of 200 + 290 - 34 = 456. Shorter contents are raised to 200, so the button does
        // not move up further.
        float height = Math.Max(Y, LeastHeight);
        btn_ok.Owner.LocalPosition = new(0, -height, 0);
        sheet.height = (int)height + FrameHeight - ButtonRoom;
    }

    /// <summary>
    /// Taken from the new piece, and null if its trans names no suit; both users then show no suit
    /// text.
    /// </summary>
    SysEquipSuit? Suit => BaseDataMgr.instance.GetDataById<SysEquipSuit>(newPoods.trans);

    void UpdateAttrInfo()
    {
        (string picture, desc.text) = type switch
        {
            StarUp => ("sxcg", Word("SynthesisTips_100", newPoods.EquipRow?.StarCount ?? 0)),
            Awaken => ("jxcg", Word("SynthesisTips_200", newPoods.awakenLvl)),
            _ => ("mgcg", Suit?.prefix ?? ""),
        };
        // The same short name picks the texture and, below, the key of the heading, so a new kind
        // needs both.
        title.Load("UI/Synthesis/texture/" + picture);
        heading.text = Word("SynthesisTips." + picture);
    }

    /// <summary>
    /// Rows are matched by position, not by attribute. If the old piece has two rows and the new
    /// one three, the third shows 0 before and gets the extra SynthesisTips_500 text after its
    /// value.
    /// </summary>
    void UpdateBaseAttr()
    {
        if (type == Colour) return;
        uint[][] before = RowsOf(oldPgoods);
        ShowSection(attr, type == StarUp ? "SynthesisTips_300" : "SynthesisTips_400", HeadHeight, [.. RowsOf(newPoods).Select((row, i) => (
            $"{EquipFacts.AttributeName(row[0])}: {(i < before.Length ? VoUtils.GetAttr(before[i][1], row[0]) : "0")}",
            VoUtils.GetAttr(row[1], row[0]) + (i < before.Length ? "" : Word("SynthesisTips_500"))))]);

        // Awaken level 0 gives no rows, so at a first awakening each line starts from 0. Missing
        // attributes become an empty list, and ShowSection then leaves the section hidden.
        uint[][] RowsOf(PGoods piece) => [.. EquipFacts.Pairs((type == StarUp ? piece.EquipRow?.attribute
            : piece.awakenLvl == 0 ? null : VoUtils.GetEquipAwakenVo(piece, piece.awakenLvl)?.attribute) ?? [])];
    }

    void UpdateNewAttr()
    {
        // The new attribute is the last one in polishList, which SynthesisMode stores before it
        // announces success. An empty list does not match the pattern, and no section is shown.
        if (type == StarUp && newPoods.EquipRow is { } row && GoodsConst.hasNewPolishWithStar(row.StarCount, row.transfer)
            && SynthesisMode.Instance.polishList is [.., var polish])
            ShowNew("SynthesisTips_600", PolishLine.Plain(polish.attrKey, polish.attrVal) + Word("SynthesisTips_700"));
        else if (type == Colour && Suit?.attribute is [.., [var attribute, var value, ..]])
            ShowNew("SynthesisTips_800", PolishLine.Plain(attribute, value) + Word("SynthesisTips_900"));

        void ShowNew(string titleKey, string text)
        {
            Place(newAttr, titleKey, HeadHeight + LineHeight);
            newAttr.Write("new", text);
        }
    }

    void UpdateMagicAttrInfo()
    {
        if (type != Awaken || newPoods is not { EquipRow: { } row, EquipData: { } data }) return;
        // Both columns use the new piece's polish values; only the factor differs. The cast cuts
        // off fractions: a factor of 1.5 on 33 gives 49.
        var (before, after) = (PolishLine.Factor(oldPgoods), PolishLine.Factor(newPoods));
        ShowSection(MagicAttr, "SynthesisTips_1000", PolishHeadHeight, [.. data.polishAttrs.Select((polish, i) => (
            string.Format(AttachMagicMode.Instance.GetAttrColor(polish.attrId, polish.attrKey, polish.attrVal, row, i + 1),
                PolishLine.Plain(polish.attrKey, (uint)(before * polish.attrVal))),
            VoUtils.GetAttr((uint)(after * polish.attrVal), polish.attrKey)))]);
    }

    /// <summary>
    /// Without lines it returns before Place, so the section stays hidden and takes no room.
    /// </summary>
    void ShowSection(SceneObject section, string titleKey, int head, List<(string Before, string After)> lines)
    {
        if (lines.Count == 0) return;
        Place(section, titleKey, head + LineHeight * lines.Count);
        var grid = section.Find("grid")!;
        foreach (var (node, line) in VoUtils.GetGameObjList(grid.Get<UIGrid>()!, lines.Count)!.Zip(lines))
        {
            node.Write("cur", line.Before);
            node.Write("new", line.After);
        }
        var arrow = section.Find("jiantou")!;
        // Centres the arrow on the lines: with one line it sits level with the grid, with three it
        // moves down by 25 * 2 / 2 = 25.
        arrow.LocalPosition = arrow.LocalPosition with { Y = grid.LocalPosition.Y - LineHeight * (lines.Count - 1) / 2f };
    }

    /// <summary>
    /// Positions count upwards, so depth is negative. After a first section of 125 the next one
    /// lies at -125.
    /// </summary>
    void Place(SceneObject section, string titleKey, int height)
    {
        (section.Active, section.LocalPosition) = (true, new(0, -Y, 0));
        section.Write("title", Word(titleKey));
        Y += height;
    }
}
