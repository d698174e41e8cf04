namespace Realm.Game.Hud;

public class MainBottomView : BaseView<MainBottomView>
{
    public void ShowAutoFly() { } // TODO
    public void ShowAutoRoadUseOld(uint mapId) { } // TODO
    public void ShowTeamFollowTips(bool state) { } // TODO
    /// <summary>The button of the automatic fight follows its state.</summary>
    public void UpdateAutoSystem() { } // TODO
}
