/*
 * Shows a notice and has HangUpMode record it as soon as it opens, so closing it at once still
 * counts; HangUpMainView asks HasShowFirst before opening it.
 */
namespace Realm.Game.Modules.HangUp.Online;

/// <summary>Explains the camps, once to each character.</summary>
public sealed class HangUpFirstView : GoNotice<HangUpFirstView>
{
    public override string url => "UI/HangUp/HangUpFirstView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsCloseCantrol => false;
    public override bool isDestroy => true;

    public override void HandleAfterOpenView() => HangUpMode.Instance.SaveShowFirst();
}
