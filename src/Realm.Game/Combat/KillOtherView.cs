namespace Realm.Game.Combat;

public class KillOtherView : BaseView<KillOtherView>;
