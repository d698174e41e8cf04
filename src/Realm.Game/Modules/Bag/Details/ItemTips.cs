namespace Realm.Game.Modules.Bag.Details;

/// <summary>An item's tips inside another window, with a description that scrolls. The host gives it its object before it opens.</summary>
public sealed class ItemTips : GoodsTipsView
{
    public override ViewLayer layerType => ViewLayer.MiddleLayer;

    [Child("background")]            UISprite ground;
    [Child("background/scrollView")] UIScrollView scrollview;
    [Child("background/scrollView")] UIPanel ScrollPanel;

    public override void Init()
    {
        base.Init();
        lblGoodsTip.Owner.SetParent(scrollview.Owner);
    }

    /// <summary>It joins no list of windows: its host shows and hides it.</summary>
    public override void OpenView()
    {
        if (gameObject is not { } tips) return;
        tips.Active = true;
        // It keeps the place and the size that its host gave it.
        var (depth, height) = (panel.depth, ground.height);
        scrollview._Reset_(Vector3.Zero);
        HandleAfterOpenView();
        (panel.depth, ground.height) = (depth, height);
        ScrollPanel.depth = panel.depth + 1;
    }
}
