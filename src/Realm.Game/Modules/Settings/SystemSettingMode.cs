namespace Realm.Game.Modules.Settings;

public class SystemSettingMode : BaseMode<SystemSettingMode>
{
    public void GetAllSystemSetting() => AppNet.gameNet.send(Module_11.write_11_1());
    public void SetDefaultSysSettingOnBeforRoleEnterScene() { }
}
