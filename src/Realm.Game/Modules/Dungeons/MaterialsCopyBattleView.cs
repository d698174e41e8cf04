namespace Realm.Game.Modules.Dungeons;

/// <summary>The progress in a dungeon of materials.</summary>
[Unbuilt]
public class MaterialsCopyBattleView : BattleNodeView<MaterialsCopyBattleView>;
