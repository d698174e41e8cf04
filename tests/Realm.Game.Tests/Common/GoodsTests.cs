/*
 * Checks the rules for goods: turning equipment into the player's own version, colours, fighting
 * power, wearing, prices and chat links. The constructor resets the shared game data and adds the
 * records that the calculations look up, and the helpers Equip and Piece make a record and a piece
 * that refers to it by id. Tests then change the local player, the worn pieces in RoleMode or the
 * record itself and ask GoodsConst or VoUtils again. Windows and messages are replaced through
 * Pretence, which records the calls for the assertions.
 */
namespace Realm.Game.Tests.Common;

public sealed class GoodsTests
{
    /// <summary>
    /// The job shows in the hundred-thousands and the sex in the last digit, so the version for job
    /// 3 and sex 2 is 100_300_102, which is 200_001 higher.
    /// </summary>
    const uint Sword = 100_100_101;         // job 1, sex 1

    readonly MeVo me;

    public GoodsTests()
    {
        GameData.Reset();
        me = MeVo.instance;
        // Weights for fighting power: a point of attribute 1 counts 1, a point of attribute 4
        // counts 10.
        GameData.Add(1, new SysFightPoint { id = 1, fight_point = 1 });
        GameData.Add(4, new SysFightPoint { id = 4, fight_point = 10 });
        // Its first number is the highest star, 10, and the others are the stars 3, 6 and 9 at
        // which a polish slot opens. There is only a row for transfer 0.
        GameData.Add(1135, new SysMiscClient { num = [[10, 3, 6, 9]] });
        GameData.Add(1009, new SysMiscClient { num = [[3, 4]] });
    }

    /// <summary>
    /// Returns the record it has added, so a test can still alter it afterwards and the code under
    /// test sees the change. An hp of 0 leaves the attribute list empty.
    /// </summary>
    static SysEquipVo Equip(uint id, int grade = 1, int color = 1, uint hp = 0) => GameData.Add(id, new SysEquipVo
    {
        id = (int)id, name = "Sword", job = 1, sex = 1, pos = 1, type = 1, grade = grade, color = color, destroy = 1,
        attribute = hp == 0 ? [] : [[1, hp]],
    });

    static PGoods Piece(uint goodsId, uint id = 1, uint power = 0, byte bind = 0) =>
        new() { id = id, goodsId = goodsId, pos = 1, bind = bind, equip = [new PEquip { fightPoint = power }] };

    [Theory]
    [InlineData(1, 1, Sword)]
    [InlineData(3, 2, Sword + 200_001)]
    public void Equipment_turns_into_the_players_own_version(int job, int sex, uint own)
    {
        Equip(Sword);
        Assert.Equal(Sword, GoodsConst.ConvertEquipBySelf(Sword));          // nobody stands on the map yet
        GameData.ShowMe(job, sex);
        Assert.Equal(own, GoodsConst.ConvertEquipBySelf(Sword));
        // The conversion must hand out a new row: the stored one belongs to the configuration, and
        // writing to it would change it for later readers.
        ulong[][] stored = [[Sword, 2]];
        Assert.Equal([own, 2], GoodsConst.GetItemArrBySelf(stored)![0]);
        Assert.Equal(Sword, stored[0][0]);
    }

    [Fact]
    public void A_suit_token_turns_into_the_same_one_of_the_players_job()
    {
        GameData.ShowMe(job: 2);
        GameData.Add(700, new SysItemVo { type = 18, subtype = 42 });
        GameData.Add(1, new SysEquipSuit { item_id = 700, pos = 4, job = 1 });
        // Without a suit piece for job 2 at the same position, the token stays as it is. Once the
        // record for 701 is there, position 4 and the player's job lead to it.
        Assert.Equal(700u, GoodsConst.ConvertEquipBySelf(700));
        GameData.Add(2, new SysEquipSuit { item_id = 701, pos = 4, job = 2 });
        Assert.Equal(701u, GoodsConst.ConvertEquipBySelf(700));
    }

