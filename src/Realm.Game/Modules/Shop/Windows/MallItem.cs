/*
 * Draws one cell of the shop page and can be used again for another offer. The constructor binds
 * the controls and passes changes of the toggle to the caller's action; each Show then replaces
 * the offer and rewrites goods, mark, price and limit. A cell whose offer is outside its sale time
 * is filled all the same but stays hidden.
 */
using System.Globalization;

namespace Realm.Game.Modules.Shop.Windows;

/// <summary>An offer in the shop: its goods, what they cost, how many are left, or which level they need.</summary>
public sealed class MallItem
{
    const string SoldOut = "mall_39";
    const float Spent = 0.5f;

    [Child("")]           UIToggle toggle;
    [Child("item")]       ItemContainer item;
    [Child("item/glow")]  EffectSlot glow;
    [Child("jb")]         UISprite jb;
    [Child("name")]       UILabel name;
    [Child("price")]      UILabel price;
    [Child("price/cur")]  UISprite cur;
    [Child("limit")]      UILabel limit;

    public MallItem(SceneObject node, Action<bool> chosen)
    {
        Node = node;
        Binder.Bind(this, node, nameof(MallItem));
        toggle!.onChange = chosen;
    }

    public SceneObject Node { get; }
    public UIToggle Toggle => toggle;
    public PLimitGoods Offer { get; private set; } = new();

    public void Hide() => Node.Active = false;

    public void Show(PLimitGoods offer)
    {
        Offer = offer;
        (Node.Name, Node.Active) = (offer.id.ToString(CultureInfo.InvariantCulture), IsOnSale(offer));
        // Clears the choice left from the offer before, without telling the caller's action.
        toggle.Set(false, notify: false);
        ShowGoods(offer);
        ShowMark(offer);
        cur.SetItemIcon(VoUtils.GetMoneyIcon(offer.moneyType));
        price.text = offer.price.ToString("#,0");
        name.text = ShopWords.ForJob(offer.name);
        bool locked = MallMode.IsLocked(offer);
        price.Owner.Active = !locked;
        // A locked offer shows its condition in place of the price; one that is open shows what is
        // left, if it has a sum.
        limit.Owner.Active = locked || offer.sum != 0;
        limit.text = locked ? ShopWords.Lock(offer, "MallView_1400", "MallView_1500", "MallView_1600") : ShopWords.Left(offer, "MallView_1700", "MallView_1800");
        // The condition stands at -30, where the price is hidden; a remaining count goes to -60,
        // below a price at -20. A price alone sits at -35.
        limit.Owner.LocalPosition = new(-77, locked ? -30 : -60, 0);
        price.Owner.LocalPosition = new(-24, limit.Owner.Active ? -20 : -35, 0);
    }

    /// <summary>Some offers have their time. Nothing looks at it again until the page is drawn anew.</summary>
    static bool IsOnSale(PLimitGoods offer)
    {
        int now = ServerTime.Instance.Timestamp;
        // A start of 0 means no time limit, and the end is then not looked at. Otherwise both ends
        // count: from 100 to 200, an offer is on sale at 200 but not at 201.
        return offer.startTime == 0 || offer.startTime <= now && now <= offer.endTime;
    }

    void ShowGoods(PLimitGoods offer)
    {
        var goods = offer.items.FirstOrDefault();
        item.Show(goods?.id ?? 0, goods?.count ?? 0);
        item.SetBind(goods?.bind ?? 0);
        // Taps go to the offer.
        item.Owner.Get<UICollider>()?.Enabled = false;
        // A slot drops an effect that comes after the next goods.
        glow.Show(offer.effect.ToString(CultureInfo.InvariantCulture), offer.effect != 0);
    }

    void ShowMark(PLimitGoods offer)
    {
        // Only daily offers are marked as sold out, and that mark goes before the offer's own tag.
        bool isSoldOut = offer is { saleType: MallMode.Daily, count: 0 };
        jb.Owner.Active = isSoldOut || offer.tag != 0;
        jb.spriteName = isSoldOut ? SoldOut : $"mall_{offer.tag}";
        jb.MakePixelPerfect();
        jb.Owner.LocalPosition = isSoldOut ? new(-166.5f, 30, 0) : new(-171, 22.5f, 0);
        item.spriteIcon?.alpha = isSoldOut ? Spent : 1;
    }
}
