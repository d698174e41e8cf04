/*
 * Fills the right-hand page of the quest window for the row that onGridItemClick has chosen.
 * ShowTaskDetails serves quests and ShowDailyDetails daily activities; both call ShowPage first,
 * which sets headings and visibility, and then ShowRewards and their own texts. The current tab,
 * read through isTakenTog, decides which of the parts appear.
 */
namespace Realm.Game.Modules.Quests.Windows;

// The page on the right, which is of paper.
public sealed partial class TaskView
{
    /// <summary>
    /// OnPaper wraps the whole text in Ink and replaces the marks of TaskUtil inside it with RedInk
    /// and GreenInk.
    /// </summary>
    const string Ink = "[96612d]", RedInk = "[DB0606]", GreenInk = "[c=good]";

    /// <summary>The tracker's colours are made for a dark ground.</summary>
    static string OnPaper(string text) => $"{Ink}{text.Replace(TaskUtil.Green, GreenInk).Replace(TaskUtil.Red, RedInk)}[-]";

    void ShowPage(string name, bool isDaily)
    {
        txtTaskName.text = OnPaper(name);
        // Hidden anew for each page, so a button that a script has shown disappears when another
        // row is chosen.
        btnGiveup.Owner.Active = btn_one.Owner.Active = btn_QuickFinish.Owner.Active = false;
        txt2Parent.Active = txt3Parent.Active = !isTakenTog;
        // The story takes the place of the second and third text, and it is for taken quests; a
        // daily activity on that tab shows none of the three.
        story.Owner.Active = isTakenTog && !isDaily;
        snacksNumParent.Active = isDaily;
        title1.text = Word(isTakenTog || isDaily ? "TaskView_200" : "TaskView_400");
        (title2.text, title3.text) = (Word("TaskView_500"), Word("TaskView_600"));
    }

    void ShowRewards(IEnumerable<(uint, ulong)> rewards)
    {
        // On the second tab the row is emptied, and the count read afterwards hides its frame as
        // well.
        rewardGrid.Show(isTakenTog ? rewards : []);
        rewardParent.Active = rewardGrid.Count > 0;
    }

    public void ShowTaskDetails(TaskVo taskVo)
    {
        // Without its base data row a quest leaves the page as it was.
        if (taskVo.SysTaskVo is not { } row) return;
        ShowPage(isTakenTog ? TaskUtil.GetTaskTypeDesc(taskVo, true, false) : TaskUtil.GetTaskTypeDesc(taskVo.type, true, false),
            isDaily: false);
        ShowRewards(TaskRewards.Of(taskVo, (ulong)row.exp + TaskModel.GetTaskExtraExp(taskVo.type), (ulong)row.gold));
        if (isTakenTog)
        {
            txt1.text = OnPaper(TaskUtil.GetTaskDescribe(taskVo));
            story.text = TaskTalk.Told(row.talk_uncom, null);
            // What follows is for offered quests, whose second and third text are visible.
            return;
        }
        int level = TaskModel.Instance.GetTaskTypeOpenLv(taskVo.type);
        // The level turns red while the player is below it: at level 25 a needed 30 is red, from
        // 30 on it has the ink colour.
        string needed = Word("TaskView_900", $"{(MeVo.instance.Level < level ? RedInk : Ink)}{level}[-]");
        txt1.text = OnPaper(BaseDataMgr.instance.GetNpcVoById(taskVo.TargetNpcId)?.name ?? Word("TaskView_2100"));
        txt2.text = TaskUtil.Join(taskVo.type == TaskType.Guild ? Word("TaskView_800") : "", needed);
        // The description of the daily row comes first; the quest's own talk stands in when there
        // is none.
        txt3.text = taskVo.SysDailyTask?.desc ?? TaskTalk.Told(row.talk_uncom, null);
    }

    void ShowDailyDetails(SysDailyTaskVo daily)
    {
        var activity = BaseDataMgr.instance.GetDataById<SysDailyActivityVo>(daily.unikey);
        int level = OpenLevelLimitManager.GetOpenLevel((int)daily.unikey);
        ShowPage(activity?.name ?? daily.name, isDaily: true);
        // How much depends on how it goes.
        ShowRewards([(TaskRewards.Experience, 1), (TaskRewards.Gold, 1)]);
        txt1.text = OnPaper(daily.desc);
        txt2.text = TaskUtil.Join(Word(MeVo.instance.Level < level ? "TaskView_1900" : "TaskView_2000"), level.ToString());
        txt3.text = activity?.des ?? "";
        // An activity without an entry in Infos has not been begun and shows 0.
        snacksNum.text = (ExperienceMode.Instance.Infos.GetValueOrDefault(daily.unikey)?.count ?? 0).ToString();
    }

    // For scripts.
    public void SetTaskStar(uint star) { }
    public void InitTxtColorChange() { }

    public float GetStarMultip(uint i) => TaskRewards.GetStarMultip(i);
    public void DicAddValue(Dictionary<uint, ulong> goods, uint key, ulong value) => TaskRewards.DicAddValue(goods, key, value);
}
