/*
 * Plays flower showers, egg throws, the flower window and the paged log against server replies,
 * with Seconds moving time on so that waiting showers and delayed windows can act. Showers queue
 * in FlowerMode.FlowerEffectList, and FlowerDropView holds the one on show in its data. A
 * reconnect through FlowerControl empties the queue and closes the view.
 */
namespace Realm.Game.Tests.Modules.Marriage;

/// <summary>Flowers against a server that says odd things; the journey shows the usual ways.</summary>
public sealed class FlowerTests : CaseTest
{
    static ByteStream Shower(uint id, byte type) => Reply_52.write_52_9(id, type, 1, 5, "Petra", 6, "Ansel", "", 0, []);

    [Fact]
    public void Showers_wait_for_each_other_and_end_with_the_line()
    {
        Show("FlowerDropView", "petals");
        // Three replies leave two entries, because a shower whose id is already queued is dropped.
        foreach (uint id in new uint[] { 2, 2, 3 }) Hear(Shower(id, 1));
        Assert.Equal([2u, 3u], FlowerMode.Instance.FlowerEffectList.Select(effect => effect.effectId));

        Seconds(12.5);
        // The first shower is still on after 12.5 seconds, so 3 has not pushed it aside.
        Assert.Equal((true, 2u), (FlowerDropView.Instance.IsOpened, FlowerDropView.Instance.data!.effectId));
        FlowerControl.Instance.OnReConnect();
        Seconds(1);
        Assert.Equal((false, 0), (FlowerDropView.Instance.IsOpened, FlowerMode.Instance.FlowerEffectList.Count));
    }

    [Fact]
    public void A_logout_leaves_no_shower_for_the_next_character()
    {
        Show("FlowerDropView", "petals");
        Hear(Shower(2, 1));
        Show("FlowerLogView");
        Seconds(1);
        Assert.False(FlowerDropView.Instance.IsOpened);
    }

    [Fact]
    public void At_most_25_eggs_are_thrown_at_once()
    {
        Show("FlowerLogView");
        // 40 is cut to 25, while the 0 further down must pass through and clear the count.
        Hear(Reply_52.write_52_14(40));
        Assert.Equal(25u, FlowerControl.Instance.eggCount);
        Hear(Reply_52.write_52_14(0));
        Assert.Equal(0u, FlowerControl.Instance.eggCount);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void The_window_comes_with_the_answer_but_not_back_with_a_late_one(bool isLate, bool opens)
    {
        Show("FlowerView");
        // If the window is closed after a request went out, the late answer must not bring it
        // back. Without that request the answer itself opens it.
        if (isLate) FlowerControl.Instance.request4(1500000001);
        FlowerView.Instance.CloseView();
        Hear(Reply_52.write_52_4(0, 1500000001, 1, 2, 24, "Petra", 1, 1));
        Seconds(0.5);
        Assert.Equal(opens, FlowerView.Instance.IsOpened);
        Assert.False(FlowerView.Instance.OpenView(MeVo.instance.Id));
    }

    [Fact]
    public void Later_pages_join_the_first_and_none_is_asked_for_after_the_last()
    {
        var log = Show("FlowerLogView");
        int rows = FlowerMode.Instance.GetFlowerLogList().Count;
        Sent.Clear();
        for (int i = 0; i < 5; i++)
        {
            log.Scroll("list", -40);
            Seconds(0.5);
            // Each reply brings one row, also those for pages 4 to 6 beyond the stated 3. So five
            // rows join the log, while the requests for pages 2 and 3 come to two.
            Hear(Reply_52.write_52_11(1, (byte)(i + 2), 3, [new() { type = 1, num = 1, player = new() { name = "Odile" } }]));
        }
        Assert.Equal(2, Sent.Count(request => request == Hex(Module_52.write_52_11(1, 2)) || request == Hex(Module_52.write_52_11(1, 3))));
        Assert.Equal(rows + 5, FlowerMode.Instance.GetFlowerLogList().Count);
    }
}
