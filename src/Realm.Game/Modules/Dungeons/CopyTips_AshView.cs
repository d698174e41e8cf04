namespace Realm.Game.Modules.Dungeons;

/// <summary>Hints in a dungeon.</summary>
[Unbuilt]
public class CopyTips_AshView : BattleNodeView<CopyTips_AshView>;
