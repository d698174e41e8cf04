using System.Text.Json.Nodes;

namespace Realm.Game.Modules.Shop;

// Payments: the store's codes, the one that waits for its order, and what was paid before. PayUtils starts them.
public sealed partial class MallMode
{
    /// <summary>The mode whose codes stand in a list of their own.</summary>
    const int OtherPayMode = 1200;

    /// <summary>The store's codes of the products: price, code, pay mode.</summary>
    public List<PKst>? goodsCodeInfo, goodsCodeInfo2;
    /// <summary>The payments that wait for their orders. The server answers them in turn, and no answer names its payment.</summary>
    readonly Queue<SDKPayData> _currentPayData = [];
    /// <summary>The amounts that the player has paid; none before the server has told.</summary>
    public List<uint>? moneyList;
    public int mouthCardLeftDay, selectedPayMode;
    /// <summary>Something was paid while the recharge page is shown. Scripts set it.</summary>
    public bool isPay;

    public void ApplyGoodsCode() => Send(Module_45.write_45_5());

    /// <summary>At each sign-in. What was asked for over an earlier connection is not answered any more.</summary>
    public void ApplyPlayerPayInfo()
    {
        _currentPayData.Clear();
        Send(Module_45.write_45_3());
        // A payment may have gone through while the line was down. The first map of a login asks for what follows it, later ones do not.
        if (MapMode.Instance.IsFirstInToScene) return;
        var control = MallControl.Instance;
        control.RequestFirstPayInfo();
        control.Send29_76();
        control.Request_29_14();
        VIPControl.Instance.getVipInfo();
        GratiaGiftShopControl.Instance.Sen_29_141();
    }

    public void updateGoodsCode(List<PKst> info1, List<PKst> info2)
    {
        (goodsCodeInfo, goodsCodeInfo2) = (info1, info2);
        if (AppStart.IsDebug()) return;
        var codes = new JsonArray([.. info1.Select(info => (JsonNode?)info.val)]);
        Main.MySDKManager?.SetGoodsCode(new JsonObject { ["goodscodes"] = codes }.ToJsonString());
    }

    /// <summary>The store's code of a product; the recharge page that is chosen decides on the list.</summary>
    public string GetGoodsCode(int price, int payMode) =>
        (MallMainView.currSelectPayMode == OtherPayMode ? goodsCodeInfo2 : goodsCodeInfo)
            ?.Find(info => info.key == price && info.type == payMode)?.val ?? "";

    /// <summary>Has the server make an order; the payment goes on when that has come.</summary>
    public void ApplyPayOrderInfo(SDKPayData data)
    {
        _currentPayData.Enqueue(data);
        Fetch(Module_45.write_45_6((uint)data.amount));
    }

    public void GetPayOrderInfo(PayGioneePayOrderMsg_45_6 msg)
    {
        WaitingView.Instance.CloseView();
        if (!_currentPayData.TryDequeue(out var data))
        {
            MyDebug.LogError("错误的45_6回调!");
            return;
        }
        if (!Accepted(msg.code)) return;
        (data.extInfo, data.extInfo2) = (msg.order, msg.submitTime);
        Main.MySDKManager?.SDKPay(data);
    }

    public void updatePayInfo(PayPayGoodsInfoMsg_45_3 msg)
    {
        (moneyList, mouthCardLeftDay) = (msg.moneyList, msg.monthCardDays);
        DataUpdate(UPDATE_PAY_INFO);
    }

    /// <summary>The amount has never been paid, as far as the server has told.</summary>
    public bool IsFirstPay(uint key) => moneyList != null && !moneyList.Contains(key);
}
