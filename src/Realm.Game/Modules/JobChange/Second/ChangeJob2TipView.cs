/*
 * Shows a notice that counts down five seconds and then acts by itself. OpenView stores the map,
 * the kind and the seconds, and HandleAfterOpenView draws them and starts the count. At zero a
 * founding notice creates the team just as its button does, while a leaving notice merely closes.
 */
namespace Realm.Game.Modules.JobChange.Second;

/// <summary>Five seconds' notice: that a team is about to be founded for a stage, or that the stages are won and all go home.</summary>
public sealed class ChangeJob2TipView : BaseView<ChangeJob2TipView>
{
    public const int Founding = 0, Leaving = 1;
    const int Seconds = 5;

    public override string url => "UI/ChangeJob/ChangeJob2TipView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    // The world takes everybody home by itself.
    public override bool IgnoresKeys => openType == Leaving;

    [Child("tanchuang1/btn_close")]   Button btn_close;
    [Child("tanchuang1/btn_queding")] Button btn_go;
    [Child("tanchuang1/tip")]         UILabel lab_desc;
    [Child("tanchuang1/countDown")]   UILabel lab_countDown;

    uint jump_id;
    int openType, countDownTime;

    /// <summary>
    /// The fields are set first, because HandleAfterOpenView and IgnoresKeys read them. A notice
    /// already standing is drawn again directly, with its count restarted.
    /// </summary>
    public void OpenView(uint map_id, int type)
    {
        (jump_id, openType, countDownTime) = (map_id, type, Seconds);
        if (IsStanding) HandleAfterOpenView();
        else OpenView();
    }

    public override void Init()
    {
        btn_close.onClick = OnMaskClick;
        btn_go.onClick = OnClickGoBtn;
    }

    public override void HandleAfterOpenView()
    {
        btn_go.Owner.Active = btn_close.Owner.Active = openType == Founding;
        lab_desc.text = Word(openType == Founding ? "ChangeJob2TipView_100" : "ChangeJob2TipView_200");
        ShowTime();
        CountDown();
    }

    void ShowTime() => lab_countDown.text = Word(openType == Founding ? "ChangeJob2TipView_300" : "ChangeJob2TipView_400", countDownTime);

    // Opened anew, it begins anew, and the old count ends.
    void CountDown()
    {
        Platform.Timers.Cancel(ticking);
        ticking = Opening.Repeat(1, 1, Seconds, () =>
        {
            countDownTime--;
            ShowTime();
            // The five ticks take the number from 5 to 0, and only the last one gets past this
            // line.
            if (countDownTime > 0) return;
            if (openType == Founding) OnClickGoBtn(null);
            else CloseView();
        });
    }

    /// <summary>
    /// Handle of the running count, kept so that CountDown can cancel it before starting another.
    /// Two counts at once would both lower countDownTime.
    /// </summary>
    int ticking;

    void OnMaskClick(SceneObject go)
    {
        // A leaving notice cannot be dismissed by this click, only by its count.
        if (openType == Founding) CloseView();
    }

    void OnClickGoBtn(SceneObject? go)
    {
        TeamControl.Instance.CreateTeam(jump_id, false);
        CloseView();
    }
}
