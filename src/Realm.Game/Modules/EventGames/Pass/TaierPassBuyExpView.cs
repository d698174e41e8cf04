/*
 * Lists the experience offers from the price table inside the level page, which builds this view
 * and shows it on a tap. Draw runs on showing and on each plain announcement, so a level gained
 * updates the bar and the forecasts.
 */
namespace Realm.Game.Modules.EventGames.Pass;

/// <summary>Sells experience of the pass, and says which level each offer would reach.</summary>
public sealed class TaierPassBuyExpView : SimpleView
{
    public override bool IsLazyUI => true;

    [Child("mask")]           Button mask;
    [Child("lvlInfo/Lvl")]    UILabel lab_lvl;
    [Child("lvlInfo/slider")] UISlider slider_Exp;
    [Child("grid")]           UIGrid grid;

    static TaierPassMode Mode => TaierPassMode.Instance;

    public override void Init()
    {
        base.Init();
        view!.ClosesOnEscape(Hide);
        mask.onClick = OnClose;
    }

    public override void OnRegiest() => Listen(Mode, (_, _) => Draw());

    public override void Show()
    {
        base.Show();
        Draw();
    }

    void Draw()
    {
        PassParts.ShowLevel(lab_lvl, slider_Exp, ofNext: true);
        // An offer is an amount of experience followed by its price; shorter rows are left out
        // because the item reads both.
        grid.Fill<OfferItem, uint[]>([.. (TaierPassMode.Prices?.exp ?? []).Where(offer => offer.Length >= 2)]);
    }

    sealed class OfferItem : UIEntry<uint[]>
    {
        [Child("val")]     UILabel val;
        [Child("desc")]    UILabel desc;
        [Child("btn_buy")] Button btn_buy;

        protected override void Init() => btn_buy.onClick = _ => Buy();

        protected override void Show()
        {
            val.text = $"+{data[0]:N0}";
            // With 40 held at level 3 and 100 needed per level, an offer of 200 spends 60 and then
            // 100, and the 40 left stop at level 5.
            desc.text = Word("TaierPassBuyExpView_200", Mode.CanUpLvlByExp(data[0]));
            btn_buy.text = $"{data[1]:N0}";
            btn_buy.isEnabled = !Mode.IsAtTop;
        }

        void Buy()
        {
            if (GoodsMode.Instance.getGoodsCountInBag(GoodsConst.DIAM_GOODS_ID) >= data[1]) TaierPassControl.Instance.send_29_124(data[0]);
            else GoodsGuideToGetView.Instance.OpenTheView(GoodsConst.DIAM_GOODS_ID);
        }
    }
}
