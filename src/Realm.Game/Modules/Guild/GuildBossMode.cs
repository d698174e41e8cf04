namespace Realm.Game.Modules.Guild;

public class GuildBossMode : BaseMode<GuildBossMode>;
