/*
 * Plays a card draw from the request to the last card and checks what happens on refusals, short
 * lists and a lost connection. Begin opens the table, asks for a deck and has the server agree;
 * Dealt goes on until the cards can be turned. The tests then tap cards, answer with Reply_147 and
 * look at the table or at CardRewardMode. Cards are numbered from 0 in the window and from 1 in
 * requests and replies.
 */
namespace Realm.Game.Tests.Modules.Welfare;

/// <summary>Refusals, cut lines and short lists of a card draw.</summary>
public sealed class CardDrawTests : CaseTest
{
    const uint Deck = 5;

    static readonly PGoodsSimple[] four = [new() { id = 900003, count = 5 }, new() { id = 1027, count = 1 }, new() { id = 1026, count = 1 }, new() { id = 1025, count = 1 }];

    UIHand Begin(params List<PGoodsSimple> goods)
    {
        var table = Show(Write("CardRewardView", "include hero\nopen"));
        // Stores the deck in the mode and passes the same value to the request, so the two agree
        // when the reply comes.
        CardRewardControl.Instance.Request147_1(CardRewardMode.Instance.goodsId = Deck);
        Hear(Reply_147.write_147_1(0, goods));
        return table;
    }

    /// <summary>Past the show, which one click cuts short.</summary>
    UIHand Dealt(params List<PGoodsSimple> goods)
    {
        var table = Begin(goods);
        Seconds(1);
        // The click falls into the running show, and the wait after it lets the cards settle;
        // tapped sooner, they might not react.
        table.Tap("mask");
        Seconds(1.5);
        return table;
    }

    [Fact]
    public void A_refused_start_closes_the_table()
    {
        Show(Write("CardRewardView", "include hero\nopen"));
        // Begin is of no use here, as it answers the request with success.
        CardRewardControl.Instance.Request147_1(Deck);
        Hear(Reply_147.write_147_1(54701, []));
        Assert.False(CardRewardView.Instance.IsOpened);
    }

    [Fact]
    public void A_refused_card_can_be_turned_again_and_a_turned_one_cannot()
    {
        var table = Dealt([.. four]);
        // The card at index 2 is number 3 for the server.
        string wish = Hex(Module_147.write_147_2(Deck, 3));
        // The second tap comes before any answer and must not send the wish again.
        table.DoubleTap("cards/2/back/bg");
        Assert.Equal(1, Sent.Count(sent => sent == wish));
        // A refusal releases the card, so one more tap makes two wishes in all.
        Hear(Reply_147.write_147_2(54701, 3, 0));
        Seconds(1);
        table.Tap("cards/2/back/bg");
        Assert.Equal(2, Sent.Count(sent => sent == wish));
        Hear(Reply_147.write_147_2(0, 3, 1));
        Seconds(1);
        // The turned card shows its front, and the others now have their price on the back.
        Assert.Equal((true, false, "10"), (table.Shows("cards/2/front"), table.Shows("cards/2/back"), table.Text("cards/0/back/price")));
        // The end of this deck closes the window and sets the stored deck back to 0.
        Hear(Reply_147.write_147_3(Deck));
        Assert.Equal((false, 0u), (CardRewardView.Instance.IsOpened, CardRewardMode.Instance.goodsId));
    }

    [Fact]
    public void Fewer_rewards_lie_on_fewer_cards()
    {
        var table = Dealt(four[0], four[1]);
        Assert.Equal((true, false), (table.Shows("cards/1"), table.Shows("cards/2")));
        // Number 1 is the first card, but a ninth reward does not exist among two. The card must
        // turn without a name and not fail.
        Hear(Reply_147.write_147_2(0, 1, 9));
        Seconds(1);
        Assert.Equal("", table.Text("cards/0/front/name"));
    }

    [Fact]
    public void A_line_that_comes_back_ends_the_draw()
    {
        Begin([.. four]);
        // The draw is dropped at once, without waiting for another answer from the server.
        CardRewardView.Instance.OnReConnect();
        Assert.False(CardRewardView.Instance.IsOpened);
    }
}
