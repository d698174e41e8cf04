namespace Realm.Game.Modules.Roles;

public class RoleLevelGiftView : BaseView<RoleLevelGiftView>
{
    public void OpenReward(int lvl) { }
}
