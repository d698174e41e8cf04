namespace Realm.Game.Modules.Guild;

public class GuildMode : BaseMode<GuildMode>;
