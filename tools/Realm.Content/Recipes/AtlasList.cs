using Realm.Content.Drawing;

namespace Realm.Content.Recipes;

/// <summary>The atlases that the game loads at its start, and who draws what is more than an icon in them.</summary>
static class AtlasList
{
    public static readonly (string Name, string Address)[] All =
    [
        ("CommonIcon", "UI/Icon/CommonIcon/CommonIcon"),
        ("CommonIcon1", "UI/Icon/CommonIcon/CommonIcon1"),
        ("CommonIcon2", "UI/Icon/CommonIcon/CommonIcon2"),
        ("SkillIcon", "UI/Icon/SkillIcon/SkillIcon"),
        ("TitleIcon", "UI/Icon/TitleIcon/TitleIcon"),
        ("common", "UI/Common/common"),
        ("common1", "UI/Common/common1"),
        ("common2", "UI/Common/common2"),
        ("common3", "UI/Common/common3"),
        ("ChatAtlas", "UI/Icon/ChatIcon/ChatAtlas"),
        ("MonsterHeadAtlas", "UI/Icon/MonsterHeadIcon/MonsterHeadAtlas"),
        ("frame_item_O_eff", "UI/ItemColor/frame_item_O_eff"),
        ("frame_item_R_eff", "UI/ItemColor/frame_item_R_eff"),
        ("frame_item_Y_eff", "UI/ItemColor/frame_item_Y_eff"),
        ("frame_item_BL_eff", "UI/ItemColor/frame_item_BL_eff"),
        ("frame_item_OL_eff", "UI/ItemColor/frame_item_OL_eff"),
        ("frame_item_PL_eff", "UI/ItemColor/frame_item_PL_eff"),
    ];

    public static void Draw(string name, Sheet sheet)
    {
        if (name == "common") CommonAtlas.Draw(sheet);
        if (name == "common3") EffectSprites.Draw(sheet);
    }
}
