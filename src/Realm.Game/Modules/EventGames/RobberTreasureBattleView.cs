namespace Realm.Game.Modules.EventGames;

/// <summary>The hunt for the robbers' treasure.</summary>
[Unbuilt]
public class RobberTreasureBattleView : BattleNodeView<RobberTreasureBattleView>;
