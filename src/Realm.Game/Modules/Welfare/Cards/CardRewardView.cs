using Realm.Engine.Motion;

namespace Realm.Game.Modules.Welfare.Cards;

/// <summary>
/// Four cards: they show what they hold, are gathered and dealt again, and then the player turns one after the other. The first is free.
/// The server says what each turn gives, whichever card is chosen.
/// </summary>
public sealed class CardRewardView : BaseView<CardRewardView>
{
    const int Cards = 4, Seconds = 30;
    const uint Prices = 4919;
    const float Turn = 0.1f, BeforeShow = 0.8f, ShowSeconds = 1, BeforeShuffle = 0.35f, Gather = 0.5f, Gathered = 0.49f, Deal = 0.25f;
    const string FlipSound = "3014";
    static readonly Vector3 edgeOn = new(0, 90, 0);

    public override string url => "UI/CardReward/CardRewardView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    /// <summary>The free card is not left lying.</summary>
    public override bool MustStay => getPos.Count == 0 && SecondsLeft > 0;

    [Child("btn_over")]  Button btn_over;
    [Child("mask")]      Button mask;
    [Child("time/time")] UILabel lab_time;
    [Child("hint")]      UILabel hint;
    [Child("cards")]     SceneObject table;

    readonly List<Card> cards = [];
    readonly List<Vector3> m_originPos = [];
    /// <summary>The places that were turned, from 1 on, and which reward came there, from 1 on.</summary>
    readonly Dictionary<int, int> getPos = [];
    List<PGoodsSimple> goodsList = [];
    /// <summary>The server's time at which the draw ends; 0 is none.</summary>
    uint overTime;
    /// <summary>The cards still show what they hold, which a click may cut short.</summary>
    bool canShuffle;
    /// <summary>What is still to come of the show: ending it lets the next one begin.</summary>
    Scope show = Scope.Over;

    static CardRewardMode Mode => CardRewardMode.Instance;

    long SecondsLeft => overTime - (long)ServerTime.Instance.Timestamp;

    public override void Init()
    {
        btn_over.onClick = _ => CardRewardControl.Instance.Request147_3(Mode.goodsId);
        btn_over.Owner.Active = false;
        mask.onClick = _ => Skip();
        for (int place = 1; place <= Cards; place++)
        {
            var card = new Card(table.Find($"{place - 1}")!, place);
            m_originPos.Add(card.node.LocalPosition);
            cards.Add(card);
        }
    }

    public override void RegisterUpdateHandler()
    {
        base.RegisterUpdateHandler();
        Listen(Mode, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        overTime = (uint)ServerTime.Instance.Timestamp + Seconds;
        // Those of the last draw, until the answer brings its own.
        goodsList = Mode.goodsList;
        SetAllBack();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == CardRewardMode.UPDATE_INFO)
        {
            goodsList = Mode.goodsList;
            SetAllBack();
        }
        else if (code == CardRewardMode.GET_REWARD)
        {
            getPos[Mode.curGet.pos] = Mode.curGet.times;
            UpdateCards();
            btn_over.Owner.Active = true;
        }
    }

    public override void Update()
    {
        if (overTime != 0) lab_time.text = $"{SecondsLeft}";
    }

    // ---- the show

    void SetAllBack()
    {
        show.End();
        show = new("card show", Opening);
        canShuffle = true;
        hint.text = Word("CardRewardView.Look");
        foreach (var card in cards)
        {
            card.node.Active = goodsList.Count == 0 || card.place <= goodsList.Count;
            card.Place(m_originPos[card.place - 1]);
            card.SetBack(0);
        }
        show.After(BeforeShow, SetAllFront);
    }

    /// <summary>In another order than the one in which they will come.</summary>
    void SetAllFront()
    {
        var sorted = goodsList.OrderBy(static reward => reward.id).ToList();
        if (sorted.Count == 0) return;
        SoundMgr.Instance.PlayUIAudio(FlipSound);
        foreach (var (card, reward) in cards.Zip(sorted)) Flip(card, () => card.SetFront(reward));
        show.After(ShowSeconds, SetBackAgain);
    }

    void Skip()
    {
        if (!canShuffle || goodsList.Count == 0) return;
        show.End();
        show = new("card show", Opening);
        SetBackAgain();
    }

    void SetBackAgain()
    {
        canShuffle = false;
        foreach (var card in cards) Flip(card, () => card.SetBack(0));
        show.After(BeforeShuffle, Shuffle1);
    }

