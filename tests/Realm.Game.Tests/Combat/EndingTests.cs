namespace Realm.Game.Tests.Combat;

/// <summary>The battle panel knows the endings that cover the screen: cards wait for them.</summary>
public sealed class EndingTests : CaseTest
{
    [Theory]
    [InlineData("BloodTaskBattleView", "lost")]
    [InlineData("DungeonTeamBattleView", "won")]
    [InlineData("KingwarBattleView", "lost")]
    [InlineData("MaterialsCopyBattleView", "lost")]
    [InlineData("StarCraftBattleView", "result")]
    [InlineData("VoidInvasionBattleView", "fallen")]
    public void An_ending_is_known_while_it_stands(string part, string ending)
    {
        Show(part);
        Assert.False(BattleView.Instance.ShowsResult);
        Show(part, ending);
        Assert.True(BattleView.Instance.ShowsResult);
    }
}
