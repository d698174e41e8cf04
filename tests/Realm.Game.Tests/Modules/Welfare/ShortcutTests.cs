/*
 * Feeds timetables to the model behind the button of timed activities and checks their order, the
 * events it raises and its talk and click flags. Times are given relative to the server's clock.
 * The two event handlers write into one list, so the test sees codes and names in the order in
 * which they were raised.
 */
namespace Realm.Game.Tests.Modules.Welfare;

/// <summary>What the button of timed activities lists, and when it speaks.</summary>
public sealed class ShortcutTests : CaseTest
{
    const uint GoldRush = 20113, SlimeTide = 20112, Harvest = 20111;

    static uint Now => (uint)ServerTime.Instance.Timestamp;
    static LimitActFastModel Model => LimitActFastModel.Instance;

    /// <summary>
    /// Start and end are seconds from now, and a negative start means that the activity already
    /// runs. The sum of uint and int is a long, so a negative offset does not wrap before the cast.
    /// </summary>
    static PActivityStatus Run(uint key, int start, int end, byte signUp = 0) =>
        new() { id = key, actId = key, startTime = (uint)(Now + start), endTime = (uint)(Now + end), signUp = signUp };

    [Fact]
    public void What_runs_comes_first_and_each_piece_of_news_is_told_once()
    {
        Stage.Show(Write("LimitActFastView", "include hero\nmap 10001\nopen MainView\nopen"));
        List<object> told = [];
        Model.dataUpdated += (_, code) => told.Add(code);
        Model.dataUpdatedWithParam += (_, _, activity) => told.Add(((SysCrontabActivity)activity!).name);

        Hear(Reply_53.write_53_8([Run(SlimeTide, 200, 900), Run(GoldRush, 100, 900), Run(Harvest, 4000, 5000)]));
        // Sent as 200, 100, 4000, listed as 100, 200, 4000: the nearest start comes first.
        Assert.Equal(["Gold Rush", "Slime Tide", "Morning Harvest"], Model.OpeningActList.ConvertAll(activity => activity.name));
        Assert.Equal([LimitActFastModel.UPDATE, "Gold Rush", LimitActFastModel.UPDATE], told);
        told.Clear();
        Model.Check();
        Model.Check();
        // Two checks bring one name. Gold Rush was told with the list, and Harvest is still 4000
        // seconds away.
        Assert.Equal(["Slime Tide"], told);
        told.Clear();

        // Whose card has been shown is left to the button.
        foreach (uint key in (uint[])[SlimeTide, GoldRush]) ExperienceMode.Instance.ShowList[key] = true;
        Hear(Reply_53.write_53_8([Run(SlimeTide, -10, 900), Run(GoldRush, -20, 900)]));
        Model.Check();
        Assert.Equal([LimitActFastModel.UPDATE, LimitActFastModel.Update_key, LimitActFastModel.UPDATE], told);
        // Among those that run, the latest start leads: Slime Tide began 10 seconds ago, Gold Rush
        // 20.
        Assert.Equal(("Slime Tide", true, false), (Model.GetFrist()!.name, Model.showTalk, Model.clicked));
        Model.SetClickedTrue();
        Hear(Reply_53.write_53_8([]));
        Assert.Equal((false, false, false), (Model.Has(), Model.showTalk, Model.clicked));
    }
}
