/*
 * Takes a bounty from the list of quests, talks it through with the woodcutter and turns two
 * cards. What a card gives is not known beforehand, so Wealth adds up gold and goods, and a rise
 * means that something came. Diamonds are watched apart, since they are the price.
 */
namespace Realm.Journeys.Quests;

/// <summary>A bounty ends in a draw of cards: one is free, the next costs diamonds.</summary>
public sealed class CardDraw : QuestJourney
{
    protected override void Play()
    {
        BeginFree(level: 19, Maps.Emberwood);
        var window = Open<TaskView>("left/task/panel/btnTask");
        window.Tap("window/function/cantake");
        window.Row("Bounty Quest").Tap();
        Picture("many quests can be taken");
        Close<TaskView>("window/right/btn_go");
        Talk("Woodcutter Garrick");
        ClickQuest(TaskType.Reward);
        Talk("Woodcutter Garrick");

        var draw = Opened<TaskDrawView>();
        Until(() => draw.Shows("win/bottom/btn_turnover"), "the cards are dealt");
        Picture("three cards, face up");
        draw.Tap("win/bottom/btn_turnover");
        See("Click a card", draw);
        Picture("shuffled");
        var (diamonds, before) = (Me.diamond, Wealth());
        draw.Tap("cards/2/Beimian");
        Until(() => Wealth() > before && draw.Shows("cards/2/kapai"), "the free card is paid");
        Require(Me.diamond == diamonds, "the first card has cost something");
        Wait(0.5);
        Picture("the free card");

        // Measured anew, because the free card has raised it and the next wait would otherwise
        // pass at once.
        before = Wealth();
        draw.Tap("cards/1/Beimian");
        Asked("10 diamonds").Ok();
        Until(() => Wealth() > before && Me.diamond == diamonds - 10, "the second card is paid for");
        // The price goes up with each card turned: nothing, 10, and now 20 for the third.
        Expect(() => draw.Text("cards/3/price/txt"), "20");
        Close<TaskDrawView>("win/bottom/btn_close");

        before = Wealth();
        SignInAnew();
        // What the cards gave must be neither lost nor paid again after signing in.
        Expect(Wealth, before);
    }

    /// <summary>Grows with whatever a card gives.</summary>
    static long Wealth() => (long)Me.gold + GoodsMode.Instance.AllDic.Values.Sum(goods => goods.count);
}
