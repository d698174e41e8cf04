/*
 * Feeds replies to the pages of the bloodline and its artifacts and checks what BloodMode and the
 * windows make of them. A test shows BloodView or ArtifactView, hears replies in a fixed order,
 * and then reads the mode or the page. The order matters, because BloodMode keeps its state
 * between replies and a later one is judged against the earlier. Dots also depend on the bag and
 * on learned skills, so replies of groups 5 and 13 are mixed in.
 */
namespace Realm.Game.Tests.Modules.Bloodline;

/// <summary>What no journey reaches of the bloodline and its artifacts.</summary>
public sealed class BloodTests : CaseTest
{
    const uint Wine = 100621, Primer = 100611, Chalice = 100, DeepBreath = 81100;
    const string Main = "blood/levelUp";

    static BloodMode Mode => BloodMode.Instance;

    [Fact]
    public void Experience_has_all_its_bits_and_only_gains_are_told()
    {
        Show(nameof(BloodView));
        // 4294967301 would shrink to 5 if it passed through 32 bits anywhere on its way.
        ulong much = (1ul << 32) + 5;
        Hear(Reply_137.write_137_1(17, much));
        Assert.Equal(much, Mode.exp);
        MainView.itemQueue.Clear();
        Hear(Reply_137.write_137_3(much + 7));
        Hear(Reply_137.write_137_3(much));
        // The rise by 7 is queued as kind and difference; the fall back to the old value queues
        // nothing.
        Assert.Equal((ulong[])[BloodMode.BloodExperience, 7], Assert.Single(MainView.itemQueue));
    }

    [Fact]
    public void A_refused_claim_is_over()
    {
        var role = Show(nameof(BloodView), "claim");
        role.Tap(Main);
        Assert.Contains(Hex(Module_137.write_137_5(2)), Sent);
        // The refusal ends claim 2. The later answer carries no error but names 1, and must not
        // open the treasure window either.
        Hear(Reply_137.write_137_5(53704, 2));
        Hear(Reply_137.write_137_5(0, 1));
        Assert.False(CommonGetTreasureView.Instance.IsOpened);
        Assert.True(role.Shows(Main));
    }

    [Fact]
    public void The_hint_about_the_level_shows_only_while_the_level_is_too_low()
    {
        var role = Show(nameof(BloodView));
        string Tip() => role.Text("blood/tip");
        Assert.Equal("", Tip());
        Hear(Reply_137.write_137_3(5000));
        Assert.Equal("Reach level 46 to rise further.", Tip());
        MeVo.instance.Level = 50;
        // The reply makes the page judge the hint again, now with the new level.
        Hear(Reply_137.write_137_3(5001));
        Assert.Equal("", Tip());
    }

    /// <summary>More than is needed is enough, and what was learned is known at once.</summary>
    [Fact]
    public void Dots_follow_what_was_fed_and_learned()
    {
        Show(nameof(ArtifactView));
        Hear(Reply_137.write_137_6([new() { type = 100, lvl = 2, exp = 9999 }], 0, []));
        Assert.True(Mode.IsTalentShowTip(Chalice));
        Assert.False(Mode.GetBloodSkillList((int)Chalice, false)[0].isActive);
        Assert.True(Mode.CanUpdateTalentSkill((int)Chalice));
        // A count of 0 takes the primer out of the bag, and the dot goes with it although the
        // experience is still there.
        Hear(Reply_5.write_5_1(1, [new() { id = 904, goodsId = Primer, type = 18, count = 0, pos = 4 }]));
        Assert.False(Mode.CanUpdateTalentSkill((int)Chalice));
        Hear(Reply_13.write_13_3(0, DeepBreath, 0));
        Assert.True(Mode.GetBloodSkillVo(Chalice, DeepBreath, false)!.isActive);
        // One primer is enough for the dot to return, even with DeepBreath learned already.
        Hear(Reply_5.write_5_1(1, [new() { id = 905, goodsId = Primer, type = 18, count = 1, pos = 4 }]));
        Assert.True(Mode.CanUpdateTalentSkill((int)Chalice));
    }

    /// <summary>
    /// Goods lead to the artifact that uses them; without goods the page decides, and page 2 means
    /// type 300. The primer alone also opens the second node.
    /// </summary>
    [Theory]
    [InlineData(Wine, 0, 100u)]
    [InlineData(Primer, 0, 100u)]
    [InlineData(0u, 2, 300u)]
    public void An_entry_opens_the_artifact_that_it_means(uint goods, int page, uint type)
    {
        var role = Show(Write(nameof(ArtifactView), $"include blood\nopen RoleView.OpenArtifactView {goods} {page}"));
        string name = BaseDataMgr.instance.GetBloodTalent(type, 1)!.name;
        Assert.True(role["prop/grid"].Row(name).Shows("on"));
        Assert.Equal(goods == Primer, role.Shows("node2"));
    }

    [Fact]
    public void Odd_answers_change_nothing()
    {
        var role = Show(nameof(BloodView));
        Hear(Reply_137.write_137_10(0, 0, 2));
        Hear(Reply_137.write_137_7(0, 900, 3, 0, []));
        Hear(Reply_137.write_137_5(0, 999));
        Hear(Reply_137.write_137_1(999, 0));
        // None of these answers may throw, nor hide the main button.
        Assert.True(role.Shows(Main));
    }

    [Fact]
    public void A_still_page_with_a_moving_artifact_allocates_nothing()
    {
        Show(nameof(ArtifactView));
        // Lets the page finish its opening work, whose allocations would otherwise be counted.
        Seconds(4);
        // Counts this thread alone, so the frames must run on it. A single string or boxed value
        // in 20 frames fails the test.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Stage.Frames(20);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
