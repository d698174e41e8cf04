namespace Realm.Game.Modules.Bosses;

public class BossRemindControl : BaseControl<BossRemindControl>;
