namespace Realm.Game.Modules.FightElves;

[Unbuilt]
public class FightElfCombineView : BaseView<FightElfCombineView>
{
    public void SetErrorMsg(bool refused) { }
}
