namespace Realm.Game.Scene.Entry;

public class CollectView : BaseView<CollectView>
{
    public static bool IsShow => false;
    public static uint collectId;
}
