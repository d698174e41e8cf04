namespace Realm.Game.Modules.Settings;

/// <summary>What a stay on a map for unattended fighting brings in.</summary>
[Unbuilt]
public class HangUpBattleView : BattleNodeView<HangUpBattleView>;
