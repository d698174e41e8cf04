/*
 * Opens the pages for strengthening, refining, awakening and quality, feeds them server replies
 * through Hear, and checks slots, texts and the requests collected in Sent. Many tests tap twice
 * and count requests by their prefix: a page that waits for an answer must not send again, and the
 * reply, a refusal or a reconnection must free it. The others check the rules that the modes work
 * out themselves, such as level lookups, marks on seals and red dots.
 */
namespace Realm.Game.Tests.Modules.Strengthening;

/// <summary>What no journey reaches: late, doubled and refused replies, and the edges of the rules.</summary>
public sealed class GrowthTests : CaseTest
{
    /// <summary>
    /// A prefix is the module and the message number in hex, two digits each: 0E47 is 14 and 71,
    /// the request that Reply_14.write_14_71 answers.
    /// </summary>
    const string Awakening = "0E47", Refining = "0E03", Quote = "0E46", Quality = "0E07";

    static List<PKeyValue> Price(uint diamonds) => [new() { key = 1, val = diamonds }];
    int Count(string request) => Sent.Count(sent => sent.StartsWith(request));
    /// <summary>
    /// Sets count from 0 here but from 1 in the messages, so a reply for set 1 is read back with
    /// Slot(0, pos). Positions are the same in both.
    /// </summary>
    static PEquipPos Slot(int set, int pos) => RoleMode.Instance.GetEquipPos((byte)set, (byte)pos)!;

    /// <summary>
    /// The reply carries level 7 in all three cases, but only code 0 may write it to the slot; with
    /// the others the slot stays at 6. The text about the level belongs to code 41434 alone.
    /// </summary>
    [Theory]
    [InlineData(0), InlineData(20), InlineData(41434)]
    public void A_refusal_keeps_the_level_and_code_20_says_nothing(ushort code)
    {
        Show("StrengthenView");
        Hear(Reply_14.write_14_1(code, 1, 3, 1, 7, 0, 0));
        Assert.Equal(code == 0 ? 7 : 6, Slot(0, 3).stren);
        Assert.Equal(code == 41434, Texts().Contains("Your level is too low for the next step."));
    }

    /// <summary>
    /// The reply names set 1 while the page already shows the second set, so the level has to go by
    /// the reply and not by the open tab. Filling the second set with ones makes a wrong write
    /// visible: 7 and 1 are expected, then 10 and 1.
    /// </summary>
    [Fact]
    public void A_reply_that_comes_after_a_change_of_set_touches_only_the_set_that_it_names()
    {
        var page = Show("StrengthenView");
        Hear(Reply_14.write_14_2(2, [.. Enumerable.Range(1, 10).Select(pos => new PEquipPos { pos = (byte)pos, stren = 1, refine = 1 })]));
        page.Tap("TypeTog/1");
        Hear(Reply_14.write_14_1(0, 1, 2, 1, 7, 0, 0));
        Assert.Equal((7, 1), (Slot(0, 2).stren, Slot(1, 2).stren));

        page = Show("RefineView");
        Hear(Reply_14.write_14_2(2, [.. Enumerable.Range(1, 10).Select(pos => new PEquipPos { pos = (byte)pos, refine = 1 })]));
        page.Tap("right/btns/btn_jinglian");
        page.Tap("TypeTog/1");
        Hear(Reply_14.write_14_3(0, 1, 5, 10));
        Assert.Equal((10, 1), (Slot(0, 5).refine, Slot(1, 5).refine));
        // The late reply has to free the button too, although it belongs to the set that is no
        // longer shown; otherwise the count would stay at 1.
        page.Tap("right/btns/btn_jinglian");
        Assert.Equal(2, Count(Refining));
    }

    /// <summary>
    /// The second tap sends nothing while the first waits. Code 0 with level 9 is a success that
    /// brings no rise, and it has to end the waiting just as the refusal does.
    /// </summary>
    [Theory]
    [InlineData(0, 9), InlineData(41434, 9)]
    public void After_a_refusal_or_without_a_rise_refining_goes_on_with_the_next_click(ushort code, ushort level)
    {
        const string Refine = "right/btns/btn_jinglian";
        var page = Show("RefineView");
        page.Tap(Refine);
        page.Tap(Refine);
        Assert.Equal(1, Count(Refining));
        Hear(Reply_14.write_14_3(code, 1, 5, level));
        page.Tap(Refine);
        Assert.Equal(2, Count(Refining));
    }

    [Fact]
    public void Refining_by_itself_ends_at_the_last_level()
    {
        var page = Show("RefineView");
        // Position 1 is one step short at 29 and the others stand at 30, so a single successful
        // reply completes the tier.
        var almost = Enumerable.Range(1, 10).Select(pos => new PEquipPos { pos = (byte)pos, refine = (ushort)(pos == 1 ? 29 : 30) });
        Hear(Reply_14.write_14_2(1, [.. almost]));
        page.Tap("TypeTog/0");
        page.Tap("right/btns/btn_zidong_jinglian");
        Hear(Reply_14.write_14_3(0, 1, 1, 30));
        // The frames give automatic refining time to send another request; the count of 1 shows
        // that it has stopped.
        Stage.Frames(30);
        Assert.Equal(1, Count(Refining));
        Assert.Contains("All slots of this tier are fully refined.", Texts());
    }

    [Fact]
    public void No_dot_tells_of_a_page_that_has_not_opened_yet()
    {
        Show("awakenView");
        // Both tips have to be on first, so that the replaced CheckOpenState alone can explain why
        // both are off afterwards.
        Assert.True(AlchemyMode.Instance.CheckUpEquipTips() && AlchemyMode.Instance.CheckAwakenTips());
        using var pretence = new Pretence();
        pretence.Replace(typeof(OpenLevelLimitManager), nameof(OpenLevelLimitManager.CheckOpenState), false);
        Assert.False(AlchemyMode.Instance.CheckUpEquipTips() || AlchemyMode.Instance.CheckAwakenTips());
    }

