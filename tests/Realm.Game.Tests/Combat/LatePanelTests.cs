using System.Text.RegularExpressions;

namespace Realm.Game.Tests.Combat;

/// <summary>
/// Whoever signs in on a map of a fight hears how it stands before the main screen has its layout, and after each story the panel opens anew.
/// What was told before, it shows all the same. Those that ask the server as they open, such as that of the star battlefield, need no row.
/// </summary>
public sealed partial class LatePanelTests : CaseTest
{
    [GeneratedRegex(@"\d+(:\d+)+|\d+ ?s\b|\(\d+\)|(t_\d){2}")]
    private static partial Regex Clock { get; }

    [Theory]
    [InlineData("ArenaFightView")]
    [InlineData("BabelTowerBattleView")]
    [InlineData("BloodTaskBattleView")]
    [InlineData("CampfireBattleView", "dice")]
    [InlineData("ChallengeLordsBattleView")]
    [InlineData("DarkBossBattleView")]
    [InlineData("DungeonTeamBattleView")]
    [InlineData("ExpCopyBattleView")]
    [InlineData("GuildBossBattleView")]
    [InlineData("GuildWarBattleView")]
    [InlineData("GuildWarBattleView", "final")]
    [InlineData("HangUpBattleView")]
    [InlineData("HangUpOnlineBattleView")]
    [InlineData("KingwarBattleView")]
    [InlineData("MarryMainView")]
    [InlineData("MiningWarBattleView")]
    [InlineData("PUBGBattleView")]
    [InlineData("PUBGBattleView", "final")]
    [InlineData("RobberTreasureBattleView")]
    [InlineData("RobberTreasureBattleView", "balloons")]
    [InlineData("VoidInvasionBattleView")]
    [InlineData("WildBossBattleView")]
    [InlineData("WorldServerBattleView")]
    [InlineData("WorldServerBattleView", "ranking")]
    [InlineData("ZazeDoorBossBattleView")]
    public void A_panel_that_opens_late_shows_what_was_told_before(string panel, string state = "usual")
    {
        Show(panel, state);
        string told = Reading(panel);
        MainView.Instance.CloseView();
        MainView.Instance.OpenView();
        MapControl.Instance.CheckBattleView();
        Stage.Settle();
        Assert.Equal(told, Reading(panel));
        if (ToldFirst(panel, state) is not { } early) return;
        Show(early);
        Assert.Equal(told, Reading(panel));
    }

    /// <summary>The same state, but the server has told all of it before the main screen is there. Nothing where that is so anyway.</summary>
    CaseFile? ToldFirst(string panel, string state)
    {
        List<string> lines = [.. File.ReadAllLines(CaseFile.Of(panel, state).Path)], opens = lines.FindAll(line => line is "open MainView" or "open BattleView");
        if (opens.Count == 0 || lines.FindLastIndex(IsReply) < lines.IndexOf(opens[0])) return null;
        lines.RemoveAll(opens.Contains);
        int place = lines.FindLastIndex(IsReply) + 1;
        while (place < lines.Count && lines[place].StartsWith(' ')) place++;
        lines.InsertRange(place, opens);
        return Write(panel, string.Join('\n', lines), state);

        static bool IsReply(string line) => line.StartsWith("reply ");
    }

    /// <summary>Its texts when all that passes has passed, but for the clocks, and for the tips that change by the fire.</summary>
    string Reading(string panel)
    {
        Seconds(11);
        var shown = ViewManager.OpenViews.Single(view => view.GetType().Name == panel).gameObject!;
        return string.Join('\n', shown.AllBelow<UILabel>().Where(label => label is { IsActiveAndEnabled: true, Owner.Parent.Parent.Name: not "tips" }).Select(label => $"{label.Owner.Name}: {Clock.Replace(label.text, "")}"));
    }
}
