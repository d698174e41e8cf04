/*
 * Shows a line of text beside a turning ring until its caller closes it. OpenView keeps the text
 * in a field, and HandleAfterOpenView copies it to the label once the window is there.
 */
namespace Realm.Game.Login.Channel;

/// <summary>The phone's sign that something is on its way. It stops nobody.</summary>
public sealed class ProgressView : BaseView<ProgressView>
{
    const float TurnsASecond = 0.8f;

    public override string url => "UI/Channel/ProgressView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IgnoresKeys => true;
    public override bool waiting => false;

    [Child("box/text")] UILabel label;
    [Child("box/ring")] SceneObject ring;

    string text = "";

    public override void OpenView(object? param)
    {
        text = $"{param}";
        OpenView();
    }

    public override void HandleAfterOpenView() => label.text = text;

    /// <summary>
    /// The clock sets the angle, at 288 degrees a second: -288 after one second, back at zero after
    /// 1.25. The remainder keeps it within one turn.
    /// </summary>
    public override void Update() => ring.LocalAngles = new(0, 0, (float)(Platform.Clocks.Game * -360 * TurnsASecond % 360));
}
