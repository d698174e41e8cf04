namespace Realm.Game.Scene.Entry;

public class ChangeLineView : BaseView<ChangeLineView>;
