/*
 * Shows the state of the current experience quest and moves it on by one step per press.
 * UpdateInfo redraws the panel from Quest, which is looked up in TaskModel on every use, so no
 * copy can go stale between drawing and click. The main button accepts, carries out or hands in
 * the quest, depending on its state. The tips button opens the level's advice, except on the last
 * ring, where it hands the quest in.
 */
namespace Realm.Game.Modules.Daily.Training;

/// <summary>The day's rings of the experience quest: how many are done, what this one asks and pays, and the way on.</summary>
public sealed class ExpTaskView : BaseView<ExpTaskView>
{
    /// <summary>After ten rings of work comes one that is only handed in.</summary>
    const int LastRing = 11;
    /// <summary>Rows of [level, unused, goods]: what is worth having at that level.</summary>
    const uint Advice = 1055;
    const float FirstStep = 0.07f, Step = 0.11f, AfterHandingIn = 1;
    const string Pictures = "UI/ExpTaskView/texture/", HandInEffect = "30060";

    public override string url => "UI/ExpTaskView/ExpTaskView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override int panelID => Function.ExpQuest;

    [Child("over")]                 UITextureLoader go_over;
    [Child("desc")]                 UILabel lab_desc;
    [Child("reward/0")]             ItemContainer reward;
    [Child("times")]                UILabel lab_times;
    [Child("slider")]               UISlider sli_exp;
    [Child("btn_tips")]             Button btn_tips;
    [Child("btn_tips/effect")]      EffectSlot experEffObj_20080;
    [Child("btn_get")]              Button btn_get;
    [Child("tips")]                 SceneObject go_tips;
    [Child("tips/btn_close")]       Button btn_closeTips;
    [Child("tips/scrollview/grid")] UIGrid gri_tips;

    static TaskVo? Quest => TaskModel.Instance.GetTaskVoByType(TaskType.Exp);

    /// <summary>
    /// A quest without count information is not the last ring, because the pattern fails on null.
    /// </summary>
    static bool IsLast(TaskVo quest) => quest.taskCountInfo is { accept: LastRing };

    public override void Init()
    {
        (btn_get.onClick, btn_tips.onClick, btn_closeTips.onClick) = (OnClickGet, OnClickTips, _ => HideTips());
        go_tips.ClosesOnEscape(HideTips);
    }

    public override void RegisterUpdateHandler() => Listen(TaskModel.Instance, UpdateData);
    public override void HandleAfterOpenView() => UpdateInfo();

    public void UpdateData(object sender, int code)
    {
        if (code == TaskModel.UpdateAddTask) UpdateInfo();
    }

    public void UpdateInfo()
    {
        btn_get.isEnabled = Quest != null;
        ShowAdvice();
        // With no quest the reward, the count and the slider are cleared, and the rest is skipped
        // because it reads the quest.
        if (Quest is not { } quest)
        {
            reward.Show(0);
            (lab_desc.text, lab_times.text, sli_exp.value) = (Word("UIGuideConst_500"), "", 0);
            return;
        }
        int accepted = quest.taskCountInfo?.accept ?? 0, total = quest.taskCountInfo?.total ?? 0;
        reward.Show(TaskRewards.Experience, TaskModel.GetTaskExtraExp(quest.type) + (ulong)(quest.SysTaskVo?.exp ?? 0));
        // Rings 0 and 1 leave the slider empty. Ring 2 gives 0.07 and ring 5 gives 3 * 0.11 + 0.07
        // = 0.40.
        sli_exp.value = accepted >= 2 ? (accepted - 2) * Step + FirstStep : 0;
        // A ring in progress is not yet done, so it is taken off: an accept of 4 shows 4 for an
        // offered quest but 3 for a running one. Math.Max keeps a running quest with no count at
        // 0.
        lab_times.text = $"{(quest.IsOffered ? accepted : Math.Max(0, accepted - 1))}/{total}";
        lab_desc.text = Describe(quest);
        btn_get.text = Word(IsLast(quest) ? "ExpTaskView_100" : "ExpTaskView_200");
        go_over.Load(Pictures + (IsLast(quest) ? "bt_jgrw" : "bt_jgrw_1"));
        experEffObj_20080.Show(HandInEffect, IsLast(quest));
    }

    /// <summary>An offer would only say whom to talk to; here it says what it will ask.</summary>
    static string Describe(TaskVo quest)
    {
        var status = quest.Statu;
        // The state is changed on the shared quest object just while the text is built. It must be
        // put back before returning, or the rest of the game would take the offer for an accepted
        // quest.
        if (quest.IsOffered) quest.Statu = TaskStatu.StatuAccepted;
        string text = TaskUtil.GetTaskDescribe(quest);
        quest.Statu = status;
        return text;
    }

    void ShowAdvice()
    {
        // The last row whose level has been reached wins, so the rows must be in ascending order:
        // with rows for 1, 30 and 60, level 45 gets the row for 30. The length check protects the
        // read of advice[2].
        var advice = BaseDataMgr.instance.GetDataById<SysMiscClient>(Advice)?.num.LastOrDefault(row =>
            row.Length > 2 && row[0] <= MeVo.instance.Level);
        gri_tips.Fill<AdviceItem, uint>(advice == null ? [] : [advice[2]]);
    }

    sealed class AdviceItem : UIEntry<uint>
    {
        [Child("icom")] ItemContainer cell;
        [Child("name")] UILabel name;

        protected override void Show()
        {
            cell.Show(data);
            // The name comes from the cell, so the cell must be given its goods first.
            name.text = cell.MyName;
        }
    }

    // ---- clicks

    void HideTips() => go_tips.Active = false;

    void OnClickTips(SceneObject go)
    {
        // Hands in just as the main button does on the last ring, but does not look for a further
        // task afterwards.
        if (Quest is { } quest && IsLast(quest))
        {
            CloseView();
            TaskModel.Instance.CommitTask(quest.TaskId, 0, 0);
        }
        else go_tips.Active = true;
    }

    void OnClickGet(SceneObject go)
    {
        // The view closes on every press, even if the quest has vanished since the panel was
        // drawn.
        CloseView();
        if (Quest is not { } quest) return;
        // A round goes on by itself only for whoever has no other aim and was not told to stop.
        AppMap.Instance.me?.TakeOver();
        if (quest.IsOffered) TaskModel.Instance.AccetpTask(quest.TaskId, quest.GiverId);
        else if (!IsLast(quest)) TaskModel.Instance.DoTask(quest.TaskId);
        else
        {
            TaskModel.Instance.CommitTask(quest.TaskId, 0, 0);
            // The delay hangs on the session because this view is already closed by then. The
            // lambda is static and so holds on to nothing of the view.
            Main.Session.After(AfterHandingIn, static () => TaskModel.Instance.AutoFindTask(true));
        }
    }

    public override void OnReturn() => btn_get.PressByKey();
}
