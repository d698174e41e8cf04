namespace Realm.Game.Modules.Roles;

public class TransPowerMode : BaseMode<TransPowerMode>
{
    public bool IsHook => false;
    public byte state, remainTimes;
}
