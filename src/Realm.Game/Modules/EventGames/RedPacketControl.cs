namespace Realm.Game.Modules.EventGames;

public class RedPacketControl : BaseControl<RedPacketControl>;
