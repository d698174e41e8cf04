namespace Realm.Game.Modules.EventGames;

/// <summary>The hunt for the robbers' treasure.</summary>
public class RobberTreasureBattleView : BattleNodeView<RobberTreasureBattleView>;
