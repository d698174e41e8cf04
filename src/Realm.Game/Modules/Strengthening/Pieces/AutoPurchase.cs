namespace Realm.Game.Modules.Strengthening.Pieces;

/// <summary>
/// The toggle that lets the server buy what an operation lacks: the block "autobuy". While it is on, it asks for the price again whenever
/// the page shows other materials. When nothing can be bought it switches itself off after a while.
/// </summary>
public sealed class AutoPurchase : CommonPart
{
    /// <summary>The keys of what it says. The last three take a value: the prices, and the seconds that are left.</summary>
    /// <param name="NoQuote">It is on, but there is nothing to ask a price for.</param>
    public sealed record Texts(string Off, string NoQuote, string NothingLacks, string Price, string Refused, string Countdown)
    {
        /// <summary>Stands between two prices; without a key it is a comma.</summary>
        public string? Comma { get; init; }
    }

    const int SecondsToOff = 15, NoCountdown = -2;
    const float IconSize = 26, IconRoom = 32;
    const char Gap = '\u00A0';

    [Child("")]     UIToggle autoTog;
    [Child("desc")] UILabel autoDesc;

    readonly Subscriptions subscriptions = new();
    readonly List<UISprite> icons = [];
    Texts texts = new("", "", "", "", "", "");
    Func<bool>? ask;
    Action? onChange;
    [OwnState] int isNoCanBuyTime = NoCountdown;
    [OwnState] double timer;

    /// <summary>A price may be asked for: no operation with a purchase waits for its result.</summary>
    [field: OwnState] public bool CanRequestInfo { get; private set; } = true;
    /// <summary>A price was asked for and has not come yet.</summary>
    [field: OwnState] public bool RequestAutoBuy { get; private set; }
    /// <summary>What lacks can be bought: the page need not check it.</summary>
    [field: OwnState] public bool IsBuyAuctionItem { get; private set; }
    /// <summary>The price: kinds of money and their amounts.</summary>
    public List<PKeyValue> pkv_cost { get; private set; } = [];

    public bool IsOn => autoTog.value;

    protected override void Created()
    {
        base.Created();
        autoTog.onChange = onAutoTogState;
    }

    /// <summary>Once, when the page is made.</summary>
    /// <param name="ask">Asks for the price of what is chosen on the page; false when nothing is.</param>
    /// <param name="onChange">Redraws what depends on the purchase.</param>
    public void SetUp(Texts texts, Func<bool> ask, Action? onChange = null) =>
        (this.texts, this.ask, this.onChange) = (texts, ask, onChange);

    /// <summary>At each opening of the page: it starts switched off.</summary>
    public void Open()
    {
        subscriptions.Add(SynthesisMode.Instance, DataUpdated);
        CanRequestInfo = true;
        SwitchOff();
    }

    /// <summary>Other materials are shown, or other spare things chosen.</summary>
    public void Refresh() => onAutoTogState(IsOn);

    public void SwitchOff()
    {
        autoTog.Set(false, notify: false);
        onAutoTogState(false);
    }

    public void SwitchOn() => autoTog.ForceOn();

    public void onAutoTogState(bool state)
    {
        RequestAutoBuy = state && CanRequestInfo && ask?.Invoke() == true;
        if (!RequestAutoBuy)
        {
            // The last price was for something else.
            (isNoCanBuyTime, IsBuyAuctionItem, pkv_cost) = (NoCountdown, false, []);
            Say(Word(state ? texts.NoQuote : texts.Off));
        }
        onChange?.Invoke();
    }

    void DataUpdated(object sender, int code)
    {
        // One that comes after the toggle went off is worth nothing any more.
        if (code != SynthesisMode.UPDATE_AUTOBUYINFO || !IsOn || SynthesisMode.Instance.curAutoBuyInfo is not { } quote) return;
        (RequestAutoBuy, IsBuyAuctionItem, pkv_cost) = (false, quote.isCanBuy, quote.isCanBuy ? quote.costList : []);
        (isNoCanBuyTime, timer) = (quote.isCanBuy ? NoCountdown : SecondsToOff, Platform.Clocks.Real);
        if (!quote.isCanBuy) Say(Word(texts.Refused, SecondsToOff));
        else if (pkv_cost.Count == 0) Say(Word(texts.NothingLacks));
        else ShowPrice();
        onChange?.Invoke();
    }

    /// <summary>
    /// Whether the operation may be sent as it is. It waits for a price on its way, and says where to get the money that is short.
    /// </summary>
    public bool Allows()
    {
        if (!IsOn) return true;
        if (RequestAutoBuy) return false;
        foreach (var cost in pkv_cost)
            if (Held(cost) < cost.val)
            {
                GoodsGuideToGetView.Instance.OpenTheView(VoUtils.GetMoneyId((uint)cost.key));
                return false;
            }
        CanRequestInfo = false;
        return true;
    }

    /// <summary>The result of the operation has come.</summary>
    public void Finished() => CanRequestInfo = true;

    /// <param name="cancel">The server has refused the price or the operation.</param>
    public void SetErrorMsg(bool cancel)
    {
        CanRequestInfo = true;
        if (!Owner.Alive() || !Owner.ActiveInTree) return;
        if (cancel) SwitchOff();
        else Refresh();
    }

    static ulong Held(PKeyValue cost) => GoodsMode.Instance.getGoodsCountInBag(VoUtils.GetMoneyId((uint)cost.key));

    // ---- what it says

    void Say(string text)
    {
        autoDesc.text = text;
        foreach (var icon in icons) icon.Owner.Active = false;
    }

    /// <summary>Each amount has its money's icon before it.</summary>
    void ShowPrice()
    {
        string room = new(Gap, (int)MathF.Ceiling(IconRoom / Math.Max(1, autoDesc.Measure(Gap.ToString()).X)));
        var amounts = pkv_cost.Select(cost => $"{room}[c={(Held(cost) < cost.val ? "bad" : "good")}]{Amount(cost.val)}[-]");
        Say(Word(texts.Price, string.Join((texts.Comma is { } key ? Word(key) : ",") + " ", amounts)));
        int at = -1;
        foreach (var (i, cost) in pkv_cost.Index())
        {
            at = autoDesc.text.IndexOf(Gap, at + 1);
            var (place, lineHeight) = autoDesc.PlaceOf(at);
            if (i == icons.Count) icons.Add(new SceneObject(i.ToString(), autoDesc.Owner) { Layer = autoDesc.Owner.Layer }.Add<UISprite>());
            icons[i].SetItemIcon(VoUtils.GetMoneyIcon((uint)cost.key));
            (icons[i].width, icons[i].height, icons[i].depth) = ((int)IconSize, (int)IconSize, autoDesc.depth + 1);
            icons[i].Owner.LocalPosition = new(place.X + IconRoom / 2, place.Y - lineHeight / 2, 0);
            icons[i].Owner.Active = true;
            at += room.Length - 1;
        }
    }

    protected override void Step()
    {
        if (isNoCanBuyTime < 0 || Platform.Clocks.Real - timer < 1) return;
        timer++;
        if (isNoCanBuyTime == 0) SwitchOff();
        else Say(Word(texts.Countdown, --isNoCanBuyTime));
    }

    protected override void Closed()
    {
        subscriptions.Clear();
        (isNoCanBuyTime, RequestAutoBuy) = (NoCountdown, false);
    }
}
