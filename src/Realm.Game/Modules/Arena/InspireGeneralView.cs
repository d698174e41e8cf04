/*
 * Offers paid inspiration in a panel that slides in from the right edge, one row for each kind of
 * money. OpenViewByType stores what is sold and the caller's list of counts, then opening builds
 * the offers, works out the slide's two ends and starts it. A purchase is only sent from here; the
 * count changes when GeneralMode raises UPDATE_INSPIREINFO, and DataUpdated rebuilds the rows. A
 * click on the mask slides the panel out, and a timer closes the view afterwards.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Arena;

/// <summary>
/// Sells inspiration for a fight: it slides in from the right, with one offer for each kind of money. Who opens it lends its list of what
/// was bought, which is kept up to date.
/// </summary>
public sealed class InspireGeneralView : BaseView<InspireGeneralView>
{
    const float Height = -150, SlideSeconds = 0.2f;

    public override string url => "UI/General/InspireGeneralView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IsShowMoney => true;

    [Child("mask")]           Button mask;
    [Child("Info")]           TweenPosition slide;
    [Child("Info/diban")]     UIWidget ground;
    [Child("Info/sv_/grid_")] UIGrid grid;

    byte type;
    uint other;
    /// <summary>
    /// The caller's own list, not a copy: CountOf adds entries to it and DataUpdated changes them,
    /// so the caller sees both.
    /// </summary>
    List<PKeyValue> times = [];
    Vector3 closePos, openPos;
    int vpTimerId;
    float screen;

    /// <param name="times">How often it was bought, by kind of money.</param>
    /// <param name="other">The adventure of the guild, or 0.</param>
    public void OpenViewByType(GeneralMode.InspireType type, List<PKeyValue> times, uint other)
    {
        (this.type, this.times, this.other) = ((byte)type, times, other);
        // An open view is refreshed in place, which also plays the slide again from the start.
        if (IsOpened && gameObject != null) HandleAfterOpenView();
        else OpenView();
    }

    public override void Init() => mask.onClick = _ => SlideOut();
    public override void RegisterUpdateHandler() => Listen(GeneralMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        UpdateInfo();
        FindEdge();
        mask.Owner.Active = true;
        ShowTw(true);
    }

    /// <summary>
    /// Places the panel's centre, measured from the middle of the screen, just outside or just
    /// inside the right edge. With a screen of 1280 and a panel of 400, it is closed at x 840 and
    /// open at 440.
    /// </summary>
    void FindEdge()
    {
        screen = UIRoot.Width;
        (closePos, openPos) = (new((screen + ground.width) / 2, Height, 0), new((screen - ground.width) / 2, Height, 0));
    }

    public override void Update()
    {
        base.Update();
        // Acts only when the screen's width has changed since FindEdge. A hidden mask means that
        // the panel is sliding out, and putting it at openPos would undo that.
        if (screen == UIRoot.Width || !mask.Owner.Active) return;
        FindEdge();
        slide.value = openPos;
    }

    void SlideOut()
    {
        mask.Owner.Active = false;
        ShowTw(false);
    }

    void ShowTw(bool open)
    {
        // A close still pending from an earlier slide out must be cancelled, or it would shut a
        // view that was opened again within those 0.2 seconds.
        Platform.Timers.Cancel(vpTimerId);
        (slide.from, slide.to) = open ? (closePos, openPos) : (openPos, closePos);
        slide.Restart();
        // The view closes only once the slide out has had its time; 0 stands for no pending timer.
        vpTimerId = open ? 0 : Opening.After(SlideSeconds, CloseView);
    }

    // ---- the offers

    sealed record Offer(SysInspire Next, uint Count, int Most, Action<Offer> Buy);

    void UpdateInfo()
    {
        // Rows of one money must stand in ascending order of num, because the loop below takes the
        // last of them as the limit.
        List<SysInspire> listVo = [.. BaseDataMgr.instance.GetItems<SysInspire>(row => row.type == type)];
        List<Offer> offers = [];
        // The last step of each money is the most that it can buy.
        foreach (var maxVo in listVo.AsEnumerable().Reverse().DistinctBy(row => row.money_type))
        {
            uint count = CountOf((uint)maxVo.money_type).val;
            // Picks the step to be bought next: with 2 bought of 5 it is the row with num 3. At
            // the limit the last row stays on show, and if the table lacks the next step, that
            // money gets no offer.
            var next = count >= maxVo.num ? maxVo : listVo.Find(row => row.money_type == maxVo.money_type && row.num == count + 1);
            if (next != null) offers.Add(new(next, count, maxVo.num, OnBuy));
        }
        grid.Fill<InspireItem, Offer>(offers);
    }

    /// <summary>
    /// Finds the entry for a kind of money, adding one with a count of 0 if there is none. It
    /// returns the entry itself, so DataUpdated can write the new count through it.
    /// </summary>
    PKeyValue CountOf(uint money)
    {
        if (times.Find(entry => entry.key == money) is { } known) return known;
        times.Add(new() { key = money });
        return times[^1];
    }

    void OnBuy(Offer offer)
    {
        // A row at its limit can still be clicked, but it only shows a message and sends nothing.
        if (offer.Count >= offer.Most) MessageManager.Show(Word("InspireGeneralView_400"));
        else GeneralControl.Instance.Sen178_1(type, (byte)offer.Next.money_type, other);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code != GeneralMode.UPDATE_INSPIREINFO || GeneralMode.Instance.msg is not { } bought) return;
        // The message may concern another type of inspiration, whose counts must not end up in
        // this list.
        if (bought.type == type) CountOf(bought.moneyType).val = bought.num;
        UpdateInfo();
    }

    sealed class InspireItem : UIEntry<Offer>
    {
        [Child("item")]                     UISprite icon;
        [Child("lab_desc")]                 UILabel desc;
        [Child("cost/icon")]                UISprite money;
        [Child("cost")]                     UILabel cost;
        [Child("btn_use")]                  Button use;
        [Child("btn_use/hightlight")]       SceneObject bright;
        [Child("btn_use/hightlight/label")] UILabel brightLabel;
        [Child("btn_use/background")]       SceneObject dull;
        [Child("btn_use/background/label")] UILabel dullLabel;

        /// <summary>
        /// Reads data at the moment of the click, so a row that was refilled buys the offer it
        /// shows now.
        /// </summary>
        protected override void Init() => use.onClick = _ => data.Buy(data);

        protected override void Show()
        {
            // The step number serves as the buff's level, so the text describes what the next
            // purchase gives.
            var buff = BaseDataMgr.instance.GetSysBuffVo((uint)data.Next.buff_id, (uint)data.Next.num);
            icon.SetSkillIcon(buff?.res ?? 0);
            desc.text = Word("InspireGeneralView_100", buff?.desc);
            uint kind = (uint)data.Next.money_type;
            money.SetItemIcon(VoUtils.GetMoneyIcon(kind));
            // The cost is marked as too high only while something can still be bought; at the
            // limit the player's money no longer matters.
            bool isShort = data.Count < data.Most && !GoodsMode.Instance.IsEnough(VoUtils.GetMoneyId(kind), data.Next.cost);
            cost.text = (isShort ? "[c=bad]" : "") + $"{data.Next.cost:#,0}";
            (bright.Active, dull.Active) = (data.Count < data.Most, data.Count >= data.Most);
            brightLabel.text = Word("InspireGeneralView_200", data.Count, data.Most);
            dullLabel.text = Word("InspireGeneralView_300", data.Count, data.Most);
        }
    }
}
