namespace Realm.Game.Modules.Story;

[Unbuilt]
public class GuideModel : BaseMode<GuideModel>
{
    public const int ShowGuideStatuUpdate = 1;

    public bool IsSpecialGuide => false;
    /// <summary>A tutorial shows the way.</summary>
    public bool IsShowGuide => false;
    public bool IsInGuideMainIcon => false;
    /// <summary>The tutorial points at a button.</summary>
    public bool IsInButtonGuide => false;
    public bool IsFirstGuideMap(uint mapId) => mapId == MapTypeConst.FirstFightMap && MeVo.instance.Level < 4;
}
