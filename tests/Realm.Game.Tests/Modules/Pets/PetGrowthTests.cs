/*
 * Drives the pages on which pets grow with taps, simulated time and server replies, then checks
 * the packets sent and the text shown. A test opens a page with Show, acts on it through the
 * returned hand, lets the clock run with Seconds and feeds answers with Hear. The pets, the cards
 * and the pages live in singletons, so a test that changes a record directly must call DataUpdate
 * before the page reads it again.
 */
namespace Realm.Game.Tests.Modules.Pets;

/// <summary>What no journey reaches of the pages on which pets grow.</summary>
public sealed class PetGrowthTests : CaseTest
{
    const ulong Fox = 2000000001;

    /// <summary>
    /// A new hand on the whole pet window at each use, because the toggles and tabs lie outside the
    /// page that Show returns.
    /// </summary>
    static UIHand Frame => new(PetView.Instance.gameObject!);

    /// <summary>
    /// Compares whole packets, so a request for another pet or with other arguments is not counted.
    /// </summary>
    int Count(ByteStream request) => Sent.Count(sent => sent == Hex(request));

    /// <summary>
    /// Follows one long press. The first request goes out at once, the second between 0.5 and 0.9
    /// seconds later, and the third within 0.1 seconds of the next gain, so the wait grows shorter
    /// after the first repeat.
    /// </summary>
    [Fact]
    public void A_held_button_goes_on_with_each_level_and_stops_at_a_refusal_and_at_the_end_of_the_page()
    {
        var window = Show(nameof(PetAdvanceView));
        int Asked() => Count(Module_21.write_21_3(Fox));
        void Gain(uint level) => Hear(Reply_21.write_21_3(0, Fox, level, 2200));

        var page = PetAdvanceView.Instance;
        var button = window.Node("right/advance/upLvl/btn_learn").Get<Button>()!;
        button.onPress!(button.Owner, true);
        Assert.Equal(1, Asked());
        Gain(25);
        Seconds(0.5f);
        Assert.Equal(1, Asked());
        Seconds(0.4f);
        Assert.Equal(2, Asked());
        Gain(26);
        Seconds(0.1f);
        Assert.Equal(3, Asked());
        // Two levels were gained, yet the notice stands on the screen only once.
        Assert.Single(Texts(), "Your pet has gained a level!");
        // The button is still held here, so only the refusal can explain why a whole second brings
        // no fourth request.
        Hear(Reply_21.write_21_3(42106, Fox, 26, 0));
        Seconds(1);
        Assert.Equal(3, Asked());

        button.onPress(button.Owner, false);
        button.onPress(button.Owner, true);
        Gain(27);
        // The fourth request has been answered with a gain, which would normally lead to a fifth.
        // Closing the page must end the press although the button was never released.
        page.CloseView();
        Seconds(1);
        Assert.Equal(4, Asked());
    }

    [Fact]
    public void The_preview_of_a_meal_reaches_the_last_level()
    {
        var window = Show(nameof(PetDevourView));
        // The record is changed behind the page's back: level 4 with 1150 points and five stars,
        // close enough to level 5 for the meal to reach it.
        PetMode.Instance.Find(Fox)!.pPet!.devourLevel = 4;
        (PetMode.Instance.Find(Fox)!.pPet!.devourExp, PetMode.Instance.Find(Fox)!.pPet!.star) = (1150, 5);
        PetMode.Instance.DataUpdate(PetMode.UPDATE_INFO);
        Seconds(0.1f);
        Assert.Equal("Devour level 5 after this meal", window.Text("slider/desc"));
    }

    [Fact]
    public void A_feed_that_has_begun_is_sent_once_when_the_page_is_left()
    {
        var window = Show(nameof(PetCardView), "chosen");
        window.Tap("btn_up");
        Seconds(0.5f);
        // Half a second after the tap the feed is still waiting. Leaving the page must neither
        // lose it nor send it twice.
        Assert.DoesNotContain(Sent, sent => sent.StartsWith("1519"));
        Frame.Tap("toggles/ckb_sprite");
        Seconds(3);
        Assert.Single(Sent, sent => sent.StartsWith("1519"));
    }

    [Fact]
    public void What_just_fills_the_bar_makes_a_card_that_flies_to_its_row()
    {
        var window = Show(nameof(PetCardView));
        window.Tap("item/grid/9");
        // The bar counts the card's own 180 points plus the chosen meal. If it read 230/300, the
        // meal would be worth 50 and the card would be set to 250, so that the same meal ends at
        // exactly 300.
        uint worth = uint.Parse(window.Text("slider/value").Split('/')[0]) - 180;
        PetMode.Instance.cardInfo.devourList.Find(card => card.key == 202)!.val = 300 - worth;
        PetMode.Instance.DataUpdate(PetMode.UPDATE_CARD_INFO);
        window.Tap("item/grid/9");
        Assert.Equal("300/300", window.Text("slider/value"));

        window.Tap("btn_up");
        Seconds(1.8f);
        // The card is left with 0 points and the eaten pet is named; the next reply raises the
        // number of cards held to 2.
        Hear(Reply_21.write_21_25(0, 202, 0, [2000000014]));
        Hear(Reply_21.write_21_26([new() { key = 202, val = 2 }]));
        Seconds(1);
        Assert.True(window.Node("effect2").Get<Game.Ui.Parts.EffectSlot>()!.IsPlaying);
        Assert.Equal(0, window.Node("slider").Get<UISlider>()!.value);
        // The effect plays one second after the replies and must be over 3.2 seconds after them,
        // when the row shows the new count.
        Seconds(2.2f);
        Assert.False(PetCardView.Instance.IsShowEffect);
        Assert.True(window["scrollview/grid"].Row("Silver Paw Card").Says("You hold 2"));
    }

