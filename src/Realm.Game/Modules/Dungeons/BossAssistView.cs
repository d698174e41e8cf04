namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class BossAssistView : BaseView<BossAssistView>
{
    public void OpenView(string ownerName, string customIcon, int exitTime) { }
}
