/*
 * Plays the guild's evening fire through server replies and the passing of time: the quiz with its
 * votes, the dice, the payments and the end of the evening. Ask sends a question that ends twenty
 * seconds after Noon, and the tests then read CampfireMode for the state and Panel for what the
 * player sees. Many checks repeat a reply, because a second one may neither wipe what the player
 * has done nor keep what belongs to the past.
 */
using Realm.Engine.Devices;

namespace Realm.Game.Tests.Modules.Guild;

/// <summary>The evening fire against odd, early and repeated replies.</summary>
public sealed class CampfireTests : CaseTest
{
    const uint Noon = 1740830400;

    static CampfireMode Fire => CampfireMode.Instance;
    /// <summary>
    /// Looked up anew at each use below MainView, so the main view has to be open first.
    /// </summary>
    UIHand Panel => new(MainView.Instance.gameObject!.Find("CampfireView")!);

    /// <summary>
    /// The last number is the count of right answers so far: with 4, one more right answer reaches
    /// the five that the dice need.
    /// </summary>
    void Ask(byte number, uint question, byte mine = 0) => Hear(Reply_142.write_142_4(number, 10, question, Noon + 20, [new() { key = 2, val = 3 }], mine, 1, 4));

    [Fact]
    public void An_answer_is_kept_while_others_answer_and_forgotten_with_the_next_question()
    {
        Show(nameof(CampfireBattleView));
        Ask(4, 23);
        // A code other than 0 is a refusal, so nothing counts as chosen.
        Hear(Reply_142.write_142_5(54205, 23, 1));
        Assert.Equal((false, 0), (Fire.isSelect, (int)Fire.answer));
        Hear(Reply_142.write_142_5(0, 23, 2));
        // The question comes again with 0 as the player's own answer, yet the choice of 2 has to
        // stay.
        Ask(4, 23);
        Assert.Equal((true, 2, true), (Fire.isSelect, (int)Fire.answer, Panel.Shows("questionsView/info/function/2/hightlight")));
        Panel["questionsView/info/function/1"].Tap();
        Assert.Contains("You have answered this one already.", Texts());
        Ask(5, 24);
        Assert.Equal((false, 0, false), (Fire.isSelect, (int)Fire.answer, Panel.Shows("questionsView/info/function/2/hightlight")));
    }

    [Fact]
    public void A_right_answer_counts_when_it_is_told_and_the_fifth_opens_the_dice()
    {
        Show(nameof(CampfireBattleView));
        var quiz = BaseDataMgr.instance.GetDataById<SysQuizVo>(23)!;
        Ask(6, 23, (byte)quiz.bingo);
        // The answer is right, but the count still waits for the end of the question, 20 seconds
        // in; after 21 it is 5.
        Assert.Equal("At 5 right", Panel.Text("Anchor/Bg/bg_Ques/info/lab_dice"));
        Seconds(21);
        Assert.True(Panel.Shows($"questionsView/info/function/{quiz.bingo}/tips"));
        Assert.Equal(5, Fire.QuizInfo.rightNum);
        Hear(Reply_142.write_142_10(1));
        // An empty list of dice is no throw, so the label must not claim one.
        Hear(Reply_142.write_142_8(0, []));
        Assert.Equal("Not rolled", Panel.Text("Anchor/Bg/bg_Ques/info/lab_dice"));
    }

