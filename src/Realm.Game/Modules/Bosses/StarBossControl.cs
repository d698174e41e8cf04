namespace Realm.Game.Modules.Bosses;

public class StarBossControl : BaseControl<StarBossControl>;
