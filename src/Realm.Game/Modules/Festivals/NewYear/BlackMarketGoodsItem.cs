/*
 * Fills one black market row from its PGiftBlackMarket and sends the purchase when its button is
 * clicked. Show passes the entry's data to SetData, and the click reads the id from that same
 * data.
 */
namespace Realm.Game.Modules.Festivals.NewYear;

/// <summary>Something on the black market.</summary>
public sealed class BlackMarketGoodsItem : UIEntry<PGiftBlackMarket>
{
    [Child("go_price/sp_moneyIcon")] UISprite sp_moneyIcon;
    [Child("go_price/lab_price")]    UILabel lab_price;
    [Child("temp_goodsItem")]        ItemContainer temp_goodsItem;
    [Child("temp_goodsItem/go_flag")] UISprite go_flag;
    [Child("lab_name")]              UILabel lab_name;
    [Child("btn_buy")]               Button btn_buy;

    protected override void Init() => btn_buy.onClick = OnBuyBtnClick;
    protected override void Show() => SetData(data);

    public void SetData(PGiftBlackMarket data)
    {
        lab_price.text = $"{data.price:N0}";
        sp_moneyIcon.SetItemIcon(VoUtils.GetMoneyIcon(data.priceType));
        // Only 0 counts as sold out; any other number, even a negative one, keeps the button
        // enabled. The caption follows the same test.
        btn_buy.isEnabled = data.remainTimes != 0;
        btn_buy.text = Word(data.remainTimes != 0 ? "NewYear_BlackMarketView_300" : "NewYear_BlackMarketView_400");
        temp_goodsItem.Show(data.goodsId, data.num);
        GoodsConst.GetNameColor(data.goodsId, out string name, out Color32 color);
        (lab_name.text, lab_name.color) = (name, color);
        // A tag of 3 gives the sprite mall_3. A tag of 0 or a missing table row clears the flag,
        // so none is left from earlier data.
        go_flag.spriteName = BaseDataMgr.instance.GetDataById<SysGiftBlackmarket>(data.id) is { tag: not 0 } row ? $"mall_{row.tag}" : "";
    }

    public void OnBuyBtnClick(SceneObject go) => NewYearActivityControl.Instance.Request_29_115(data.id);
}
