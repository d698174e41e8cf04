namespace Realm.Game.Modules.MonsterAtlas;

public class MonsterAtlasControl : BaseControl<MonsterAtlasControl>;
