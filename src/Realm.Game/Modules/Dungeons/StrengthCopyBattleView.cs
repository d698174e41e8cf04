namespace Realm.Game.Modules.Dungeons;

/// <summary>The progress in a dungeon of strength.</summary>
[Unbuilt]
public class StrengthCopyBattleView : BattleNodeView<StrengthCopyBattleView>;
