namespace Realm.Game.Modules.Guild;

public class GuildSecretAreaNewMode : BaseMode<GuildSecretAreaNewMode>;
