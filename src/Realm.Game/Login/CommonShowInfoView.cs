/*
 * Shows a title and a text handed over by the caller: OpenView keeps them in fields and opens the
 * window, and HandleAfterOpenView has Show copy them into the labels.
 */
namespace Realm.Game.Login;

/// <summary>A title and a long text. Scripts open it; the login screen takes it along when it closes.</summary>
public class CommonShowInfoView : BaseView<CommonShowInfoView>
{
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override string url => "UI/Login/CommonShowInfoView.assetbundle";
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("root/btn_close")]               Button close;
    [Child("root/go_title/lab_title")]      UILabel titleLabel;
    [Child("root/list/sv_")]                UIScrollView scroll;
    [Child("root/list/sv_/lab_context")]    UILabel text;

    string title = "", context = "";

    /// <summary>
    /// Both values are stored before the opening starts, because Show reads them from the fields
    /// only. Opening through the inherited OpenView alone would show the pair stored last.
    /// </summary>
    public void OpenView(string title, string context)
    {
        (this.title, this.context) = (title, context);
        OpenView();
    }

    public override void AfterInit()
    {
        base.AfterInit();
        close.onClick = OnClickClose;
    }

    public override void OnEscape() => close.PressByKey();

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        Show();
    }

    public void Show()
    {
        (titleLabel.text, text.text) = (title, context);
        scroll._Reset_(Vector3.Zero);
    }
}
