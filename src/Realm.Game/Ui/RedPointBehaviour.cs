/*
 * Ties one dot id of RedPointModel to what is seen at an object: a node that is switched, a
 * breathing scale, or a loaded effect. Build has to come before Register, because the id it stores
 * is the key for listening. From then on OnStateChanged receives the changes and picks the display
 * by showType, and destroying the component ends the listening.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Ui;

/// <summary>Shows the state of a red dot at its object.</summary>
public class RedPointBehaviour : Component
{
    public int id;
    public RedPointModel.RedPointShowType showType;
    public SceneObject? redPoint, root;
    public UIWidget? effWid;
    public string effect = "", layer = "";
    /// <summary>The effect lies over its widget, otherwise just below it.</summary>
    public bool effectOn;

    [OwnState] protected TweenScale? ts;
    [OwnState] protected SceneObject? effGo;
    [OwnState] bool isOn;

    public RedPointBehaviour Build(int id, RedPointModel.RedPointShowType showType, SceneObject? redPoint, SceneObject? root, UIWidget? effWid,
        string effect, string layer, bool effectOn)
    {
        (this.id, this.showType, this.redPoint, this.root) = (id, showType, redPoint, root);
        (this.effWid, this.effect, this.layer, this.effectOn) = (effWid, effect, layer, effectOn);
        return this;
    }

    /// <summary>
    /// The model calls back only when a state changes, so the present one is fetched once by hand;
    /// otherwise a dot that is already on would stay dark until its next change.
    /// </summary>
    public void Register()
    {
        RedPointModel.Instance.Register(id, OnStateChanged);
        OnStateChanged(RedPointModel.Instance.Get(id));
    }

    /// <summary>
    /// Looks under the current id, so the id must not change between Register and this call, or the
    /// old entry would remain in the model.
    /// </summary>
    public void UnRegister() => RedPointModel.Instance.UnRegister(id, OnStateChanged);

    protected override void Destroyed() => UnRegister();

    public virtual void OnStateChanged(bool state)
    {
        isOn = state;
        redPoint?.Active = state;
        // The tween is made on the first breath, so until then there is nothing to stop and ts is
        // null.
        if (showType != RedPointModel.RedPointShowType.BreathingState || !state) ts?.Enabled = false;
        else Breathe();
        if (showType != RedPointModel.RedPointShowType.Effect || !state) DestroyEffect();
        else ShowEffect();
    }

    void Breathe()
    {
        // The tween is set up once and reused. A new one is added disabled, so that it does not
        // run before its range of 0.85 to 1.15 is set. Without a living root nothing breathes.
        if (ts == null && root.Alive())
        {
            ts = root.Get<TweenScale>() ?? root.Add(new TweenScale { Enabled = false });
            (ts.from, ts.to, ts.duration, ts.style) = (new(0.85f), new(1.15f), 2, TweenStyle.PingPong);
        }
        ts?.PlayForward();
    }

    void ShowEffect()
    {
        if (!effWid.Alive())
        {
            Log.Error(Word("RedPointBehaviour_100"));
            DestroyEffect();
        }
        else if (effGo.Alive()) effGo.Active = true;
        else AssetManager.Instance.LoadAsset<SceneObject>(UrlUtils.GetUIEffectUrl(effect), EffectLoaded, Priority.UIObj);
    }

    /// <summary>
    /// Switching on, off and on again during a load starts two requests; the first to arrive makes
    /// the effect, and the second finds it alive and leaves.
    /// </summary>
    void EffectLoaded(SceneObject? template)
    {
        // It may have been switched off, or its window destroyed, in the meantime.
        if (template == null || !this.Alive() || !isOn || showType != RedPointModel.RedPointShowType.Effect || !effWid.Alive() || effGo.Alive()) return;
        effGo = template.Clone(effWid.Owner);
        // A negative number means that the layer name was not found, and the clone then keeps the
        // layer of its template.
        if (Layers.Number(layer) is >= 0 and var number) effGo.SetLayer(number);
        UIDrawBinding.Bind(effGo, effWid, effectOn ? 1 : -1);
    }

    /// <summary>
    /// Switching off throws the clone away instead of hiding it, so the next time it is on the
    /// effect is requested again.
    /// </summary>
    public virtual void DestroyEffect()
    {
        effGo?.Destroy();
        effGo = null;
    }
}
