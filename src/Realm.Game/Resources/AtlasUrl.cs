/*
 * Fixed package addresses of shared atlases, and a method that builds such an address from a name.
 * Nothing is loaded here.
 */
namespace Realm.Game.Resources;

/// <summary>Where the atlases are.</summary>
public static class AtlasUrl
{
    /// <summary>
    /// Constants are copied into any assembly that uses them, so those must be rebuilt when an
    /// address changes.
    /// </summary>
    public const string
        CommonURL = "UI/Common/common.assetbundle",
        Common1URL = "UI/Common/common1.assetbundle",
        Common2URL = "UI/Common/common2.assetbundle",
        Common3URL = "UI/Common/common3.assetbundle",
        ChatAtlasURL = "UI/Icon/ChatIcon/ChatAtlas.assetbundle",
        CommonIconURL = "UI/Icon/CommonIcon/CommonIcon.assetbundle",
        CommonIcon1URL = "UI/Icon/CommonIcon/CommonIcon1.assetbundle",
        CommonIcon2URL = "UI/Icon/CommonIcon/CommonIcon2.assetbundle",
        MonsterHeadIconURL = "UI/Icon/MonsterHeadIcon/MonsterHeadAtlas.assetbundle",
        TitleIconURL = "UI/Icon/TitleIcon/TitleIcon.assetbundle",
        SkillIconURL = "UI/Icon/SkillIcon/SkillIcon.assetbundle",
        MonsterManualURL = "UI/Icon/MonsterManual/MonsterManual.assetbundle";

    /// <summary>
    /// ItemColor("red") gives "UI/ItemColor/red.assetbundle"; the name goes in unchecked.
    /// </summary>
    internal static string ItemColor(string name) => $"UI/ItemColor/{name}.assetbundle";
}
