/*
 * Checks how long a request made with Ask counts as being out, and what sets it free: its answer,
 * the end of the link or a long silence. Claim sends a request that waits and notes in told which
 * of its two handlers ran; Answer feeds in the matching reply. Sent shows what really went out,
 * and WaitingView shows whether something is still awaited. Further tests cover double taps and
 * the place of the result code in a reply.
 */
using static Realm.Game.App.Everyday;

namespace Realm.Game.Tests.App;

/// <summary>Requests that know what they wait for.</summary>
public sealed class AskTests : CaseTest
{
    const ushort Refusal = 1;

    readonly List<string> told = [];

    /// <summary>
    /// Returns true if the request went out, and false while the same one is still waiting.
    /// </summary>
    bool Claim(uint id) => Ask(Module_37.write_37_2(id), () => told.Add($"{id} claimed"), () => told.Add($"{id} refused"), waits: true);
    void Answer(uint id, ushort code = 0) => Hear(Reply_37.write_37_2(code, id));

    [Fact]
    public void A_request_is_out_until_its_own_answer_has_been_handled()
    {
        Stage.Reset();
        Assert.True(Claim(1));
        // The same command with another id counts as another request, so only the exact repeat is
        // held back.
        Assert.False(Claim(1));
        Assert.True(Claim(2));
        Assert.Equal([Hex(Module_37.write_37_2(1)), Hex(Module_37.write_37_2(2))], Sent);
        Assert.True(WaitingView.Instance.IsOpened);

        Answer(1, Refusal);
        // The second request is still out, so one answer does not close the view.
        Assert.True(WaitingView.Instance.IsOpened);
        Answer(2);
        Assert.False(WaitingView.Instance.IsOpened);
        // One that nobody has asked for.
        Answer(2);
        Assert.Equal(["1 refused", "2 claimed"], told);
        // A refusal sets the request free just as a success does.
        Assert.True(Claim(1));
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("logout")]
    public void It_ends_with_the_link(string end)
    {
        Stage.Reset();
        Claim(1);
        if (end == "cut") AppNet.main.receiveNetStatus(NetParams.LINKING);
        else AppNet.main.ClearData(clearSocket: false);
        // The answer comes too late: neither handler may run for a request that ended with the
        // link.
        Answer(1);
        Assert.Empty(told);
        Assert.True(Claim(1));
    }

    [Fact]
    public void A_server_that_stays_silent_blocks_nothing_for_ever()
    {
        Stage.Reset();
        Claim(1);
        // The wait must have been given up within these 11 seconds; the view closes and the same
        // request may go out again.
        Seconds(11);
        Assert.False(WaitingView.Instance.IsOpened);
        Assert.True(Claim(1));
    }

    [Fact]
    public void The_second_half_of_a_double_tap_asks_for_nothing_whatever_the_button_has_become()
    {
        var window = Show("GoodsSellView");
        // The number grows with each request, so the second half of a double tap cannot be
        // recognised by an equal message.
        uint next = 1;
        foreach (string name in new[] { "btn_all", "btn_sell" })
            window.Node(name).Get<Button>()!.onClick = _ =>
            {
                // One tap may ask for two things.
                Ask(Module_37.write_37_2(next++));
                Ask(Module_37.write_37_11());
                Hear(Reply_37.write_37_2(0, next));
                Hear(Reply_37.write_37_11(0));
            };
        window.DoubleTap("btn_all");
        // One tap sends two requests; four would mean that the second half was handled too.
        Assert.Equal(2, Sent.Count);
        // Another button may be tapped directly after the double tap; only the same place in quick
        // succession is held back.
        window.Tap("btn_sell");
        Assert.Equal(4, Sent.Count);
        // After 0.6 seconds a second tap on the same button is a tap of its own.
        Seconds(0.6);
        window.Tap("btn_sell");
        Assert.Equal(6, Sent.Count);
    }

    [Fact]
    public void The_result_stands_where_the_message_has_it()
    {
        // The code is found by passing over the fields before it, so these may be neither lists
        // nor records in any reply of the schema.
        foreach (var reply in Messages.Schema.All.Where(shape => shape.Kind == ShapeKind.Reply && shape.Fields.Any(field => field.Name == "code")))
            Assert.All(reply.Fields.TakeWhile(field => field.Name != "code"), field => Assert.True(field is { IsList: false, Kind: not WireKind.Record }, $"{reply}"));
        var late = Reply_31.write_31_13(5, "Bert", true, Refusal);
        // Reading starts behind the two command bytes. The code comes fourth here, behind a text
        // of variable length.
        late.Position = 2;
        Assert.Equal(Refusal, Messages.ResultOf(CMD.CMD_31_13, late));
    }
}
