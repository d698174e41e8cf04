/*
 * Drives the single GoodsDetailView and the windows reached from it, through taps, keys and server
 * replies. Each test calls Begin first to put the window on the stage, then adds rows to GameData
 * through OddItem and stacks to GoodsMode through Own. Open shows a held stack and Look shows a
 * mere picture of an item outside the bag; both let the stage settle before anything is read.
 * Results are read from the live nodes, from the requests in Sent, or from the calls that a
 * Pretence records in place of a replaced method.
 */
using Realm.Engine.Devices;

namespace Realm.Game.Tests.Modules.Bag;

/// <summary>The detail of an item, its preview and its sale, with rows and stacks that no journey meets.</summary>
public sealed class DetailTests : CaseTest
{
    const string Text = "background/list/sv_/tab_", Buttons = "background/Grid";
    /// <summary>
    /// Odd is the id under which tests add their own rows. Rows of different types can share it, so
    /// an item, its guide, its tips and its furnace entry are all found by one number. BoneKey is
    /// the id that the need_goods texts below ask for.
    /// </summary>
    const uint Odd = 99001, BoneKey = 2008;

    static GoodsDetailView View => GoodsDetailView.Instance;
    /// <summary>
    /// A new hand is made from the view's current object at each use, so the window must have been
    /// shown before this is read.
    /// </summary>
    static UIHand Window => new(View.gameObject!);

    void Begin() => Stage.Show(Write("GoodsDetailView", "include GoodsDetailView/potion"));

    static PGoods Own(uint goodsId, ushort count, uint id = 50, uint expire = 0)
    {
        // The cell is the id cut to a byte, so ids should stay below 256. A test that holds two
        // stacks passes a second id, such as 51, to keep both id and cell apart.
        PGoods stack = new() { id = id, goodsId = goodsId, count = count, pos = (byte)id, expire = expire };
        GoodsMode.Instance.UpdateGoodsInfo([stack]);
        // The same object is returned that was given to the store, so a test can change it
        // afterwards, for instance its canAuction, and open it again.
        return stack;
    }

    /// <summary>A plain item, which the test changes as it needs.</summary>
    static SysItemVo OddItem(int type, int subtype, uint id = Odd) => GameData.Add(id, new SysItemVo
    {
        id = (int)id, name = "Oddment", desc = "Odd.", icon = 2001, type = type, subtype = subtype, color = 1,
        can_use = true, can_sell = true,
        need_goods = "", display = "", formula = "[]", other = "", show = "0",
    });

    UIHand Open(PGoods goods, bool isNoBag = false)
    {
        View.OpenView(Vector3.Zero, goods, isNoBag: isNoBag);
        // Opening takes effect over some frames; nodes read before the stage has settled could
        // still show the previous item.
        Stage.Settle();
        return Window;
    }

    UIHand Look(uint goodsId) => Open(TipsManager.Pictured(goodsId), isNoBag: true);

    /// <summary>
    /// Gives the names of the direct children that are switched on, in child order, so an assertion
    /// on it also fails when an unexpected part is left visible.
    /// </summary>
    static string[] Shown(string path) => [.. Window.Node(path).Children.Where(part => part.Active).Select(part => part.Name)];

    /// <summary>
    /// max_use caps the count: 5 of the 7 held are offered, while 0 sets no cap. need_goods only
    /// switches the button: with three keys held, a need of 2 passes and a need of 4 fails, yet
    /// both still count 7. A need of 0 or of goods not held disables the button, but a text that
    /// cannot be read counts as no need.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 5, "", 5, true)]
    [InlineData(1, 1, 0, "", 7, false)]
    [InlineData(1, 9, 0, "", 7, true)]
    [InlineData(1, 1, 99, "[[2008,2]]", 7, true)]
    [InlineData(1, 1, 99, "[[2008,4]]", 7, false)]
    [InlineData(1, 1, 99, "[[2008,0]]", 7, false)]
    [InlineData(1, 1, 99, "[[900001,1281]]", 7, false)]
    [InlineData(1, 1, 99, "[[a key]]", 7, true)]
    [InlineData(6, 19, 2, "", 2, true)]
    public void Keys_decide_whether_a_box_opens_but_not_how_many(int type, int subtype, uint most, string needs, int count, bool works)
    {
        Begin();
        // OddItem hands back the row it added, and later changes to it are what the window reads,
        // so they must be made before Open.
        var item = OddItem(type, subtype);
        (item.max_use, item.need_goods) = (most, needs);
        Own(BoneKey, 3, id: 51);
        var use = Open(Own(Odd, 7)).Node(Buttons + "/btn_use").Get<Button>()!;
        Assert.Equal((count, works), (View.currentUseCount, use.isEnabled));
    }

