/*
 * Shows the goods of a victory in a row, or the text for an empty result, and leaves after five
 * seconds. OpenView stores the goods and exitTime before it opens, because the opening hook builds
 * the row from them; ShowTime puts the seconds on the continue button.
 */
namespace Realm.Game.Combat.Result;

/// <summary>The plain victory: its goods, or a note that there are none.</summary>
public sealed class SuccessView_general : LeavingResultView<SuccessView_general>
{
    const int Seconds = 5;
    const uint JobChangeNote = 1160;

    public override string url => "UI/SuccussView/SuccessView_general.assetbundle";

    [Child("bg/desc")]                SceneObject desc;
    [Child("scrollview/grid_reward")] UIGrid grid_reward;
    [Child("null_desc")]              UILabel null_desc;

    List<PGoodsSimple> rewards = [];

    public void OpenView(List<PGoodsSimple> rewards)
    {
        (this.rewards, exitTime) = (rewards, Seconds);
        OpenView();
    }

    public override void HandleAfterOpenView() => UpdateRewards();

    void UpdateRewards()
    {
        desc.Active = grid_reward.Owner.Active = rewards.Count > 0;
        ResultCell.ShowRow(grid_reward, rewards.Select(one => (one.id, one.count)), hasTips: false);
        UpdateCopyMapNone(rewards.Count == 0);
    }

    void UpdateCopyMapNone(bool show)
    {
        var map = MapParser.Instance;
        // With goods, the note is empty unless the map is Is2_42 and reputation has reached its
        // maximum. Without goods, only the job change map sets a text; elsewhere the label keeps
        // the one it has, and is moved to the centre.
        if (!show) null_desc.text =
            map.Is2_42 && MallMode.Instance.RepuNum >= MallMode.MostReputation ? Word("SuccessView_general_300") : "";
        else if (map.isSecondChangeJobFightMap) null_desc.text = Misc.Text(JobChangeNote);
        if (show) null_desc.Owner.LocalPosition = Vector3.Zero;
    }

    protected override void ShowTime(int seconds) => btn_continue.text =
        Word("SuccessView_general_100") + seconds + Word("SuccessView_general_200");
}