    /// <summary>
    /// Each case sits at the upper end of its colour. Qualities outside the known range, such as
    /// 12, fall back to index 0, white and no effect.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "tips_bai", 0, "[FFFFFF]x[-]")]
    [InlineData(4, 3, "tips_zi", 10476, "[d248fa]x[-]")]
    [InlineData(7, 4, "tips_cheng", 10477, "[ff7e00]x[-]")]
    [InlineData(10, 5, "tips_hong", 10478, "[DB0606]x[-]")]
    [InlineData(11, 6, "tips_huang", 10479, "[fdf901]x[-]")]
    [InlineData(12, 0, "tips_bai", 0, "[FFFFFF]x[-]")]
    public void A_quality_has_its_colour_art_and_effect(int quality, int index, string floor, int effect, string name)
    {
        Assert.Equal((index, floor, effect), (GoodsConst.GetColorIndex(quality), GoodsConst.GetTipsFloor(quality), GoodsConst.GetTipsEffectId(quality)));
        Assert.Equal(name, GoodsConst.GetItemColorName("x", quality));
    }

    /// <summary>
    /// Unlike GoodsConst.GetItemColorName, which turns white past its range, this table gives 99
    /// its top colour.
    /// </summary>
    [Theory]
    [InlineData(0, "[FFFFFF]x[-]")]
    [InlineData(7, "[ff7e00]x[-]")]
    [InlineData(99, "[fdf901]x[-]")]
    public void Names_of_equipment_are_coloured_by_their_own_table(int quality, string text) => Assert.Equal(text, ColorUtils.GetEquipColor(quality, "x"));

    [Fact]
    public void Fighting_power_is_the_weighted_sum_of_attributes()
    {
        // 1000 × 1 + 55 × 10 = 1550; attribute 12 has no weight and adds nothing. A negative sum
        // ends at 0, and of two entries with the same key the later one counts.
        Assert.Equal(1550u, GoodsConst.CalcFightPoint(new Dictionary<int, int> { [1] = 1000, [4] = 55, [12] = 3 }, true));
        Assert.Equal(0u, GoodsConst.CalcFightPoint(new Dictionary<int, int> { [1] = -5 }, true));
        Assert.Equal(7u, GoodsConst.CalcFightPoint([new PKeyValue { key = 1, val = 3 }, new PKeyValue { key = 1, val = 7 }]));
        // The weight of 1000 must not outlive the reset. With it the first sum would be 5 000 000
        // 000 and end at the uint limit, while 800 gives 4 000 000 000. The second sum, 40 000 000
        // 000, is cut to that limit instead of wrapping.
        GameData.Add(5, new SysFightPoint { id = 5, fight_point = 1000 });
        GameData.Reset();
        GameData.Add(5, new SysFightPoint { id = 5, fight_point = 800 });
        Assert.Equal(4_000_000_000u, GoodsConst.CalcFightPointByArr([[5, 5_000_000]]));        // more than 32 signed bits hold
        Assert.Equal(uint.MaxValue, GoodsConst.CalcFightPointByArr([[5, 50_000_000]]));
    }

    [Fact]
    public void A_worn_piece_counts_with_suit_appraisal_and_stars()
    {
        Equip(Sword, hp: 100);
        GameData.Add(9, new SysEquipSuit { id = 9, attribute = [[1, 20]], color_last = [6] });
        var piece = Piece(Sword);
        // trans points to suit 9, which adds 20 to attribute 1 and also decides the colour: 6 from
        // color_last, not the 1 of the piece's own record.
        piece.trans = 9;
        piece.star = 3;
        piece.equip[0].appraiseAttr = [new PEquipAppraise { type = 4, val = 2 }];
        // 100 from the piece and 20 from the suit count once each, and the appraisal's 2 points
        // count 10 each, which makes 140.
        Assert.Equal(140u, GoodsConst.CalcEquipFightPoint(piece, null, 1));
        Assert.Equal(160, GoodsConst.GetAdvanceEquipProperty(piece)[1]);
        Assert.Equal(6, GoodsConst.GetEquipColorInt(piece));
    }

