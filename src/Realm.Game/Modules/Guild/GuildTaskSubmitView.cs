namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildTaskSubmitView : BaseView<GuildTaskSubmitView>;
