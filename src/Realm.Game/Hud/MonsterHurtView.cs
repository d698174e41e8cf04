namespace Realm.Game.Hud;

public class MonsterHurtView;
