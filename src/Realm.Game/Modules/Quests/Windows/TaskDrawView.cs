/*
 * Runs the card draw from dealing to the last turn. OpenView stores the rewards and Init builds a
 * card for each, up to three; after a short wait they are dealt face up, and the turn-over button
 * starts the shuffle. The end of the shuffle sets hadShuffle, which lets CardsOnClick through to
 * openOneCards. The length of openCardList then decides the reward shown, the number sent to the
 * server and the next price, so a refused turn must leave that list again.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Quests.Windows;

/// <summary>
/// Three cards after a reward quest: shown, shuffled, and turned one by one. The server's list decides what each turn gives, whichever
/// card is clicked.
/// </summary>
public sealed class TaskDrawView : BaseView<TaskDrawView>
{
    /// <summary>
    /// Cards has to agree with the children named 1 to 3 and with the three places in getRandomArr.
    /// The first canDrawCount cards cost nothing.
    /// </summary>
    const int Cards = 3, canDrawCount = 1;
    const uint Prices = 4801;
    const string FlipSound = "3014";
    const float BeforeDeal = 0.5f, ShufflePause = 0.2f;

    public override string url => "UI/Task/TaskDrawView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override bool IsShowMoney => true;
    /// <summary>The free card is not left lying.</summary>
    public override bool MustStay => openCardList.Count == 0;

    [Child("win/hint")]                UILabel hint;
    [Child("win/bottom/btn_turnover")] Button btn_turnover;
    [Child("win/bottom/btn_close")]    Button btn_ok;
    [Child("cards")]                   TweenPosition cardsObj;

    /// <summary>
    /// cards holds the cards in play; openCardList holds the turned ones in the order of turning.
    /// </summary>
    readonly List<TaskCard> cards = [], openCardList = [];
    TaskDrawRewardMsg_6_20 awards = new();
    bool hadShuffle;
    public bool hadDraw, isTest;

    public void OpenView(TaskDrawRewardMsg_6_20 msg, bool isTest)
    {
        // Tested before CloseAllView, so an empty list leaves the other windows alone. It also
        // ensures at least one card, which playShuffleCard needs for cards[0].
        if (msg.list.Count == 0) return;
        ViewManager.CloseAllView();
        // A draw that was still open has gone with the others.
        var view = Instance;
        (view.awards, view.isTest) = (msg, isTest);
        // Must come after awards is set, because Init counts the rewards to know how many cards to
        // use.
        view.OpenView();
    }

    public override void Init()
    {
        (btn_ok.onClick, btn_turnover.onClick) = (CloseOnClick, TurnOverOnClick);
        for (int number = 1; number <= Cards; number++)
        {
            var card = new TaskCard(cardsObj.Owner.Find(number.ToString())!);
            card.back.onClick = CardsOnClick;
            // With two rewards the third card is hidden and stays out of cards, so it is neither
            // dealt, shuffled nor priced.
            card.node.Active = number <= awards.list.Count;
            if (card.node.Active) cards.Add(card);
        }
    }

    public override void RegisterUpdateHandler() => Listen(TaskModel.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        btn_ok.Owner.Active = btn_turnover.Owner.Active = cardsObj.Owner.Active = false;
        hint.text = Word("TaskDrawView.Look");
        After(BeforeDeal, playCardsAnim);
    }

    public override void DataUpdated(object sender, int code)
    {
        // The code names no card, so the one turned last is taken back. It must leave the list
        // before showCardsPrice, which works out the price from the count; if it was the free
        // card, the next turn is free again.
        if (code != TaskModel.UpdateDrawRefused || openCardList is not [.., var card]) return;
        openCardList.Remove(card);
        card.PutBack();
        showCardsPrice();
    }

    void After(float seconds, Action step) => Opening.After(seconds, step);

    // ---- dealing and shuffling

    public void playCardsAnim()
    {
        showDrawItem();
        cardsObj.Owner.Active = true;
        // The button waits for the cards to arrive, so a shuffle cannot start during the deal. The
        // callback is added before the tween is restarted.
        cardsObj.onFinished.AddOnce(() => btn_turnover.Owner.Active = true);
        cardsObj.Restart();
    }

    public void showDrawItem()
    {
        // These faces are a preview, as openOneCards fills a card anew when it is turned. Places
        // beyond the number of cards are skipped: with two cards, 2, 0, 1 becomes 0, 1.
        foreach (var (card, place) in cards.Zip(getRandomArr().Where(place => place < cards.Count))) card.Show(awards.list[place]);
    }

    /// <summary>
    /// Swapping keeps each of the places 0 to 2 exactly once, so no reward is dealt twice.
    /// </summary>
    public int[] getRandomArr()
    {
        int[] places = [0, 1, 2];
        for (int last = Cards - 1; last > 0; last--)
        {
            int other = Platform.Random.Next(Cards);
            (places[last], places[other]) = (places[other], places[last]);
        }
        return places;
    }

    public void TurnOverOnClick(SceneObject go) => playShuffleCard();

    public void playShuffleCard()
    {
        btn_turnover.Owner.Active = false;
        SoundMgr.Instance.PlayUIAudio(FlipSound);
        foreach (var card in cards)
        {
            playCardOpenOrCloseAnim(card, false, false);
            card.move.PlayForward();
            After(card.move.duration + ShufflePause, card.move.PlayReverse);
        }
        // Out, pause and back: with a move of 0.5 s the return starts at 0.7 s and ends at 1.2 s.
        // Until then hadShuffle stays false and clicks on cards are ignored.
        After(2 * cards[0].move.duration + ShufflePause, () => (hadShuffle, hint.text) = (true, Word("TaskDrawView.Pick")));
    }

    public void playCardOpenOrCloseAnim(TaskCard card, bool isOpen, bool playEffect) => card.Flip(isOpen, playEffect);

    // ---- turning

    public void CardsOnClick(SceneObject go)
    {
        // The button is a direct child of the card's node, so its parent identifies the card.
        // Clicks on a card already turned are ignored.
        if (!hadShuffle || hadDraw || cards.Find(one => one.node == go.Parent) is not { } card || openCardList.Contains(card)) return;
        if (openCardList.Count < canDrawCount) openOneCards(card, true);
        else if (MeVo.instance.GetMoneyByType((int)StoreShopConst.MoneyType.Diamond) < GetPrice())
            MessageManager.Show(Word("TaskDrawView_100"));
        else ConfirmMgr.Instance.ShowSelectOneAlert2(Word("TaskDrawView_200", GetPrice()), ConfirmCommands.OK_CANCEL,
            () => openOneCards(card, true), Word("ConfirmView.Ok"), null, Word("ConfirmView.Cancel"));
    }

    public void openOneCards(TaskCard card, bool playEffect)
    {
        // Checked again because the confirmation may be answered later, when the card is gone or
        // already turned.
        if (!card.node.Alive() || openCardList.Contains(card)) return;
        // The count is read before the card is added and serves as an index from 0; the request
        // below reads it afterwards and counts from 1. The second card thus shows awards.list[1]
        // and sends 2.
        card.Show(awards.list[openCardList.Count]);
        card.Raise();
        openCardList.Add(card);
        playCardOpenOrCloseAnim(card, true, playEffect);
        SoundMgr.Instance.PlayUIAudio(FlipSound);
        TaskModel.Instance.RequestGetDrawAward(awards.type, (byte)openCardList.Count);
        showCardsPrice();
    }

    public void showCardsPrice()
    {
        bool free = openCardList.Count < canDrawCount;
        // Turned cards carry no price, nor does any card while a free turn remains. With prices 10
        // and 20, one turned card makes the next cost 10, and two or more make it 20.
        foreach (var card in cards) card.ShowPrice(free || openCardList.Contains(card) ? null : GetPrice());
        hint.text = Word(free ? "TaskDrawView.Pick" : openCardList.Count < cards.Count ? "TaskDrawView.More" : "TaskDrawView.All");
        btn_ok.Owner.Active = true;
    }

    /// <summary>Diamonds for the next card; the last price serves all further ones.</summary>
    public uint GetPrice() => BaseDataMgr.instance.GetSysPriceVos(Prices)?.diam is { Length: > 0 } prices
        ? (uint)prices[Math.Clamp(openCardList.Count - 1, 0, prices.Length - 1)] : 0;

    public override void OnReturn() => (btn_turnover.Owner.Active ? btn_turnover : btn_ok).PressByKey();

    public void CloseOnClick(SceneObject go) => CloseView();
}
