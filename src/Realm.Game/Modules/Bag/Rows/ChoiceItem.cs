/*
 * Draws one stack that can be picked. Show fills the cell first, because the frame and the name
 * are then read back from it, while the mark follows IsPicked.
 */
namespace Realm.Game.Modules.Bag.Rows;

/// <summary>A stack of the bag in a list from which several are picked.</summary>
readonly record struct Choice(PGoods Goods, bool IsPicked);

sealed class ChoiceItem : UIEntry<Choice>
{
    [Child("")]        ItemContainer cell;
    [Child("pzk")]     UISprite pzk;
    [Child("refine")]  SceneObject refine;
    [Child("go_mark")] SceneObject go_mark;
    [Child("name")]    UILabel name;

    protected override void Init() => cell.initContainer().setTipsActive(false);

    protected override void Show()
    {
        // MyColor and MyName belong to whatever was last shown, so this must come first.
        cell.Show(data.Goods);
        pzk.SetCommon(UIUtils.getItemFrameBorder(cell.MyColor));
        (refine.Active, go_mark.Active, name.text) = (false, data.IsPicked, cell.MyName);
    }
}
