namespace Realm.Game.Modules.MonsterAtlas.Books;

/// <summary>A slot of the feeding page. Its plus opens the bag of cards and ink, its cross empties it.</summary>
sealed class StarAddItem
{
    readonly ItemContainer item;
    readonly SceneObject m_itemIcon, add_icon, m_delect;
    /// <summary>For what was eaten here: a burst, and the balls that fly from it.</summary>
    public readonly EffectSlot effect;
    public readonly List<EffectSlot> balls;

    public PGoods? m_goods { get; private set; }
    public bool m_isUse => m_goods != null;

    public StarAddItem(SceneObject go, IllustratedPromoteStarView page)
    {
        (m_itemIcon, add_icon, m_delect) = (go.Find("itemIcon")!, go.Find("add_icon")!, go.Find("delect")!);
        item = m_itemIcon.Get<ItemContainer>()!;
        effect = go.Find("light")!.Get<EffectSlot>()!;
        balls = [.. go.Find("balls")!.Children.Select(ball => ball.Get<EffectSlot>()!)];
        add_icon.Get<Button>()!.onClick = _ => MonsterBookBagView.Instance.OpenView();
        m_delect.Get<Button>()!.onClick = _ =>
        {
            if (m_goods is { } goods) page.Remove(goods);
        };
    }

    public void SetIconData(PGoods? goods)
    {
        m_goods = goods;
        m_itemIcon.Active = m_delect.Active = m_isUse;
        add_icon.Active = !m_isUse;
        item.Show(goods);
    }
}
