namespace Realm.Game.Hud;

public class GlobalBuffView : BaseView<GlobalBuffView>
{
    public Button? btn_buff;
}
