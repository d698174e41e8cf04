/*
 * Checks pet equipment, its suits and strength, the treasure tab and the deeds against unusual
 * server replies. PetEquiptMode holds the bag and the worn sets; tests fill it through its own
 * methods or through replies, and then read its lists, its dots or the windows. SpriteDeedDModel
 * does the same for deeds. Where no particular window matters, Play sets up the state with a small
 * one. Pieces come from one helper that builds the goods id from suit and place.
 */
namespace Realm.Game.Tests.Modules.Pets;

/// <summary>The windows of pet equipment and deeds against a server that says odd things; the journeys show the usual ways.</summary>
public sealed class PetGearTests : CaseTest
{
    static PetEquiptMode Mode => PetEquiptMode.Instance;

    /// <summary>
    /// The goods id carries both suit and place: suit 8 at place 5 is 1700000805. The level sits in
    /// the first equip entry, and a count of 0 marks a piece as gone.
    /// </summary>
    static PGoods Piece(uint id, int suit, int place, byte level = 0, byte at = 0, ushort count = 1) =>
        new() { id = id, goodsId = (uint)(1700000000 + suit * 100 + place), count = count, pos = at, equip = [new() { wingLvl = level }] };

    /// <summary>Any small window will do.</summary>
    void Play(string lines) => Show(Write(nameof(PetEquiptAllAttTipsView), lines));

    [Fact]
    public void The_bag_follows_pages_changes_and_removals()
    {
        Play("include hero");
        Mode.UpdataPetEquipBag([Piece(1, 1, 1), Piece(2, 1, 2, count: 0)], 0);
        Assert.Equal([1u], Mode.PetEquipList.Select(piece => piece.id));
        // A last argument of 1 starts the bag anew, so piece 1 disappears. The 2 in the next call
        // adds to it, and 0 changes single pieces.
        Mode.UpdataPetEquipBag([Piece(3, 1, 1), Piece(4, 1, 2)], 1);
        Mode.UpdataPetEquipBag([Piece(5, 1, 3)], 2);
        // One call changes 4 to level 7, drops 5 because its count is 0, and passes over 9, which
        // is not in the bag. Pieces 3 and 4 remain.
        Mode.UpdataPetEquipBag([Piece(4, 1, 2, level: 7), Piece(9, 1, 2, count: 0), Piece(5, 1, 3, count: 0)], 0);
        Assert.Equal([(3u, 0), (4u, 7)], Mode.PetEquipList.Select(piece => (piece.id, PetEquiptMode.LevelOf(piece))));
        // The unknown id 77 must not disturb the removal of the other two.
        Mode.RemoveEquipInfo([3, 4, 77]);
        Assert.Empty(Mode.PetEquipList);
    }

    [Theory]
    [InlineData(0, 1, 0, false)]            // no layer is passed
    [InlineData(1, 1, 0, true)]             // an empty place that is open
    [InlineData(1, 1, 2, false)]            // a better one is worn there
    [InlineData(1, 3, 2, true)]
    [InlineData(0, 3, 2, true)]             // what is worn counts also where nothing may be put on any more
    [InlineData(0, 6, 0, true)]             // the sixth place never locks
    public void A_dot_marks_what_a_set_would_gain_by(int layers, int offered, int worn, bool isWanted)
    {
        Play($"include hero\nreply 8/90 maxPass:{layers}");
        if (worn > 0) Mode.UpdataPetEquip(petEquiptType.wind, [Piece(1, worn, 1, at: 1)], false);
        // An offered 6 means the sixth place of suit 1; other values are the suit of a piece for
        // the first place.
        var piece = offered == 6 ? Piece(2, 1, 6) : Piece(2, offered, 1);
        Assert.Equal(isWanted, Mode.UpdateMosaicEquipByType(petEquiptType.wind, piece));
        // The same verdict must also reach the set's entry and the overall dot once the piece is
        // in the bag.
        Mode.UpdataPetEquipBag([piece], 1);
        Assert.Equal(isWanted, Mode.canMosaicEquips[petEquiptType.wind]);
        Assert.Equal(isWanted, Mode.ShowTips);
    }

