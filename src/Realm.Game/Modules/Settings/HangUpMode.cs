namespace Realm.Game.Modules.Settings;

[Unbuilt]
public class HangUpMode : BaseMode<HangUpMode>
{
    /// <summary>From this level on players are offered to fight on while they are away; 0 = never.</summary>
    public static uint AutoHangUpLvl;
    public static uint AutoHangUpTime;
    /// <summary>Defence from which monsters of hang-up maps do no harm.</summary>
    public uint curdefend = uint.MaxValue;
    /// <summary>Seconds of training that are left.</summary>
    public uint time_;
    public uint time => time_;
    public uint liveness;
    public const int UPDATE_INFO = 1;
    public const int UPDATE_HANGUPONLINE = 33;
    public DungeonOnlineHookMonMsg_8_95 hangUpOnlineInfo = new();
}
