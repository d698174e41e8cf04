/*
 * Both entry points ignore their arguments; one opens the strengthen function, the other this
 * view.
 */
namespace Realm.Game.Modules.Forging;

public enum AlchemyType { Alchemy }

[Unbuilt]
public class AlchemyView : BaseView<AlchemyView>
{
    public void OpenStrengthenView(int pos) => UIGuideConst.openByUIGuideID2(Function.Strengthen);
    public void InitOpenView(AlchemyType type, uint id) => OpenView();
}
