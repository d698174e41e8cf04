namespace Realm.Game.Modules.Bloodline;

/// <summary>The progress in the ruins.</summary>
[Unbuilt]
public class BloodRuinBattleView : BattleNodeView<BloodRuinBattleView>;
