namespace Realm.Game.Modules.MonsterAtlas;

public class MonsterBookPutOnMode : BaseMode<MonsterBookPutOnMode>;
