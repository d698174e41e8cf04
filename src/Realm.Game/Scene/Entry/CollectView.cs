namespace Realm.Game.Scene.Entry;

[Unbuilt]
public class CollectView : BaseView<CollectView>
{
    public static bool IsShow => false;
    public static uint collectId;
}
