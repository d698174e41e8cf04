namespace Realm.Game.Modules.Wars;

public class PUBGView : BaseView<PUBGView>;
