namespace Realm.Game.Hud;

[Unbuilt]
public class MoneyMoreView : BaseView<MoneyMoreView>
{
    /// <summary>Lists the rarer kinds of money beside a button.</summary>
    public void OpenView(SceneObject panel, uint specialType) => OpenView();
}
