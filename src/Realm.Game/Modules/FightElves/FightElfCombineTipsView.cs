namespace Realm.Game.Modules.FightElves;

[Unbuilt]
public class FightElfCombineTipsView : BaseView<FightElfCombineTipsView>
{
    public Action? closedCallback;
}
