/*
 * Flashes the name of a beaten player and closes itself once the game clock passes a deadline.
 * OpenView stores its arguments first, because HandleAfterOpenView reads them to fill the labels
 * and set the deadline that Update checks.
 */
namespace Realm.Game.Combat;

/// <summary>Names, for a moment, the player who was just beaten.</summary>
public sealed class KillOtherView : BaseView<KillOtherView>
{
    const uint Duration = 1050;

    public override string url => "UI/Battle/KillOtherView.assetbundle";
    public override Kind Kind => Kind.Word;
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override bool waiting => false;
    public override bool IgnoresKeys => true;

    [Child("go_root/lab_owner")] UILabel lab_owner;
    [Child("go_root/lab_title")] UILabel lab_title;

    float duration;
    double ends;
    string other = "";
    bool self;

    public void OpenView(string other, bool self)
    {
        (this.other, this.self) = (other, self);
        // A further kill while the view is up swaps the text and starts the time anew, without a
        // second opening.
        if (IsOpened && lab_title.Alive()) HandleAfterOpenView();
        else OpenView();
    }

    /// <summary>
    /// From milliseconds to seconds: the fallback of 1000 gives 1 second.
    /// </summary>
    public override void Init() => duration = Misc.Num(Duration, missing: 1000) / 1000f;

    public override void HandleAfterOpenView()
    {
        ends = Platform.Clocks.Game + duration;
        lab_title.text = Word("KillOtherView_100", "[F4CC24]", UILabel.Literal(other));
        lab_owner.text = self ? Word("KillOtherView_200") : "";
    }

    public override void Update()
    {
        if (lab_title.Alive() && Platform.Clocks.Game > ends) CloseView();
    }
}
