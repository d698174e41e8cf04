/*
 * Lists the goods of one drop or of several in a scrolling grid. Each OpenView stores its drops
 * and sets isOne, by which HandleAfterOpenView later picks the field to read.
 */
namespace Realm.Game.Modules.Bosses.Results;

/// <summary>What a boss may leave.</summary>
public sealed class DropShowView : BaseView<DropShowView>
{
    public override string url => "UI/DropShowView/DropShowView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;

    [Child("list/scrollview")]              UIScrollView scrollview;
    [Child("list/scrollview/grid_rewards")] UIGrid grid_rewards;

    bool isOne = true;
    uint dropID;
    uint[] dropIds = [];

    public void OpenView(uint drop)
    {
        (isOne, dropID) = (true, drop);
        OpenView();
    }

    /// <summary>Several drops together: each of the goods once.</summary>
    public void OpenView(uint[] drops)
    {
        (isOne, dropIds) = (false, drops);
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        scrollview.ResetPosition();
        // Several drops are merged into a dictionary first. Its pairs become rows of two numbers,
        // so key 501 with value 3 is passed on as [501, 3].
        if (isOne) DropCell.Fill(grid_rewards, dropID);
        else DropCell.Fill(grid_rewards, BaseDataMgr.instance.GetDropItemDic(dropIds).Select(static one => (ulong[])[one.Key, one.Value]));
    }

    public override void HandleBeforeCloseView()
    {
        isOne = true;
        base.HandleBeforeCloseView();
    }
}
