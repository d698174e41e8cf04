namespace Realm.Game.Modules.Wars;

/// <summary>The fight until one player is left.</summary>
[Unbuilt]
public class PUBGBattleView : BattleNodeView<PUBGBattleView>;
