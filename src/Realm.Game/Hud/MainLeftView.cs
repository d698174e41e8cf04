namespace Realm.Game.Hud;

public class MainLeftView : BaseView<MainLeftView>
{
    public void OnChangeScene() { } // TODO
    public void FirstMapShowHide(bool visible) { } // TODO
    public void OnEnterBattle() { } // TODO
    public void Show() { } // TODO
}
