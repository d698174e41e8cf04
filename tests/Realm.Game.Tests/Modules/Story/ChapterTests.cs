/*
 * Opens the chapter views with Show, feeds server replies in with Hear and taps widgets, then
 * reads the window, the ChapterMode singleton or the last message in Sent. View and mode are
 * shared singletons, so a reply must reach the window that is already open. Grid rows are
 * addressed by their place under Targets, not by target id.
 */
namespace Realm.Game.Tests.Modules.Story;

public sealed class ChapterTests : CaseTest
{
    const string Targets = "go/task/scrollview/grid/";

    static ChapterMode Chapters => ChapterMode.Instance;

    [Fact]
    public void Targets_stand_by_what_can_be_done_and_follow_their_progress()
    {
        var window = Show("ChapterView");
        string[] order = ["Defeat 15", "Wear 5", "A Word with", "Reach level 9", "Into Emberwood", "Reach level 3"];
        Assert.All(order, (words, n) => Assert.Contains(words, window.Text($"{Targets}{n}/target")));
        Assert.Equal("Lv. 6", window.Text(Targets + "3/lvl"));
        Assert.False(window.Shows(Targets + "3/btn") || window.Shows(Targets + "4/btn") || window.Shows(Targets + "4/icon"));

        // The last is held back by the others; the table does not know 999.
        Hear(Reply_150.write_150_3([new() { id = 102, rate = 5, max = 5, state = 1 }, new() { id = 106, state = 1 },
            new() { id = 999, state = 1 }]));
        Hear(Reply_150.write_150_2(0, 998));
        Assert.Equal((1, 3, false), (Chapters.overNum, Chapters.canGetNum, Chapters.canGet));
        // The tap must send the claim for 102, so the replies have to leave that target in row 0.
        window.Tap(Targets + "0/btn");
        Assert.Equal(Hex(Module_150.write_150_2(102)), Sent[^1]);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(55003, false)]
    public void Only_a_claim_that_is_granted_is_celebrated(ushort code, bool celebrates)
    {
        var window = Show("ChapterView", "complete");
        window.Tap("go/task/btn_get");
        Hear(Reply_150.write_150_5([1]));
        Assert.True(window.Shows("go"));
        // The reply before this one must leave the window open; code 0 then closes it, while 55003
        // keeps it.
        Hear(Reply_150.write_150_6(code, 2));
        Assert.Equal(celebrates, !window.Shows("go"));
    }

    [Fact]
    public void A_jump_chooses_its_gift_for_one_opening()
    {
        Assert.Equal("VIP 11 gift", Show("ChapterView", "locked").Text("go/gift/vip"));
        ChapterView.Instance.OpenView();
        Assert.True(new UIHand(ChapterView.Instance.gameObject!).Shows("go/task"));
        // The plain opening above showed the task page, so the gift of an earlier jump must not
        // linger and this jump has to bring its own.
        UIGuideConst.openByUIGuideID2(Function.Chapter12Entry2);
        Assert.Equal("VIP 12 gift", new UIHand(ChapterView.Instance.gameObject!).Text("go/gift/vip"));
    }

    [Theory]
    [InlineData(new uint[] { 2, 4, 1, 3 }, new uint[] { 36, 47 })]
    [InlineData(new uint[] { 2, 3 }, new uint[] { 37 })]
    [InlineData(new uint[] { 1, 1, 2, 2, 3, 3 }, new uint[0])]
    public void A_skill_s_id_ends_in_the_place_of_its_slot(uint[] slots, uint[] ids)
    {
        Show("ChapterView");
        // Each pair is key and value: (1, 3) gives 3 * 10 + 5 + 1 = 36 and (2, 4) gives 47, listed
        // by key although 2 came first.
        Hear(Reply_150.write_150_7([.. slots.Chunk(2).Select(slot => new PKeyValue { key = slot[0], val = slot[1] })]));
        Assert.Equal(ids, Chapters.skillList);
    }

    [Fact]
    public void The_chapter_in_progress_is_kept_until_it_is_asked_for_again()
    {
        Show("ChapterOpenView");
        MeVo.instance.vip = 2;
        Assert.Equal(1u, Chapters.CurChapter!.chapter);
        // The new VIP level alone leaves chapter 1 in place; with the flag set, the next read
        // finds chapter 3.
        Chapters.needUpdateChapter = true;
        Assert.Equal(3u, Chapters.CurChapter!.chapter);
    }
}
