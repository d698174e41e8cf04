/*
 * Builds a frame and a head as two sprites below its own node, and fills them from the monster
 * table. Init has to run before setMonster, which does nothing while either sprite is missing.
 */
namespace Realm.Game.Ui.Tips;

/// <summary>The head of a monster in a frame. A press can explain it.</summary>
public sealed class MonsterContainer : Button
{
    const int BossQuality = 3, FrameDepth = 88, LargeFrame = 88, LargeIcon = 77, SmallFrame = 68, SmallIcon = 48;

    [OwnState] bool isInit;
    [OwnState] UISprite? bgSprite;

    [field: OwnState] public UISprite? SpriteIcon { get; set; }

    /// <param name="AddBox">It takes touches.</param>
    public MonsterContainer Init(bool AddBox)
    {
        // Only the first call counts: Init(true) after Init(false) adds no box.
        if (isInit) return this;
        bgSprite = Part("background", AtlasManager.Common, FrameDepth, LargeFrame);
        bgSprite.spriteName = "frame_item4";
        // One step deeper in number than the frame, so that the head is drawn over it.
        SpriteIcon = Part("icon", "MonsterHeadAtlas", FrameDepth + 1, SmallFrame);
        // The box takes the size that the head has now, 68 by 68; setMonster resizes the sprites
        // only.
        if (AddBox) Owner.GetOrAdd<UICollider>().size = new(SpriteIcon.width, SpriteIcon.height);
        isInit = true;
        return this;
    }

    UISprite Part(string name, string atlas, int depth, int size)
    {
        // A child that already has this name is used again, but its place, scale and size are
        // overwritten.
        var node = Owner.Find(name) ?? new SceneObject(name, Owner) { Layer = Owner.Layer };
        (node.LocalPosition, node.LocalScale) = (Vector3.Zero, Vector3.One);
        var sprite = node.GetOrAdd<UISprite>();
        (sprite.atlas, sprite.depth, sprite.width, sprite.height) = (AtlasManager.Instance.GetAtlas(atlas), depth, size, size);
        return sprite;
    }

    /// <param name="layerType">Of its tips.</param>
    /// <param name="bigDiemension">The large frame, which a boss has anyway.</param>
    public void setMonster(uint monsterId, ViewLayer layerType, bool bigDiemension, bool showTips)
    {
        if (BaseDataMgr.instance.getSysMonsterVo(monsterId) is not { } monster || SpriteIcon == null || bgSprite == null) return;
        SpriteIcon.spriteName = monster.icon.ToString();
        if (showTips) TipsManager.Instance.openTipsByMonsterId(monsterId, this, PopupRule.A_AutoRule, layerType);
        // A monster of quality 3 gets a frame of 88 and a head of 77 even when the caller asks for
        // the small size of 68 and 48.
        bool large = bigDiemension || monster.quality == BossQuality;
        bgSprite.width = bgSprite.height = large ? LargeFrame : SmallFrame;
        SpriteIcon.width = SpriteIcon.height = large ? LargeIcon : SmallIcon;
    }
}
