/*
 * Checks the dialogs, the short messages and the busy sign, mostly by what the player would see
 * after a given time. Questions go through ConfirmMgr, whose current view is used again for the
 * next question; the tests wait some frames for it to appear and then read or tap it through
 * Dialog. Messages come from MessageManager and ErrorCodeManager and are looked up as children of
 * the viewport. Time matters throughout: most checks come in pairs, just before and just after
 * something is due.
 */
namespace Realm.Game.Tests.Ui;

public sealed class DialogTests : WindowTest
{
    /// <summary>
    /// Looked up anew at each use, and the last match is taken, so it follows the dialog that was
    /// added latest.
    /// </summary>
    static UIHand Dialog => new(Camera.All.Count == 0 ? null! : ViewTree.go.Children.Last(node => node.Name.StartsWith("confirmview", StringComparison.OrdinalIgnoreCase)));

    [Fact]
    public void The_last_question_counts_and_answers_run_after_it_has_closed()
    {
        var answers = new List<string>();
        ConfirmMgr.Instance.ShowOkAlert("First?", ConfirmCommands.OK, () => answers.Add("first"));
        // Asked before a frame has passed, this replaces the first question, whose answer is then
        // never run. The cancel answer notes whether the dialog is still visible while it runs,
        // hence "no False".
        ConfirmMgr.Instance.ShowSelectOneAlert("Second?", ConfirmCommands.OK, () => answers.Add("yes"), "Sure", () => answers.Add($"no {ConfirmMgr.Instance.CurrentConfirmView!.visible}"));
        Frames(6);
        var dialog = Dialog;
        Assert.Equal(("Second?", "Sure", LanguageManager.GetWord("ConfirmView.Cancel")),
            (dialog.Text("tanchuang1/tip"), dialog.Text("tanchuang1/btn_queding"), dialog.Text("tanchuang1/btn_quxiao")));
        dialog.Tap("tanchuang1/btn_quxiao");
        Assert.Equal(["no False"], answers);
    }

    [Fact]
    public void A_long_text_is_written_smaller_and_the_next_one_as_usual()
    {
        int SizeOf(int words)
        {
            ConfirmMgr.Instance.ShowOkAlert(string.Concat(Enumerable.Repeat("Closed. ", words)), ConfirmCommands.OK);
            Frames(6);
            var tip = Dialog.Node("tanchuang1/tip").Get<UILabel>()!;
            Assert.InRange(tip.printedSize.Y, 1, 150);
            return tip.fontSize;
        }
        // The long text goes first, as operands are evaluated from left to right. The short one
        // then shows that the smaller size was not kept.
        Assert.True(SizeOf(60) < SizeOf(1));
    }

    [Theory]
    [InlineData(ConfirmCommands.OK_CANCEL, true, false)]
    [InlineData(ConfirmCommands.SELECT_ONE, true, true)]
    public void A_common_question_shows_the_buttons_of_its_kind(string cmd, bool cancel, bool cross)
    {
        ConfirmMgr.Instance.ShowCommonAlert("Well?", cmd, null);
        Frames(6);
        Assert.Equal((cancel, cross), (Dialog.Shows("tanchuang1/btn_quxiao"), Dialog.Shows("tanchuang1/btn_close")));
    }

    [Fact]
    public void Time_answers_for_the_player()
    {
        int closed = 0, ok = 0;
        // Given 3, the dialog is still waiting after 1.5 seconds and has closed after one more.
        // The last callback tells of that; there is no answer for the OK button here.
        ConfirmMgr.Instance.ShowOkAlert("Hurry!", ConfirmCommands.OK, null, null, 3, () => closed++);
        Frames(6);
        Seconds(1.5f);
        Assert.Equal(0, closed);
        Seconds(1);
        Assert.Equal((1, false), (closed, ConfirmMgr.Instance.CurrentConfirmView!.visible));

        // Here the time limit runs the OK answer itself, as if the player had tapped the button.
        ConfirmMgr.Instance.ShowSelectOneOnTime(2, "Go on?", ConfirmCommands.OK, () => ok++);
        Seconds(1.5f);
        Assert.Equal(0, ok);
        Seconds(1);
        Assert.Equal((1, false), (ok, ConfirmMgr.Instance.CurrentConfirmView.visible));
    }

