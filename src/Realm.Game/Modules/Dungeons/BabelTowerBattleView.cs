namespace Realm.Game.Modules.Dungeons;

/// <summary>The floor of the tower.</summary>
[Unbuilt]
public class BabelTowerBattleView : BattleNodeView<BabelTowerBattleView>;
