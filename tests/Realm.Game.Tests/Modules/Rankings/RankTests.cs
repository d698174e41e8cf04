/*
 * Checks the ranking window and the rows it shares with other rankings. The first two tests tap
 * the window and compare the packets sent; the others call the model or put row components on a
 * small layout of their own, so no list from the server is needed.
 */
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Tests.Modules.Rankings;

public sealed class RankTests : CaseTest
{
    [Fact]
    public void Each_ranking_is_asked_for_once_while_the_window_is_open()
    {
        var view = Show("RankView");
        List<string> Asked() => Sent.FindAll(sent => sent.StartsWith("1401"));
        // Opening the window asks for its first ranking without a tap.
        Assert.Equal([Hex(Module_20.write_20_1(30100))], Asked());
        view.Tap("go_jobBtns/btn_job_2");
        view.Tap("go_rankBtns/btn_rank_wing");
        view.Tap("go_rankBtns/btn_rank_guild");
        // Going back to power with job 2 still chosen needs 30102 again, which is already held, so
        // five choices make only four requests.
        view.Tap("go_rankBtns/btn_rank_fightV");
        Assert.Equal(((ushort[])[30100, 30102, 30302, 30600]).Select(type => Hex(Module_20.write_20_1(type))), Asked());
        Assert.Contains("Thessaly", Texts());
        view.Tap("go_jobBtns/btn_job_3");
        Sent.Clear();
        // Job 3 was chosen just before, yet the pets are asked for as plain 30500. Sent is cleared
        // first so that the request for job 3 does not get in the way.
        RankView.Instance.OpenView(RankView.RankType.Pet);
        Assert.Equal([Hex(Module_20.write_20_1(30500))], Asked());
    }

    [Fact]
    public void The_strongest_can_be_honoured_only_where_they_stand_first_among_all()
    {
        var view = Show("RankView");
        const string Honour = "go_roleInfo/btn";
        Assert.True(view.Shows(Honour));
        // The second row hides the button, and returning to the first must bring it back.
        view.Tap("go_rankInfo/sv_/grid/1");
        Assert.False(view.Shows(Honour));
        view.Tap("go_rankInfo/sv_/grid/0");
        view.Tap(Honour);
        Assert.Equal(Hex(Module_20.write_20_3()), Sent[^1]);
        Hear(Reply_20.write_20_3(0));
        Hear(Reply_20.write_20_2(1));
        int sent = Sent.Count;
        Seconds(1);
        // After the replies a further tap must send nothing, even a second later.
        view.Tap(Honour);
        Assert.Equal(sent, Sent.Count);
    }

    /// <summary>
    /// The same pair of numbers is used twice: 30300 shows both, while 30301 shows only the first.
    /// </summary>
    [Theory]
    [InlineData(30300, "Grade 7, star 3")]
    [InlineData(30301, "7")]
    public void Only_the_ranking_of_wings_has_two_numbers(ushort type, string text) =>
        Assert.Equal(text, RankModel.Instance.GetLvlName([7, 3], type));

    /// <summary>The rows that rankings of events and of bosses share.</summary>
    [Fact]
    public void Rows_show_a_medal_or_a_place_and_follow_the_HP_of_a_fighter()
    {
        // The window is opened only to have a running interface; the row is cloned into it from
        // the layout below, whose names the two components look up.
        Show(Write("CollectView", "include hero\nopen"));
        UIHand row = new(Layouts.Read("""
            <panel size="400 60"><sprite name="rank_icon"/><sprite name="bg"/><label name="rank_txt" text=""/><label name="Label" text=""/>
            <label name="Label1" text=""/><bar name="slider_"/><node name="go_flag"/></panel>
            """, "row").Clone(ViewTree.go));
        var rank = row.Window.Add<RankItem>();
        // Third place shows the medal and fourth place its number. The tag in the name must stay
        // visible as text.
        rank.UpdateData(new() { pos = 3, name = "[b]Mira", data = [7, 3] }, 30300, 0);
        Assert.Equal((true, false, "[b]Mira", "Grade 7, star 3"),
            (row.Shows("rank_icon"), row.Shows("rank_txt"), row.Text("Label"), row.Text("Label1")));
        rank.UpdateData(new() { pos = 4, name = "Bert", data = [7, 3] }, 30100, 1);
        Assert.Equal((false, "4", "7"), (row.Shows("rank_icon"), row.Text("rank_txt"), row.Text("Label1")));

        // A second component on the same row, which uses the bar and the flag that the first one
        // leaves alone.
        var fighter = row.Window.Add<RankItem_>();
        var slider = row.Node("slider_").Get<UISlider>()!;
        var mira = new RoleDisplay();
        // 250 of 1000 HP gives a bar of 0.25.
        mira.SetVo(new PlayerVo { Hp = 1000, CurHp = 250 });
        mira.isBossOwner = true;
        fighter.SetData(mira);
        Seconds(0.5);
        Assert.Equal((0.25f, true), (slider.value, row.Shows("go_flag")));
        // Without a fighter the row must empty itself and not keep the last values.
        fighter.SetData(null);
        Seconds(0.5);
        Assert.Equal((0f, false), (slider.value, row.Shows("go_flag")));
    }
}
