namespace Realm.Game.Modules.Guild.Storage;

/// <summary>A cell of the guild's storage, or of what one could give to it. Several can be chosen.</summary>
public sealed class GuildStorageItem
{
    public delegate void ClickHandler();

    [Child("yes")]      SceneObject m_selectObj;
    [Child("0")]        public ItemContainer m_itemContainer;
    [Child("uptips")]   SceneObject upTips;

    public ClickHandler? handlList;
    bool m_isSelect;

    public GuildStorageItem(SceneObject cell)
    {
        Binder.Bind(this, cell, nameof(GuildStorageItem));
        m_itemContainer!.initContainer();
        m_selectObj!.Active = upTips!.Active = false;
    }

    /// <summary>Cells for that many goods, made from the grid's first.</summary>
    public static List<GuildStorageItem> Fill(UIGrid grid, int count) => [.. (VoUtils.GetGameObjList(grid, count) ?? []).Select(static cell => new GuildStorageItem(cell))];

    /// <summary>Shows goods in the first cells, and nothing in the others.</summary>
    public static void Show(List<GuildStorageItem> cells, List<PGoods> goods, Action<GuildStorageItem, PGoods> tapped)
    {
        foreach (var (i, cell) in cells.Index())
        {
            if (goods.ElementAtOrDefault(i) is not { } one)
            {
                cell.ResetData();
                continue;
            }
            cell.SetData(one);
            cell.SetClickEvent(() => tapped(cell, one));
        }
    }

    public bool IsSelect
    {
        get => m_selectObj.Active;
        set => m_selectObj.Active = m_isSelect = value;
    }

    public void SetClickEvent(ClickHandler handler)
    {
        handlList = handler;
        m_itemContainer.onClick = _ => handlList?.Invoke();
    }

    /// <summary>A tap chooses it, so its tips stay shut.</summary>
    public void SetData(PGoods goods)
    {
        m_itemContainer.setTipsActive(false);
        m_itemContainer.SetItem(goods.goodsId, goods.count, checkEmpty: false);
        m_itemContainer.GoodsInfo = goods;
        m_itemContainer.updateGoodsSprite();
        IsSelect = false;
    }

    public void ResetData()
    {
        m_itemContainer.Show(0);
        m_itemContainer.onClick = null;
        handlList = null;
        IsSelect = upTips.Active = false;
    }

    public void ChangeSelectState() => m_selectObj.Active = !m_selectObj.Active;

    /// <summary>For scripts.</summary>
    public void UpdateInfo() { }
}
