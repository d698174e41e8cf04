namespace Realm.Game.Modules.Settings;

public class HangUpMode : BaseMode<HangUpMode>
{
    public uint curdefend;
}
