namespace Realm.Game.Scene.Entry;

[Unbuilt]
public class ChangeLineView : BaseView<ChangeLineView>;
