namespace Realm.Game.Ui.Parts.Sample;

/// <summary>The recharge rewards of a festival: how its windows fill their rows. Nothing in the game opens it.</summary>
public sealed class SamplePayGiftView : BaseView<SamplePayGiftView>
{
    public override string url => "UI/Sample/SamplePayGiftView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;

    [Child("list/grid")] UIGrid grid;
    [Child("row")]       SceneObject row;
    [Child("item")]      SceneObject item;

    PPayActivityInfo activity = new();

    public void Show(PPayActivityInfo activity)
    {
        this.activity = activity;
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        var rows = VoUtils.GetGameObjList(grid, row, activity.data.Count);
        foreach (var (i, step) in activity.data.Index()) rows[i].GetOrAdd<PayGiftItem>().SetData(activity, step, item);
        (row.Active, item.Active) = (false, false);
    }
}