    [Fact]
    public void A_feed_without_an_answer_is_not_sent_again()
    {
        var window = Show(nameof(PetCardView));
        window.Tap("item/grid/9");
        // Three seconds pass after each tap, so the second tap is no quick double tap: it is
        // ignored because the first feed is still unanswered.
        for (int tap = 0; tap < 2; tap++)
        {
            window.Tap("btn_up");
            Seconds(3);
        }
        Assert.Single(Sent, sent => sent.StartsWith("1519"));
    }

    /// <summary>
    /// The prefixes are module and command in hex: 1519 is 21 and 25, 151B is 21 and 27.
    /// </summary>
    [Theory]
    [InlineData(nameof(PetCardView), "1519")]
    [InlineData(nameof(PetDevourView), "151B")]
    public void Locked_pets_and_those_of_the_line_up_are_not_chosen(string page, string request)
    {
        var window = Show(page);
        PetMode.Instance.Find(2000000006)!.pPet!.isLock = PetMode.Locked;
        PetMode.Instance.DataUpdate(PetMode.UPDATE_INFO);
        window.Tap("btn_oneKey");
        window.Tap("btn_up");
        Seconds(2);
        string sent = Assert.Single(Sent, sent => sent.StartsWith(request));
        // Ids are looked for as 16 hex digits, the full width of a ulong: 2000000007 is
        // 0000000077359407.
        Assert.Contains(2000000007.ToString("X16"), sent);
        foreach (ulong kept in (ulong[])[2000000002, 2000000003, 2000000004, 2000000006]) Assert.DoesNotContain(kept.ToString("X16"), sent);
    }

    [Fact]
    public void A_refused_feed_changes_nothing()
    {
        var window = Show(nameof(PetCardView), "chosen");
        window.Tap("btn_up");
        Seconds(2);
        // The refusal carries an empty list of eaten pets; points, effect and card count must all
        // stay as they were before the tap.
        Hear(Reply_21.write_21_25(42103, 202, 180, []));
        Seconds(3);
        Assert.Equal("180/300", window.Text("slider/value"));
        Assert.False(PetCardView.Instance.IsShowEffect);
        Assert.True(window["scrollview/grid"].Row("Silver Paw Card").Says("You hold 1"));
    }

    [Fact]
    public void A_double_tap_pays_once_and_a_refusal_frees_the_button()
    {
        var page = Show(nameof(PetAwakenView));
        // The bag gets its 20 goods before the first tap, so that the awakening can be paid for.
        Hear(Reply_5.write_5_1(1, [new() { id = 3, goodsId = 160009, count = 20, pos = 3 }]));
        int Asked() => Count(Module_21.write_21_22(Fox));
        page.Tap("btn_learn");
        page.Tap("btn_learn");
        Assert.Equal(1, Asked());
        Hear(Reply_21.write_21_22(42105, Fox, 1, 0, []));
        page.Tap("btn_learn");
        Assert.Equal(2, Asked());
        // Answers the second request too, so that the test does not end with one pending.
        Hear(Reply_21.write_21_22(42105, Fox, 1, 0, []));
    }

    [Fact]
    public void Pages_bear_pets_without_rows_and_replies_about_strangers()
    {
        // The first pet gets a kind that has no row in the data before the window opens, and each
        // tab then has to draw it.
        Show(Write(nameof(PetAdvanceView), "include pet_growth\nset PetMode.AllPets[0].pPet.petId 777\nset PetMode.AllPets[0].PetId 777\n"
            + "open PetView.OpenView Advance 0 false\n"));
        foreach (string tab in (string[])["tog_combine", "tog_devour", "tog_awaken", "tog_advance"]) Frame.Tap("togs/" + tab);
        // These replies succeed but name pets 4 and 5, which the player does not hold. An
        // exception on the way would fail the test; the last check only adds that the window has
        // stayed open.
        Hear(Reply_21.write_21_27(0, [4], 5, 1, 1, 1, []));
        Hear(Reply_21.write_21_22(0, 5, 1, 1, []));
        Hear(Reply_21.write_21_4(0, [4], 5, 2, 1, []));
        Assert.True(PetView.Instance.IsOpened);
    }
}
