namespace Realm.Game.Modules.Guild;

public class GuildApplyShortCutMenuView : BaseView<GuildApplyShortCutMenuView>;
