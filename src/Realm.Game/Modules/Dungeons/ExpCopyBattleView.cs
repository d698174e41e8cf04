namespace Realm.Game.Modules.Dungeons;

/// <summary>The waves and the gains of the experience dungeon.</summary>
[Unbuilt]
public class ExpCopyBattleView : BattleNodeView<ExpCopyBattleView>;