    [Fact]
    public void An_answer_may_ask_the_next_question_and_one_that_was_taken_back_is_never_asked()
    {
        ConfirmMgr.Instance.ShowOkAlert("Too late", ConfirmCommands.OK);
        // Closed before a frame has passed, the dialog must not turn up when its opening would
        // have been completed.
        ConfirmMgr.Instance.CurrentConfirmView!.CloseView();
        Frames(6);
        Assert.False(ConfirmMgr.Instance.CurrentConfirmView.visible);

        // The next question is asked from inside the callback of the one that is closing. The
        // closing must not hide it, so the dialog has to be visible with the new text.
        ConfirmMgr.Instance.ShowOkAlert("Hurry!", ConfirmCommands.OK, null, null, 2, () => ConfirmMgr.Instance.ShowOkAlert("And now?", ConfirmCommands.OK));
        Seconds(2);
        Assert.Equal((true, "And now?"), (ConfirmMgr.Instance.CurrentConfirmView.visible, Dialog.Text("tanchuang1/tip")));
    }

    [Fact]
    public void Some_questions_want_to_be_read_first()
    {
        int answered = 0;
        ConfirmMgr.Instance.ShowSelectOneAlertDelay(2, "Delete?", ConfirmCommands.OK, () => answered++, "Yes");
        Frames(6);
        Assert.Equal("Yes(2)", Dialog.Text("tanchuang1/btn_queding"));
        // While the button counts down it is disabled, and tapping a disabled button throws.
        Assert.Throws<InvalidOperationException>(() => Dialog.Tap("tanchuang1/btn_queding"));
        Seconds(2.2f);
        Assert.Equal("Yes", Dialog.Text("tanchuang1/btn_queding"));
        Dialog.Tap("tanchuang1/btn_queding");
        Assert.Equal(1, answered);
    }

    [Fact]
    public void A_click_that_was_meant_for_one_question_does_not_answer_the_next()
    {
        var answers = new List<string>();
        ConfirmMgr.Instance.ShowOkCancelAlert("Sell it?", ConfirmCommands.OK_CANCEL, () => answers.Add("sold"));
        Seconds(2);
        ConfirmMgr.Instance.ShowOkCancelAlert("Buy some for the two of you?", ConfirmCommands.OK_CANCEL, () => answers.Add("bought"));
        Frames(2);
        // Two frames after the new question the key press is ignored, since the player may still
        // have meant the old one. After 1.5 seconds more the same press counts, and only for the
        // new question.
        ConfirmMgr.Instance.CurrentConfirmView!.btnOk.PressByKey();
        Assert.Empty(answers);
        Seconds(1.5f);
        ConfirmMgr.Instance.CurrentConfirmView!.btnOk.PressByKey();
        Assert.Equal(["bought"], answers);
    }

    [Fact]
    public void Who_does_not_want_to_be_asked_again_is_not()
    {
        int answered = 0;
        // The list of questions not to be asked again is static, so it is emptied before the test
        // and after it.
        ConfirmView2.NotTipsList.Clear();
        ConfirmMgr.Instance.ShowOkCancelAlert2("Spend it?", "SPEND", () => answered++);
        Frames(6);
        Dialog.Tap("tanchuang1/notTips/ckb_danxuan_gou");
        Dialog.Tap("tanchuang1/btn_queding");
        // The same key "SPEND" was ticked away above, so this runs the answer at once and shows no
        // dialog: answered goes from 1 to 2 without a tap.
        ConfirmMgr.Instance.ShowOkCancelAlert2("Spend it?", "SPEND", () => answered++);
        Assert.Equal((2, false), (answered, ConfirmMgr.Instance.CurrentConfirmView!.visible));
        ConfirmView2.NotTipsList.Clear();
    }

