using Realm.Engine.Motion;

namespace Realm.Game.Modules.Dungeons;

/// <summary>The gate that covers the loading of a dungeon. <see cref="StartLoadingView"/> opens it, feeds it and lets it go.</summary>
public sealed class CopyEnterView : BaseView<CopyEnterView>
{
    const float BannerDelay = 0.3f, ClosingTime = 2, ReadingTime = 1;

    public override string url => "UI/Copy/CopyEnterView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override Priority Priority => Priority.fastUI;
    public override bool waiting => false;
    public override bool IgnoresKeys => true;

    [Child("window/10473")]                        SceneObject gate;
    [Child("window/10473/effect/UI2_0/icon")]      UISprite icon;
    [Child("window/10473/effect/UI2_0/icon")]      TweenScale tween;
    [Child("window/10473/effect/UI2_0/icon/name")] UILabel name;
    [Child("window/10473/effect/jindutiao")]       UISlider slider;

    /// <summary>The wings of the gate slide apart, and what stands before them fades.</summary>
    Tween[] LoadAnimation = [];
    /// <summary>How long each of them waits, so that the name can be read.</summary>
    float[] delays = [];
    string effect = "";
    int bannerTimer, closingTimer;
    bool isClosing;

    public void OpenView(string effect)
    {
        this.effect = effect;
        OpenView();
    }

    public override void OpenView()
    {
        // The end of the last banner must not end this one.
        Platform.Timers.Cancel(bannerTimer);
        Platform.Timers.Cancel(closingTimer);
        isClosing = false;
        ViewManager.HidePrevFullUI(null, true);
        base.OpenView();
    }

    public override void Init()
    {
        LoadAnimation = [.. gate.Children.Select(part => part.Get<Tween>()).OfType<Tween>()];
        delays = [.. LoadAnimation.Select(part => part.delay)];
        icon.Owner.SetLayer(Layers.TopUI);
        slider.value = 0;
    }

    public override void HandleAfterOpenView()
    {
        GameUtils.AdjustTimeScale(1);
        foreach (var part in LoadAnimation)
        {
            part.Enabled = false;
            part.Sample(0, false);
        }
        (icon.Owner.Active, slider.Owner.Active, slider.value) = (false, false, 0);
        gameObject!.Active = true;
        bannerTimer = Opening.After(BannerDelay, ShowBanner);
        // The map was there before this layout.
        if (isClosing) PlayerCloseAnimation();
    }

    void ShowBanner()
    {
        slider.Owner.Active = icon.Owner.Active = true;
        icon.spriteName = effect;
        name.text = MapParser.Instance.GetMapName(MapMode.Instance.EnterMapId);
        tween.Restart();
    }

    public void UpdateSlider(float value)
    {
        if (isInited) slider.value = value;
    }

    public void PlayerCloseAnimation()
    {
        if (!IsOpened) return;
        isClosing = true;
        if (!isInited || Platform.Timers.IsPending(closingTimer)) return;
        // What the loading has left is collected while the gate is shut, and not in the first wave.
        GC.Collect(1);
        foreach (var (part, delay) in LoadAnimation.Zip(delays))
        {
            // In a duel "three, two, one" has begun behind it.
            part.delay = MapParser.Instance.IsPvpSoloMap ? Math.Max(0, delay - ReadingTime) : delay;
            part.Restart();
        }
        slider.value = 0;
        closingTimer = Opening.After(ClosingTime, CloseView);
    }

    public override void CloseView()
    {
        if (!IsOpened) return;
        UpdateSlider(0);
        ViewManager.ShowPrevFullUI();
        base.CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        isClosing = false;
        base.HandleBeforeCloseView();
    }
}