    [Fact]
    public void Suits_are_matched_best_first_and_strange_pieces_end_the_search()
    {
        Play("include hero");
        PGoods[] four = [.. Enumerable.Range(1, 4).Select(place => Piece((uint)place, 1, place, at: (byte)place))];
        Mode.UpdataPetEquip(petEquiptType.wind, [.. four, Piece(8, 8, 5, at: 5), Piece(9, 8, 6, at: 6)], false);
        // Four pieces of suit 1 fulfil its rows for 4 and for 2, and both count. The two pieces of
        // suit 8 add their row for 2, which comes first as the better suit.
        Assert.Equal([(1708u, 2u), (1701, 4), (1701, 2)], Mode.GetSuitVo(petEquiptType.wind).Select(row => (row.suit, row.num)));

        // These rows belong to the shared table, so the old value is kept and put back in the
        // finally block; otherwise a failed check would leave later tests with emptied rows.
        var listed = BaseDataMgr.instance.GetItems<SysSuitAttVo>(row => row.suit == 1701);
        uint[][] compose = listed[0].compose;
        try
        {
            // Without a composition no piece can match a row, so both searches must end with an
            // empty list.
            listed.ForEach(row => row.compose = []);
            Mode.UpdataPetEquip(petEquiptType.wind, [.. four], false);
            Assert.Empty(Mode.GetSuitVo(petEquiptType.wind));
            Assert.Empty(Mode.GetActionSuitLackOne(petEquiptType.wind));
        }
        finally { listed.ForEach(row => row.compose = compose); }
    }

    [Fact]
    public void A_percentage_counts_by_what_it_has_brought_the_pet()
    {
        Play("include hero\ninclude pets");
        Mode.UpdataPetEquip(petEquiptType.wind, [.. Enumerable.Range(1, 4).Select(place => Piece((uint)place, 4, place, at: (byte)place))], false);
        // The row for 4 pieces gives a share of the pet's health, as the next check makes sure
        // before the arithmetic relies on it.
        var bonus = Mode.GetSuitVo(petEquiptType.wind).Find(row => row.num == 4)!.attribute[0];
        Assert.Equal((uint)PropertyConst.pet_total_hp_per, bonus[0]);
        uint with = Mode.getFightByType(petEquiptType.wind);
        PetMode.Instance.EmbattlePets[0].pPet!.attr.Find(pair => pair.key == (uint)PropertyConst.hp)!.val += 10000;
        // The pet's health already contains the bonus, so the gain is what would be missing
        // without it. At a rate of 1000, for example, 10000 health comes from about 9091, and the
        // bonus counts as 909, not 1000.
        Assert.Equal((uint)(10000 - 10000 / (bonus[1] / 10000f + 1)), Mode.getFightByType(petEquiptType.wind) - with, 1u);
    }

    [Fact]
    public void A_locked_place_keeps_its_text_when_the_set_is_told_again()
    {
        var window = Show("petEquiptView", "locked");
        const string Panel = "strengthening/";
        string text = window.Text(Panel + "lab_desc");
        // The set is told again without any piece. A redraw must keep the text of the locked place
        // and not show the output of a piece.
        Hear(Reply_5.write_5_52(3, 0, []));
        Assert.Equal(text, window.Text(Panel + "lab_desc"));
        Assert.False(window.Shows(Panel + "output"));
    }

    [Fact]
    public void Who_cannot_pay_for_a_level_is_told_where_polish_comes_from()
    {
        var window = Show("petEquiptView", "strengthening");
        // This leaves 5 polish, too little for a level, so the tap has to open the window of
        // sources instead of sending the request.
        Hear(Reply_5.write_5_55(PetEquiptMode.Polish, 5));
        window.Tap("strengthening/btn_streng");
        Stage.Settle();
        var sources = new UIHand(GoodsGuideToGetView.Instance.gameObject!);
        // What the window reads is handed over as the message, so that a failure shows its texts.
        Assert.True(sources.Says("Pet Polish") && sources.Says("You have 5"), sources.Reading());
        Assert.DoesNotContain(Sent, request => request.StartsWith("0E41"));
    }

