namespace Realm.Game.Tests.Modules.Growth;

/// <summary>The godhead's answers, and its book of stars.</summary>
public sealed class GodheadTests : CaseTest
{
    const int Chalice = 100, Lance = 300;

    [Fact]
    public void The_skills_of_an_artifact_rise_together()
    {
        Show("GodHeadSublimeView");
        var mode = GodHeadMode.Instance;
        uint lowest = mode.getAuctionGodHeadQualityByType(Chalice);
        Assert.Equal([false, false, true, false], BloodMode.Instance.GetBloodSkillList(Chalice, false).Select(skill => mode.cheackSublimeItem(skill, lowest)));
        // The last grade has nothing after it, whatever the bag holds.
        Assert.False(mode.SublimeHhhds[Lance]);
        // An answer for an artifact that nobody has heard of yet, and the same once more.
        foreach (byte quality in (byte[])[4, 5]) Hear(Reply_137.write_137_16(0, 400, 2, quality));
        Assert.Equal((2u, 5u), Assert.Single(BloodMode.Instance.posseseedTalentList.Find(talent => talent.type == 400)!.inscription) is var mark ? (mark.key, mark.val) : default);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(24, 1)]
    [InlineData(25, 2)]
    [InlineData(99, 4)]
    [InlineData(100, 4)]
    public void A_page_follows_each_full_one_but_the_last(ushort stars, int pages)
    {
        var role = Show("GodHeadUpStarView", "first");
        Hear(Reply_137.write_137_6([], stars, []));
        Seconds(1);
        Assert.Equal(pages, role.Node("Items/grid").Children.Count(page => page.Active));
    }
}
