/*
 * OpenView takes an id and opens the view through BaseView's OpenView.
 */
namespace Realm.Game.Modules.Pets;

[Unbuilt]
public class SpriteTipsView : BaseView<SpriteTipsView>
{
    public void OpenView(uint deedSpriteId) => OpenView();
}
