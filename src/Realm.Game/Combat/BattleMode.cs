namespace Realm.Game.Combat;

public class BattleMode : BaseMode<BattleMode>;
