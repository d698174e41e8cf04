namespace Realm.Game.Modules.Dungeons;

/// <summary>The progress in a dungeon of strength.</summary>
public class StrengthCopyBattleView : BattleNodeView<StrengthCopyBattleView>;
