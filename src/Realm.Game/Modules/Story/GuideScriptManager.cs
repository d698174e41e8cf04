namespace Realm.Game.Modules.Story;

public class GuideScriptManager;
