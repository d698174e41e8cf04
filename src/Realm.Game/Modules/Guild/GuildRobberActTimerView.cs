namespace Realm.Game.Modules.Guild;

public class GuildRobberActTimerView : BaseView<GuildRobberActTimerView>;
