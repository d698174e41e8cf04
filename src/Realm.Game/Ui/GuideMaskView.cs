/*
 * Shows a mask window that closes itself after a delay of LongestSearch, so a search that finds
 * nothing cannot leave it up. Opening and closing check IsOpened first, which makes repeated calls
 * harmless.
 */
namespace Realm.Game.Ui;

/// <summary>Keeps touches away while the tutorial waits for the thing that it will point at.</summary>
public class GuideMaskView : BaseView<GuideMaskView>
{
    const float LongestSearch = 5;

    public override string url => "UI/Waiting/TopMaskView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool MustStay => true;
    public override bool isDestroy => true;
    public override bool IsCloseCantrol => false;

    public override void AfterInit()
    {
        base.AfterInit();
        gameObject!.Name = "TopMaskView_GuideMaskView";
    }

    public override void OpenView()
    {
        if (!IsOpened) base.OpenView();
    }

    public override void CloseView()
    {
        if (IsOpened) base.CloseView();
    }

    /// <summary>
    /// Armed on each real opening; if somebody has closed the mask earlier, the IsOpened check in
    /// CloseView makes a late call do nothing.
    /// </summary>
    public override void HandleAfterOpenView() => Opening.After(LongestSearch, CloseView);
}
