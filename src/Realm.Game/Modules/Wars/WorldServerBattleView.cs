namespace Realm.Game.Modules.Wars;

/// <summary>The bosses that several servers fight for.</summary>
[Unbuilt]
public class WorldServerBattleView : BattleNodeView<WorldServerBattleView>;
