namespace Realm.Game.Scene.Entry;

[Unbuilt]
public class ChangeLineView : BaseView<ChangeLineView>
{
    public void InitOpenView(List<uint> lines) => OpenView();
}
