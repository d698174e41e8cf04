namespace Realm.Game.Modules.Bag;

/// <summary>Icons by name, from whichever atlas holds them.</summary>
public static class ItemSpriteExt
{
    const int MonsterBody = 1;

    public static void SetItemIcon(this UISprite sp, string iconId) => Set(sp, AtlasManager.Instance.GetCommonIconAtlasName(iconId, true), iconId);
    public static void SetItemIcon(this UISprite sp, long iconId) => SetItemIcon(sp, iconId.ToString());

    public static void SetEquiptIcon(this UISprite sp, string iconId)
    {
        foreach (string name in (ReadOnlySpan<string>)[AtlasManager.CommonIcon1, AtlasManager.CommonIcon])
            if (AtlasManager.Instance.GetAtlas(name) is { } atlas && atlas.TryGet(iconId, out _))
            {
                Set(sp, name, iconId);
                return;
            }
        Set(sp, AtlasManager.CommonIcon2, iconId);
    }

    public static void SetEquiptIcon(this UISprite sp, long iconId) => SetEquiptIcon(sp, iconId.ToString());
    public static void SetMonsterIcon(this UISprite sp, int iconId, bool isCircle) => SetItemIcon(sp, isCircle ? iconId + "0" : iconId.ToString());

    /// <summary>Most people have a body of their own; a monster may also stand on a map as somebody to talk to.</summary>
    public static void SetNpcIcon(this UISprite sp, SysNpcVo? npc)
    {
        sp.Owner.Active = npc != null;
        if (npc == null) return;
        if (npc.model_url == MonsterBody) sp.SetMonsterIcon((int)npc.model, isCircle: false);
        else sp.SetItemIcon($"npc_{npc.model}");
    }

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
        else SetItemIcon(sp, BaseDataMgr.instance.GetItem<SysHeadVo>(head => head.print == id && head.spec == 1) != null ? id.Less(10000) : id);
    }

    /// <summary>At its natural size.</summary>
    public static void SetTitleIcon(this UISprite sp, string iconId)
    {
        Set(sp, "TitleIcon", iconId);
        sp.MakePixelPerfect();
    }

    public static void SetTitleIcon(this UISprite sp, long iconId) => SetTitleIcon(sp, iconId.ToString());

    /// <summary>The light that runs around the best items: the pictures of an atlas, one after the other.</summary>
    public static void SetItemColorEffect(this UISprite sp, string name)
    {
        if (AtlasManager.Instance.GetAtlas(name) is not { } atlas) return;
        sp.atlas = atlas;
        (sp.width, sp.height) = (114, 114);
        var light = sp.Owner.GetOrAdd<UISpriteAnimation>();
        (light.loop, light.framesPerSecond, light.Enabled) = (true, 20, true);
    }

    /// <summary>The frame of a quality; the sprite has the atlas.</summary>
    public static void SetBg(this UISprite sp, int color) => sp.spriteName = UIUtils.getItemFrameBorder(color);
    public static void SetPrice(this UISprite sp, int type) => sp.spriteName = type switch { 1 => "icon_ls_1", 2 => "", _ => "icon_bz_1" };

    static void Set(UISprite sp, string atlasName, string iconId)
    {
        if (AtlasManager.Instance.GetAtlas(atlasName) is not { } atlas) return;
        sp.atlas = atlas;
        sp.spriteName = iconId;
    }
}
