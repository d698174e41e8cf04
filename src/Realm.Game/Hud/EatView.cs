/*
 * Shows how many elixirs the bag holds and drinks one on a click or by key. Opening the view and
 * UPDATE_GOODS both lead to UpdateNum, so the count follows the bag. A click hands the elixir to
 * UseMedicine and closes the view, whatever came of it. UseMedicine takes other goods too: they
 * skip the checks and can end in an offer to buy.
 */
namespace Realm.Game.Hud;

/// <summary>A small panel with the elixir that heals at once.</summary>
public sealed class EatView : BaseView<EatView>
{
    const uint Elixir = 100136;
    const int QuickBuy = 42;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("mask")]           Button mask;
    [Child("item1")]          Button drink;
    [Child("item1/cell")]     ItemContainer cell;
    [Child("item2/lab_name")] public UILabel lab_Name2;
    [Child("item2/lab_txt")]  public UILabel lab_Txt2;

    public override void Init()
    {
        mask.onClick = OnClickClose;
        drink.onClick = OnClickDrink;
        gameObject!.ClosesOnEscape(CloseView, drink.PressByKey);
    }

    public override void RegisterUpdateHandler() => Listen(GoodsMode.Instance, OnDataUpdate);

    public override void HandleAfterOpenView() => UpdateNum();

    public void OnDataUpdate(object sender, int code)
    {
        if (code == GoodsMode.UPDATE_GOODS) UpdateNum();
    }

    public void UpdateNum() => cell.Show(Elixir, GoodsMode.Instance.getGoodsCountInBag(Elixir));

    void OnClickDrink(SceneObject go)
    {
        UseMedicine(Elixir);
        CloseView();
    }

    public void UseMedicine(uint id)
    {
        var stack = GoodsMode.Instance.GetPGoodsByGoodsId(id);
        if (id != Elixir)
        {
            if (stack != null) Use(stack);
            else OfferToBuy(id);
            return;
        }
        // The order decides what the player reads: a running cooldown ends it silently, and full
        // health is told before an empty bag. With 500 of 500 health and no elixir, the message is
        // EatView_100.
        if (SkillMode.Instance.IsUseEatCDByGoodsID(id)) return;
        if (MeVo.instance.CurHp >= MeVo.instance.Hp) MessageManager.Show(Word("EatView_100"));
        else if (stack == null) MessageManager.Show(Word("EatView_200"));
        else
        {
            Use(stack);
            GoodsControl.Instance.CopyUseGoods(stack.id, id);
        }
    }

    static void Use(PGoods stack)
    {
        GoodsControl.Instance.UseGoods(stack.id, "");
        SkillMode.Instance.SetUseEatCDByGoodsID(stack.goodsId);
    }

    void OfferToBuy(uint id)
    {
        var source = GameUtils.GetGoodsData(id).Find(static source => source.id == QuickBuy);
        CloseView();
        // Without a QuickBuy row the view has closed and no panel follows.
        if (source != null) CommonMode.Instance.OpenPanel(QuickBuy, id, source);
    }
}
