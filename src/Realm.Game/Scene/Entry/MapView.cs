/*
 * Shows a window with two tabs, the current map and the world, whose pages are shared view
 * instances placed in this window's child objects. Init ties them together, and both toggles go
 * through Turn, which acts only when a page's state has to change. The window closes when MapMode
 * announces CHANGE_MAP, and takes its pages and the view of lines with it.
 */
namespace Realm.Game.Scene.Entry;

/// <summary>The map: where the player is, who else is there, and a way to each of them.</summary>
public sealed class MapView : BaseView<MapView>
{
    const int LinesFromLevel = 40;

    public override string url => "UI/Map/MapView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override bool IsHideMainView => true;

    [Child("toggleCur")]                  UIToggle toggleCur;
    [Child("toggleWorld")]                UIToggle toggleWorld;
    [Child("curMap")]                     SceneObject curMap;
    [Child("curMap/panel/fenxianButton")] Button btnFenXian;
    [Child("worldMap")]                   SceneObject worldMap;

    public override void Init()
    {
        (toggleCur.onChange, toggleWorld.onChange) = (onToggleCur, onToggleWorld);
        (SubCurMapView.Instance.gameObject, SubWorldMapView.Instance.gameObject) = (curMap, worldMap);
        worldMap.Active = btnFenXian.Owner.Active = false;
        btnFenXian.onClick = OnFenXianClick;
    }

    void onToggleCur(bool state) => Turn(SubCurMapView.Instance, state);
    void onToggleWorld(bool state) => Turn(SubWorldMapView.Instance, state);

    void Turn(IView page, bool on)
    {
        // Toggles can report before the window is open, and that is ignored here;
        // HandleAfterOpenView makes up for it by passing on the current value.
        if (!IsOpened || on == page.IsOpened) return;
        if (on) page.OpenView();
        else page.CloseView();
    }

    static void OnFenXianClick(SceneObject go)
    {
        // Level 39 gets the message, level 40 the view.
        if (MeVo.instance.Level < LinesFromLevel) MessageManager.Show(Word("MapView_100"));
        else FenXianView.Instance.OpenView();
    }

    public override void RegisterUpdateHandler() => Listen(MapMode.Instance, DataUpdated);
    public override void HandleAfterOpenView() => onToggleCur(toggleCur.value);

    public override void DataUpdated(object sender, int code)
    {
        if (sender is MapMode && code == MapMode.CHANGE_MAP) CloseView();
    }

    public override void CloseView()
    {
        // The pages are views of their own, so each is closed here before the window itself.
        FenXianView.Instance.CloseView();
        SubCurMapView.Instance.CloseView();
        SubWorldMapView.Instance.CloseView();
        base.CloseView();
    }

    public override void Clear()
    {
        SubCurMapView.Instance.Clear();
        base.Clear();
    }
}
