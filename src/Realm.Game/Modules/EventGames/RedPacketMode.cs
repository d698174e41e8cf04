namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class RedPacketMode : BaseMode<RedPacketMode>
{
    /// <summary>The one that the main screen offers.</summary>
    public uint packetIdInMainView;
}
