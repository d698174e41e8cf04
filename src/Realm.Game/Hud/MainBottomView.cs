namespace Realm.Game.Hud;

public class MainBottomView : BaseView<MainBottomView>
{
    public void ShowAutoFly() { } // TODO
    public void ShowAutoRoadUseOld(uint mapId) { } // TODO
    public void ShowTeamFollowTips(bool state) { } // TODO
    public void UpdateAutoSystem() { } // TODO
}
