namespace Realm.Game.Modules.Guild;

/// <summary>The ranking of the fight against a guild's boss.</summary>
[Unbuilt]
public class GuildBossBattleView : BattleNodeView<GuildBossBattleView>;
