namespace Realm.Game.Combat;

public class BattleSkillsView;
