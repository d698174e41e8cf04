/*
 * Opens the same plain view whatever map and type are passed.
 */
namespace Realm.Game.Modules.JobChange;

[Unbuilt]
public class ChangeJob2TipView : BaseView<ChangeJob2TipView>
{
    public void OpenView(uint map_id, int type) => OpenView();
}
