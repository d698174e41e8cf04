namespace Realm.Game.Modules.JobChange;

/// <summary>The trial of the second change of job.</summary>
[Unbuilt]
public class ChangeJob2BattleView : BattleNodeView<ChangeJob2BattleView>;
