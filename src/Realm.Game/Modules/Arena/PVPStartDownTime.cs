namespace Realm.Game.Modules.Arena;

public class PVPStartDownTime
{
    public static readonly PVPStartDownTime Instance = new();

    public void Pause() { }
}
