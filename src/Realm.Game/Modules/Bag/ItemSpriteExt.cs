namespace Realm.Game.Modules.Bag;

/// <summary>Icons by name, from whichever atlas holds them.</summary>
public static class ItemSpriteExt
{
    public static void SetItemIcon(this UISprite sp, string iconId) => Set(sp, AtlasManager.Instance.GetCommonIconAtlasName(iconId, true), iconId);
    public static void SetItemIcon(this UISprite sp, long iconId) => SetItemIcon(sp, iconId.ToString());
    public static void SetSkillIcon(this UISprite sp, string iconId) => Set(sp, AtlasManager.SkillIcon, iconId);
    public static void SetSkillIcon(this UISprite sp, long iconId) => SetSkillIcon(sp, iconId.ToString());

    public static void SetCommon(this UISprite sp, string iconId)
    {
        if (AtlasManager.Instance.GetCommonAtlas(iconId) is not { } atlas) return;
        sp.atlas = atlas;
        sp.spriteName = iconId;
    }

    /// <summary>A player's head: the usual one of the job and sex, or one of their own choice.</summary>
    public static void SetHeadIcon(this UISprite sp, string customIcon, byte job = 0, byte sex = 0, byte trunLv = 0, bool isCircle = true)
    {
        if (string.IsNullOrEmpty(customIcon)) SetItemIcon(sp, job * 1000 + sex * 100 + (isCircle ? 0 : 10000));
        else if (!uint.TryParse(customIcon, out uint id)) SetItemIcon(sp, customIcon);
        else SetItemIcon(sp, BaseDataMgr.instance.GetItem<SysHeadVo>(head => head.print == id && head.spec == 1) != null ? id - 10000 : id);
    }

    /// <summary>At its natural size.</summary>
    public static void SetTitleIcon(this UISprite sp, string iconId)
    {
        Set(sp, "TitleIcon", iconId);
        sp.MakePixelPerfect();
    }

    public static void SetTitleIcon(this UISprite sp, long iconId) => SetTitleIcon(sp, iconId.ToString());

    static void Set(UISprite sp, string atlasName, string iconId)
    {
        if (AtlasManager.Instance.GetAtlas(atlasName) is not { } atlas) return;
        sp.atlas = atlas;
        sp.spriteName = iconId;
    }
}
