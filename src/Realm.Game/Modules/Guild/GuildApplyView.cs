namespace Realm.Game.Modules.Guild;

public class GuildApplyView : BaseView<GuildApplyView>;
