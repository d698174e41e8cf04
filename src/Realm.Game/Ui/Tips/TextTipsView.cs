/*
 * Shows a short text in a panel sized to fit it, beside the point it explains. A caller enters
 * through openView, which stores text, rule and place before the window opens. HandleAfterOpenView
 * then fills the label, derives the background's height from it and starts PlaceClose, which a
 * frame later puts the close button in its corner and calls SelfAdaptive to place the whole panel.
 */
using System.Collections;

namespace Realm.Game.Ui.Tips;

/// <summary>A few sentences that explain something.</summary>
public sealed class TextTipsView : BaseView<TextTipsView>
{
    const int Margin = 28, CloseFromRight = 13, CloseFromTop = 15;
    const float Beside = 34, HalfScreen = 395;

    public override string url => "UI/Tips/TextTips/TextTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override ShowTweenType isShowTween => ShowTweenType.ALPHA;
    public override bool IsAdaptive => true;
    public override bool waiting => false;

    [Child("mask")]       Button mask;
    [Child("background")] UISprite tipsbg;
    [Child("content")]    UILabel lblContent;

    string content = "";

    public override float GetPanelWidth() => tipsbg.width;
    public override float GetPanelHeight() => tipsbg.height;

    public void openView(string text, PopupRule rule, float clickX = 0, float clickY = 0)
    {
        (content, popupRule) = (text, rule);
        // Zero for both coordinates, the default, means no place: SelfAdaptive then centres the
        // panel.
        SetClickWorldPos(clickX, clickY);
        OpenView();
    }

    public override void Init() => mask.onClick = OnClickClose;

    public override void HandleAfterOpenView()
    {
        lblContent.text = content;
        // Must follow the text, since printedSize depends on it. Text 100 high gives 100 + 2 * 28
        // = 156.
        tipsbg.height = (int)lblContent.printedSize.Y + 2 * Margin;
        btnClose!.SetActive(popupRule == PopupRule.B_ManualRule);
        Opening.Start(PlaceClose());
    }

    /// <summary>Beside what it explains, toward the middle of the screen. Without a place it stands there.</summary>
    public override void SelfAdaptive()
    {
        var tip = gameObject!;
        if ((clickX, clickY) == (0, 0))
        {
            tip.LocalPosition = tip.LocalPosition with { X = 0, Y = 0 };
            return;
        }
        tip.Position = tip.Position with { X = clickX, Y = clickY };
        var (at, half) = (tip.LocalPosition, GetPanelHeight() / 2);
        float aside = GetPanelWidth() / 2 + Beside;
        // Right of the middle the panel goes left, otherwise right. With height 156, half is 78,
        // so Y stays within -317 and 317.
        tip.LocalPosition = at with { X = at.X + (at.X > 0 ? -aside : aside), Y = Math.Clamp(at.Y, half - HalfScreen, HalfScreen - half) };
    }

    IEnumerator PlaceClose()
    {
        yield return null;
        // The window may have been closed during the frame that was waited.
        if (!IsOpened) yield break;
        btnClose!.Owner.LocalPosition = new(tipsbg.width / 2 - CloseFromRight, tipsbg.height / 2 - CloseFromTop, 0);
        SelfAdaptive();
    }
}
