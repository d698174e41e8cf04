namespace Realm.Game.Modules.JobChange;

/// <summary>Beside the button of a trial: where its goods are to be had.</summary>
public sealed class ChangeJobItemSrcView : SimpleView
{
    /// <summary>The sheet stands a little right of this place, clear of the button.</summary>
    static readonly Vector3 Beside = new(162, 65, 0), OtherSide = new(-318, 65, 0);
    /// <summary>Right of this it stands at the other side of the button, or it would leave the window.</summary>
    const float FarRight = 250;

    [Child("ground")]          Button ground;
    [Child("scrollview")]      UIScrollView srollView;
    [Child("scrollview/grid")] UIGrid grid;
    [Child("none")]            EmptyNote none;

    uint goodsId;

    public override void Init()
    {
        base.Init();
        ground.onClick = _ => Hide();
    }

    public void Show(Vector3 pos, uint id)
    {
        Show();
        goodsId = id;
        view!.Position = pos;
        view.LocalPosition += view.LocalPosition.X > FarRight ? OtherSide : Beside;
        var sources = GoodsSource.Listed(GameUtils.GetGoodsData(id), "GoodsGuideToGetView_1100", hidesSealed: true, Follow);
        none.Show(sources.Count == 0);
        grid.Fill<ChangeJobSrcItem, GoodsSource>(sources);
        srollView.ResetPosition();
    }

    // One that is shut says so, and the list stays.
    void Follow(GuideSourceItemVO entry)
    {
        if (GameUtils.PopSourceItem(entry, goodsId)) Hide();
    }
}

public sealed class ChangeJobSrcItem : SourceRow
{
    [Child("")]          Button btn;
    [Child("back/name")] UILabel label1;
    [Child("high/name")] UILabel label2;

    protected override Button Button => btn;

    protected override void Show() => label1.text = label2.text = data.Caption;
}
