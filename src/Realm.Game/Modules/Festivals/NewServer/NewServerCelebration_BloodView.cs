/*
 * Lists the bloodline rewards with a running countdown. Opening the page scrolls to the top and
 * fills the list; UPDATE_BLOOD fills it again but keeps the scroll position. Rows come from the
 * template temp_, and each gets a BloodAwardItem that is handed its reward and the goods template.
 */
namespace Realm.Game.Modules.Festivals.NewServer;

/// <summary>What the first bloodlines of a new server bring. There is so much of each reward for all players together.</summary>
public sealed class NewServerCelebration_BloodView : BaseView<NewServerCelebration_BloodView>
{
    const float RowHeight = 98;

    public override int panelID => Function.CelebrationBloodline;

    [Child("time/lab_endTime")] UILabel lab_endTime;
    [Child("temp_goodsItem")]   SceneObject temp_goodsItem;
    [Child("temp_")]            SceneObject temp_;
    [Child("go_list/sv_")]      UIScrollView sv_;
    [Child("go_list/sv_/grid_")] UIGrid grid_;

    static NewServerActivityMode Mode => NewServerActivityMode.Instance;

    public override void Init() => grid_.cellHeight = RowHeight;

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        Opening.Repeat(1, 1, 0, ShowCD);
        // The direct call fills the label at once, without relying on the first tick.
        ShowCD();
        ShowList(true);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == NewServerActivityMode.UPDATE_BLOOD) ShowList(false);
    }

    public void ShowCD() => lab_endTime.text = Countdown.Clock(Mode.CD(Function.CelebrationBloodline));

    /// <summary>What was claimed stands at the end.</summary>
    public void ShowList(bool reset)
    {
        if (reset) sv_._Reset_(Vector3.Zero);
        var list = Mode.GetBloodList() ?? [];
        // False sorts before true, then ids rise: claimed 1 with unclaimed 3 and 2 gives 2, 3, 1.
        // The list is sorted in place.
        list.StableSort(static (a, b) => (IsClaimed(a), a.id).CompareTo((IsClaimed(b), b.id)));
        foreach (var (row, reward) in VoUtils.GetGameObjList(grid_, temp_, list.Count).Zip(list)) row.GetOrAdd<BloodAwardItem>().SetData(reward, temp_goodsItem);
        grid_.Reposition();
    }

    internal static bool IsClaimed(PActBlood reward) => reward.state == (byte)StatusReward.hadGet;
}
