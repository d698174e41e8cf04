namespace Realm.Game.Common.Util;

// Effects on widgets.
public static partial class GameUtils
{
    public delegate void createEffectCallBack(SceneObject effect);

    const string ButtonEffect = "btn_effect";

    /// <summary>Shows or hides an effect, which is made and put before a widget when there is none yet.</summary>
    /// <param name="Destroy">Takes it away after a second.</param>
    public static void CreateEffect(SceneObject? effect, bool IsVisible, string effId, SceneObject parent, UIWidget uiwidget, createEffectCallBack? callBack = null, bool Destroy = false)
    {
        if (effect.Alive())
        {
            effect.SetActive_EX(IsVisible);
            return;
        }
        EffectMgr.Instance.CreateUIEffect(effId, Vector3.Zero, createdCallBack: created =>
        {
            if (!created.Alive())
                return;
            if (!parent.Alive())
            {
                created.Destroy();
                return;
            }
            created.Name = "effect";
            UtilsHelper.AddChild(parent, created, IsVisible);
            created.Get<EffectControler>()?.SetLoop(true);
            created.SetLayer(Layers.UI);
            UIDrawBinding.Bind(created, uiwidget);
            if (Destroy)
                Platform.Timers.After(1, created.Destroy);
            callBack?.Invoke(created);
        });
    }

    /// <summary>A spark runs around the button, so many units a second.</summary>
    public static void SetBtnEffectVisible(UIButton btn, bool visible, int speed) => Highlight(btn, visible, "10500", default, speed);

    // The other highlights differ in their effect and in the size of the button that it was drawn for.
    public static void SetBtnEffectVisible2(UIButton btn, bool visible) => Highlight(btn, visible, "100180", new(170, 46));
    public static void SetBtnEffectVisible3(UIButton btn, bool visible) => Highlight(btn, visible, "560001", new(105, 48));
    public static void SetBtnEffectVisible4(UIButton btn, bool visible) => Highlight(btn, visible, "30060", new(50, 50));

    /// <summary>Remembers what was last asked for while the effect loads.</summary>
    sealed class HighlightState : Component
    {
        [OwnState] public bool Wanted, Loading;
    }

    static void Highlight(UIButton btn, bool visible, string effId, Vector2 drawnFor, int? speed = null)
    {
        if (btn.Owner.Find(ButtonEffect) is { } shown)
        {
            shown.SetActive_EX(visible);
            return;
        }
        var state = btn.Owner.Get<HighlightState>();
        if (state == null && !visible)
            return;
        state ??= btn.Owner.Add<HighlightState>();
        state.Wanted = visible;
        if (!visible || state.Loading)
            return;

        state.Loading = true;
        EffectMgr.Instance.CreateUIEffect(effId, Vector3.Zero, createdCallBack: effect =>
        {
            state.Loading = false;
            if (!effect.Alive())
                return;
            if (!btn.Alive() || btn.Owner.Find(ButtonEffect) != null)
            {
                effect.Destroy();
                return;
            }
            effect.Name = ButtonEffect;
            var scale = Vector3.One;
            if (drawnFor != default && btn.background is { } background)
                scale = new(background.width / drawnFor.X, background.height / drawnFor.Y, 0);
            UtilsHelper.AddChild(btn.Owner, effect, state.Wanted, scale, Vector3.Zero, Vector3.Zero);
            effect.SetLayer(Layers.UI);
            effect.Get<EffectControler>()?.SetLoop(true);
            UIDrawBinding.Bind(effect, btn.background);
            if (speed != null && btn.background is { } border)
                effect.GetOrAdd<RectEffect>().UpdateRect(border.width, border.height, speed.Value);
        });
    }

    public static void AdjustTimeScale(float timeScale) => Platform.Clocks.Scale = timeScale;

    /// <summary>Puts a model under a window's node, or destroys it when that is gone.</summary>
    public static bool AddToUINode(SceneObject? parent, SceneObject child)
    {
        if (parent.Alive())
            child.SetParent(parent);
        else
            child.Destroy();
        return parent.Alive();
    }
}
