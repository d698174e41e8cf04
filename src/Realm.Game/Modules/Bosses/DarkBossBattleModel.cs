namespace Realm.Game.Modules.Bosses;

public class DarkBossBattleModel : BaseMode<DarkBossBattleModel>;
