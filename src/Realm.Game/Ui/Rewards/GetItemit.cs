namespace Realm.Game.Ui.Rewards;

/// <summary>One line of <see cref="GetItemView"/>: it rises until it is out of the way, then waits for the next goods.</summary>
public sealed class GetItemit : Component
{
    const float Speed = 100, Way = 90, FadeWay = 50;

    [OwnState] float top;

    public void SetPGood(PGoodsSimple goods, Vector3 place)
    {
        Owner.LocalPosition = place;
        top = place.Y + Way;
        Owner.Active = true;
        Owner.Get<UIWidget>()?.alpha = 1;
        GoodsConst.GetNameColor(goods.id, out string name, out string color);
        if (Owner.Find("item")?.GetOrAdd<ItemContainer>().initContainer() is { } item)
        {
            item.setTipsActive(false);
            // It lies over the world: clicks go through it.
            item.Owner.Get<UICollider>()?.Enabled = false;
            item.Show(goods.id);
            item.SetBind(goods.bind);
        }
        Owner.Find("name")?.Get<UILabel>()?.text = $"{color}{name}[-] ×{goods.count}";
    }

    protected override void Step()
    {
        Owner.LocalPosition += new Vector3(0, Speed * Platform.Clocks.Delta, 0);
        Owner.Get<UIWidget>()?.alpha = (top - Owner.LocalPosition.Y) / FadeWay;
        if (Owner.LocalPosition.Y > top) Owner.Active = false;
    }
}