    /// <summary>
    /// Star 6 has passed 3 and 6, hence two slots, and it opens one because it is itself a
    /// threshold; 7 has the same two and opens none. Stars above the maximum get no more than three
    /// slots. Transfer 1 has no row, so nothing opens there.
    /// </summary>
    [Theory]
    [InlineData(2, 0, false)]
    [InlineData(6, 2, true)]
    [InlineData(7, 2, false)]
    [InlineData(12, 3, false)]
    public void Stars_open_polish_slots(int star, int slots, bool opens) =>
        Assert.Equal((slots, opens, 10, false), (GoodsConst.getEquipPolishCount(star, 0), GoodsConst.hasNewPolishWithStar(star, 0),
            GoodsConst.getEquipMaxStarbyTransfer(0), GoodsConst.hasNewPolishWithStar(star, 1)));

    [Fact]
    public void A_piece_is_better_when_it_may_be_worn_and_adds_power()
    {
        var equip = Equip(Sword);
        var piece = Piece(Sword, power: 10);
        Assert.True(GoodsConst.CompareOnBodyEquipt(piece));
        // An equal power of 10 is not better; it takes 11. While nothing is worn, a piece that may
        // be worn wins outright.
        RoleMode.Instance.dicEquipt[0] = [Piece(Sword, 2, 10)];
        Assert.False(GoodsConst.CompareOnBodyEquipt(piece));
        piece.equip[0].fightPoint = 11;
        Assert.True(GoodsConst.CompareOnBodyEquipt(piece));
        // The required level is now above the player's, which rules the piece out whatever its
        // power.
        equip.lvl = 1;
        Assert.False(GoodsConst.CompareOnBodyEquipt(piece));
    }

    /// <summary>
    /// Grade 3 and colour 4 match record 1009, so an unbound piece is still free and warns that
    /// wearing will bind it. A bound piece or one of a lower grade is confined already and gives no
    /// warning.
    /// </summary>
    [Theory]
    [InlineData(3, 4, 0, false, true)]
    [InlineData(3, 4, 1, true, false)]
    [InlineData(2, 4, 0, true, false)]
    public void Fine_equipment_binds_when_it_is_worn(int grade, int color, byte bind, bool confined, bool binds)
    {
        Equip(Sword, grade, color);
        var piece = Piece(Sword, bind: bind);
        Assert.Equal((confined, binds), (GoodsConst.IsConfineEquipt(piece), GoodsConst.BindTipsShow(piece)));
    }

    [Fact]
    public void A_piece_for_a_free_slot_is_no_rubbish()
    {
        Equip(Sword);
        var piece = Piece(Sword, 3);
        Assert.False(VoUtils.IsRubbishEquip(piece));        // nothing is worn at all
        // With some piece worn, this one has to bring a gain to be kept, and the same power brings
        // none.
        RoleMode.Instance.dicEquipt[0] = [Piece(Sword, 2)];
        Assert.True(VoUtils.IsRubbishEquip(piece));
        using var pretence = new Pretence();
        // Lets the gain in power be 5, which saves the piece until the player's job no longer fits
        // it.
        pretence.Replace<GoodsMode>(nameof(GoodsMode.GetUpdateEquipFight), 5ul);
        Assert.False(VoUtils.IsRubbishEquip(piece));
        me.job = 2;
        Assert.True(VoUtils.IsRubbishEquip(piece));
    }

