namespace Realm.Game.Modules.Wars;

/// <summary>The fight until one player is left.</summary>
public class PUBGBattleView : BattleNodeView<PUBGBattleView>;
