namespace Realm.Game.Combat;

public class DamageinfoView : BaseView<DamageinfoView>;
