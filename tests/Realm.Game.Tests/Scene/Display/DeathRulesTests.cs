/*
 * Checks which window opens after the local player dies, depending on the type and subtype of the
 * map. The tests arrive in the town, silence the server, and change the shared map row in place to
 * pretend another kind of map. That row outlives the test, so it is put back in a finally block.
 */
namespace Realm.Game.Tests.Scene.Display;

public sealed class DeathRulesTests : WorldTest
{
    [Theory]
    [InlineData(4, 1, false, "safe")]
    [InlineData(6, 24, false, "safe Ogre")]         // battle royale
    [InlineData(6, 24, true, "")]
    [InlineData(2, 31, false, "Ogre")]              // dungeons of teams
    [InlineData(2, 31, true, "")]
    [InlineData(2, 34, false, "Ogre")]
    [InlineData(2, 34, true, "")]
    [InlineData(2, 33, false, "")]                  // their own panels bring the player back
    [InlineData(2, 44, false, "")]
    [InlineData(2, 2, false, "lost")]
    public void What_follows_a_death_depends_on_the_kind_of_map(int type, int subtype, bool decided, string offered)
    {
        Arrive();
        // The server would tell of the death by the rules of the town.
        MemoryLink.Silent = true;
        // One flag decides all three kinds of battle: the two team battles by IsOver, the battle
        // royale by round 3 instead of 1.
        DungeonTeamBattleView.Instance.IsOver = BloodTaskBattleView.Instance.IsOver = decided;
        PUBGMode.Instance.battleInfo = new() { round = decided ? (byte)3 : (byte)1 };
        var map = MapParser.Instance.MapVo!;
        var own = (map.type, map.subtype);
        try
        {
            (map.type, map.subtype) = ((byte)type, (byte)subtype);
            MapMode.Instance.killer = "Ogre";
            AppMap.Instance.me!.CurHp = 0;
            Seconds(1);
        }
        finally { (map.type, map.subtype) = own; }
        var view = ReviveView.Instance;
        // Puts the outcome in one text: "safe" for the safe button, then the killer's name if the
        // view has one, "lost" for the failure window, and empty if neither opened.
        Assert.Equal(offered, view.IsOpened ? $"{(view.isShowBtnSafe ? "safe" : "")} {view.killer}".Trim()
            : CopyFailView.Instance.IsOpened ? "lost" : "");
    }

    [Fact]
    public void Who_lies_dead_without_a_window_is_asked_again()
    {
        Arrive();
        MemoryLink.Silent = true;
        using var pretence = new Pretence();
        // The replacement records the calls and opens nothing, so the player stays dead without a
        // window. A repeated death adds no call at once, but one follows within the next two
        // seconds.
        var asked = pretence.Replace<CopyControl>(nameof(CopyControl.OpenCopyFailView));
        var map = MapParser.Instance.MapVo!;
        var own = (map.type, map.subtype);
        try
        {
            (map.type, map.subtype) = (2, 2);
            AppMap.Instance.me!.CurHp = 0;
            Seconds(1);
            AppMap.Instance.me.DoDeath();
            Assert.Single(asked);
            Seconds(2);
            Assert.Equal(2, asked.Count);
        }
        finally { (map.type, map.subtype) = own; }
    }
}
