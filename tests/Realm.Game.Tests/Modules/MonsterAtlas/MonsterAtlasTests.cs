/*
 * Checks the monster cards, the books that hold them and the feeding of books against replies that
 * come at odd times. MonsterAtlasMode keeps the cards and their power, IllustratedHandbookModel
 * the books, and MonsterBookPutOnMode the new cards on offer. The last two tests need no window
 * and call the arithmetic of BookTables directly.
 */
namespace Realm.Game.Tests.Modules.MonsterAtlas;

/// <summary>What the server says at odd times; the journeys show the usual ways.</summary>
public sealed class MonsterAtlasTests : CaseTest
{
    static MonsterAtlasMode Cards => MonsterAtlasMode.Instance;
    static IllustratedHandbookModel Books => IllustratedHandbookModel.Instance;

    static PHandbook Card(uint id, ushort level, ulong power) => new() { id = id, color = 20, type = 100, lvl = level, fightpoint = power };

    [Fact]
    public void The_dot_goes_with_the_cards_that_were_sold()
    {
        Show(nameof(MonsterAtlasView));
        Hear(Reply_5.write_5_2(1, 0, [12]));
        Assert.True(Cards.ShowMonsterAtlasTips);
        // Removing 12 leaves the dot lit, so something else still earns it; with 14 gone too,
        // nothing does.
        Hear(Reply_5.write_5_2(1, 0, [14]));
        Assert.False(Cards.ShowMonsterAtlasTips);
    }

    [Fact]
    public void The_card_that_is_shown_stays_when_another_one_rises()
    {
        var window = Show(nameof(MonsterAtlasView), "card");
        ulong before = Cards.Power;
        Hear(Reply_159.write_159_2(0, 100, [Card(104, 2, 89), Card(9999, 1, 500)]));
        // Card 104 rises to 89 and adds 20, so it stood at 69. The unknown card 9999 adds nothing,
        // although it claims 500.
        Assert.Equal(before + 20, Cards.Power);
        Assert.Equal(("Meadow Slime", 3), (window.Text("ItemTips/item/name"), window.Node("ItemTips/item/star").Get<UIList>()!.Count));

        // Less essence than before is no gain of four billion.
        Hear(Reply_159.write_159_3(0, [], 40));
        Assert.Contains("You have gained 0 essence", Texts());
    }

    [Fact]
    public void An_answer_changes_the_book_that_it_names()
    {
        Show(nameof(IllustratedHandbookView));
        Hear(Reply_129.write_129_2(0, 102, 5, 450, 400));
        // No book has the id 999, so this reply must be passed over without touching the two known
        // books.
        Hear(Reply_129.write_129_2(0, 999, 7, 900, 400));
        // Here the star stays at 0 and the level at 5. The later reply with 1 in both middle
        // places brings star 1 and level 6.
        Hear(Reply_129.write_129_3(0, 102, 0, 0, 5));
        Assert.Equal([(3, 150u, 1), (5, 450u, 0)], Books.m_allBookInfo.Select(book => ((int)book.level, book.exp, (int)book.star)));
        Hear(Reply_129.write_129_3(0, 102, 1, 1, 6));
        Assert.Equal((6, 1), (Books.Book(102)!.level, Books.Book(102)!.star));
    }

    [Fact]
    public void New_cards_wait_for_one_list_of_books_and_are_offered_in_turn()
    {
        Show(nameof(IllustratedHandbookView));
        int asked = Sent.Count(request => request == Hex(Module_129.write_129_1()));
        uint[] cards = [1291012, 1291014, 1291016, 1291031];
        Hear(Reply_5.write_5_1(21, [.. cards.Select((card, i) => new PGoods { id = 60 + (uint)i, goodsId = card, type = 22, count = 1, pos = (byte)(10 + i) })], 0));
        // Four cards arrive in one reply and cause one request for the list, not four. They are
        // offered only when its answer is there.
        Assert.Equal(asked + 1, Sent.Count(request => request == Hex(Module_129.write_129_1())));

        // One was there before. The first book holds a card of the third quality, and the two others have none.
        Hear(Reply_129.write_129_1(0, 2000, Books.m_allBookInfo));
        Assert.Equal([23u, 62, 63], MonsterBookPutOnMode.Instance.list.Select(goods => goods.id));
    }

    [Fact]
    public void Food_is_chosen_only_once_and_leaves_the_slots_when_it_is_eaten()
    {
        var page = Show(nameof(IllustratedPromoteStarView), "chosen");
        const string Choose = "star_up/btns/select_btn", Feed = "star_up/btns/star_up_btn";
        List<uint> food = IllustratedPromoteStarView.Instance.Chosen.ConvertAll(goods => goods.id);
        page.Tap(Choose);
        // Everything suitable is chosen already, so a second tap must give this text and leave the
        // choice as it was instead of adding the same food again.
        Assert.Contains("You have nothing more that your books would take today", Texts());
        Assert.Equal(food, IllustratedPromoteStarView.Instance.Chosen.ConvertAll(goods => goods.id));
        page.Tap(Feed);
        Assert.Equal(Hex(Module_129.write_129_2(food, 101)), Sent[^1]);
        Hear(Reply_129.write_129_2(0, 101, 4, 300, 450));
        Assert.Empty(IllustratedPromoteStarView.Instance.Chosen);
    }

    /// <summary>
    /// Taken as 1500 parts in 10000, the exact shares are 49.95 and 150. The expected 149 is one
    /// below the exact value, so a change to exact whole-number arithmetic would still pass the
    /// first row and fail the second.
    /// </summary>
    [Theory]
    [InlineData(333, 49)]
    [InlineData(1000, 149)]
    public void A_star_adds_its_share_as_the_server_reckons_it(uint value, uint bonus) =>
        Assert.Equal(bonus, BookTables.Bonus(new() { star_att = 1500 }, value));

    /// <summary>
    /// The lowest level is raised to the next step: 3 gives 5, while 10 is a step itself and stays.
    /// 60 lies beyond the last step of 15 and gives 0.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 5)]
    [InlineData(10, 10)]
    [InlineData(60, 0)]
    public void Resonance_follows_the_weakest_and_rounds_up(uint lowest, uint step) =>
        Assert.Equal(step, BookTables.StepOf([0, 5, 10, 15], lowest));
}
