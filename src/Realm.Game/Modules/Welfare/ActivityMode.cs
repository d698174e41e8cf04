namespace Realm.Game.Modules.Welfare;

public class ActivityMode : BaseMode<ActivityMode>
{
    public void checkZhanliTips() { }
}
