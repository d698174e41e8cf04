namespace Realm.Game.Modules.Settings;

public class SystemSettingMode : BaseMode<SystemSettingMode>
{
    public void OnHeroLvChanged(int oldLv, int newLv) { }
}