    [Fact]
    public void Messages_rise_one_below_the_other_and_come_back()
    {
        for (int i = 1; i <= 3; i++) MessageManager.Show($"{i}");
        var shown = Viewport.go.Children.Where(node => node.Get<MessageView>() != null).ToArray();
        // Each message stands 33 below the one before. All three are still there after 1.4 seconds
        // and gone after 1.7.
        Assert.Equal([-33, -66, -99], shown.Select(node => node.LocalPosition.Y));
        Seconds(1.4f);
        Assert.Equal(3, MessageManager.ItemCount);
        Seconds(0.3f);
        Assert.Equal(0, MessageManager.ItemCount);
        Assert.DoesNotContain(Viewport.go.Children, node => node.Get<MessageView>() != null);

        // A sentence stays until it is read, and what comes meanwhile keeps clear of it.
        MessageManager.Show("ok");
        MessageManager.Show("Your bag is full. Sell something, or put it into the warehouse.");
        Seconds(3);
        MessageManager.Show("ok");
        // The short message from the start is gone after 3 seconds but the sentence is not, so the
        // new short one gets a line of its own. The sentence has left after 4.7 seconds.
        Assert.Equal([1, 2], Viewport.go.Children.Select(node => node.Get<MessageView>()).OfType<MessageView>().Select(item => item.Line).Order());
        Seconds(1.7f);
        Assert.Equal(0, MessageManager.ItemCount);

        MessageManager.ShowError("bad");
        Seconds(1);
        MessageManager.ShowError("worse");
        Seconds(1.5f);
        // Errors share one node: the second takes the place of the first and starts the time anew.
        // It is still seen 1.5 seconds after "worse", which is 2.5 after "bad", and is switched
        // off, not removed, by 2.2.
        var error = Assert.Single(Viewport.go.Children, node => node.Get<MessageView>() != null);
        Assert.Equal((true, "worse"), (error.Active, new UIHand(error).Text("ContentLabel")));
        Seconds(0.7f);
        Assert.False(error.Active);
    }

    [Fact]
    public void A_long_message_is_broken_and_takes_the_place_of_two()
    {
        MessageManager.Show("The crabs have brought one all the same. They have also brought the family, and it is staying for as long as there is cake.");
        for (int i = 0; i < 4; i++) MessageManager.Show("ok");
        var lines = Viewport.go.Children.Select(node => node.Get<MessageView>()).OfType<MessageView>().OrderBy(item => item.Line).ToArray();
        Assert.Equal([(1, 2), (2, 1), (3, 1), (4, 1), (5, 1)], lines.Select(item => (item.Line, item.Rows)));
    }

    /// <summary>
    /// A code without a text of its own is shown as a number in a general sentence, so the player
    /// still sees something.
    /// </summary>
    [Theory]
    [InlineData(65001, "This name is taken.")]
    [InlineData(64000, "Errorcode 64000 is not defined")]
    public void The_server_says_why(int code, string text)
    {
        ErrorCodeManager.ShowError((ushort)code);
        var error = Assert.Single(Viewport.go.Children, node => node.Get<MessageView>() != null);
        Assert.Equal(text, new UIHand(error).Text("ContentLabel"));
    }

    [Fact]
    public void The_busy_sign_shows_itself_late_and_closes_by_itself()
    {
        var button = Open(KeptView.Instance).Window.Find("tanchuang1/btn_queding")!.Get<Button>()!;
        WaitingView.Instance.DelayOpenView(button);
        Frames(3);
        // The view counts as open and blocks the button at once, but its panel stays hidden for a
        // while, so that a quick answer causes no flicker.
        Assert.Equal((true, false, false), (WaitingView.Instance.IsOpened, WaitingView.Instance.gameObject!.Find("panel")!.Active, button.isEnabled));
        Seconds(1);
        Assert.True(WaitingView.Instance.gameObject!.Find("panel")!.Active);
        Seconds(10);
        Assert.Equal((false, true), (WaitingView.Instance.IsOpened, button.isEnabled));
    }
}
