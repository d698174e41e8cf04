namespace Realm.Game.Hud;

[Unbuilt]
public class MoneyView : BaseView<MoneyView>
{
    /// <summary>Shows the player's money for a window, beside the panel if there is one.</summary>
    public void OpenView(IView? view, SceneObject? panel) { }
}
