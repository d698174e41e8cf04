/*
 * Plays the container's tweens forward on opening, backward after 10 seconds, and closes the
 * window after 12. Both timers count from the opening, which leaves two seconds for the way out. A
 * click on the mask leads to the shop and closes at once.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Hud;

/// <summary>A figure of the player's job slides in for a few seconds and invites to the shop.</summary>
public sealed class VipTipsView : BaseView<VipTipsView>
{
    const float StaySeconds = 10, CloseSeconds = 12;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("container")]           SceneObject container;
    [Child("container/mask")]      Button btn;
    [Child("container/item/icon")] TurningModel modeParent;

    public override void Init() => btn.onClick = OnClickOffer;

    public override void HandleAfterOpenView()
    {
        // Timers of this owner go first, or an older one could close the new showing early.
        Platform.Timers.CancelOwner(this);
        foreach (var tween in Tweens) tween.Restart();
        // The job is put before a fixed ending: job 3 gives "30441".
        modeParent.Show(UrlUtils.GetUIEffectUrl($"{MeVo.instance.job}0441"));
        Opening.After(StaySeconds, PlayRevers);
        Opening.After(CloseSeconds, CloseView);
    }

    IEnumerable<Tween> Tweens => container.Components.OfType<Tween>();

    public void PlayRevers()
    {
        foreach (var tween in Tweens) tween.PlayReverse();
    }

    void OnClickOffer(SceneObject go)
    {
        bool hasPaid = MallMode.Instance.isGetFirstPay == (int)MallMode.FirstPayStatus.HASGET;
        MallMainView.Instance.OpenView(hasPaid ? MallMainView.OpenType.Pay : MallMainView.OpenType.FirstPay);
        CloseView();
    }
}
