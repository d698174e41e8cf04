namespace Realm.Game.Modules.Bag.Rows;

/// <summary>A row that holds the cell "item".</summary>
[Unbuilt]
public class GoodsItemRender2 : ItemRender
{
    [OwnState] public ItemContainer? item;

    public override void Init()
    {
        base.Init();
        item = FindChild("item")?.GetOrAdd<ItemContainer>().initContainer();
    }

    public override void UpdateData(object? obj)
    {
        base.UpdateData(obj);
        if (obj is uint goodsId) item?.Show(goodsId);
    }
}

/// <summary>The same with the label "name".</summary>
[Unbuilt]
public class GoodsItemRender : GoodsItemRender2
{
    [OwnState] public UILabel? label;

    public override void Init()
    {
        base.Init();
        label = FindInChild<UILabel>("name");
    }
}
