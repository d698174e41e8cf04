namespace Realm.Game.Modules.Guild;

[Unbuilt]
public class GuildApplyShortCutMenuView : BaseView<GuildApplyShortCutMenuView>;
