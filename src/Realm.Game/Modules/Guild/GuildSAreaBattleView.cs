namespace Realm.Game.Modules.Guild;

/// <summary>The floor of a guild's secret area.</summary>
[Unbuilt]
public class GuildSAreaBattleView : BattleNodeView<GuildSAreaBattleView>;
