namespace Realm.Game.Modules.Guild;

/// <summary>The score of a war between guilds.</summary>
public class GuildWarBattleView : BattleNodeView<GuildWarBattleView>;
