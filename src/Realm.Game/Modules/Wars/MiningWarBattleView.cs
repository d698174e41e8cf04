namespace Realm.Game.Modules.Wars;

/// <summary>The fight for the mines.</summary>
[Unbuilt]
public class MiningWarBattleView : BattleNodeView<MiningWarBattleView>;
