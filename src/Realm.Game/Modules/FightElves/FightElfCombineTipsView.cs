namespace Realm.Game.Modules.FightElves;

public class FightElfCombineTipsView : BaseView<FightElfCombineTipsView>
{
    public Action? closedCallback;
}