    void Shuffle1()
    {
        SoundMgr.Instance.PlayUIAudio(FlipSound);
        foreach (var card in cards) TweenPosition.Begin(card.node, Gather, Vector3.Zero);
        show.After(Gathered, Shuffle2);
    }

    void Shuffle2()
    {
        foreach (var card in cards)
        {
            TweenPosition.Begin(card.node, Deal, m_originPos[card.place - 1]);
            card.bg.onClick = _ => TurnOver(card);
        }
        hint.text = Word("CardRewardView.Pick");
    }

    /// <summary>Turns a card until only its edge is seen, changes its face, and turns it back.</summary>
    void Flip(Card card, Action change)
    {
        TweenRotation.Begin(card.node, Turn, edgeOn);
        show.After(Turn, () =>
        {
            change();
            TweenRotation.Begin(card.node, Turn, Vector3.Zero);
        });
    }

    // ---- turning

    void TurnOver(Card card)
    {
        if (card.isAsked) return;
        card.isAsked = true;
        CardRewardControl.Instance.Request147_2(Mode.goodsId, (byte)card.place, Opening.Guard(() => card.isAsked = false));
    }

    void UpdateCards()
    {
        uint price = Price;
        foreach (var card in cards)
        {
            if (!getPos.TryGetValue(card.place, out int reward)) card.SetBack(price);
            else if (card.place == Mode.curGet.pos) Reveal(card, goodsList.ElementAtOrDefault(reward - 1));
            else card.SetFront(goodsList.ElementAtOrDefault(reward - 1));
        }
        hint.text = Word(getPos.Count < cards.Count ? "CardRewardView.More" : "CardRewardView.All");
    }

    /// <summary>Diamonds for the next card; the last price serves all further ones.</summary>
    uint Price => BaseDataMgr.instance.GetSysPriceVos(Prices)?.diam is { Length: > 0 } prices ? prices[Math.Min(getPos.Count, prices.Length - 1)] : 0;

    void Reveal(Card card, PGoodsSimple? reward)
    {
        SoundMgr.Instance.PlayUIAudio(FlipSound);
        TweenScale.Begin(card.node, 0.1f, new(1.2f));
        Opening.After(0.15f, () => TweenRotation.Begin(card.node, 0.05f, edgeOn));
        Opening.After(0.22f, () =>
        {
            card.SetFront(reward);
            TweenRotation.Begin(card.node, 0.25f, Vector3.Zero);
        });
        Opening.After(0.48f, () => TweenScale.Begin(card.node, 0.065f, Vector3.One));
    }

    // ---- closing

    public override void OnEscape()
    {
        btn_over.PressByKey();
        CloseView();
    }

    public override void OnReturn() => btn_over.PressByKey();

    /// <summary>The server has ended the draw and given the free card.</summary>
    public override void OnReConnect() => CloseView();

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        show.End();
        (Mode.goodsId, overTime) = (0, 0);
    }

    sealed class Card
    {
        [Child("front")]      SceneObject front;
        [Child("front/item")] ItemContainer item;
        [Child("front/name")] UILabel name;
        [Child("back")]       SceneObject back;
        [Child("back/icon")]  SceneObject icon;
        [Child("back/price")] UILabel price;
        [Child("back/bg")]    public Button bg;

        public readonly SceneObject node;
        /// <summary>From 1 on.</summary>
        public readonly int place;
        /// <summary>The server has been asked to turn it.</summary>
        public bool isAsked;

        public Card(SceneObject node, int place)
        {
            (this.node, this.place) = (node, place);
            Binder.Bind(this, node, nameof(CardRewardView));
        }

        /// <summary>As it was before a show that has been cut short.</summary>
        public void Place(Vector3 place)
        {
            foreach (var tween in (ReadOnlySpan<Tween?>)[node.Get<TweenRotation>(), node.Get<TweenPosition>(), node.Get<TweenScale>()]) tween?.Enabled = false;
            (node.LocalPosition, node.LocalAngles, node.LocalScale) = (place, Vector3.Zero, Vector3.One);
            (bg.onClick, isAsked) = (null, false);
        }

        public void SetBack(uint diamonds)
        {
            (front.Active, back.Active, icon.Active) = (false, true, diamonds != 0);
            price.text = diamonds == 0 ? Word("CardRewardView_100") : $"{diamonds}";
        }

        public void SetFront(PGoodsSimple? reward)
        {
            (front.Active, back.Active) = (true, false);
            item.Show(reward?.id ?? 0, reward?.count ?? 0);
            name.text = reward == null ? "" : GoodsConst.GetItemName(reward.id, true);
        }
    }
}
