namespace Realm.Game.Combat;

public class BattleTimeBarView;
