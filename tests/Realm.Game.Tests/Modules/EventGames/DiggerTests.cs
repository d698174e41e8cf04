/*
 * Plays server replies about treasure maps into DiggerModle and checks which map the journey heads
 * for, and what the wheel window does with a find. The plain and the rare kind have separate
 * request flags and paths but share goodsId, so the tests mix both kinds to show that one does not
 * disturb the other.
 */
namespace Realm.Game.Tests.Modules.EventGames;

/// <summary>Treasure maps against odd replies; the journey follows them.</summary>
public sealed class DiggerTests : CaseTest
{
    const uint Plain = 100021, Rare = 100022;

    static DiggerModle Mode => DiggerModle.Instance;

    void Begin() => Show(Write("MianTipsView", "include hero\nmap 10002\nopen MainView\nset DiggerModle.goodsId 100021\nopen"));

    static PDiggerPos Cross(uint map) => new() { mapId = 10002, x = 72, y = 9, goods = map };

    [Fact]
    public void A_refused_map_does_not_swallow_the_way_to_the_other_kind()
    {
        Begin();
        Mode.isFirstRequest_low = true;
        // The refusal of the plain map has to clear its flag, or the rare position that follows
        // would not take over goodsId.
        Hear(Reply_5.write_5_3(46701, 7, Plain, 1, []));
        Mode.isFirstRequest_high = true;
        Hear(Reply_67.write_67_1([Cross(Rare)]));
        Assert.Equal((Rare, false, false), (Mode.goodsId, Mode.isFirstRequest_low, Mode.isFirstRequest_high));
    }

    [Fact]
    public void What_was_dug_up_leads_nowhere_any_more()
    {
        Begin();
        Hear(Reply_67.write_67_1([Cross(Plain), Cross(Rare)]));
        // Only the plain position is dropped; the rare one keeps its path.
        Hear(Reply_67.write_67_2(0, Plain, [new() { type = 1, id = 1023, num = 1 }]));
        Assert.Equal((false, true), (Mode.listDiggerPosCountsId(Plain), Mode.listDiggerPosCountsId(Rare)));
        Assert.Equal((null, true), (Mode.CurRunPathVo_low, Mode.CurRunPathVo_High != null));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_wheel_stops_at_the_find_and_claims_it_once(bool patient)
    {
        var wheel = Show("DiggerView");
        Assert.Equal((18, 1023u), (Mode.listDiggerResult.Count, Mode.listDiggerResult[Mode.pos].id));
        // Requests of this kind may have been sent while the window opened, so the claim is
        // counted as a difference.
        int before = Sent.Count(Hex(Module_67.write_67_4()).Equals);
        // Waiting for the wheel and tapping the button must both end in one claim and a closed
        // window.
        if (patient) Seconds(12);
        else wheel.Tap("btn_get");
        Seconds(1);
        Assert.False(DiggerView.Instance.IsOpened);
        Assert.Equal(before + 1, Sent.Count(Hex(Module_67.write_67_4()).Equals));
    }

    [Fact]
    public void An_empty_hole_opens_no_wheel()
    {
        Begin();
        Hear(Reply_67.write_67_2(0, Plain, []));
        Assert.False(DiggerView.Instance.IsOpened);
    }
}
