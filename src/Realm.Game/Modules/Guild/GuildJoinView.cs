namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildJoinView : BaseView<GuildJoinView>;
