/*
 * Shows the liveness and a button that leads on. Opening sends 8/80 and at once shows what
 * HangUpMode already holds; when UPDATE_INFO follows, the labels are filled again with the new
 * figures.
 */
namespace Realm.Game.Modules.HangUp.Online;

/// <summary>Comes in place of the camps while no time is left: it leads to them, or to where liveness is earned.</summary>
public sealed class HangUpTipsView : GoNotice<HangUpTipsView>
{
    public override string url => "UI/HangUp/HangUpTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsHideMainView => true;

    [Child("lab_num")] UILabel lab_num;

    static uint Liveness => HangUpMode.Instance.liveness;

    public override void RegisterUpdateHandler() => Listen(HangUpMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        HangUpControl.Instance.Sen_8_80();
        UpdateInfo();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == HangUpMode.UPDATE_INFO) UpdateInfo();
    }

    public void UpdateInfo() =>
        (lab_num.text, btn_go.text) = (Liveness.ToString(), Liveness != 0 ? Word("HangUpTipsView_100") : Word("HangUpTipsView_200"));

    public override void OnGoBtnClick(SceneObject go)
    {
        // UpdateInfo picks the caption by the same test, so the two must change together, or the
        // button would name one window and open another.
        if (Liveness != 0) HangUpMainView.Instance.OpenView();
        else ExperienceView.Instance.OpenView();
        CloseView();
    }
}
