namespace Realm.Game.Modules.Roles;

[Unbuilt]
public class TransPowerMode : BaseMode<TransPowerMode>
{
    public bool IsHook => false;
    public byte state, remainTimes;
    public const int UPDATE_STARTED = 2;
    public const int UPDATE_TIME = 3;
}
