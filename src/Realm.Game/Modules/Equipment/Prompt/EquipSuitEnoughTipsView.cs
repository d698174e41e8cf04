/*
 * Shows a suit's name with its worn and needed numbers for five seconds, or until the player
 * dismisses it. The overload of OpenView with arguments is the way in: it stores the values that
 * HandleAfterOpenView then writes to the labels.
 */
namespace Realm.Game.Modules.Equipment.Prompt;

/// <summary>Announces that enough pieces of a suit are worn for one of its bonuses.</summary>
public sealed class EquipSuitEnoughTipsView : BaseView<EquipSuitEnoughTipsView>
{
    const float Seconds = 5;

    public override string url => "UI/Equip/EquipSuitEnoughTipsView.assetbundle";
    public override Kind Kind => Kind.Title;
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool CanCloseByMask => true;

    [Child("name")]  UILabel nameLabel;
    [Child("count")] UILabel countLabel;

    string suitName = "";
    int suitNum, suitCount, vpId;

    public void OpenView(string suitName, int suitNum, int suitCount)
    {
        (this.suitName, this.suitNum, this.suitCount) = (suitName, suitNum, suitCount);
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        if (CommonNewItemsAlertView.Instance.IsOpened) CommonNewItemsAlertView.Instance.CloseView();
        (nameLabel.text, countLabel.text) = (suitName, Word("EquipSuitEnoughTipsView_100", suitNum, suitCount));
        // Cancelled first, so that the latest opening counts: shown at 0 seconds and again at 3,
        // the message closes at 8.
        Platform.Timers.Cancel(vpId);
        vpId = Opening.After(Seconds, CloseView);
    }

    public override void OnReturn() => CloseView();
}
