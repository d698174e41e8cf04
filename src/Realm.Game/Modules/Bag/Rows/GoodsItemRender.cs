namespace Realm.Game.Modules.Bag.Rows;

/// <summary>A row of a grid of rewards: the cell "item", filled from [goods, count], a bare id or a <see cref="PGoodsSimple"/>.</summary>
public abstract class GoodsRenderBase : ItemRender
{
    [OwnState] public ItemContainer? item;

    public override void Init()
    {
        base.Init();
        item = FindChild("item")?.GetOrAdd<ItemContainer>().initContainer();
    }

    /// <summary>Data of any other shape leaves the cell as it was.</summary>
    public override void UpdateData(object? obj)
    {
        base.UpdateData(obj);
        switch (obj)
        {
            case uint[] and [var goods, var count, ..]: Show(goods, count); break;
            case uint goods: Show(goods, 1); break;
            case PGoodsSimple simple: Show(simple.id, simple.count); break;
            case ulong[] and [var goods, var count, ..]: Show((uint)goods, count); break;
        }
    }

    void Show(uint goodsId, ulong count)
    {
        item?.setGoods(goodsId);
        item?.updateGoodsSprite();
        item?.setItemCount(count);
    }
}

/// <summary>With the goods' name, in the colour of their quality.</summary>
public sealed class GoodsItemRender : GoodsRenderBase
{
    [OwnState] public UILabel? label;

    public override void Init()
    {
        base.Init();
        label = FindInChild<UILabel>("name");
    }

    public override void UpdateData(object? obj)
    {
        base.UpdateData(obj);
        if (label == null || item == null) return;
        ColorUtils.SetEqNameColor(label, item.MyColor);
        label.text = item.MyName;
    }
}

/// <summary>Only the cell.</summary>
public sealed class GoodsItemRender2 : GoodsRenderBase;

/// <summary>The entry of a filled grid that is itself an item cell.</summary>
public sealed class GoodsCell : UIEntry<(uint Goods, ulong Count)>
{
    [Child("")] ItemContainer cell;

    protected override void Show() => cell.Show(data.Goods, data.Count);
}
