namespace Realm.Game.Modules.Guild;

public class GuildAssistMode : BaseMode<GuildAssistMode>;
