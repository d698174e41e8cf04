namespace Realm.Game.Modules.Settings;

/// <summary>What unattended fighting in the open country brings in.</summary>
[Unbuilt]
public class HangUpOnlineBattleView : BattleNodeView<HangUpOnlineBattleView>;
