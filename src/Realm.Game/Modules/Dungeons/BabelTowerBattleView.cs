namespace Realm.Game.Modules.Dungeons;

/// <summary>The floor of the tower.</summary>
public class BabelTowerBattleView : BattleNodeView<BabelTowerBattleView>;
