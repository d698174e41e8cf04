namespace Realm.Game.Modules.Dungeons;

/// <summary>The progress in a dungeon of materials.</summary>
public class MaterialsCopyBattleView : BattleNodeView<MaterialsCopyBattleView>;
