namespace Realm.Game.Login.Channel;

/// <summary>Asks whether to buy, with play money. However it closes, the game hears what became of the order.</summary>
public sealed class StorePayView : BaseView<StorePayView>
{
    public override string url => "UI/Channel/StorePayView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override bool WaitsForMap => true;
    public override bool waiting => false;

    [Child("diamonds")]     SceneObject diamonds;
    [Child("pack")]         SceneObject pack;
    [Child("product")]      UILabel product;
    [Child("price")]        UILabel price;
    [Child("reason")]       UILabel reason;
    [Child("cancel")]       Button cancel;
    [Child("ok")]           Button pay;

    StoreOrder? order;
    /// <summary>How it ends when the player goes now.</summary>
    string outcome = SimulatedStore.Cancelled;

    /// <param name="payment">As the game writes it for the store; the game hears of it in the way of its channel.</param>
    public void OpenView(string payment) => OpenView(new StoreOrder(LooseJson.ReadObject(payment) ?? [], SimulatedStore.Tell));

    public void OpenView(StoreOrder wanted)
    {
        // One that is still asked about makes room.
        Drop();
        (order, outcome) = (wanted, SimulatedStore.Cancelled);
        if (isInited) ShowOrder();
        OpenView();
    }

    public override void Init() => (pay.onClick, cancel.onClick) = (OnClickPay, OnClickClose);

    public override void HandleAfterOpenView() => ShowOrder();

    void ShowOrder()
    {
        if (order == null) return;
        (diamonds.Active, pack.Active) = (order.IsDiamonds, !order.IsDiamonds);
        product.SetLiteral(order.Product);
        price.text = StoreOrder.Money(order.Price);
        ShowState("", canPay: true);
    }

    void ShowState(string why, bool canPay)
    {
        reason.text = why;
        pay.isEnabled = canPay;
    }

    void OnClickPay(SceneObject go)
    {
        if (order is not { } paying) return;
        ShowState(Word("Channel.Paying"), canPay: false);
        order = null;
        SimulatedStore.Pay(paying, refusal => OnBooked(paying, refusal));
    }

    void OnBooked(StoreOrder booked, string? refusal)
    {
        bool shown = IsOpened && isInited && order == null;
        if (refusal == null)
        {
            if (shown) CloseView();
        }
        else if (shown)
        {
            // The same order can be tried again.
            (order, outcome) = (booked, SimulatedStore.Failed);
            ShowState(refusal, canPay: true);
        }
        else booked.Tell(SimulatedStore.Failed);
    }

    void Drop()
    {
        order?.Tell(outcome);
        order = null;
    }

    public override void CancelUpdateHandler()
    {
        Drop();
        base.CancelUpdateHandler();
    }
}