    /// <summary>
    /// The second number of the formula is how many fragments make a whole: 25 held at 10 each give
    /// 2, and 9 give 0. A size of 0 or an unreadable formula must also end in 0 instead of a failed
    /// division.
    /// </summary>
    [Theory]
    [InlineData("[99001,10,0]", 25, 2, true)]
    [InlineData("[99001,10,0]", 9, 0, false)]
    [InlineData("[99001,0,0]", 9, 0, false)]
    [InlineData("nonsense", 9, 0, false)]
    public void Fragments_are_used_as_often_as_they_make_a_whole(string formula, ushort held, int count, bool canMerge)
    {
        Begin();
        var item = OddItem(20, 1);
        (item.cost, item.formula) = (1, formula);
        using var pretence = new Pretence();
        var uses = pretence.Replace<GoodsMode>(nameof(GoodsMode.UseGoods));
        // Enter acts as the use button. Even with a count of 0, UseGoods is called exactly once,
        // with the merge flag false.
        Open(Own(Odd, held)).Press(Key.Enter);
        Assert.Equal(["btn_sell", "btn_compound", "btn_use"], Shown(Buttons));
        // A recorded call keeps its arguments from index 1 on, so 2..5 picks the count, the merge
        // flag and the id of the whole, and skips the stack itself.
        Assert.Equal<object?>([count, canMerge, Odd], Assert.Single(uses)[2..5]);

        // The same stack opened as if outside the bag must offer no button, although it is held.
        Open(Own(Odd, held), isNoBag: true);
        Assert.Empty(Shown(Buttons));
    }

    /// <summary>
    /// The colour changes at one day: 86401 seconds left gives the first colour, exactly 86400
    /// already gives the second. A time in the past adds the expired note. Subtype 2 ignores the
    /// time and shows its plain description.
    /// </summary>
    [Theory]
    [InlineData(1, 86401, "[00cc2d]", false)]
    [InlineData(1, 86400, "[DB0606]", false)]
    [InlineData(1, -5, "[DB0606]", true)]
    [InlineData(2, -5, null, false)]
    public void A_timed_item_says_how_long_it_lasts(int subtype, int left, string? color, bool isOver)
    {
        Begin();
        OddItem(30, subtype);
        // expire is a moment in server time, in seconds, not a duration, so the case's offset is
        // added to the present.
        Open(Own(Odd, 1, expire: (uint)(ServerTime.Instance.Timestamp + left)));
        string text = Window.Node(Text + "/go_desc/lblUseTip").Get<UILabel>()!.text;
        if (color == null) Assert.Equal("Odd.", text);
        else Assert.Contains("Lasts until " + color, text);
        Assert.Equal(isOver, text.EndsWith("(expired)"));
    }

    [Fact]
    public void Opened_again_it_shows_only_the_new_item()
    {
        Begin();
        // This item fills the parts that the next one lacks: a coloured type, a playing glow and
        // three suit rows. Without it the second half would prove nothing.
        var window = Look(7022);
        var (type, glow) = (window.Node("background/lblGoodsType").Get<UILabel>()!, window.Node("Floor/glow").Get<EffectSlot>()!);
        Assert.Equal(("Mage", new Color32(232, 18, 3), true), (type.text, type.color, glow.IsPlaying));
        Assert.Equal(["0", "1", "2"], Shown(Text + "/go_suitInfo/suit/suit"));

        Look(2004);
        // The window is reused, so colour, glow and suit section must be reset by the second
        // opening and not merely left unset.
        Assert.Equal((Color32.White, false), (type.color, glow.IsPlaying));
        Assert.Equal(["go_desc", "tab_attr"], Shown(Text));
        Assert.Single(Shown("background/AccessTo/sc_/Grid"));
        Assert.False(window.Shows("background/Access"));
    }

    [Fact]
    public void Only_this_items_preview_shows_but_costume_pieces_add_up()
    {
        Begin();
        // The node is fetched once and read after every later Look, which relies on the view
        // keeping the same window and model node.
        var stage = Look(7001).Node("ImageView/model");
        foreach (uint goods in new uint[] { 7003, 7010, 7005, 7008 })
        {
            Look(goods);
            // Exactly one child means that the new preview came and the one before it was removed.
            Assert.Equal(1, stage.ChildCount);
        }
        using (var pretence = new Pretence())
        {
            // UpdateModel is replaced to read what the costume piece asks for: a single call that
            // carries both 1001 and 50102. The replacement is meant for this block only.
            var dressed = pretence.Replace<GoodsDetailImageView>(nameof(GoodsDetailImageView.UpdateModel));
            Look(7012);
            Assert.Equal<object?>([0u, 1001u, 0u, 0u, 50102u, 3u], Assert.Single(dressed)[1..]);
        }
        // The row's other field picks the title: 8 plays a light and has no words, 5 has words and
        // no light. Going from 8 to 5 also shows that the light is put out, and the model stays
        // empty for both.
        foreach (var (title, light, words) in new[] { ("8", true, ""), ("5", false, "Early Bird") })
        {
            OddItem(18, 12, uint.Parse("9900" + title)).other = title;
            Look(uint.Parse("9900" + title));
            Assert.Equal((0, light), (stage.ChildCount, Window.Node("ImageView/title/light").Get<EffectSlot>()!.IsPlaying));
            Assert.Equal(words, Window.Node("ImageView/title/titlelab").Get<UILabel>()!.text);
        }
    }

