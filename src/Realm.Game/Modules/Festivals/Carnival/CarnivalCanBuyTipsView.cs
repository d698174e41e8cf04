/*
 * Shows one goods item with its name and leads to the carnival's mall on a click. OpenTheView is
 * the way in: it stores the goods id before OpenView, because HandleAfterOpenView reads it to fill
 * the card and then starts the timer that closes it.
 */
namespace Realm.Game.Modules.Festivals.Carnival;

/// <summary>A card in the corner: the points reach something in the carnival's mall. It goes by itself.</summary>
public sealed class CarnivalCanBuyTipsView : BaseView<CarnivalCanBuyTipsView>
{
    const float Seconds = 10;
    const uint Mall = 1;

    public override string url => "UI/Tips/CarnivalCanBuyTipsView.assetbundle";
    public override Kind Kind => Kind.Card;
    public override ViewLayer layerType => ViewLayer.LowMiddleLayer;
    public override bool isDestroy => true;
    public override bool IsCloseCantrol => false;
    public override bool IgnoresKeys => true;

    [Child("anchor/btn_close")] Button btn_close;
    [Child("anchor/item")]      ItemContainer item;
    [Child("anchor/btn_use")]   Button btn_use;
    [Child("anchor/name")]      UILabel name;

    uint goodsId;

    public void OpenTheView(uint pgoods)
    {
        goodsId = pgoods;
        OpenView();
    }

    public override void Init()
    {
        btn_close.onClick = OnCloseClick;
        btn_use.onClick = OnGoodsClick;
    }

    public override void HandleAfterOpenView()
    {
        item.Show(goodsId);
        name.text = GoodsConst.GetGoodsName(goodsId);
        Opening.After(Seconds, CloseView);
    }

    public void OnCloseClick(SceneObject o) => CloseView();

    public void OnGoodsClick(SceneObject go)
    {
        CloseView();
        // CarnivalRootView.OpenView takes this array apart: first the way to a page, then the
        // option, where 1 makes CarnivalView begin with its mall tab.
        CarnivalRootView.Instance.OpenView(new uint[] { Function.CarnivalPage1, Mall });
    }
}
