/*
 * Lets the player step a quantity up or down, shows the total price and passes the purchase to a
 * callback. The caller opens the window through OpenView with a QuickBuyVo, and the window writes
 * num and priceTotal back into that same object. Each step and each change of fortune goes through
 * UpdateCost, which keeps the total and its colour current.
 */
namespace Realm.Game.Modules.Skills;

/// <summary>A purchase whose quantity the player chooses.</summary>
public sealed class QuickBuyVo(string title, int price, int num, int addQuantity, int maxNum, StoreShopConst.MoneyType type, string desc)
{
    public const int NoLimit = -1;

    public string title = title;
    public int addQuantity = addQuantity, num = num, price = price, priceTotal, maxNum = maxNum;
    public StoreShopConst.MoneyType priceType = type;
    public string desc = desc;
}

/// <summary>Asks how many, and hands the answer to whoever sends the request.</summary>
public sealed class QuickBuyWindow : BaseView<QuickBuyWindow>
{
    const int WhereToGetGold = 140;

    public override string url => "UI/Role/QuickBuyWindow.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;

    [Child("title/label")] UILabel title;
    [Child("desc")]        UILabel desc;
    [Child("num/lab_num")] UILabel lab_num;
    [Child("num/btn_a")]   Button btn_a;
    [Child("num/btn_d")]   Button btn_d;
    [Child("need/value")]  UILabel total;
    [Child("need/icon")]   UISprite icon;
    [Child("btn_buy")]     Button btn_buy;

    QuickBuyVo vo = null!;
    Action<QuickBuyVo>? OnBuyFunc;

    /// <summary>
    /// Without a QuickBuyVo there is nothing to show, so this overload only logs an error and opens
    /// nothing.
    /// </summary>
    public override void OpenView() => MyDebug.LogError("OpenView必须传入QuickBuyVo");

    public void OpenView(QuickBuyVo vo, Action<QuickBuyVo>? callback)
    {
        (this.vo, OnBuyFunc) = (vo, callback);
        // The fields must be set before this call, because HandleAfterOpenView reads vo.
        base.OpenView();
    }

    public override void Init() => (btn_a.onClick, btn_d.onClick, btn_buy.onClick) = (OnAddBtn, OnDelBtn, OnBuyClick);
    public override void RegisterUpdateHandler() => Listen(RoleMode.Instance, OnMoneyUpdate);
    public override void OnReturn() => btn_buy.PressByKey();

    public override void HandleAfterOpenView()
    {
        (title.text, desc.text) = (vo.title, vo.desc);
        icon.SetCommon(vo.priceType == StoreShopConst.MoneyType.Diam_Bind_First ? "icon_bz_1" : "icon_yb_1");
        UpdateCost();
    }

    void OnMoneyUpdate(object sender, int code)
    {
        if (code == RoleMode.UPDATE_FORTUNE) UpdateCost();
    }

    void UpdateCost()
    {
        vo.priceTotal = vo.num * vo.price;
        (lab_num.text, total.text) = (vo.num.ToString(), vo.priceTotal.ToString("N0"));
        total.color = MeVo.instance.GetMoneyByType((int)vo.priceType) < vo.priceTotal ? ColorConst.red : ColorConst.WHITE_COLOR;
    }

    void OnAddBtn(SceneObject go)
    {
        vo.num += vo.addQuantity;
        // With num 8, addQuantity 5 and maxNum 10, the sum of 13 is cut to 10; NoLimit skips the
        // cut.
        if (vo.maxNum != QuickBuyVo.NoLimit) vo.num = Math.Min(vo.num, vo.maxNum);
        UpdateCost();
    }

    void OnDelBtn(SceneObject go)
    {
        // The full step is taken only while more than that is chosen, then the quantity falls by
        // one: with addQuantity 10, 25 becomes 15, 5, 4 and so on down to 0.
        vo.num = Math.Max(0, vo.num - (vo.num > vo.addQuantity ? vo.addQuantity : 1));
        UpdateCost();
    }

    void OnBuyClick(SceneObject go)
    {
        if (vo.num != 0 && vo.priceType != StoreShopConst.MoneyType.Diamond && (long)MeVo.instance.gold < vo.priceTotal)
        {
            CommonMode.Instance.OpenPanel(WhereToGetGold);
            // Returning before CloseView keeps the window open with the chosen quantity.
            return;
        }
        // A quantity of zero closes the window without calling back.
        if (vo.num != 0) OnBuyFunc?.Invoke(vo);
        CloseView();
    }
}
