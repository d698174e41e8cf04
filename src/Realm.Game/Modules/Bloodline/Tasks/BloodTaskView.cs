/*
 * Presents the team quests for old blood and leads to taking one, matching or finding a team. The
 * numbers come from BloodTaskMode, but the signal to redraw them comes from TaskModel.
 * UpdateEnterNum keeps the remaining quests in count, which the three buttons then consult: taking
 * a quest needs some left, while matching and joining only ask for consent when none are.
 */
namespace Realm.Game.Modules.Bloodline.Tasks;

/// <summary>What the quests for old blood pay, how many are left today, and the ways to a team for them.</summary>
public sealed class BloodTaskView : BaseView<BloodTaskView>
{
    const uint MatchMap = 30100;
    const int LeastMembers = 2;
    const string Question = "BLOOD_TASK_OVER";

    public override string url => "UI/BloonTask/BloodTaskView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;
    public override int panelID => Function.BloodTasks;

    [Child("close_btn")]      Button close_btn;
    [Child("enter_num/num")]  UILabel m_enterNum;
    [Child("sum")]            UILabel m_peopleLimit;
    [Child("obtain")]         RewardRow obtain;
    [Child("btns/join_btn")]  Button join_btn;
    [Child("btns/btn_match")] Button Btn_match;
    [Child("btns/enter_btn")] Button enter_btn;
    [Child("btns/wen_btn")]   Button wen_btn;

    /// <summary>The quests that are left today.</summary>
    int count;

    static TeamMode Team => TeamMode.Instance;

    public override void Init()
    {
        close_btn.onClick = OnClickClose;
        (join_btn.onClick, Btn_match.onClick, enter_btn.onClick) = (OnJoinTeamBtnClick, OnMatchTeamBtnClick, OnEnterBtnClick);
        wen_btn.onClick = static _ => RulesView.instance.ShowWindow(Function.BloodTasks);
    }

    /// <summary>
    /// BloodTaskMode stores new counts and then raises UpdateAllTask on TaskModel, so that is the
    /// one to listen to.
    /// </summary>
    public override void RegisterUpdateHandler() => Listen(TaskModel.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        var activity = BaseDataMgr.instance.GetDataById<SysDailyActivityVo>(Function.BloodTasks);
        m_peopleLimit.text = LeastMembers.ToString();
        // The table gives only goods numbers, so each is shown with an amount of 1.
        obtain.Show(StringUtils.GetStringToInt(activity?.rewards ?? "").Select(static goods => ((uint)goods, 1ul)));
        UpdateEnterNum(BloodTaskMode.Instance.TeamTaksNum, BloodTaskMode.Instance.TeamTaskMaxNum);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == TaskModel.UpdateAllTask) UpdateEnterNum(BloodTaskMode.Instance.TeamTaksNum, BloodTaskMode.Instance.TeamTaskMaxNum);
    }

    void UpdateEnterNum(int done, int max)
    {
        // Never below 0: 3 done of 5 shows 2/5, and 6 of 5 shows 0/5.
        count = Math.Max(0, max - done);
        m_enterNum.text = $"{count}/{max}";
    }

    void OnEnterBtnClick(SceneObject go)
    {
        // The first reason that applies is the one told, from having no team down to having no
        // quests left; null means that the quest may be taken.
        string? refusal = Team.IsTeamNull() ? "BloodTaskView_600" : !Team.IsLeader() ? "BloodTaskView_500"
            : TaskModel.Instance.TeamTask != null ? "BloodTaskView_400" : count == 0 ? "BloodTaskView_300" : null;
        if (refusal != null)
        {
            MessageManager.Show(Word(refusal));
            return;
        }
        // This call does not set setsOut, so by itself it makes the leader walk only if the
        // quest's info arrives while he is in a town.
        BloodTaskControl.Instance.ReceiveTeamTask();
        CloseView();
    }

    void OnMatchTeamBtnClick(SceneObject go)
    {
        if (count > 0) Match("BloodTaskView_700");
        else ConfirmMgr.Instance.ShowOkCancelAlert2(Word("BloodTaskView_800"), Question, () => Match("BloodTaskView_900"));
    }

    static void Match(string fullWord)
    {
        // Tested here and not before the question, so it reflects the team at the moment the
        // player agrees.
        if (Team.IsTeamFull()) MessageManager.Show(Word(fullWord));
        else TeamCopyMode.Instance.StartMatch(MatchMap);
    }

    void OnJoinTeamBtnClick(SceneObject go)
    {
        if (count > 0) FindTeam();
        else ConfirmMgr.Instance.ShowOkCancelAlert2(Word("BloodTaskView_1000"), Question, FindTeam);
    }

    static void FindTeam() => TeamSelectView.Instance.OpenView(true, MatchMap);

    public override void OnReturn() => enter_btn.PressByKey();
}
