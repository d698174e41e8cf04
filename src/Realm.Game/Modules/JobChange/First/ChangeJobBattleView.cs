/*
 * Runs the panel of the trial map: the clearing condition, the walk through the gate on a tap, and
 * the ending after a victory. Results arrive as codes from ChangeJobBattleModel in DataUpdated,
 * and a success starts a countdown that Update lowers beat by beat. The countdown, the continue
 * button and both keys end in OnContinueClick, which closes the panel and asks to quit the map.
 */
namespace Realm.Game.Modules.JobChange.First;

/// <summary>In the trial map of the first change: what clears it, the way to its gate, and after a victory the way out.</summary>
public sealed class ChangeJobBattleView : BattleNodeView<ChangeJobBattleView>
{
    /// <summary>
    /// NotCounting has to differ from 0, because 0 is a live count whose next beat leaves the map.
    /// </summary>
    const int Seconds = 6, NotCounting = -1;

    [Child("condition")]                     UILabel condition;
    [Child("bg")]                            Button btn;
    [Child("success")]                       SceneObject success;
    [Child("success/button_continue")]       Button btn_successGoOn;
    [Child("success/button_continue/label")] UILabel lab_successGoOnTimeLeft;

    readonly SecondBeat time = new(byRealTime: false);
    int successGoOnTimeLeft = NotCounting;

    static string Condition => MapParser.Instance.MapVo?.through_desc ?? "";

    public override bool ShowsResult => IsOpened && isInited && success.Active;

    // Only the ending takes keys.
    public override bool IgnoresKeys => !ShowsResult;

    public override void Init()
    {
        btn.onClick = OnClick;
        btn_successGoOn.onClick = OnContinueClick;
        success.Active = false;
    }

    public override void RegisterUpdateHandler() => Listen(ChangeJobBattleModel.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        (condition.text, successGoOnTimeLeft, success.Active) = (Condition, NotCounting, false);
        BattleMode.Instance.IsHalfAutoSystem = true;
        AppMap.Instance.me?.SetHalfAi(true);
        AppMap.Instance.me?.SetTaskMonster(null);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == ChangeJobBattleModel.ResultSuccess)
        {
            ShowTime("ChangeJobBattleView_200", Seconds, "ChangeJobBattleView_300");
            // Six beats pass in all: five bring the count from 5 to 0, and the sixth finds 0 and
            // leaves.
            successGoOnTimeLeft = Seconds - 1;
            time.Restart();
            success.Active = true;
        }
        if (code is ChangeJobBattleModel.ResultSuccess or ChangeJobBattleModel.ResultFail) OnClearCopy();
    }

    /// <summary>
    /// Builds the text from Condition anew, so a second result does not add the green words twice.
    /// </summary>
    void OnClearCopy() => condition.text = Condition + ColorConst.Green1Text(Word("ChangeJobBattleView_100"));

    void ShowTime(string before, int seconds, string after) => lab_successGoOnTimeLeft.text = Word(before) + seconds + Word(after);

    public override void Update()
    {
        if (successGoOnTimeLeft == NotCounting || !time.IsDue()) return;
        if (successGoOnTimeLeft == 0) OnContinueClick(null);
        else ShowTime("ChangeJobBattleView_600", --successGoOnTimeLeft, "ChangeJobBattleView_700");
    }

    public override void OnEscape() => OnContinueClick(null);
    public override void OnReturn() => OnContinueClick(null);

    /// <summary>
    /// Stops the count before closing, so that Update does not ask to quit once more.
    /// </summary>
    void OnContinueClick(SceneObject? go)
    {
        (successGoOnTimeLeft, success.Active) = (NotCounting, false);
        CloseView();
        CopyMode.Instance.ApplyQuitCopy();
    }

    // ---- the gate

    void OnClick(SceneObject go) => AppMap.Instance.WalkThroughGate(OnChangeMapOver);

    /// <summary>
    /// Runs as the callback of the walk, and commits the current quest only if it can be handed in
    /// and its row has auto_com set.
    /// </summary>
    static void OnChangeMapOver()
    {
        if (TaskModel.Instance.CurAcceptTask is { CanCommit: true, SysTaskVo.auto_com: true } quest)
            TaskModel.Instance.CommitTask(quest.TaskId, 0, 0);
    }
}
