namespace Realm.Game.Modules.Wars.WorldServer;

/// <summary>The event in the guilds' secret areas in which several realms compete.</summary>
[Unbuilt]
public class ServerActivity_GuildSecretAreaView : BaseView<ServerActivity_GuildSecretAreaView>;
