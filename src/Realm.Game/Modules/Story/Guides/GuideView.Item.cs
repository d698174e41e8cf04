using System.Collections;
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Story.Guides;

// The guided widget, which belongs to another window. "GuideParent" stands exactly where its own parent does, so the widget keeps its
// local place and size: its window can go on moving it, and nothing has to be worked out to give it back.
public sealed partial class GuideView
{
    const float EverywhereSize = 5000;

    SceneObject? _guideItem, _guideItemOriginalParentTransform;
    /// <summary>Stands in for the widget in its window.</summary>
    SceneObject? go;
    Vector3 _guideItemOriginalParentPosition;
    int _guideItemOriginalSiblingIndex, _guideItemOriginalPanelDepth;
    readonly List<(SceneObject Node, int Layer)> originalLayers = [];
    readonly Dictionary<UICollider, (Vector2 Size, bool FollowsWidget)> boxSizeDic = [];
    /// <summary>The middle of its touch area, in its own space.</summary>
    Vector2? focus;
    UIToggle? switchedOff;

    public SceneObject? GetGuideItemTf() => _guideItem.Alive() ? _guideItem : null;

    public Vector3 GetOriginalPos(SceneObject? go) => go != null && go == _guideItem ? _guideItemOriginalParentPosition : Vector3.Zero;

    /// <summary>A closed window keeps its objects, hidden.</summary>
    public static bool IsInShownWindow(SceneObject? widget)
    {
        var window = widget;
        while (window.Alive() && !ViewTree.Holds(window)) window = window.Parent;
        return window.Alive() && window.ActiveInTree;
    }

    void Borrow(SceneObject item)
    {
        (_guideItemOriginalParentTransform, _guideItemOriginalParentPosition) = (item.Parent, item.LocalPosition);
        _guideItemOriginalSiblingIndex = item.SiblingIndex;
        _guideItemOriginalPanelDepth = item.Get<UIPanel>()?.depth ?? 0;
        focus = item.Get<UICollider>()?.LocalBounds.Center;
        if (focus == null) Log.Error($"a guide points at {item}, which takes no touches");
        // A tab that is on would not notice the click. A switch by itself does.
        if (item.Get<UIToggle>() is { value: true, group: > 0 } toggle) (switchedOff = toggle).Set(false, notify: false);
        // A copy of a hidden object runs nothing.
        item.Active = false;
        go = item.Clone(item.Parent);
        (go.Name, item.Active) = (item.Name, true);
        go.LocalPosition = item.LocalPosition;
    }

    void Lift()
    {
        if (_guideItem is not { } item || item.Parent == _parentTransform) return;
        item.SetParent(_parentTransform, keepWorldPlace: false);
        go!.SiblingIndex = _guideItemOriginalSiblingIndex;
        item.Get<UIPanel>()?.depth = showMask ? OverlayDepth - 1 : OverlayDepth + 1;
        NoteLayers(item);
        item.SetLayer(Layers.TopUI);
        FollowHome();
    }

    void NoteLayers(SceneObject node)
    {
        originalLayers.Add((node, node.Layer));
        foreach (var child in node.Children) NoteLayers(child);
    }

    /// <summary>When the screen gets another width, its window moves the stand-in.</summary>
    void FollowHome()
    {
        if (_guideItemOriginalParentTransform is not { } home || !go.Alive() || _guideItem?.Parent != _parentTransform) return;
        _parentTransform.PlaceLocally(gameObject!.ToLocal(home.Position) with { Z = 0 }, home.Rotation, home.WorldScale);
        _guideItem.LocalPosition += go.LocalPosition - _guideItemOriginalParentPosition;
        _guideItemOriginalParentPosition = go.LocalPosition;
    }

    void TakeAllTaps(SceneObject item)
    {
        if (item.Get<UICollider>() is not { } collider) return;
        boxSizeDic[collider] = (collider.size, collider.followsWidget);
        collider.size = new(EverywhereSize);
    }

    void GiveItemBack()
    {
        foreach (var (collider, (size, follows)) in boxSizeDic) (collider.size, collider.followsWidget) = (size, follows);
        boxSizeDic.Clear();
        if (go == null) return;
        go.Destroy();
        if (!_guideItemOriginalParentTransform.Alive()) _guideItem?.Destroy();
        else if (_guideItem.Alive() && _guideItem.Parent == _parentTransform)
        {
            _guideItem.SetParent(_guideItemOriginalParentTransform, keepWorldPlace: false);
            _guideItem.SiblingIndex = _guideItemOriginalSiblingIndex;
            _guideItem.Get<UIPanel>()?.depth = _guideItemOriginalPanelDepth;
            // First all, for what was added meanwhile.
            _guideItem.SetLayer(originalLayers[0].Layer);
            foreach (var (node, layer) in originalLayers) node.Layer = layer;
        }
        // It was never clicked.
        if (switchedOff.Alive()) switchedOff.Set(true, notify: false);
        originalLayers.Clear();
        (go, _guideItem, _guideItemOriginalParentTransform, switchedOff, focus) = (null, null, null, null, null);
    }

    // ---- a button that flies to its place, for scripts that set these fields

    public bool _isFlyButton, _needGuideOpen;
    public Vector3 _targetPosition;
    /// <summary>Those that make room for it, and where to.</summary>
    public readonly Dictionary<SceneObject, Vector3> moveButtons = [];
    TaskHandle? flight;

    bool isFlying => flight is { Done: false };

    /// <summary>For scripts.</summary>
    public void OpenFlyButtonGuide(SceneObject guideItem, string guideTip, bool needGuideOpen) { }

    void FlyIn(SceneObject item)
    {
        _isFlyButton = false;
        Borrow(item);
        Lift();
        foreach (var child in item.Children)
            if (child.Name is not ("hhhd" or "jiantou")) child.Active = true;
        flight = Opening.Start(Fly(item));
    }

    IEnumerator Fly(SceneObject item)
    {
        const float Beat = 0.5f, RoomIsMade = 1.2f, RoomSeconds = 0.8f, WaySeconds = 1;
        var size = item.LocalScale;
        item.Position = Vector3.Zero;
        TweenScale.Begin(item, Beat, size * 2);
        yield return new WaitSeconds(2 * Beat);
        TweenScale.Begin(item, Beat, size);
        yield return new WaitSeconds(RoomIsMade - 2 * Beat);
        foreach (var (button, place) in moveButtons)
            if (button.Alive()) TweenPosition.Begin(button, RoomSeconds, place).method = Ease.EaseIn;
        moveButtons.Clear();
        yield return new WaitSeconds(3 * Beat - RoomIsMade);
        TweenPosition.Begin(item, WaySeconds, _parentTransform.ToLocal(_targetPosition));
        yield return new WaitSeconds(WaySeconds);
        _functionOpenInfoLabel.text = "";
        if (_needGuideOpen) ShowGuideArrow();
        else CloseView();
    }

    void StopFlight()
    {
        if (flight is { } ended && _guideItem.Alive() && go.Alive())
        {
            ended.Stop();
            _guideItem.Get<TweenScale>()?.Enabled = false;
            _guideItem.Get<TweenPosition>()?.Enabled = false;
            (_guideItem.LocalPosition, _guideItem.LocalScale) = (go.LocalPosition, go.LocalScale);
        }
        flight = null;
    }
}
