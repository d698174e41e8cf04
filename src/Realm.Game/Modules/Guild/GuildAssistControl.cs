namespace Realm.Game.Modules.Guild;

public class GuildAssistControl : BaseControl<GuildAssistControl>;
