namespace Realm.Game.Modules.JobChange;

/// <summary>The trial of the first change of job.</summary>
[Unbuilt]
public class ChangeJobBattleView : BattleNodeView<ChangeJobBattleView>;
