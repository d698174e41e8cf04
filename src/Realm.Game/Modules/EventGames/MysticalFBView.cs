/*
 * Declares a view whose OpenView for a BaseDisplay does nothing.
 */
namespace Realm.Game.Modules.EventGames;

[Unbuilt]
public class MysticalFBView : BaseView<MysticalFBView>
{
    public void OpenView(BaseDisplay display) { }
}
