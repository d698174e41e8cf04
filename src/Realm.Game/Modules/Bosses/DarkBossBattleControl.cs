namespace Realm.Game.Modules.Bosses;

public class DarkBossBattleControl : BaseControl<DarkBossBattleControl>;
