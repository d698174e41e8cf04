/*
 * Shows the offers of activity 100015 beside the player's points, and each entry buys through its
 * own EventOffer. ShowList does the drawing. RegisterUpdateHandler keeps what the base page
 * listens to and adds a redraw when the virtual goods in RoleMode change, so the balance and the
 * price colours follow the points.
 */
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Festivals.Carnival;

/// <summary>The mall for carnival points.</summary>
[TextKeys("CarnivalMallView_", 100, 300, 100)]
public sealed class CarnivalMallView : EventActPage<CarnivalMallView>
{
    const uint Points = 900057;

    public override string url => "UI/Carnival/CarnivalMallView.assetbundle";

    [Child("lab_timer")]                  UILabel lab_timer;
    [Child("score")]                      UILabel score;
    [Child("scrollview/scrollview")]      UIScrollView scrollview;
    [Child("scrollview/scrollview/grid")] UIGrid grid;

    protected override uint UsualAct => 100015;
    protected override UILabel TimeLine => lab_timer;
    /// <summary>The same number that the card of <see cref="CarnivalCanBuyTipsView"/> goes by.</summary>
    protected override uint LimitOf(PActData entry) => entry.maxN;

    public override void RegisterUpdateHandler()
    {
        base.RegisterUpdateHandler();
        Listen(RoleMode.Instance, (_, code) => { if (code == RoleMode.UPDATE_GoodsVirtual) ShowList(false); });
    }

    protected override void ShowList(bool resetSV)
    {
        score.text = $"{GoodsMode.Instance.getGoodsCountInBag(Points):N0}";
        grid.Fill<MallItem, EventOffer>(Offers);
        if (resetSV) scrollview.ResetPosition();
    }

    sealed class MallItem : UIEntry<EventOffer>
    {
        /// <summary>What the marks of an entry stand for.</summary>
        const int Tag = 1, Special = 2;

        [Child("bg")]         UISprite bg;
        [Child("tag")]        SceneObject tag;
        [Child("item")]       ItemContainer item;
        [Child("name")]       UILabel name;
        [Child("nums")]       UILabel nums;
        [Child("price")]      UILabel price;
        [Child("price/icon")] UISprite icon;
        [Child("none")]       SceneObject none;
        [Child("btn")]        Button btn;

        protected override void Init() => btn.onClick = _ => data.Buy();

        /// <summary>
        /// Marks are read by position, and a missing one gives 0, so a short list just means no
        /// mark. With other = [0, 1], Tag is set and Special is not.
        /// </summary>
        bool Has(int mark) => data.Entry.other.ElementAtOrDefault(mark) == 1;

        protected override void Show()
        {
            var (goods, count) = data.Sold;
            item.Show(goods, count);
            name.text = GoodsConst.GetGoodsName(goods);
            // A sold-out entry stays in the list, with the none mark in place of its count, tag,
            // price and button.
            nums.text = data.IsSoldOut ? "" : Word("CarnivalMallView.Left", data.Left);
            none.Active = data.IsSoldOut;
            tag.Active = Has(Tag) && !data.IsSoldOut;
            bg.spriteName = Has(Special) ? "dw_1" : "dw_4";
            price.Owner.Active = !data.IsSoldOut;
            price.text = $"{data.Price:N0}";
            // Only the colour tells that the player cannot pay; whether the button is there
            // depends on IsSoldOut alone.
            price.color = Layouts.Color(data.CanPay() ? "gold" : "bad");
            icon.SetItemIcon(GoodsConst.GetIcon(data.Payment));
            btn.SetActive(!data.IsSoldOut);
        }
    }
}
