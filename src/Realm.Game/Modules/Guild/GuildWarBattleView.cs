namespace Realm.Game.Modules.Guild;

/// <summary>The score of a war between guilds.</summary>
[Unbuilt]
public class GuildWarBattleView : BattleNodeView<GuildWarBattleView>;
