namespace Realm.Game.Hud;

public class MainTopGongNengView : BaseView<MainTopGongNengView>
{
    public void ShowView(bool show) { } // TODO
}
