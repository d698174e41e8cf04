using Realm.Engine.Motion;

namespace Realm.Game.Hud;

/// <summary>A red frame around the screen while the player has little health. It lies over everything and takes no touches.</summary>
public sealed class HpWarningView : BaseView<HpWarningView>
{
    const float Pulse = 0.8f;

    public override string url => "UI/HpWarning/HpWarningView.assetbundle";
    public override Kind Kind => Kind.Alarm;
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IgnoresKeys => true;
    // It counts as no open window: whoever fights by themselves goes on.
    public override bool IsCloseCantrol => false;
    public override bool waiting => false;

    [Child("Sprite")] UISprite warningTex;

    public override void Init()
    {
        base.Init();
        warningTex.Owner.Get<TweenAlpha>()?.duration = Pulse;
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        Cover();
    }

    public override void Update()
    {
        base.Update();
        // What threatened the player stays behind.
        if (MapMode.Instance.IsChangingScene) CloseView();
        else Cover();
    }

    /// <summary>The window may have changed its size.</summary>
    void Cover()
    {
        if (gameObject?.Get<UIPanel>()?.GetViewSize() is not { X: > 0 } size) return;
        (warningTex.width, warningTex.height) = ((int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y));
    }
}
