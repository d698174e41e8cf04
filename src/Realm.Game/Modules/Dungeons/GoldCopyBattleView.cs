namespace Realm.Game.Modules.Dungeons;

/// <summary>The waves and the takings of the gold dungeon.</summary>
[Unbuilt]
public class GoldCopyBattleView : BattleNodeView<GoldCopyBattleView>;
