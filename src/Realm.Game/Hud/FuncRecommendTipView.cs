namespace Realm.Game.Hud;

[Unbuilt]
public class FuncRecommendTipView : BaseView<FuncRecommendTipView>
{
    public string title = "", context = "", btnLab = "", funcIcon = "";
    public Action? callback;

    public void OpenView(string title, string context, string btnLab, string funcIcon, Action callback)
    {
        (this.title, this.context, this.btnLab, this.funcIcon, this.callback) = (title, context, btnLab, funcIcon, callback);
        OpenView();
    }
}
