namespace Realm.Game.Modules.Bosses;

[Unbuilt]
public class DungeonBossView : BaseView<DungeonBossView>
{
    public void OpenView(int guideId, object? data) => OpenView();
}
