namespace Realm.Game.Modules.Story;

public class GuideModel : BaseMode<GuideModel>;
