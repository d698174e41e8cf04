/*
 * Holds the reward page and the task page of the pass behind two tabs, whose red dots follow what
 * TaierPassMode says can be claimed. Init ties each page to its toggle and its place in the scene.
 * The reward page calls ShowTasks to lead to the tasks, and following a task closes this window.
 */
namespace Realm.Game.Modules.EventGames.Pass;

/// <summary>The older window of the pass, with a page of rewards and one of tasks. Scripts may still open it.</summary>
public sealed class TaierPassView : PassWindow<TaierPassView>
{
    [Child("")]                         PageHost pages;
    [Child("left/grid/tog_reward")]      UIToggle tog_reward;
    [Child("left/grid/tog_task")]        UIToggle tog_task;
    [Child("left/grid/tog_reward/hhhd")] RedDot tog_reward_hhhd;
    [Child("left/grid/tog_task/hhhd")]   RedDot tog_task_hhhd;

    protected override string[] Foreign => ["left/grid/tog_citytoken", "left/grid/tog_timeGift", "left/grid/tog_xishiGift", "right"];

    public override void Init()
    {
        base.Init();
        pages.Add<TaierPassRewardView>(tog_reward, place: "right_reward");
        pages.Add<TaierPassTaskView>(tog_task, place: "right_task");
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        // Each opening starts on the rewards, whichever page was open last.
        pages.Open<TaierPassRewardView>();
    }

    protected override void UpdateHHHd()
    {
        tog_reward_hhhd.Show(TaierPassMode.Instance.CanGetPassportLevelReward);
        tog_task_hhhd.Show(TaierPassMode.Instance.CanGetPassportTaskReward);
    }

    public void ShowTasks() => pages.Open<TaierPassTaskView>();
}
