namespace Realm.Game.Modules.Wars;

public class KingWarView : BaseView<KingWarView>;
