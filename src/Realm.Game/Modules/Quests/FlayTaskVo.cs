namespace Realm.Game.Modules.Quests;

public class FlayTaskVo;
