/*
 * Shows the banner for two seconds in one of two forms. If ViewManager says that messages are
 * covered, it is small, at the side and without a burst; otherwise EffectMgr is asked for a burst,
 * and ShowBurst places it when it arrives. Both forms end in Fade, and closing puts panel and
 * tweens back for the next opening.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Combat.Visual;

/// <summary>The banner of a new level. It closes by itself.</summary>
public class LevelUpEffect : BaseView<LevelUpEffect>
{
    const float OpenTime = 2, StillTime = 1.5f;
    const string Sound = "3028";
    /// <summary>Half as large, it fits into the strip below a window, at the left.</summary>
    const float AsideScale = 0.5f;
    static readonly Vector3 asidePlace = new(142, -75, 0);

    public override string url => "UI/LevelUp/LevelUp.assetbundle";
    public override Kind Kind => Kind.Level;
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IgnoresKeys => true;
    public override bool IsCloseCantrol => false;
    public override bool waiting { get => false; set { } }

    [Child("left/level_2")] UILabel level;
    [Child("effect")] SceneObject go;
    [Child("left")] TweenPosition left;
    [Child("right")] TweenPosition right;
    [Child("")] TweenAlpha alpha;

    SceneObject? burst;
    int closing;

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        // If this runs again while the banner is up, the older timer would close it too early.
        Platform.Timers.Cancel(closing);
        closing = Opening.After(OpenTime, CloseView);
        level.text = $"{MeVo.instance.Level}{Word("LevelUpEffect_100")}";
        SoundMgr.Instance.PlayUIAudio(Sound, 0, false);
        bool aside = ViewManager.CoversMessages();
        gameObject!.LocalScale = Vector3.One * (aside ? AsideScale : 1);
        // With a root of 1000 by 600 the place aside is (-500 + 142, -300 - 75) = (-358, -375).
        gameObject!.LocalPosition = aside ? new Vector3(-UIRoot.Width / 2, -UIRoot.Height / 2, 0) + asidePlace : default;
        if (aside) Opening.After(StillTime, Fade);
        else EffectMgr.Instance.CreateUIEffect(EffectId.UI_LevelUp, Vector3.Zero, createdCallBack: ShowBurst);
    }

    // It would stand above the loading screen, or a scene between black bars.
    public override void Update()
    {
        if ((Unasked.Now & (Busy.Loading | Busy.Scene)) != 0) CloseView();
    }

    void ShowBurst(SceneObject? made)
    {
        // Without a burst no fade is started, but the closing timer still runs.
        if (!made.Alive()) return;
        // It came too late.
        if (!IsOpened)
        {
            made.Get<EffectControler>()?.Clear();
            return;
        }
        burst = made;
        made.Get<EffectControler>()?.SetLoop(true);
        made.Active = true;
        made.Position = go.Position;
        made.Child(0)?.LocalScale = Vector3.One;
        EffectMgr.Instance.SetRenderQ(made);
        made.SetLayer(Layers.TopUI);
        // Counted from the arrival of the burst: if it comes after 0.3 seconds, the fade starts at
        // 1.8 and has 0.2 left before closing.
        Opening.After(StillTime, Fade);
    }

    void Fade()
    {
        alpha.Restart();
        right.Restart();
        left.Restart();
    }

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        // Nothing else would end it.
        if (burst.Alive() && burst.Get<EffectControler>() is { } controler)
        {
            // The copy may serve another request, so the loop set in ShowBurst is taken back
            // first.
            controler.SetLoop(false);
            controler.Clear();
        }
        burst = null;
        gameObject?.Get<UIPanel>()?.alpha = 1;
        left.Owner.LocalPosition = right.Owner.LocalPosition = default;
        // Fade restarts the tweens; until then they must not move what was just put back.
        left.Enabled = right.Enabled = alpha.Enabled = false;
    }
}
