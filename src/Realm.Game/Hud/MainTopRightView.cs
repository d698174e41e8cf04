namespace Realm.Game.Hud;

public class MainTopRightView : BaseView<MainTopRightView>
{
    public void ShowContainer() { } // TODO
    public void HideContainer() { } // TODO
    public void OnEnterBattle() { } // TODO
    public void OnExitBattle() { } // TODO
}
