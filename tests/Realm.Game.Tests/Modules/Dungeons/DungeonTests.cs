/*
 * Checks the state that dungeons share: the clearing rules, the merged progress, the panel kept
 * for after the exit, and the end of waiting. The tests write to the shared singletons directly or
 * feed replies through Hear, then read the result from the same singletons.
 */
using static Realm.Game.Modules.Dungeons.CopyClearDataType;

namespace Realm.Game.Tests.Modules.Dungeons;

/// <summary>What all dungeons share: when one is cleared, and what its replies change.</summary>
public sealed class DungeonTests : CaseTest
{
    public DungeonTests() => Show("StoryView", "talk");

    static CopyClearManager Clearing => CopyClearManager.Instance;

    // The last of the reports is the first that may clear it.
    [Theory]
    [InlineData(1, "", TYPE_KILL_MONSTER, new uint[] { 7, 8 }, 0, true)]
    [InlineData(14, "", TYPE_KILL_MONSTER, new uint[] { 7, 8 }, 0, false)]
    [InlineData(2, "1001,2 1002,1", TYPE_KILL_MONSTER, new uint[] { 1001, 1002, 1001 }, 0, true)]
    [InlineData(2, "1001,1 1001,2", TYPE_KILL_MONSTER, new uint[] { 1001, 1001 }, 0, true)]
    [InlineData(5, "9,1", TYPE_KILL_MONSTER, new uint[] { 9 }, 0, false)]
    [InlineData(5, "9,1", TYPE_COLLECT_ITEM, new uint[] { 8, 9 }, 0, true)]
    [InlineData(4, "0,30", TYPE_CONTINUE_CUT, new uint[] { 31, 30 }, 0, true)]
    [InlineData(6, "60,5000", TYPE_LIVE_TIME, new uint[] { 90, 30 }, 4000, true)]
    [InlineData(6, "60,5000", TYPE_LIVE_TIME, new uint[] { 30 }, 6000, false)]
    public void A_dungeon_is_cleared_as_its_map_says(int kind, string wanted, CopyClearDataType report, uint[] reports, ulong hp,
        bool cleared)
    {
        var map = MapParser.Instance;
        (map.ClearType, map.MonsterNum) = (kind, 2);
        // The parser is a shared instance, so entries it already holds would otherwise join the
        // wanted ones.
        map.ClearData.Clear();
        map.ClearData.AddRange(wanted.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(entry => entry.Split(','))
            .Select(pair => new CopyClearData { id = int.Parse(pair[0]), num = int.Parse(pair[1]) }));
        foreach (uint value in reports)
        {
            // Asked before each report, so clearing too early fails as well. With "1001,2 1002,1"
            // the reports 1001, 1002, 1001 may clear it only at the third. With 1001 listed for 1
            // and for 2, the second kill is enough, so the numbers are not added up.
            Assert.False(Clearing.HasOvered);
            Clearing.addCopyClearData(report, value, hp);
        }
        Assert.Equal(cleared, Clearing.HasOvered);
    }

    [Fact]
    public void The_progress_of_the_experience_dungeon_is_merged()
    {
        List<int> events = [];
        CopyMode.Instance.dataUpdated += (_, code) => events.Add(code);
        // Key 1 comes twice and raises two events, the later value 5 staying. Key 9 raises none,
        // and key 2 sets the total to 700.
        Hear(Reply_8.write_8_71([new() { key = 1, val = 4 }, new() { key = 9 }, new() { key = 1, val = 5 }, new() { key = 2, val = 700 }]));
        Hear(Reply_8.write_8_63(code: 0, group: 5, remain: 9, buy: 9));
        Assert.Equal([CopyMode.UPDATE_EXP_COPY_MONSTER_NUM, CopyMode.UPDATE_EXP_COPY_MONSTER_NUM, CopyMode.UPDATE_EXP_BATTLE_INFO], events);
        Assert.Equal((5, 700ul), (CopyMode.Instance.expBattleInfo.killMon, CopyMode.Instance.expBattleInfo.totalExp));
    }

    /// <summary>
    /// Panel 7 is set first and 280 after it. At level 53 the second is refused and 7 stays, while
    /// from 54 it takes the place of the first.
    /// </summary>
    [Theory]
    [InlineData(53, 7)]
    [InlineData(54, 280)]
    public void Two_panels_are_kept_only_for_the_grown(ushort level, int panel)
    {
        MeVo.instance.Level = level;
        CopyMode.Instance.SetAfterExitCopyOpenPanel(7, null);
        CopyMode.Instance.SetAfterExitCopyOpenPanel(280, null);
        Assert.Equal(panel, CopyMode.Instance.AfterExitCopyOpenPanelStruct.PanelId);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(40801)]
    public void The_answer_to_a_sweep_or_a_claim_ends_the_waiting(ushort code)
    {
        foreach (var answer in new[] { Reply_8.write_8_15(code, 26101, [], []), Reply_8.write_8_26(code, 101, 1) })
        {
            WaitingView.Instance.OpenView(true, null);
            // The waiting window must have finished opening before the answer arrives, or the
            // check would not show that the answer closed it. Refusals must close it just as
            // success does.
            Stage.Settle();
            Hear(answer);
            Assert.False(WaitingView.Instance.IsOpened);
        }
    }
}