    [Fact]
    public void A_bone_from_anywhere_lights_the_treasure_tab()
    {
        Play("include hero\nreply 166/1 type:1 freeTime:1740840000");
        Assert.False(Mode.canTreasureEquip);
        // The bone arrives as an ordinary change of goods and not through a reply about pets, and
        // the tab must notice it all the same.
        Hear(Reply_5.write_5_1(1, [new() { id = 5, goodsId = GoodsConst.PetEquipt_Lotto, count = 1, pos = 9 }], 0));
        Assert.True(Mode.canTreasureEquip);
    }

    [Fact]
    public void The_way_to_the_treasure_leads_on_from_the_neighbouring_tab()
    {
        Show("petEquiptView", "strengthening");
        // The tab is asked for while its neighbour is open, so the one window has to open and the
        // other to close.
        PetView.Instance.OpenView(PetView.OpenType.equipt_treasure, 0, false);
        Stage.Settle();
        Assert.True(petTreasureView.Instance.IsOpened);
        Assert.False(petEquiptView.Instance.IsOpened);
    }

    [Fact]
    public void Another_deed_has_another_rate()
    {
        Play("include hero");
        // All three deeds arrive with the same set and id and differ only in goods id, so the rate
        // must follow the goods. 0 also shows that an earlier rate does not linger.
        foreach (var (deed, rate) in new[] { (120002u, 30u), (120005u, 80u), (120011u, 0u) })
        {
            Hear(Reply_153.write_153_1(0, [new() { set = 1, deed = new() { id = 9, goodsId = deed } }]));
            Assert.Equal(rate, SpriteDeedDModel.Instance.ExpRate);
        }
    }

    [Fact]
    public void The_stall_closes_with_the_sale()
    {
        var window = Show("SpriteDeedView", "usual");
        Assert.Contains("4d", window.Text("Top/lab_time"));
        // An empty list means that no deed is on sale any more, and the open window must close by
        // itself.
        Hear(Reply_153.write_153_1(0, []));
        Assert.False(SpriteDeedView.Instance.IsOpened);
    }

    /// <summary>
    /// Each window is open while the strange data arrives, so its redraw is tested along with the
    /// data in PetEquiptMode.
    /// </summary>
    [Theory]
    [InlineData("petEquiptView", "usual")]
    [InlineData("petEquiptView", "bag")]
    [InlineData("petEquiptView", "strengthening")]
    [InlineData("PetEquiptBagView", "usual")]
    [InlineData("PetEquiptRemoveTipsView", "usual")]
    [InlineData("petTreasureView", "usual")]
    [InlineData("PetLottoView", "usual")]
    public void Unknown_pieces_and_sets_do_no_harm(string view, string play)
    {
        Show(view, play);
        // Errors are gathered from the log, since one that is caught and logged on the way would
        // not fail the test by itself.
        List<string> errors = [];
        Log.Written += Note;
        PGoods stranger = new() { id = 900, goodsId = 1799999999, count = 1, pos = 1 }, other = new() { id = 901, goodsId = 1799999998, count = 1, pos = 2 };
        Hear(Reply_5.write_5_52(1, 0, [stranger, other]));
        Hear(Reply_5.write_5_52(1, 1, [stranger]));
        Hear(Reply_5.write_5_52(1, 1, []));
        // Set numbers 9 and 0 come with and without a piece, to reach both branches of a lookup
        // that finds no set.
        Hear(Reply_5.write_5_52(9, 1, [stranger]));
        Hear(Reply_5.write_5_52(0, 0, []));
        Mode.UpdataPetEquipBag([stranger, other], 1);
        Mode.RemoveEquipInfo([]);
        Hear(Reply_5.write_5_55(1, 5));
        Hear(Reply_153.write_153_1(0, [new() { set = 7, deed = stranger }]));
        Assert.Equal(0u, Mode.getFightByType(petEquiptType.wind));
        PetEquiptAllAttTipsView.Instance.OpenView();
        Stage.Settle();
        // The handler is taken off before the checks, so that it does not go on listening to the
        // shared log when one of them fails.
        Log.Written -= Note;
        Assert.Empty(errors);
        // Unknown pieces are still kept in the bag; they add no strength, and removing an empty
        // list of ids takes nothing away.
        Assert.Equal(2, Mode.PetEquipList.Count);

        void Note(string message, string trace, LogKind kind)
        {
            if (kind is LogKind.Error or LogKind.Exception) errors.Add($"{message}\n{trace}");
        }
    }
}
