namespace Realm.Game.Modules.FightElves;

/// <param name="Goods">None for a cell that only fills its page.</param>
public readonly record struct BagPiece(PGoods? Goods, bool IsChosen = false, bool IsWorn = false, bool IsBetter = false, Action<PGoods>? Tap = null);

/// <summary>Pieces of the bag in pages of twenty, which tabs narrow down to one type of elf.</summary>
public sealed class PieceBag
{
    const int InPage = 20;

    [Child("togs/0")]   UIToggle tog_all;
    [Child("togs/1")]   UIToggle tog_a;
    [Child("togs/2")]   UIToggle tog_b;
    [Child("togs/3")]   UIToggle tog_c;
    [Child("btn_up")]   Button btn_up;
    [Child("btn_down")] Button btn_down;
    [Child("lab_page")] UILabel lab_page;

    readonly UIScrollView scroll;
    readonly UIGrid grid;

    /// <summary>The type of elf that is listed; 0 for all.</summary>
    public int Type { get; private set; }
    /// <summary>Counted from 1.</summary>
    public int Page { get; private set; } = 1;
    int pages = 1;

    /// <param name="onFilter">Another type is listed: fill it again.</param>
    public PieceBag(SceneObject root, string list, Action onFilter)
    {
        Binder.Bind(this, root, nameof(PieceBag));
        scroll = root.Find(list)!.Get<UIScrollView>()!;
        grid = root.Find(list + "/grid")!.Get<UIGrid>()!;
        foreach (var (type, tab) in new[] { tog_all!, tog_a!, tog_b!, tog_c! }.Index())
            tab.onChange = on =>
            {
                if (!on) return;
                (Type, Page) = (type, 1);
                scroll.ResetPosition();
                onFilter();
            };
        (btn_up!.onClick, btn_down!.onClick) = (UpOnClick, DownOnClick);
        scroll.onDragFinished = () => Turn(1 + (int)MathF.Round(scroll.Owner.LocalPosition.Y / PageHeight));
    }

    /// <summary>Each layout gives a page whole lines.</summary>
    float PageHeight => grid.cellHeight * InPage / grid.maxPerLine;

    /// <summary>All types, from the first page on.</summary>
    public void Open() => tog_all.ForceOn();

    public bool Lists(PGoods piece) => piece.EquipRow is { } row && (Type == 0 || row.job == Type);

    /// <summary>What the page in view lists.</summary>
    public IEnumerable<T> InView<T>(List<T> all) => all.Skip((Page - 1) * InPage).Take(InPage);

    public void Show(List<BagPiece> pieces)
    {
        pages = Math.Max(1, (pieces.Count + InPage - 1) / InPage);
        grid.Fill<PieceCell, BagPiece>([.. pieces, .. Enumerable.Repeat(default(BagPiece), pages * InPage - pieces.Count)]);
        if (Page > pages) Turn(pages);
        else Write();
    }

    /// <summary>What was chosen is used up: the rest begins at the first page.</summary>
    public void ToStart() => Turn(1);

    void UpOnClick(SceneObject go) => Turn(Page - 1);
    void DownOnClick(SceneObject go) => Turn(Page + 1);

    void Turn(int page)
    {
        Page = Math.Clamp(page, 1, pages);
        grid.Get<UIList>()!.ScrollTo((Page - 1) * InPage);
        Write();
    }

    void Write() => lab_page.text = $"{Page}/{pages}";
}

/// <summary>A piece that can be ticked: the block "elfpiece".</summary>
public sealed class PieceCell : UIEntry<BagPiece>
{
    [Child("")]                ItemContainer cell;
    [Child("sellect/sellect")] SceneObject sellect;
    [Child("equiped")]         SceneObject equiped;
    [Child("uptips")]          SceneObject uptips;

    protected override void Show()
    {
        cell.Show(data.Goods);
        (sellect.Active, equiped.Active, uptips.Active) = (data.IsChosen, data.IsWorn, data.IsBetter);
        cell.onClick = data is { Goods: { } piece, Tap: { } tap } ? _ => tap(piece) : null;
    }
}
