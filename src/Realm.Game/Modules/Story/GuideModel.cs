namespace Realm.Game.Modules.Story;

public class GuideModel : BaseMode<GuideModel>
{
    public bool IsSpecialGuide => false;
}
