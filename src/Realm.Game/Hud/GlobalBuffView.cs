namespace Realm.Game.Hud;

[Unbuilt]
public class GlobalBuffView : BaseView<GlobalBuffView>
{
    public Button? btn_buff;
}