    [Theory]
    [InlineData(9, 2), InlineData(5, 1), InlineData(52, 1), InlineData(52, 2), InlineData(18, 12), InlineData(18, 43), InlineData(1, 3)]
    [InlineData(1, 4), InlineData(18, 42)]
    public void A_row_that_leads_nowhere_leaves_its_part_empty(int type, int subtype)
    {
        Begin();
        var item = OddItem(type, subtype);
        GameData.Add(Odd, new SysGuideProduct { guide_to = "[[far,away]]" });
        // Only an entry with exactly two fields makes a row. Split at the hash signs, the text
        // gives one of three fields, an empty one, Title with Text, and a lone word, so one row
        // remains.
        GameData.Add(Odd, new SysItemTips { id = Odd, tips = "one|two|three##Title|Text#alone", show = [[[404]]] });
        foreach (string other in new[] { "404404", "[[x", "" })
        {
            // The same row takes an id that leads nowhere, then a broken text, then nothing; each
            // time the description and the one tip must survive and the preview stay empty.
            item.other = other;
            Assert.Equal("Odd.", Look(Odd).Text(Text + "/go_desc/lblUseTip"));
            Assert.Equal(0, Window.Node("ImageView/model").ChildCount);
            Assert.Equal("Title", Window.Text($"{Text}/tab_attr/{Assert.Single(Shown(Text + "/tab_attr"))}/lab_attrK"));
        }
    }

    [Fact]
    public void Unknown_goods_open_nothing()
    {
        Begin();
        // Begin leaves the view on the stage, so it is closed first; otherwise IsOpened could not
        // show that the unknown item opened nothing.
        View.CloseView();
        View.OpenView(new PGoods { goodsId = 404 });
        GoodsGuideToGetView.Instance.OpenTheView(404);
        GoodsSourceView.Instance.OpenView(404u);
        Assert.False(View.IsOpened || GoodsGuideToGetView.Instance.IsOpened || GoodsSourceView.Instance.IsOpened);
    }

    [Fact]
    public void The_stack_that_is_shown_is_sold_and_never_more_than_is_left()
    {
        Begin();
        // Five at this price make 10,000,000,000, more than 32 bits hold, so the total must be
        // reckoned in a wider type.
        OddItem(4, 1).price = 2_000_000_000;
        // The bag's current stack is deliberately another one, so the sale passes only if it takes
        // the stack shown in the detail.
        GoodsView.Instance.currentGoods = Own(BoneKey, 9, id: 51);
        Open(Own(Odd, 5)).Tap(Buttons + "/btn_sell");
        Stage.Settle();
        var sale = new UIHand(GoodsSellView.Instance.gameObject!);
        sale.Tap("btn_all");
        // One more is asked for after the whole stack was chosen, and the count must stay at 5 of
        // 5.
        sale.Tap("btn_add");
        Assert.Equal(("5/5", "10,000,000,000"), (sale.Text("sell_count/Label"), sale.Text("background/lblSellTotal")));

        // The stack shrinks to 2 while both windows are open. The chosen count must drop with it,
        // or the request below would sell 5.
        Hear(Reply_5.write_5_1(1, [new() { id = 50, goodsId = Odd, count = 2, pos = 50 }], 0));
        Assert.Equal(("2/2", "2"), (sale.Text("sell_count/Label"), Window.Text("background/num")));
        sale.Press(Key.Enter);
        Assert.Equal(Hex(Module_5.write_5_5(50, 2)), Assert.Single(Sent, request => request.StartsWith("0505")));

        // The stack is removed by the server's reply, and the detail closes because what it showed
        // is gone.
        Hear(Reply_5.write_5_2(1, 0, [50]));
        Assert.False(View.IsOpened);
    }

    [Fact]
    public void The_time_to_auction_counts_down_and_goes()
    {
        Begin();
        var stack = Own(7013, 1);
        // The wait ends three seconds ahead, so the five seconds played below pass the limit: the
        // line goes and the auction button comes without reopening.
        stack.canAuction = (uint)ServerTime.Instance.Timestamp + 3;
        Assert.True(Open(stack).Shows(Text + "/AuctionDesc"));
        Seconds(5);
        Assert.False(Window.Shows(Text + "/AuctionDesc"));
        Assert.Equal(["btn_sell", "btn_auction"], Shown(Buttons));
    }

