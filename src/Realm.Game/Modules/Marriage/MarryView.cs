/*
 * Holds the four pages of married life behind toggles, and the first page, which shows the couple.
 * OpenTheView notes the wanted page, opening the window switches on its toggle, and OnStateChange
 * lets the host open the page that belongs to it. The window also asks the server for the couple's
 * data at each opening; the info page redraws itself when MarryMode reports UPDATE_INFO.
 */
namespace Realm.Game.Modules.Marriage;

/// <summary>Married life: the two of them, their love box, their ring and their wishing tree.</summary>
public sealed class MarryView : BaseView<MarryView>
{
    public enum OpenType { Info, box, ring, wish }

    public override string url => "UI/Marry/MarryView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsShowMoney => true;
    public override bool isDestroy => true;

    [Child("")]                 PageHost pages;
    [Child("toggles/ckb_info")] UIToggle tog_info;
    [Child("toggles/ckb_box")]  UIToggle tog_box;
    [Child("toggles/ckb_ring")] UIToggle tog_ring;
    [Child("toggles/ckb_wish")] UIToggle tog_wish;

    OpenType curType;

    public void OpenTheView(OpenType type)
    {
        // The type must be stored before the window opens, because HandleAfterOpenView reads it. A
        // plain OpenView shows the page asked for last, or Info at first.
        curType = type;
        OpenView();
    }

    public override void Init()
    {
        pages.Add<MarryInfoView>(tog_info, place: "info");
        pages.Add<MarryBoxView>(tog_box, place: "box");
        pages.Add<MarryRingView>(tog_ring, place: "ring");
        pages.Add<MarryWishView>(tog_wish, place: "wish");
        // One handler serves all four toggles and finds out by UIToggle.current which of them has
        // changed. A new page needs an entry above, a place in this chain and a branch in
        // OnStateChange.
        tog_info.onChange = tog_box.onChange = tog_ring.onChange = tog_wish.onChange = OnStateChange;
    }

    public override void HandleAfterOpenView()
    {
        // The pages open without waiting for the answer and draw what MarryMode holds so far.
        MarryControl.Instance.Request_152_1();
        (curType switch { OpenType.Info => tog_info, OpenType.box => tog_box, OpenType.ring => tog_ring, OpenType.wish => tog_wish, _ => null })?.ForceOn();
    }

    /// <summary>The host closes the page before.</summary>
    public void OnStateChange(bool b)
    {
        // The toggle that goes off reports as well. Only the one that goes on may open a page.
        if (!b) return;
        var chosen = UIToggle.current;
        if (chosen == tog_info) pages.Open<MarryInfoView>();
        else if (chosen == tog_box) pages.Open<MarryBoxView>();
        else if (chosen == tog_ring) pages.Open<MarryRingView>();
        else if (chosen == tog_wish) pages.Open<MarryWishView>();
    }

    public override void OnReturn() => pages.OnReturn();
}

/// <summary>The couple side by side, and how long it has lasted.</summary>
public sealed class MarryInfoView : BaseView<MarryInfoView>
{
    [Child("lab_day")]              UILabel lab_day;
    [Child("lab_ring")]             UILabel lab_ring;
    [Child("modeL/name")]           UILabel lab_leftName;
    [Child("modeR/name")]           UILabel lab_rightName;
    [Child("modeL/modelContainer")] TurningModel go_left;
    [Child("modeR/modelContainer")] TurningModel go_right;
    [Child("modeR/none")]           SceneObject nobody;
    [Child("modeR/none/text")]      UILabel lab_nobody;
    [Child("btn_go")]               Button btn_go;

    /// <summary>
    /// The big window has to be closed, not this page, which is only a part of it.
    /// </summary>
    public override void Init() => btn_go.onClick = static _ =>
    {
        MarryView.Instance.CloseView();
        UIGuideConst.openByUIGuideID(Function.Matchmaker);
    };

    public override void RegisterUpdateHandler() => Listen(MarryMode.Instance, UndateHandle);
    public override void HandleAfterOpenView() => UpdateInfo();

    public void UndateHandle(object sender, int code)
    {
        if (code == MarryMode.UPDATE_INFO) UpdateInfo();
    }

    /// <summary>
    /// Redraws both sides from the current state. It may run before the server has answered, so
    /// each value has a fallback: no ring entry gives level 0, and missing looks of the spouse give
    /// no figure.
    /// </summary>
    public void UpdateInfo()
    {
        var mode = MarryMode.Instance;
        go_left.ShowMe();
        (go_left.Display as RoleDisplay)?.PlayShowAnimation();
        lab_leftName.SetLiteral(MeVo.instance.Name ?? "");
        lab_ring.text = $"Lv. {mode.info.ring.FirstOrDefault()?.level ?? 0}";
        lab_day.text = $"{mode.info.days:N0}";
        lab_rightName.SetLiteral(mode.IsMarried ? MeVo.instance.loveName : "");
        // Passing null for the unmarried also takes away a figure that stood there before, for
        // instance after a divorce.
        go_right.Show(mode.IsMarried ? MarryParts.Figure(mode.Spouse) : null);
        nobody.Active = !mode.IsMarried;
        // The text is set even for a married couple, whose notice is hidden by the line above. Any
        // state but SingleDog names the other one; the name is made literal by itself here because
        // it is set into a sentence.
        lab_nobody.text = MeVo.instance.loveState == LoveState.SingleDog ? Word("MarryInfoView.Nobody")
            : Word("MarryInfoView.Engaged", UILabel.Literal(MeVo.instance.loveName));
    }

    public override void OnReturn() => btn_go.PressByKey();
}
