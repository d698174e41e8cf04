namespace Realm.Game.Modules.EventGames;

public class MysticalFBView : BaseView<MysticalFBView>
{
    public void OpenView(BaseDisplay display) { }
}
