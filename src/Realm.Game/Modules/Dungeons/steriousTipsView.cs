namespace Realm.Game.Modules.Dungeons;

/// <summary>Tells of the title that a floor has earned.</summary>
[Unbuilt]
public class steriousTipsView : BaseView<steriousTipsView>
{
    public void OpenView(SysMysteriousPlace floor) => OpenView();
}
