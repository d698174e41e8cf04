namespace Realm.Game.Modules.Guild;

public class GuildBossControl : BaseControl<GuildBossControl>;
