/*
 * Shows a guardian whose body arrives through a load callback. LoadModelCallBack parks the new
 * body far off to the side and sets needUpdateScale; the next Update that finds the body alive
 * brings it back, scales it and sets its layer. Turns made before the first load only store the
 * direction, which AdjustScale applies later.
 */
namespace Realm.Game.Scene.Display;

/// <summary>A guardian that floats along; it is placed and turned only once its body stands.</summary>
public sealed class GuarderDisplay : SoulDisplay
{
    bool isLoaded, needUpdateScale;

    public GuarderDisplay() => dis = 1;

    public bool IsMyGuarder => vo is GuarderVo { IsMeGuarder: true };
    public override int Layer => IsMyGuarder ? 1 : 0;
    public override float ScaleN { get => _scaleN; set => base.ScaleN = value; }

    /// <summary>
    /// Loading and UpdateQuality both go by this one limit, so a body that arrives late is held to
    /// the same level.
    /// </summary>
    Quality Threshold => IsMyGuarder ? Quality.all : Quality.guarder;

    public override void ChangeDirect(int direct)
    {
        if (direct == this.direct) return;
        this.direct = direct;
        AdjustScale();
    }

    public override void AdjustScale()
    {
        if (!isLoaded || !transform.Alive()) return;
        float scale = ScaleN;
        // The sign of X mirrors the figure: at a scale of 1.2, Left gives 1.2 and any other
        // direction -1.2.
        transform.LocalScale = new(direct == Directions.Left ? scale : -scale, scale, scale);
    }

    public override void LoadModelCallBack(SceneObject? go, Picture? texture, string? modUrl, string? mappingUrl, bool repTexture)
    {
        if (!IsDetroyed && transform.Alive()) transform.LocalScale = Vector3.One;
        if (go == null) return;
        base.LoadModelCallBack(go, texture, modUrl, mappingUrl, repTexture);
        if (!body.Alive()) return;
        isLoaded = needUpdateScale = true;
        // Until Update has run, the scale may not yet match the direction, so the body waits out
        // of view.
        body.LocalPosition = new(100000, 0, 0);
        if (isSence && curQ >= Threshold) QualityMgr.SetQuality(body, false);
    }

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        if (!needUpdateScale || !body.Alive()) return;
        needUpdateScale = false;
        body.LocalPosition = Vector3.Zero;
        AdjustScale();
        AdjustSceneLayer();
    }

    public override void UpdateQuality() => UpdateBodyQuality(Threshold);

    public override void SetGameObjScreenOnCreate() =>
        UpdateGameObjsScreenState(isSence && !IsMyGuarder && SystemSettingMode.Instance.sysScreenGuarder);
}
