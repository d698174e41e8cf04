namespace Realm.Game.Modules.Guild;

public class GuildControl : BaseControl<GuildControl>;
