namespace Realm.Game.Modules.Bloodline;

/// <summary>The progress in the ruins.</summary>
public class BloodRuinBattleView : BattleNodeView<BloodRuinBattleView>;
