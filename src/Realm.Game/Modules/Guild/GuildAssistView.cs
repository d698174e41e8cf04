namespace Realm.Game.Modules.Guild;

public class GuildAssistView : BaseView<GuildAssistView>;
