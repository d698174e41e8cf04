namespace Realm.Game.Modules.Roles;

public class RoleTitleMode : BaseMode<RoleTitleMode>
{
    public SysFightPointTitleVo? nextTitleVo;

    public void UpdateMedicineTips() { }
}
