namespace Realm.Game.Modules.Guild;

public class GuildSecretAreaNewControl : BaseControl<GuildSecretAreaNewControl>;