    [Fact]
    public void The_list_for_scripts_slides_out_with_the_sources()
    {
        Begin();
        View.setOutPut();
        // The sources panel is switched on by hand, since its button has to be active to be
        // pressed.
        Window.Node("background/Access").Active = true;
        Window.Node("background/Access/btn_OutPut").Get<Button>()!.PressByKey();
        // The list slides, so its final place can be read only after the movement has ended.
        Seconds(1);
        Assert.Equal((-170, "Sunmeadow"), (Window.Node("OutPut/view").LocalPosition.X, Window.Text("OutPut/view/sc_/Grid/0/lblUse")));
    }

    [Fact]
    public void A_second_sale_of_as_large_a_stack_can_be_counted_up()
    {
        Begin();
        // Both stacks hold 5, so the second sale ends on the same count as the first. A count left
        // over from the first sale would show here as a wrong request.
        foreach (uint id in new uint[] { 50, 51 })
        {
            GoodsView.Instance.currentGoods = Own(BoneKey, 5, id);
            GoodsSellView.Instance.OpenView();
            Stage.Settle();
            var sale = new UIHand(GoodsSellView.Instance.gameObject!);
            sale.Tap("btn_all");
            sale.Tap("btn_sell");
            Assert.Equal(Hex(Module_5.write_5_5(id, 5)), Sent[^1]);
            // The reply ends the first sale before the second stack is opened.
            Hear(Reply_5.write_5_5(0, id, 0));
        }
    }

    [Fact]
    public void Its_buttons_hand_the_stack_to_the_furnace_the_synthesis_and_the_auction()
    {
        Begin();
        OddItem(20, 1).cost = 1;
        GameData.Add(Odd, new SysFurnaceItem());
        using var pretence = new Pretence();
        // Functions are reported as open, so that the player's level does not decide which buttons
        // appear.
        pretence.Replace(typeof(OpenLevelLimitManager), nameof(OpenLevelLimitManager.CheckOpenState), true);
        var recipes = pretence.Replace<GoodsView>(nameof(GoodsView.SkipCompound));
        var auctions = pretence.Replace<AuctionView>(nameof(AuctionView.OpenAuctionView));
        var stack = Own(Odd, 3);
        Open(stack).Tap(Buttons + "/btn_recycling");
        Stage.Settle();
        ViewManager.Return();
        Stage.Settle();
        // The request names stack 50 with val 1, although three are held.
        Assert.Equal(Hex(Module_164.write_164_2([new() { key = 50, val = 1 }])), Sent[^1]);

        Window.Tap(Buttons + "/btn_compound");
        Assert.Equal<object?>([0, Odd], Assert.Single(recipes)[1..]);

        // A moment long past means that the wait is over: recycling gives way to the auction, and
        // going there closes the detail.
        stack.canAuction = 1;
        Assert.False(Open(stack).Shows(Buttons + "/btn_recycling"));
        Window.Tap(Buttons + "/btn_auction");
        Assert.Equal<object?>([613, 50ul], Assert.Single(auctions)[1..]);
        Assert.False(View.IsOpened);
    }

    [Fact]
    public void Scripts_may_show_a_stack_to_the_world_and_go_on_from_a_fragment()
    {
        Begin();
        using var pretence = new Pretence();
        var said = pretence.Replace<ChatMode>(nameof(ChatMode.SendPublicMsg));
        var wholes = pretence.Replace<EquiptTipsView>(nameof(EquiptTipsView.OpenViewById));
        var show = Open(Own(4001, 3)).Node(Buttons + "/btn_show");
        // The button is switched on by hand before it is pressed, as the test does not rely on the
        // view to show it.
        show.Active = true;
        show.Get<Button>()!.PressByKey();
        Assert.Equal((byte)ChatType.World, Assert.Single(said)[1]);
        // The dots in the pattern stand for whatever separates the item id from the count.
        Assert.Matches(@"SHOWITEM.4001.3.*Weapon ×3", (string)said[0][2]!);
        // From fragment 4001 this goes on to the whole piece, so the detail closes and the
        // equipment window gets the piece's id, not the fragment's.
        View.showSubTips();
        Assert.Equal((false, (object?)101100401u), (View.IsOpened, Assert.Single(wholes)[1]));
    }

    [Fact]
    public void A_chat_bubble_is_shown_without_the_hero()
    {
        Begin();
        GameData.Add(2001, new SysWardrobe { id = 2001, type = 7 });
        // The other field names the wardrobe row, and that id serves as the sprite's name. The
        // model stays empty, which tells a bubble from a costume.
        OddItem(52, 1).other = "2001";
        var preview = Look(Odd).Node("ImageView");
        Assert.Equal(("2001", 0), (preview.Find("bubble")!.Get<UISprite>()!.spriteName, preview.Find("model")!.ChildCount));
    }
}