    /// <summary>
    /// DelayShows is set with the request and has to be cleared on two ways out: by a reply with
    /// code 0 whose result is false, and by closing the view while the second request is still
    /// open. Left set, it would go on waiting for a result that does not come.
    /// </summary>
    [Fact]
    public void A_failed_awakening_frees_the_button_and_nothing_waits_for_a_result()
    {
        var page = Show("awakenView", "priced");
        Hear(Reply_14.write_14_70(0, 2, true, Price(140)));
        page.Tap("material/btn_awaken");
        page.Tap("material/btn_awaken");
        Assert.Equal((1, RoleMode.DelayShowsType.SynthesisTips), (Count(Awakening), RoleMode.DelayShows));
        Hear(Reply_14.write_14_71(0, false));
        Assert.Equal(RoleMode.DelayShowsType.none, RoleMode.DelayShows);
        Hear(Reply_14.write_14_70(0, 2, true, Price(140)));
        page.Tap("material/btn_awaken");
        Assert.Equal(2, Count(Awakening));
        AlchemyView.Instance.CloseView();
        Assert.Equal(RoleMode.DelayShowsType.none, RoleMode.DelayShows);
    }

    /// <summary>
    /// The count rises by one after each release: 1 after the double tap, 2 after the refusal, 3
    /// after OnReConnect, which has to free the button since the reply to the open request may be
    /// lost with the link.
    /// </summary>
    [Fact]
    public void A_double_tap_raises_the_quality_once_and_a_refusal_or_a_lost_link_frees_the_button()
    {
        var page = Show("upQualityView", "chosen");
        page.Tap("btn_ok");
        page.Tap("btn_ok");
        Assert.Equal(1, Count(Quality));
        Hear(Reply_14.write_14_7(41444));
        page.Tap("btn_ok");
        Assert.Equal(2, Count(Quality));
        upQualityView.Instance.OnReConnect();
        page.Tap("btn_ok");
        Assert.Equal(3, Count(Quality));
    }

    /// <summary>
    /// Switching the toggle on asks for a price, and switching it off makes that question
    /// pointless. The late reply may still bring the chance of 63%, but its price must not stand in
    /// for missing material, so the tap sends no awakening.
    /// </summary>
    [Fact]
    public void A_price_that_comes_after_the_toggle_went_off_waives_nothing()
    {
        var page = Show("awakenView");
        page.Tap("material/autoTog");
        Assert.Equal(1, Count(Quote));
        page.Tap("material/autoTog");
        Hear(Reply_14.write_14_70(0, 2, true, Price(1)));
        Assert.Contains("Ready: 63%", Texts());
        page.Tap("material/btn_awaken");
        Assert.Equal(0, Count(Awakening));
    }

    [Fact]
    public void All_spare_pieces_that_are_added_at_once_have_one_price()
    {
        var page = Show("awakenView");
        page.Tap("material/autoTog");
        page.Tap("material/successRate/btn_bag");
        page.Tap("itemList/btn_autoAdd");
        // One quote comes from the toggle and one from adding the pieces; a quote for each single
        // piece would raise the count above 2.
        Assert.Equal(2, Count(Quote));
    }

    [Fact]
    public void What_cannot_be_bought_switches_the_toggle_off_after_a_countdown()
    {
        Show("EquipSynthesisView", "refused");
        Assert.Contains(Texts(), text => text.StartsWith("This cannot be bought now."));
        Stage.Frames(30 * 16);
        Assert.Contains("Buy what is missing", Texts());
    }

    /// <summary>
    /// Stars are stored as 1000 plus the level, so asking for 31 finds star 1030, which gives 30. A
    /// missing row is read as 1000 and so as 0, which is how 32 shows that only one level past the
    /// end is forgiven.
    /// </summary>
    [Theory]
    [InlineData(1, 1), InlineData(30, 30), InlineData(31, 30), InlineData(32, 0), InlineData(0, 0)]
    public void One_level_past_the_last_is_the_last(uint asked, int found)
    {
        Show("StrengthenView");
        Assert.Equal(found, (StrengthenMode.GetSysEnhance(3, asked, 1)?.star ?? 1000) - 1000);
        Assert.Equal(found, (RefineMode.GetSysRefine(3, asked, 1)?.star ?? 1000) - 1000);
    }

    [Theory]
    [InlineData(7021, true)]        // its sword has no quality yet
    [InlineData(342102, true)]      // better than the armour's
    [InlineData(341102, false)]     // the armour has this one
    [InlineData(343106, false)]     // the gloves have the highest
    [InlineData(342202, false)]     // of another job
    [InlineData(342105, false)]     // nothing worn there
    [InlineData(100001, false)]     // no seal
    public void A_seal_is_marked_when_it_would_raise_something_worn(uint seal, bool marked)
    {
        Show("upQualityView");
        Assert.Equal(marked, AlchemyMode.Instance.CheckUpQualityItemTip(seal));
    }

    /// <summary>
    /// ShowTips is read twice after one change. The listener is told once, so the second read has
    /// to use the result that is already there.
    /// </summary>
    [Fact]
    public void Red_dots_are_worked_out_once_for_each_change()
    {
        Show("StrengthenView");
        int told = 0;
        AlchemyMode.Instance.AddListener((_, _) => told++);
        AlchemyMode.Instance.ChangeCheckState();
        Assert.True(AlchemyMode.Instance.ShowTips && AlchemyMode.Instance.ShowTips);
        Assert.Equal(1, told);
    }
}
