using Realm.Engine.Effects;

namespace Realm.Game.Scene.Display;

// How it is seen: shown or hidden, half-transparent, with a shadow, or standing in a window.
public partial class BaseDisplay
{
    public int UILayer;
    public UIWidget? UIwidget;
    /// <summary>A setting of the player hides it.</summary>
    public bool screenGameObjState;
    public SceneObject? _footShadowObject;
    public SpriteRenderer? _footShadowSpriteRender;
    public float _footShadowScaleX, _footShadowScaleY;
    /// <summary>Size and speed with which particle systems were made.</summary>
    public Dictionary<ParticleSystem, (float Size, float Speed)>? scaleDic;
    protected bool isAlpha;
    protected bool isVisible = true;
    protected float playN = 1;

    public float PlayN { get => playN; set => playN = value; }
    public void NormalPlay() => PlayN = 1;

    // ---- shown and hidden

    public virtual void Show()
    {
        if (!gameObject.Alive()) return;
        gameObject.Active = true;
        if (isSence) gameObject.SetLayer(Layers.Default);
    }

    /// <summary>In the scene its life goes on; only no camera draws it.</summary>
    public virtual void Hide()
    {
        if (!gameObject.Alive()) return;
        if (isSence) gameObject.SetLayer(Layers.NotRender);
        else gameObject.Active = false;
    }

    public virtual void SetVisible(bool v)
    {
        if (v == isVisible) return;
        isVisible = v;
        if (v) Show();
        else Hide();
    }

    public bool IsVisible => isVisible;

    public void UpdateGameObjsScreenState(bool state)
    {
        screenGameObjState = state;
        SetVisible(!state);
    }

    public virtual void SetSystemSettingScreen() => SetGameObjScreenOnCreate();
    public virtual void SetGameObjScreenOnCreate() { }

    // ---- transparency

    public bool IsAlpha
    {
        get => isAlpha;
        set
        {
            if (value == isAlpha) return;
            isAlpha = value;
            UpdateAlpha();
        }
    }

    public virtual void UpdateAlpha()
    {
        float alpha = isAlpha ? 0.3f : 1;
        if (BaseRoleVo is { isHide: true })
        {
            var me = AppMap.Instance.me;
            alpha = me != null && (this == me || me.IsMyFollowPet(ID)) ? 0.3f : 0;
        }
        ModelEffectManager.ChangeAlpha(gameObject, alpha);
    }

    // ---- shadow

    /// <summary>How far a shadow reaches beyond the box of what casts it.</summary>
    const float Spread = 1.6f;

    bool HasShadow => Type switch
    {
        DisplayType.ROLE or DisplayType.ROBOT or DisplayType.Drop or DisplayType.MONSTER or DisplayType.NPC or DisplayType.PET
            or DisplayType.SUBTYPE_HP or DisplayType.SUBTYPE_MP or DisplayType.SUBTYPE_BAOXIANG or DisplayType.SUBTYPE_BAOXIANGKAI
            or DisplayType.SUBTYPE_MONEY or DisplayType.Monument or DisplayType.DANCER => true,
        DisplayType.Trap => TrapVo?.SysTrapVo is { show_name: true },
        _ => false,
    };

    public virtual void AddFootShadow()
    {
        if (_footShadowObject.Alive())
        {
            _footShadowObject.Active = true;
            return;
        }
        // Without a box there is nothing to say how large it would be, nor where.
        if (!HasShadow || !box.Alive() || !body.Alive() || CommonModelAssetManager.Instance.GetFootShadowGameObject() is not { } template) return;
        var shadow = _footShadowObject = template.Clone();
        _footShadowSpriteRender = shadow.Get<SpriteRenderer>();
        var offset = Vector3.Zero;
        if (Type != DisplayType.ROLE)
        {
            var scale = body.LocalScale;
            float larger = Type is DisplayType.SUBTYPE_HP or DisplayType.SUBTYPE_MP or DisplayType.SUBTYPE_BAOXIANG
                or DisplayType.SUBTYPE_BAOXIANGKAI or DisplayType.SUBTYPE_MONEY ? 2 : 1;
            // The root's own scale comes on top of it. A body is turned aside: its depth is its width on the screen.
            shadow.LocalScale = new(scale.Z * box.size.Z * larger * Spread, scale.X * box.size.X * larger * Spread, 1);
            offset = new(scale.X * box.center.X, 0, scale.Z * box.center.Z);
        }
        AttachToParent(shadow, gameObject!);
        shadow.LocalPosition = offset;
        (_footShadowScaleX, _footShadowScaleY) = (shadow.LocalScale.X, shadow.LocalScale.Y);
    }

    public void SetFootShowdowVisible(bool v)
    {
        if (_footShadowObject.Alive()) _footShadowObject.Active = v;
    }

    // ---- particles

    /// <summary>Makes particles as large as what they belong to, always from the sizes with which they were made.</summary>
    public void AdjustParticleEffectScale(SceneObject? effect)
    {
        if (!effect.Alive()) return;
        var found = effect.AllBelow<ParticleSystem>(includeInactive: true);
        if (found.Count == 0) return;
        scaleDic ??= [];
        if (scaleDic.Count > 10)
            foreach (var gone in scaleDic.Keys.Where(system => !system.Alive()).ToArray()) scaleDic.Remove(gone);
        float local = effect.LocalScale.X, ratio = local == 0 ? 1 : MathF.Abs(effect.WorldScale.X / local);
        foreach (var system in found)
        {
            if (!scaleDic.TryGetValue(system, out var first)) scaleDic[system] = first = (system.startSize, system.startSpeed);
            system.Clear();
            system.startSize = first.Size * ratio;
            system.startSpeed = first.Speed * ratio;
            system.Play();
        }
    }

    // ---- in a window

    /// <summary>Shows the model in a window, where it can be turned by dragging.</summary>
    public virtual void AddToUINode(SceneObject? parent, Vector3 localPos, float scale = 200, int angle = 125, int layer = -1,
        UIDragRotate? spin = null, int XRotation = 345, int ZRotation = 0, UIWidget? widget = null)
    {
        if (!gameObject.Alive()) return;
        if (!GameUtils.AddToUINode(parent, gameObject))
        {
            Dispose();
            return;
        }
        UIwidget = widget;
        UILayer = layer < 0 ? Layers.Mode : layer;
        gameObject.SetLayer(UILayer);
        parent!.LocalAngles = new(XRotation, 0, 0);
        ScaleN = scale * 1.5f;
        gameObject.LocalPosition = localPos;
        gameObject.LocalAngles = new(0, angle, ZRotation);
        if (widget != null) UIDrawBinding.Bind(gameObject, widget);
        if (spin != null) (spin.target, spin.speed) = (gameObject, 3);
        gameObject.GetOrAdd<UIUpdate>().SetTarget(this);
    }
}
