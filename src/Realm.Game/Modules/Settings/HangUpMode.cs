namespace Realm.Game.Modules.Settings;

public class HangUpMode : BaseMode<HangUpMode>
{
    /// <summary>Defence from which monsters of hang-up maps do no harm.</summary>
    public uint curdefend => uint.MaxValue;
}
