namespace Realm.Game.Scene.Entry;

/// <summary>The map: where the player is, who else is there, and a way to each of them.</summary>
public sealed class MapView : BaseView<MapView>
{
    public override string url => "UI/Map/MapView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override bool IsHideMainView => true;

    [Child("curMap")] SceneObject curMap;

    public override void Init() => SubCurMapView.Instance.gameObject = curMap;

    public override void RegisterUpdateHandler() => MapMode.Instance.dataUpdated += DataUpdated;
    public override void HandleAfterOpenView() => SubCurMapView.Instance.OpenView();

    public override void DataUpdated(object sender, int code)
    {
        if (sender is MapMode && code == MapMode.CHANGE_MAP) CloseView();
    }

    public override void CloseView()
    {
        SubCurMapView.Instance.CloseView();
        base.CloseView();
    }

    public override void CancelUpdateHandler()
    {
        MapMode.Instance.dataUpdated -= DataUpdated;
        base.CancelUpdateHandler();
    }

    public override void Clear()
    {
        SubCurMapView.Instance.Clear();
        base.Clear();
    }
}
