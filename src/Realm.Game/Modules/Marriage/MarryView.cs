namespace Realm.Game.Modules.Marriage;

[Unbuilt]
public class MarryView : BaseView<MarryView>
{
    public enum OpenType { Info }
    public void OpenTheView(OpenType type) => OpenView();
}
