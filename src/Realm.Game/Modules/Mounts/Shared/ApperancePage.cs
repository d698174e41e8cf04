/*
 * Draws a collection as titled groups of cells in one scroll view, with a price button for the
 * chosen figure. A subclass supplies the scroll view and the item button, keeps curSeclectGoodsId
 * up to date and hands its groups to ShowGroups, which fills each cell through ShowCell. A click
 * on a cell goes back to the subclass through Choose. ShowPrice works apart from the groups and
 * compares what the bag holds with what is needed.
 */
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Mounts.Shared;

/// <summary>A mount or a pair of wings in a collection.</summary>
public sealed record Figure(uint Id, uint Icon, uint Quality, bool IsOwned, bool IsShown, bool IsDue);

/// <summary>What the two collections share: figures in groups, and the chosen one with its price, its attributes and its suit.</summary>
public abstract class ApperancePage<T> : BaseView<T> where T : class, new()
{
    const int TitleHeight = 44;
    const float Missing = 0.5f;

    public override bool IsLazyUI => true;

    [Child("left/modelContainer")]     protected TurningModel RoleModel;
    [Child("left/name")]               protected SceneObject plate;
    [Child("left/zhanli")]             protected PowerLabel power;
    [Child("left/btn_equip")]          protected Button btn_equip;
    [Child("left/btn_equip/tips")]     protected RedDot equipTips;
    [Child("toggle/ckb_pro")]          UIToggle ckb_pro;
    [Child("panel/attrMy")]            SceneObject attrMy;
    [Child("panel/attrMy/Grid")]       protected UIGrid ownGrid;
    [Child("panel/attrAll")]           SceneObject attrAll;
    [Child("panel/attrAll/Grid")]      protected UIGrid suitGrid;
    [Child("panel/attrAll/attrtitle")] protected UILabel attrtitle;
    [Child("panel/attrMy/none")]       protected SceneObject noOwn;
    [Child("panel/attrAll/none")]      protected SceneObject noSuit;

    /// <summary>The chosen figure.</summary>
    protected uint curSeclectGoodsId;

    /// <summary>Its first child is the template of a group.</summary>
    protected abstract UIScrollView Groups { get; }
    protected abstract SceneObject ItemButton { get; }

    /// <summary>
    /// Receives the id of a clicked cell. Cells compare themselves with curSeclectGoodsId only
    /// while they are drawn, so nothing here moves the mark until ShowGroups runs again.
    /// </summary>
    protected abstract void Choose(uint id);

    public override void Init()
    {
        ckb_pro.onChange = ProStateChange;
        ckb_pro.ForceOn();
    }

    /// <summary>
    /// One attribute panel is always the opposite of the other: true shows attrMy, false shows
    /// attrAll.
    /// </summary>
    public void ProStateChange(bool b) => (attrMy.Active, attrAll.Active) = (b, !b);

    /// <summary>Answers how far below the top the group of the chosen figure begins.</summary>
    protected float ShowGroups(IEnumerable<(uint Number, string Title, List<Figure> Figures)> groups)
    {
        var template = Groups.Owner.Child(0)!;
        // Hides all groups, the template included, because the loop below turns on only those that
        // have figures; a group that has become empty would otherwise stay visible.
        foreach (var old in Groups.Owner.Children) old.Active = false;
        float below = 0, chosen = 0;
        foreach (var (number, title, figures) in groups.Where(group => group.Figures.Count > 0))
        {
            // Groups are named by their number, so a later call finds and refills the earlier
            // clone. Two groups with the same number in one call would share one object, and the
            // second would overwrite the first.
            var group = Groups.Owner.Find(number.ToString()) ?? template.Clone(Groups.Owner);
            (group.Name, group.Active, group.LocalPosition) = (number.ToString(), true, template.LocalPosition - Vector3.UnitY * below);
            group.Find("title/label")!.Get<UILabel>()!.text = title;
            var grid = group.Find("grid")!.Get<UIGrid>()!;
            foreach (var (cell, figure) in VoUtils.GetGameObjList(grid, figures.Count)!.Zip(figures)) ShowCell(cell, figure);
            // Taken before this group's height is added, so it is the group's top edge. It stays 0
            // if no group holds the chosen figure.
            if (figures.Exists(figure => figure.Id == curSeclectGoodsId)) chosen = below;
            // Seven figures at three per line make three rows; with cells 100 high the next group
            // starts 44 + 300 = 344 lower. Chunk throws if maxPerLine is below 1.
            below += TitleHeight + figures.Chunk(grid.maxPerLine).Count() * grid.cellHeight;
        }
        Groups.InvalidateBounds();
        return chosen;
    }

    void ShowCell(SceneObject cell, Figure figure)
    {
        UISprite icon = Sprite(cell, "icon"), frame = Sprite(cell, "bg"), ground = Sprite(cell, "diban");
        icon.SetItemIcon(figure.Icon);
        UIUtils.ShowFrame(frame, ground, (int)figure.Quality);
        icon.grey = frame.grey = ground.grey = cell.Find("suo")!.Active = !figure.IsOwned;
        (cell.Find("tips")!.Active, cell.Find("hhhd")!.Active) = (figure is { IsOwned: true, IsShown: true }, figure.IsDue);
        cell.Find("on")!.Active = figure.Id == curSeclectGoodsId;
        // Cells are reused, so the handler is replaced on each drawing to carry the figure now
        // shown.
        cell.Get<Button>()!.onClick = _ => Choose(figure.Id);
    }

    static UISprite Sprite(SceneObject parent, string name) => parent.Find(name)!.Get<UISprite>()!;

    /// <summary>
    /// With 3 held of 5 needed the label reads 3/5 in the "bad" colour, the plus appears, the icon
    /// is half transparent and the red dot is off. Holding exactly the need counts as enough, and
    /// so does a need of 0.
    /// </summary>
    protected void ShowPrice(uint goodsId, uint need)
    {
        uint held = Nurture.Held(goodsId);
        var (icon, label, plus) = (Sprite(ItemButton, "icon"), ItemButton.Find("label")!.Get<UILabel>()!, ItemButton.Find("jia")!);
        if (BaseDataMgr.instance.getGoodsVo(goodsId) is { } item) icon.SetItemIcon(item.icon);
        (label.text, label.color) = ($"{VoUtils.GetStringValue(held)}/{need}", Layouts.Color(held < need ? "bad" : "good"));
        (plus.Active, icon.alpha) = (held < need, held < need ? Missing : 1);
        plus.Get<Button>()!.onClick = _ => Nurture.WhereToGet(goodsId);
        ItemButton.Get<Button>()!.onClick = _ => Nurture.Explain(goodsId);
        equipTips.Show(held >= need);
    }

    public override void OnReturn() => btn_equip.PressByKey();
}
