namespace Realm.Game.Modules.Wars;

/// <summary>The fight for the mines.</summary>
public class MiningWarBattleView : BattleNodeView<MiningWarBattleView>;
