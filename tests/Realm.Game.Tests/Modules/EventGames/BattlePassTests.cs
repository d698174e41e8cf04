/*
 * Opens a pass window, feeds it replies through Hear, and then compares the state in TaierPassMode
 * or the texts on the screen. The windows share that mode, so a reply heard while one of them is
 * open changes what its queries return. Show has to come first, as it brings in the case whose
 * levels and points the numbers rely on.
 */
namespace Realm.Game.Tests.Modules.EventGames;

/// <summary>The battle pass against refusals and odd replies.</summary>
public sealed class BattlePassTests : CaseTest
{
    const uint Act = 100020;

    static TaierPassMode Mode => TaierPassMode.Instance;

    [Fact]
    public void Taking_all_marks_the_rewards_and_a_refusal_takes_the_marks_back()
    {
        Show("CityTokenView");
        var page = new UIHand(CityTokenView.Instance.gameObject!);
        Assert.Equal((6, true), (Mode.CanlGetRewardLvl, Mode.CanGetPassportLevelReward));
        Sent.Clear();
        page.Tap("token/getAllBtn");
        Assert.Equal(Hex(Module_29.write_29_123(Act, 0, 0)), Assert.Single(Sent));
        // The mark is set when the request goes out, before any reply; the refusal with code 5 has
        // to undo it.
        Assert.True(Mode.SysGiftPassportLevelList[6].GetCommon);
        Hear(Reply_29.write_29_123(5, Act, 0, 0));
        Assert.Equal((false, 6, true), (Mode.SysGiftPassportLevelList[6].GetCommon, Mode.CanlGetRewardLvl, Mode.CanGetPassportLevelReward));
        // Levels and tasks that nobody knows change nothing.
        Hear(Reply_29.write_29_123(0, Act, 99, 1));
        Hear(Reply_29.write_29_121(0, Act, 999));
        Hear(Reply_29.write_29_122([new() { actId = 1, id = 1, state = 1 }]));
        Assert.True(Mode.CanGetPassportLevelReward);
    }

    [Theory]
    [InlineData(0, 6), InlineData(59, 6), InlineData(60, 7), InlineData(160, 8), InlineData(99999, 20)]
    public void An_offer_says_which_level_it_reaches(uint exp, uint level)
    {
        Show("CityTokenView");
        // The starting level is 6: 59 points are one short of level 7, and a huge amount stops at
        // level 20 instead of running past the last level.
        Assert.Equal(level, Mode.CanUpLvlByExp(exp));
    }

    [Theory]
    [InlineData("CityTokenView", 100)]
    [InlineData("TaierPassRewardView", 250)]
    public void The_older_window_reads_what_the_next_level_takes(string page, uint goal)
    {
        // At level 20 with 40 points the reward window takes its goal of 250 from this added row,
        // while the token window still shows 100.
        Add(21, new SysGiftPassportLevel { unikey = 21, level = 21, exp = 250 });
        Show(page);
        Hear(Reply_29.write_29_120(Act, (uint)ServerTime.Instance.Timestamp + 90, 3, 20, 40, false, [], []));
        Assert.Contains($"40/{goal}", Texts());
    }

    [Fact]
    public void The_end_of_the_season_closes_the_older_window()
    {
        Show("TaierPassView");
        Hear(Reply_29.write_29_120(0, 0, 0, 0, 0, false, [], []));
        Assert.False(TaierPassView.Instance.IsOpened || Mode.IsActivityOpen);
        Assert.Contains("The season is over.", Texts());
    }
}
