namespace Realm.Game.Hud;

[Unbuilt]
public class GuildTaskShowView : BaseView<GuildTaskShowView>;
