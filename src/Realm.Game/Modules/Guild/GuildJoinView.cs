namespace Realm.Game.Modules.Guild;

public class GuildJoinView : BaseView<GuildJoinView>;
