namespace Realm.Game.Ui.Parts;

/// <summary>The place of one effect. It is loaded once and played as often as wanted; one that arrives too late is dropped.</summary>
public sealed class EffectSlot : CommonPart
{
    /// <summary>The number of an effect that plays whenever the slot is shown.</summary>
    public string effect = "";

    [OwnState] string loadedId = "";
    [OwnState] SceneObject? made;
    [OwnState] float secondsLeft;

    [field: OwnState] public bool IsPlaying { get; private set; }

    /// <summary>Plays it from its beginning: for so many seconds, or until it is stopped or its window closes.</summary>
    public void Play(string effectId, float seconds = float.PositiveInfinity)
    {
        Stop();
        (IsPlaying, secondsLeft) = (true, seconds);
        if (effectId == loadedId)
        {
            made?.Active = true;
            return;
        }
        made?.Destroy();
        (made, loadedId) = (null, effectId);
        AssetManager.Instance.LoadAsset<SceneObject>(UrlUtils.GetUIEffectUrl(effectId), template => Loaded(effectId, template));
    }

    /// <summary>For an effect that shows a state: it goes on undisturbed while the state stays.</summary>
    public void Show(string effectId, bool on)
    {
        if (!on) Stop();
        else if (!IsPlaying || effectId != loadedId) Play(effectId);
    }

    public void Stop()
    {
        IsPlaying = false;
        made?.Active = false;
    }

    void Loaded(string effectId, SceneObject? template)
    {
        if (!Owner.Alive() || effectId != loadedId || made != null) return;
        if (template == null)
        {
            loadedId = "";
            Stop();
            return;
        }
        made = template.Clone(Owner);
        (made.Name, made.LocalPosition, made.Active) = ("effect", Vector3.Zero, IsPlaying);
        CommonEffectControler.DoGameObject(made, UrlUtils.GetUIEffectUrl(effectId));
        made.SetLayer(Owner.Layer);
        UIDrawBinding.Bind(made, Owner.Get<UIWidget>());
    }

    // A row of a list is a copy of the first one, with whatever played there.
    protected override void Copied(Component source) => Owner.Find("effect")?.Destroy();

    protected override void Activated()
    {
        if (effect.Length > 0 && !IsPlaying) Play(effect);
    }

    protected override void Step()
    {
        if (IsPlaying && made != null && (secondsLeft -= Platform.Clocks.RealDelta) <= 0) Stop();
    }

    protected override void Closed() => Stop();
}
