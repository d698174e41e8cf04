/*
 * Supplies a LookPage with titles and shows the one tried on over the hero in go_titleItem. Draw
 * fills the grid with TitleCells, and Place then moves the wide ones onto lines of their own,
 * relying on the order that LooksOf gives. In each Update the page tells the cells how far the
 * list reaches, so that effects beyond its edge are switched off.
 */
namespace Realm.Game.Modules.Wardrobe;

/// <summary>Tries on titles: they stand over the hero. <see cref="RoleMode"/> owns and wears them.</summary>
public sealed class RoleDecorate_Title_DressView : LookPage<RoleDecorate_Title_DressView, SysTitleVo>
{
    [Child("list")]            SceneObject list;
    [Child("go_titleItem")]    SceneObject go_titleItem;
    [Child("go_titleItem/bg")] UIWidget ground;

    protected override int Summed => Function.Decorations4;
    protected override int TypesOf => 65800;
    protected override string Words => nameof(RoleDecorate_Title_DressView);
    protected override (IMode Mode, int Code) Source => (RoleMode.Instance, RoleMode.UPDATE_TITLE_LIST);
    protected override SysTitleVo? Worn => BaseDataMgr.instance.GetDataById<SysTitleVo>(RoleMode.Instance.CurTitle);

    /// <summary>The short ones, which share a line, come before those that take one alone.</summary>
    protected override List<SysTitleVo> LooksOf(int type) =>
        [.. BaseDataMgr.instance.GetItems<SysTitleVo>(title => title.rare == type && RoleMode.HasLook(title)).OrderBy(title => title.len).ThenBy(title => title.id)];

    protected override bool IsOwned(SysTitleVo title) => RoleMode.Instance.HaveTitle((uint)title.id);
    protected override bool IsWorn(SysTitleVo title) => RoleMode.Instance.IsCurTitle((uint)title.id);
    protected override void PutOn(SysTitleVo title) => RoleMode.Instance.PutOnTitle((uint)title.id);

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        // Asked for after the base has opened the page, so what is already known is drawn first.
        RoleMode.Instance.RequestTitleList();
    }

    protected override void Draw(List<SysTitleVo> titles)
    {
        grid_.Fill<TitleCell, TitleLook>([.. titles.Select(title => new TitleLook(title, IsOwned(title), IsWorn(title), title == shown))], look => Try(look.Row));
        // Has to follow Fill, because it moves the cells that Fill has laid out.
        Place(titles);
    }

    /// <summary>
    /// Titles with a len of 0 must come first. They stand two to a line where the grid puts them,
    /// and their place is reckoned only so that the first wide one knows the last line. With cells
    /// of 200 by 60, three narrow titles end at Y -60; a wide fourth goes to X 100 and Y -120, the
    /// next to Y -180.
    /// </summary>
    void Place(List<SysTitleVo> titles)
    {
        var at = Vector2.Zero;
        for (int i = 0; i < titles.Count; i++)
        {
            bool isWide = titles[i].len > 0;
            if (isWide) at = new(grid_.cellWidth / 2, i == 0 ? 0 : at.Y - grid_.cellHeight);
            else at = new(i % 2 * grid_.cellWidth, -(i / 2) * grid_.cellHeight);
            if (isWide) grid_.Owner.Child(i)!.LocalPosition = new(at, 0);
        }
        // The cells were moved by hand, so the scroll bounds have to be measured again.
        sv_.InvalidateBounds();
    }

    protected override void ShowModel(SysTitleVo? title)
    {
        go_titleItem.Active = title != null;
        if (title != null) RoleMode.SetTitleTools(go_titleItem, title, ground, on: true);
    }

    /// <summary>The list does not cut effects off at its edge.</summary>
    public override void Update()
    {
        base.Update();
        // Half the visible height, turned into world units: a view 400 high at scale 0.5 reaches
        // 100 up and down from the middle.
        float reach = sv_.panel.GetViewSize().Y / 2 * list.WorldScale.Y;
        foreach (var cell in grid_.Owner.Children) cell.Entry<TitleCell, TitleLook>()?.KeepEffectNear(list.Position, reach);
    }
}

public sealed record TitleLook(SysTitleVo Row, bool IsOwned, bool IsWorn, bool IsShown);

/// <summary>A title among others; veiled while it is not owned.</summary>
public sealed class TitleCell : UIEntry<TitleLook>
{
    [Child("title")]          SceneObject title;
    [Child("title/bg")]       UIWidget bg;
    [Child("title/0/effect")] SceneObject effect;
    [Child("mask")]           SceneObject mask;
    [Child("on")]             SceneObject on;
    [Child("worn")]           SceneObject worn;

    /// <summary>
    /// The title this cell was last drawn for, null before the first time.
    /// </summary>
    SysTitleVo? drawn;
    bool hasEffect;

    protected override void Show()
    {
        // The name and the three marks are set before the early return, since they can change
        // while the title stays the same.
        node.Name = data.Row.id.ToString();
        (mask.Active, on.Active, worn.Active) = (!data.IsOwned, data.IsShown, data.IsWorn);
        // Drawn again, an effect would begin anew.
        if (drawn == data.Row) return;
        drawn = data.Row;
        RoleMode.SetTitleTools(title, data.Row, bg, on: false);
        // Remembered right after SetTitleTools, because KeepEffectNear switches effect.Active
        // later and it would no longer tell whether the title has one.
        hasEffect = effect.Active;
    }

    public void KeepEffectNear(Vector3 middle, float reach)
    {
        // Compares heights in the world: with the middle at 0 and a reach of 100, a cell at 99
        // keeps its effect and one at 100 loses it.
        if (hasEffect) effect.Active = MathF.Abs(node.Position.Y - middle.Y) < reach;
    }
}
