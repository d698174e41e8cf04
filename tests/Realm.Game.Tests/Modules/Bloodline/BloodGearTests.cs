namespace Realm.Game.Tests.Modules.Bloodline;

/// <summary>What no journey reaches of blood gear, the blood ruin and the blood bosses.</summary>
public sealed class BloodGearTests : CaseTest
{
    const uint Stone = 100615, Crimson = 17501, Queen = 17502;

    static BloodMode Mode => BloodMode.Instance;

    static byte[] Marked => Mode.CanStren ? [.. Mode.CanStrenPos.Order()] : [];

    /// <summary>Slots 1, 2, 3, 5 and 6 wear something; 46 stones and three hearts lie in the bag.</summary>
    [Fact]
    public void Each_slot_is_marked_by_what_it_needs_itself()
    {
        Show(nameof(BloodEquipView));
        // The second has only its evolution left, and of the last three nothing is known: they have not grown yet.
        Hear(Reply_14.write_14_55([new() { pos = 1, stren = 5 }, new() { pos = 2, stren = 30 }]));
        Assert.Equal([1, 2, 3, 5, 6], Marked);
        Hear(Reply_5.write_5_1(1, [new() { id = 901, goodsId = Stone, type = 4, count = 0, pos = 1 }]));
        Assert.Equal([1, 2], Marked);
        Hear(Reply_14.write_14_54(0, 2, 5));
        Assert.Equal([1], Marked);
    }

    [Theory]
    [InlineData(0u, 0, "1 1")]
    [InlineData(1010u, 3, "1 2")]
    [InlineData(1040u, 2, "1 4")]
    [InlineData(1040u, 3, "2 1")]
    [InlineData(5040u, 3, "5 4")]
    public void Only_three_stars_lead_on_to_the_next_page_of_the_ruin(uint layer, byte stars, string shown)
    {
        Show(nameof(BloodRuinView));
        Hear(Reply_8.write_8_74(layer, stars, 5, 10));
        Assert.Equal(shown, string.Join(' ', BloodRuinMode.Instance.GetCurLevel()));
    }

    /// <summary>Only the skull can grow: the window begins there, and each tab leads back to its page.</summary>
    [Fact]
    public void The_pages_begin_at_the_slot_that_can_grow()
    {
        const string Grown = "stren:30 evolve:5";
        var page = Show(Write(nameof(BloodEquipView), $$"""
            include blood_gear
            reply 14/55 info:[{pos:1 {{Grown}}} {pos:2 {{Grown}}} {pos:5 {{Grown}}} {pos:6 {{Grown}}}]
            open AlchemyView.InitOpenView BloodEquip 2
            """));
        foreach (string before in (string[])["btn_Exchange", "btn_Compound"])
        {
            page.Tap("funcBtns/" + before);
            page.Tap("funcBtns/btn_Intensify");
            Assert.Equal("Drakeblood Skull", page.Text("go_child/BloodEquipIntensifyView/go_root/lab_equipName"));
        }
    }

    [Fact]
    public void The_attempts_at_bosses_follow_every_answer()
    {
        var page = Show(nameof(BloodBossView));
        void Has(byte attempts, byte bought = 0)
        {
            Hear(Reply_163.write_163_1([], attempts, bought));
            Seconds(0.3);
            Assert.Contains($"Attempts: {attempts}", Texts());
        }
        Has(5);
        Has(0);
        page.Tap("go_tickets/btn_add");
        Seconds(0.6);
        new UIHand(ConfirmView3.Instance.gameObject!).Tap("btns/btn_confirm");
        Has(1, 1);
    }

    [Fact]
    public void A_boss_that_is_not_listed_cannot_be_challenged()
    {
        Show(nameof(BloodBossView));
        Assert.True(BloodBossModel.Instance.IsCan(Crimson));
        Hear(Reply_163.write_163_1([new() { bossId = Queen }], 2, 0));
        Assert.False(BloodBossModel.Instance.IsCan(Crimson));
    }
}
