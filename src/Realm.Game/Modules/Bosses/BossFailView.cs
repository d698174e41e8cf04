namespace Realm.Game.Modules.Bosses;

public class BossFailView : BaseView<BossFailView>;
