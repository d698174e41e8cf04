/*
 * Shows the current robber task: its progress, its reward, the time left and whether the player
 * can set out. Opening the page draws it through Show and has ShowTime repeated to keep the clocks
 * going, and UPDATE_ROBBER_INFO draws it again. The view stores no state of its own but reads
 * NewYearActivityMode at each drawing.
 */
namespace Realm.Game.Modules.Festivals.NewYear;

/// <summary>The robbers: one quest after the other, with a wait between them.</summary>
public sealed class NewYearRobber : BaseView<NewYearRobber>
{
    public override int panelID => Function.RobberHunt;
    public override bool IsLazyUI => true;

    [Child("time/lab_endTime")]            UILabel lab_endTime;
    [Child("task/lab_progress")]           UILabel lab_progress;
    [Child("task/scrollview/grid_reward")] UIGrid grid_reward;
    [Child("btn_go")]                      Button btn_go;
    [Child("go_cantGo")]                   SceneObject go_cantGo;
    [Child("go_cantGo/lab_taskTime")]      UILabel lab_taskTime;
    [Child("go_canGo")]                    SceneObject go_canGo;
    [Child("done")]                        SceneObject done;

    static NewYearActivityMode Mode => NewYearActivityMode.Instance;

    public override void Init() => btn_go.onClick = OnGoClick;
    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        Show();
        Opening.Repeat(1, 1, 0, ShowTime);
        // Whoever hunts robbers has no eye for lanterns.
        Mode.ThayerIsShowTips = false;
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == NewYearActivityMode.UPDATE_ROBBER_INFO) Show();
    }

    void Show()
    {
        btn_go.SetActive(!Mode.RobberTaskIsFinish);
        done.Active = Mode.RobberTaskIsFinish;
        grid_reward.ShowDrop(Mode.GetCurTaskDropId());
        lab_progress.text = $"( {Word("NewYearRobber_200")}{Mode.nowCount}/{Mode.maxCount} )";
        ShowTime();
    }

    void ShowTime()
    {
        // An end time already past leaves lab_endTime with the text it had. With robberNextTime at
        // 1000 and now at 940, go_cantGo shows a wait of 60 seconds; at 1000 go_canGo takes its
        // place, unless the task is finished, when both are hidden.
        long now = ServerTime.Instance.Timestamp;
        if (Mode.robberEndTime >= now) lab_endTime.text = Countdown.Clock((int)(Mode.robberEndTime - now));
        bool waits = now < Mode.robberNextTime;
        go_cantGo.Active = waits;
        go_canGo.Active = !waits && !Mode.RobberTaskIsFinish;
        if (waits) lab_taskTime.text = TimeUtil.GetTimeMmss((int)(Mode.robberNextTime - now));
    }

    void OnGoClick(SceneObject go)
    {
        // A task in hand comes before the check of the wait, so it can be continued whatever
        // robberNextTime holds. The activity page stays open when DoTask returns false.
        if (Mode.HeldRobber is { } held)
        {
            if (TaskUtil.DoTask(held)) NewYearActivityView.Instance.CloseView();
        }
        else if (Mode.robberNextTime != 0) ErrorCodeManager.ShowError(Word("NewYearRobber_100"));
        else
        {
            TaskModel.Instance.AccetpTask(Mode.taskId, 0);
            NewYearActivityView.Instance.CloseView();
        }
    }
}
