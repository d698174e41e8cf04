namespace Realm.Game.Hud;

[Unbuilt]
public class MainActiveThingView : BaseView<MainActiveThingView>
{
    public enum Type { LevelCard }
    public Type type;
    public void OpenView(Type type, bool isShow) { }
}
