namespace Realm.Game.Modules.Guild;

public class GuildRedPacketControl : BaseControl<GuildRedPacketControl>;
