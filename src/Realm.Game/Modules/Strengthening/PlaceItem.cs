/*
 * Draws one cell from its Place record. Show copies the record into the bound widgets: an empty
 * place gets the placeholder icon and the grey position name, a filled one gets the item and its
 * coloured name. NameOf is static, so a name can be had without a cell.
 */
namespace Realm.Game.Modules.Strengthening;

/// <summary>One of the ten places of a set, with what is worn there.</summary>
sealed class PlaceItem : UIEntry<PlaceItem.Place>
{
    public readonly record struct Place(int Number, PGoods? Piece, bool IsChosen, bool HasDot = false);

    [Child("go_equipMark")] SceneObject go_equipMark;
    [Child("icon")]         UISprite icon;
    [Child("item")]         ItemContainer item;
    [Child("wuqi")]         UILabel wuqi;
    [Child("hhhd")]         SceneObject hhhd;

    protected override void Show()
    {
        var (number, piece, isChosen, hasDot) = data;
        (go_equipMark.Active, icon.Owner.Active, item.Owner.Active, hhhd.Active) = (isChosen, piece == null, piece != null, hasDot);
        // Set even while the icon is hidden, so the sprite matches the number whenever the place
        // is empty.
        icon.spriteName = "pos" + number;
        item.Show(piece);
        wuqi.text = piece == null ? "[c=steel]" + VoUtils.GetEquipPosName(number) : NameOf(piece);
    }

    /// <summary>In the colour of its quality.</summary>
    public static string NameOf(PGoods piece) =>
        GoodsConst.ConvertColorFormat(GoodsConst.GetEquipColorInt(piece), true) + GoodsConst.GetGoodsName(piece.goodsId);
}
