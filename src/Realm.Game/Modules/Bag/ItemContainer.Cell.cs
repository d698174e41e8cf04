using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Bag;

// The cell as a common part: of any size, and filled by one call.
public sealed partial class ItemContainer : ILaidOut
{
    /// <summary>The size for which the parts of a cell are drawn.</summary>
    const int DrawnSize = 96;
    /// <summary>On the screen its count is never smaller than this.</summary>
    const float LeastCountSize = 14;

    /// <summary>From the drawn size to the one in the layout; 0 for a cell that code has put on some object.</summary>
    float sizeScale;

    /// <summary>A kind of goods; a tap explains it. Goods 0 leave the cell empty.</summary>
    public void Show(uint goodsId, ulong count = 1)
    {
        initContainer();
        if (goodsId == 0) Clear();
        else SetItem(goodsId, count, checkEmpty: false);
    }

    /// <summary>A record of the player or of somebody else, with its count and all that it has grown by.</summary>
    public void Show(PGoods? goods)
    {
        Show(goods?.goodsId ?? 0);
        if (goods == null) return;
        GoodsInfo = goods;
        updateGoodsSprite();
    }

    /// <summary>The cell is scaled as a whole; what the layout wrote into it keeps the size and place that were written.</summary>
    void ILaidOut.LaidOut()
    {
        if (Owner.Get<UIWidget>() is not { } place) return;
        float scale = (float)place.width / DrawnSize;
        (place.width, place.height) = (DrawnSize, DrawnSize);
        foreach (var part in Owner.Children) part.PlaceLocally(part.LocalPosition / scale, part.LocalRotation, part.LocalScale / scale);
        Owner.LocalScale *= scale;
        sizeScale = Owner.LocalScale.X;
    }

    void TakeSize()
    {
        if (sizeScale == 0) return;
        // A list gives its copies the scale 1.
        Owner.LocalScale = new(sizeScale);
        labelNumber?.fontSize = Math.Max(labelNumber.fontSize, (int)(LeastCountSize / sizeScale));
        ItemManager.Instance.InitItem(Owner, ItemManager.EMPTY_ICON);
    }
}
