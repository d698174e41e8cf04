/*
 * Shows one text at a time in a single shared window and closes it after three seconds. Say stores
 * the text before opening, since HandleAfterOpenView reads it from there.
 */
namespace Realm.Game.Login.Channel;

/// <summary>A short word of the phone, above everything, gone by itself.</summary>
public sealed class TipView : BaseView<TipView>
{
    const float Seconds = 3;

    public override string url => "UI/Channel/TipView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override bool IsCloseCantrol => false;
    public override bool IgnoresKeys => true;
    public override bool waiting => false;

    [Child("box/text")] UILabel label;

    string text = "";

    public static void Say(string text)
    {
        Instance.text = text;
        Instance.OpenView();
    }

    public override void HandleAfterOpenView()
    {
        label.text = text;
        // Without this, the close still pending from an earlier tip would cut the new one short:
        // shown at second 2, it would go at 3 instead of 5.
        Platform.Timers.Cancel(CloseView);
        Opening.After(Seconds, CloseView);
    }
}
