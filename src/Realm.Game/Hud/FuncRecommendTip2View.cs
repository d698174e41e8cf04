namespace Realm.Game.Hud;

[Unbuilt]
public class FuncRecommendTip2View : BaseView<FuncRecommendTip2View>
{
    /// <summary>A bubble at a button of the main screen.</summary>
    public void OpenView(SceneObject go, int type, bool follow) => OpenView();
}
