using Realm.Engine.Devices;

namespace Realm.Game.Scene.Control;

// Taps and swipes of the pointer in the scene.
public partial class JoysticControler
{
    const string TapMarker = "100054";
    const float Swipe = 100;
    const float DoubleTap = 0.5f, MarkerTime = 0.5f;
    const double LoadingPatience = 3;

    /// <summary>Shows where a tap went; one for the whole run.</summary>
    static SceneObject? clickEffect;
    /// <summary>Real time until which the marker may still come; a request that was dropped never answers.</summary>
    static double loadingUntil;
    static int timerId;

    readonly BoxCollider[] hitList = new BoxCollider[20];
    Vector2 startPos;
    bool isDoubleClick;
    int doubleClickTime;

    public void MouseClickCheck()
    {
        foreach (var (button, down, _) in Platform.Input.Frame.Buttons)
            if (button == PointerButton.Left && !down) MarkTap();
        foreach (var (button, down, at) in UIEvents.ScenePresses)
        {
            if (button != PointerButton.Left) continue;
            if (down)
            {
                startPos = at;
                continue;
            }
            float up = at.Y - startPos.Y;
            if (up >= Swipe) MountMode.Instance.MountRide(false);
            else if (up <= -Swipe) MountMode.Instance.MountDown();
            if (!ClickEventHandler.monseClickEnable()) Tap(at);
        }
    }

    /// <summary>A tap on a part of the interface that only covers the scene.</summary>
    public void TapWorld(Vector2 at) => Tap(at);

    void Tap(Vector2 at)
    {
        if (MyCamera.Instance?.MainCamera is not { } camera) return;
        int hits = BoxCollider.Pick(camera, at, hitList);
        // Behind an actor lies the ground: that makes one tap on it, however much the ray meets.
        bool ground = hits == 0;
        bool isTaken = false;
        BaseDisplay? last = null;
        for (int i = 0; i < hits; i++)
        {
            var actor = ActorOf(hitList[i].Owner);
            if (actor != null && actor == last) continue;
            last = actor;
            // Whoever stands in front is meant: walking off to somebody behind would close the window that has just opened.
            if (isTaken && actor != null) break;
            isTaken |= actor is RoleDisplay and not MeDisplay or NpcDisplay or TrapDisplay;
            switch (actor)
            {
                case RoleDisplay or MonsterDisplay:
                    ClickEventHandler.Call(actor);
                    break;
                case NpcDisplay:
                    // On Auto she would hunt on.
                    Me.SetHalfAi(false);
                    TaskUtil.ForgetWalk();
                    AutoRoad.intance.moveTo(actor, null);
                    break;
                case TrapDisplay trap:
                    trap.OnBeClick();
                    break;
                default:
                    ground = true;
                    break;
            }
        }
        if (hits == 0 && !MainBottomRightView.Instance.IsHideIcon && !GuideModel.Instance.IsInGuideMainIcon && !GuideModel.Instance.IsInButtonGuide)
            MainBottomRightView.Instance.reset();
        if (ground) DoClickGroundMove();
    }

    static BaseDisplay? ActorOf(SceneObject hit)
    {
        var owner = hit.Parent;
        if (hit.Name == "mountBox" && owner?.Parent is { } above) owner = above;
        return Registered(owner) ?? Registered(owner?.Parent);

        static BaseDisplay? Registered(SceneObject? root) =>
            root == null ? null : AppMap.Instance.me is { } me && me.transform == root ? me : AppMap.Instance.GetDisplayByTransform(root);
    }

    /// <summary>Two taps on the ground end the automatic fight; one does nothing.</summary>
    public void DoClickGroundMove()
    {
        ClearDoubleClickTime();
        isDoubleClick = !isDoubleClick;
        if (isDoubleClick) doubleClickTime = Platform.Timers.After(DoubleTap, ForgetTap);
        else if (Me.IsHalfAI)
        {
            Me.TakeOver();
            Me.SetHalfAi(false);
        }
    }

    void ForgetTap()
    {
        isDoubleClick = false;
        doubleClickTime = 0;
    }

    public void ClearDoubleClickTime()
    {
        Platform.Timers.Cancel(doubleClickTime);
        doubleClickTime = 0;
    }

    // The marker

    void MarkTap()
    {
        if (clickEffect.Alive())
        {
            ShowClickEffect();
            return;
        }
        if (Platform.Clocks.Real < loadingUntil) return;
        loadingUntil = Platform.Clocks.Real + LoadingPatience;
        AssetManager.Instance.AddUnDestoryList(TapMarker, true);
        EffectMgr.Instance.CreateUIEffect(TapMarker, Vector3.Zero, null, false, EffectCreateCallBack, false, false, false, Realm.Game.Resources.Priority.UIObj);
    }

    public void EffectCreateCallBack(SceneObject? go)
    {
        loadingUntil = 0;
        if (!go.Alive()) return;
        if (clickEffect.Alive())
        {
            go.Destroy();
            return;
        }
        clickEffect = go;
        go.Get<EffectControler>()?.Remove();
        go.SetLayer(Layers.TopUI);
        go.Active = false;
    }

    public void ShowClickEffect()
    {
        if (!clickEffect.Alive() || MyCamera.Instance?.UiCamera is not { } camera) return;
        Platform.Timers.Cancel(timerId);
        var at = camera.ScreenToWorld(new(Platform.Input.Pointer, 0));
        clickEffect.Active = false;
        clickEffect.Position = at with { Z = 0 };
        clickEffect.SetDown();
        clickEffect.Active = true;
        timerId = Platform.Timers.After(MarkerTime, HideMarker);
    }

    static void HideMarker()
    {
        timerId = 0;
        if (clickEffect.Alive()) clickEffect.Active = false;
    }
}
