namespace Realm.Game.Modules.Roles;

[Unbuilt]
public class RoleTitleMode : BaseMode<RoleTitleMode>
{
    public SysFightPointTitleVo? nextTitleVo;

    public void UpdateMedicineTips() { }
    public bool isUpgradeAvailable, isCanMedicine;
}
