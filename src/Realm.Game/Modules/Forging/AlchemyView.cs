namespace Realm.Game.Modules.Forging;

public enum AlchemyType { Alchemy }

[Unbuilt]
public class AlchemyView : BaseView<AlchemyView>
{
    public void InitOpenView(AlchemyType type, uint id) => OpenView();
}
