/*
 * Opens the same view whatever subType is passed, through the inherited OpenView.
 */
namespace Realm.Game.Modules.Festivals;

[Unbuilt]
public class NewServerLimitGift_1View : BaseView<NewServerLimitGift_1View>
{
    public void OpenViewToType(int subType) => OpenView();
}
