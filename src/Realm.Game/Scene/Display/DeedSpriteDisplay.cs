namespace Realm.Game.Scene.Display;

public sealed class DeedSpriteDisplay : SoulDisplay
{
    public DeedSpriteDisplay() => dis = 1.6f;

    public bool IsMySprite => Master != null && Master == AppMap.Instance.me;
    public override int Layer => IsMySprite ? 2 : 1;
    public override float ScaleN { get => _scaleN; set => base.ScaleN = value; }

    Quality Threshold => IsMySprite ? Quality.all : Quality.sprite;

    public override void LoadModelCallBack(SceneObject? go, Picture? texture, string? modUrl, string? mappingUrl, bool repTexture)
    {
        base.LoadModelCallBack(go, texture, modUrl, mappingUrl, repTexture);
        if (isSence && body.Alive() && curQ >= Threshold) QualityMgr.SetQuality(body, false);
    }

    public override void UpdateQuality() => UpdateBodyQuality(Threshold);
}
