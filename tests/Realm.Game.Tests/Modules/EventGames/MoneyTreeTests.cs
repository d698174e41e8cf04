/*
 * Follows the two money trees from the server's rows to the buttons, prices and red dot of their
 * page. A reply updates the trees it names in MoneyTreeMode, and the page redraws from there; time
 * alone can also wake a tree once its free shake is due. Tree builds the rows and Can tells
 * whether a tree's button is enabled.
 */
namespace Realm.Game.Tests.Modules.EventGames;

/// <summary>The page of the money trees against odd answers, and when a free shake is told.</summary>
public sealed class MoneyTreeTests : CaseTest
{
    static uint Now => (uint)ServerTime.Instance.Timestamp;

    static PCoinTree Tree(byte type, uint shaken, uint most, uint free = 0) => new() { opType = type, shookTimes = shaken, maxTimes = most, freeTime = free };

    [Fact]
    public void A_bare_tree_wakes_up_for_its_free_shake()
    {
        var page = Show("MoneyTreeView", "free");
        // All ten shakes are used and the free one is three seconds away, so the button is off
        // until the clock passes that moment without a further reply.
        Hear(Reply_158.write_158_1(0, [Tree(1, 10, 10, Now + 3)]));
        Assert.Equal((false, true, false), (Can(page, "left"), page.Shows("left/none"), MoneyTreeMode.Instance.ShowTips));
        Seconds(5);
        Assert.Equal((true, false, "Free", "7,500", true),
            (Can(page, "left"), page.Shows("left/none"), page.Text("left/oneCost/label"), page.Text("left/canGet/label"), MoneyTreeMode.Instance.ShowTips));
    }

    [Fact]
    public void After_the_free_shake_the_first_that_costs_asks()
    {
        var page = Show("MoneyTreeView", "free");
        uint ripe = Now + 600;
        // Orders counts the requests since the start of the test: the free shake sends the first,
        // the next one only asks, confirming it sends the second, and the last sends the third
        // without asking.
        Assert.Equal((1, false), Shake(0));
        Assert.Equal((1, true), Shake(0));
        ConfirmMgr.Instance.CurrentConfirmView!.btnOk.PressByKey();
        Hear(Reply_158.write_158_1(0, [Tree(1, 1, 10, ripe)]));
        Assert.Equal((3, false), Shake(2));

        (int Orders, bool Asks) Shake(uint shaken)
        {
            page.Tap("left/btn_one");
            Seconds(1);
            bool asks = ConfirmMgr.Instance.IsShown;
            // While the question is open no request has gone out, so no reply may be played.
            if (!asks) Hear(Reply_158.write_158_1(0, [Tree(1, shaken, 10, ripe)]));
            return (Sent.Count(Hex(Module_158.write_158_1(1)).Equals), asks);
        }
    }

    [Fact]
    public void Trees_keep_their_places_and_what_no_row_tells_of_stays_shut()
    {
        var page = Show(Write("MoneyTreeView", "include hero\nopen LeiChongView.OpenTheView Tree"));
        Assert.Equal((false, false, false, false), (Can(page, "left"), Can(page, "right"), page.Shows("left/none"), MoneyTreeMode.Instance.ShowTips));
        Hear(Reply_158.write_158_1(0, [Tree(1, 0, 10)]));
        // Tree 2 comes first in this reply, yet the list stays ordered 1, 2.
        Hear(Reply_158.write_158_1(0, [Tree(2, 1, 5), Tree(1, 3, 10, Now + 60)]));
        Assert.Equal([1, 2], MoneyTreeMode.Instance.info.list.ConvertAll(tree => (int)tree.opType));
        Assert.Equal(("4,500", "25"), (page.Text("left/canGet/label"), page.Text("right/canGet/label")));
        // By the counts 20 shakes are left, 70 of 90, but the button must stay off all the same.
        Hear(Reply_158.write_158_1(0, [Tree(2, 70, 90)]));
        Hear(Reply_158.write_158_1(55801, []));
        Assert.False(Can(page, "right"));
    }

    static bool Can(UIHand page, string tree) => page.Node(tree + "/btn_one").Get<Button>()!.isEnabled;
}
