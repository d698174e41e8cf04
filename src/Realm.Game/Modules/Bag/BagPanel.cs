namespace Realm.Game.Modules.Bag;

/// <summary>What a tab of the bag shows in place of the goods.</summary>
public abstract class BagPanel<T> : BaseView<T> where T : class, new()
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;

    public void setParent(SceneObject? parent) => mParentObject = parent;

    public override void HandleAfterOpenView()
    {
        if (mParentObject?.Get<UIPanel>() is not { } host) return;
        gameObject!.LocalPosition = Vector3.Zero;
        foreach (var panel in gameObject.AllBelow<UIPanel>(includeInactive: true))
            if (panel.depth < host.depth) panel.depth += host.depth;
        // Back into the depths that belong to the bag, or they would lie over later windows.
        ViewManager.SetDepth(GoodsView.Instance);
    }
}