    [Fact]
    public void Prices_look_into_purse_and_bag()
    {
        // More than a signed 32-bit number holds. 900003 is paid from me.gold and 100001 from the
        // bag; the uint overload is needed for the price that is one gold too high.
        me.gold = 3_000_000_000;
        GameData.Own(100001, 2);
        Assert.True(GoodsConst.IsEnough(new int[][] { [900003, 100], [100001, 2] }, false));
        Assert.False(GoodsConst.IsEnough(new uint[][] { [900003, 3_000_000_001] }, false));
        // A bag item shows what is owned against what is needed, in red when it falls short. Money
        // shows the needed amount alone.
        Assert.Equal("[DB0606]2/5[-]", GoodsConst.GetItemVO(100001).getNumStr(5));
        Assert.Equal("5", GoodsConst.GetItemVO(900003).getNumStr(5));

        using var pretence = new Pretence();
        var where = pretence.Replace<GoodsGuideToGetView>(nameof(GoodsGuideToGetView.OpenTheView));
        var details = pretence.Replace<GoodsDetailView>(nameof(GoodsDetailView.OpenView));
        int called = 0;
        me.gold = 0;
        // With no gold and nothing in the bag that gives some, the window that tells where to get
        // gold opens and the callback runs once.
        Assert.False(GoodsConst.isGoldEnough(1, () => called++));
        Assert.Equal((900003u, 1, 0), (Assert.Single(where)[1], called, details.Count));
        // One owned item of this kind changes the way: its details open instead, and neither the
        // callback nor the first window is called again.
        GameData.Own(GoodsConst.QIAN_DAI_ZI, 1);
        Assert.False(GoodsConst.isGoldEnough(1, () => called++));
        Assert.Equal((400027u, 1, 1), (((PGoods)Assert.Single(details)[1]!).goodsId, called, where.Count));
    }

    [Fact]
    public void Nobody_drinks_a_potion_at_full_health()
    {
        using var pretence = new Pretence();
        var said = pretence.Replace(typeof(MessageManager), nameof(MessageManager.Show));
        me.Hp = me.CurHp = 100;
        Assert.False(GoodsConst.CheckUseAutoEatGoods(100129));
        me.CurHp = 99;
        Assert.True(GoodsConst.CheckUseAutoEatGoods(100129));
        // Mana and its maximum are both 0 here, which counts as full.
        Assert.False(GoodsConst.CheckUseAutoEatGoods(100130));
        Assert.Equal(["Your health is full already.", "Your mana is full already."], said.Select(call => call[0]));
    }

    /// <summary>
    /// Types come as small numbers or as goods ids, and the icon and the money id are looked up
    /// apart: 900005 keeps its own icon but has the id 900001.
    /// </summary>
    [Theory]
    [InlineData(1, 900001, 900001, true)]
    [InlineData(3, 900005, 900005, false)]
    [InlineData(900005, 900005, 900001, false)]
    [InlineData(900013, 900001, 900001, false)]
    [InlineData(11, 900002, 900002, true)]
    [InlineData(15, 900023, 900023, false)]
    [InlineData(900023, 900001, 900001, false)]
    public void Money_has_two_names_that_do_not_always_agree(uint type, int icon, uint id, bool enough)
    {
        foreach (uint goods in new uint[] { 900001, 900002, 900003, 900005, 900013, 900023 }) GameData.Add(goods, new SysItemVo { icon = (int)goods });
        (me.diamond, me.bindingDiamond) = (uint.MaxValue, 5);       // together more than 32 bits hold
        Assert.Equal((icon, id, enough), (VoUtils.GetMoneyIcon(type), VoUtils.GetMoneyId(type), VoUtils.CheckMoneyEnough(type, 100)));
    }

    [Fact]
    public void A_shown_piece_is_a_link_in_the_chat()
    {
        var equip = Equip(Sword, color: 3);
        equip.star = [4];
        Assert.Equal("4-star [url=showEquipt#7#9][00aeee]Sword[-][/url]", GoodsConst.GetEquipLinkName(Sword, 7, 9, 0));
        // A badge is shown without the star prefix, although its record still has stars.
        equip.type = (int)GoodsConst.EquipType.Badge;
        Assert.StartsWith("[url=", GoodsConst.GetEquipLinkName(Sword, 7, 9, 0));
    }

    [Fact]
    public void A_weapon_glows_by_the_level_that_it_reached()
    {
        // Pairs of level and effect, kept as text. The highest level reached decides: 5 still has
        // the effect of level 1, 12 has that of level 10, and 0 is below the first pair and has
        // none.
        Equip(Sword).skin_effect = "[1,5001],[10,5002]";
        Assert.Equal([null, "Effect/Weapon/5001.assetbundle", "Effect/Weapon/5002.assetbundle"],
            new[] { 0, 5, 12 }.Select(level => GoodsConst.GetWeaponEffectUrl(Sword, level)));
    }
}