    [Fact]
    public void Another_evening_begins_without_the_dice_of_the_last_and_odd_replies_harm_nothing()
    {
        Show(nameof(CampfireBattleView), "rolled");
        Hear(Reply_142.write_142_9([new() { rank = 1, id = 1001, name = "Aldric", num = 12 }]));
        // The same expiry means the same evening: the three dice and the ranking stay.
        Hear(Reply_142.write_142_1(Fire.taskInfo.expire, Noon + 9));
        Assert.Equal((3, 1), (Fire.rollNum.Count, Fire.list.Count));
        Hear(Reply_142.write_142_1(0, 0));
        // Another expiry begins a new evening, so dice, ranking and the right to roll must be
        // gone.
        Hear(Reply_142.write_142_1(Noon + 86400, Noon + 86400));
        Assert.Equal((0, 0, 0), (Fire.rollNum.Count, Fire.list.Count, (int)Fire.canRoll));
        // A question that no table knows, with votes for none of the four, and more dice than there is room for.
        Hear(Reply_142.write_142_4(99, 10, 9999, 0, [new() { key = 7, val = 1 }], 9, 0, 0));
        Hear(Reply_142.write_142_5(0, 9999, 9));
        Hear(Reply_142.write_142_8(0, [1, 2, 3, 4, 5]));
        // The question ended at time 0, long past; the clock shows zero seconds instead of a
        // negative number.
        Seconds(4);
        Assert.Equal("(0s)", Panel.Text("questionsView/info/lab_time"));
    }

    [Fact]
    public void The_dice_have_the_middle_of_the_screen_and_are_put_away_only_when_they_are_thrown()
    {
        Show(nameof(CampfireBattleView), "dice");
        // While the dice wait they count as a window for whatever looks at Unasked.
        Assert.NotEqual(Busy.None, Unasked.Now & Busy.Window);
        // Escape does nothing before the throw; after the result and four seconds the same key
        // puts the dice away.
        Panel.Press(Key.Escape);
        Assert.True(Panel.Shows("diceView"));
        Hear(Reply_142.write_142_8(0, [1, 2, 3]));
        Seconds(4);
        Panel.Press(Key.Escape);
        Assert.False(Panel.Shows("diceView"));
    }

    [Fact]
    public void The_bar_is_empty_again_with_each_payment()
    {
        Show(nameof(CampfireBattleView));
        var bar = Panel.Node("tips/slider").Get<UISlider>()!;
        for (int payment = 0; payment < 2; payment++)
        {
            // The bar was full after the first round, so the second shows that a payment sets it
            // back. The small margin allows for time that passes at once.
            Hear(Reply_142.write_142_1(Noon + 900, 0));
            Assert.InRange(bar.value, 0, 0.1f);
            Seconds(7);
            Assert.Equal(1, bar.value);
        }
    }

    /// <summary>
    /// One frame lasts 0.05 or 0.85 seconds here, so the roll must not rely on a frame falling at a
    /// certain moment.
    /// </summary>
    [Theory]
    [InlineData(0.1f)]
    [InlineData(1.7f)]
    public void Who_forgets_the_dice_rolls_once_in_the_last_seconds_though_pictures_are_late(float everySeconds)
    {
        Show(nameof(CampfireBattleView), "dice");
        Sent.Clear();
        PassUntil(7);
        Assert.DoesNotContain(Hex(Module_142.write_142_8()), Sent);
        PassUntil(-2);
        Assert.Equal((1, false), (Sent.Count(request => request == Hex(Module_142.write_142_8())), Panel.Shows("diceView")));

        // Counts in whole seconds of the server's clock; -2 runs on until two seconds after the
        // end, where a second request would show up.
        void PassUntil(int left)
        {
            while ((int)Fire.EndTime - ServerTime.Instance.Timestamp > left) Platform.Frame(everySeconds / 2);
        }
    }

    [Fact]
    public void Who_comes_back_after_a_question_does_not_find_it_and_an_answer_in_doubt_goes_with_its_time()
    {
        Show(nameof(CampfireBattleView));
        Ask(10, 23);
        Panel["questionsView/info/function/1"].Tap();
        Seconds(1);
        Assert.True(ConfirmMgr.Instance.IsShown);
        // The question's twenty seconds are over, so the open confirmation has to close by itself.
        Seconds(21);
        Assert.False(ConfirmMgr.Instance.IsShown);
        CampfireBattleView.Instance.CloseView();
        CampfireBattleView.Instance.OpenView();
        // The same question comes again with its old end, which has passed, so the reopened view
        // keeps it hidden.
        Ask(10, 23);
        Assert.False(Panel.Shows("questionsView"));
    }
}
