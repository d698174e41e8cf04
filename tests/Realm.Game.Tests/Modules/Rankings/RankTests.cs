using Realm.Game.Modules.Rankings;

namespace Realm.Game.Tests.Modules.Rankings;

public sealed class RankTests : CaseTest
{
    [Fact]
    public void Each_ranking_is_asked_for_once_while_the_window_is_open()
    {
        var view = Show("RankView");
        List<string> Asked() => Sent.FindAll(sent => sent.StartsWith("1401"));
        Assert.Equal([Hex(Module_20.write_20_1(30100))], Asked());
        view.Tap("go_jobBtns/btn_job_2");
        view.Tap("go_rankBtns/btn_rank_wing");
        view.Tap("go_rankBtns/btn_rank_guild");
        view.Tap("go_rankBtns/btn_rank_fightV");
        Assert.Equal(((ushort[])[30100, 30102, 30302, 30600]).Select(type => Hex(Module_20.write_20_1(type))), Asked());
        Assert.Contains("Thessaly", Texts());
    }

    [Fact]
    public void The_strongest_can_be_honoured_only_where_they_stand_first_among_all()
    {
        var view = Show("RankView");
        const string Honour = "go_roleInfo/btn";
        Assert.True(view.Shows(Honour));
        view.Tap("go_rankInfo/sv_/grid/1");
        Assert.False(view.Shows(Honour));
        view.Tap("go_rankInfo/sv_/grid/0");
        view.Tap(Honour);
        Assert.Equal(Hex(Module_20.write_20_3()), Sent[^1]);
        Hear(Reply_20.write_20_3(0));
        Hear(Reply_20.write_20_2(1));
        int sent = Sent.Count;
        Seconds(1);
        view.Tap(Honour);
        Assert.Equal(sent, Sent.Count);
    }

    [Theory]
    [InlineData(30300, "Grade 7, star 3")]
    [InlineData(30301, "7")]
    public void Only_the_ranking_of_wings_has_two_numbers(ushort type, string text) =>
        Assert.Equal(text, RankModel.Instance.GetLvlName([7, 3], type));
}
