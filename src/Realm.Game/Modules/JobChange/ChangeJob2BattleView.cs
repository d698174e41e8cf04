namespace Realm.Game.Modules.JobChange;

/// <summary>The trial of the second change of job.</summary>
public class ChangeJob2BattleView : BattleNodeView<ChangeJob2BattleView>;
