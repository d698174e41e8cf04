namespace Realm.Game.Scene.Map;

public class RunPathVo;
