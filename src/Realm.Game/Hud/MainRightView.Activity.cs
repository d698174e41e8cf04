/*
 * Drives the button for the first activity in LimitActFastModel, with its bubble, its glow and the
 * pictures that fly into it. SetLimitActState decides whether the button is there; ShowNewAct sets
 * name, bubble and mark by whether the activity runs. Countdown messages use the same bubble.
 * FlyToLimitActBtn works apart from these and keeps its flyer in target, which is destroyed when
 * the view closes.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Hud;

// The button of the timed activity that runs now, or is the next to begin.
public sealed partial class MainRightView
{
    const string ActivityGlow = "30060";
    /// <summary>
    /// The flyer outlives its flight by 0.1, so it arrives before it is destroyed.
    /// </summary>
    const float FlightSeconds = 0.3f, FlyerLife = 0.4f, FlyerEndSize = 0.15f;

    [Child("btn_limitAct")]                  Button btn_limitAct;
    [Child("btn_limitAct/glow")]             EffectSlot limitEffectGo;
    [Child("btn_limitAct/icon")]             public UISprite sp_limitAct;
    [Child("btn_limitAct/name")]             UILabel lab_limitAct;
    [Child("btn_limitAct/hhhd")]             SceneObject hhhd_limitAct;
    [Child("btn_limitAct/go_talk")]          TweenScale limitTalkAnim;
    [Child("btn_limitAct/go_talk/lab_talk")] UILabel lab_talk;

    /// <summary>What is flying into the button.</summary>
    SceneObject? target;

    static SysCrontabActivity? FirstActivity => LimitActFastModel.Instance.Has() ? LimitActFastModel.Instance.GetFrist() : null;

    static bool IsRunning(SysCrontabActivity activity) => ExperienceMode.GetActivityState(activity.key) == ExperienceMode.Running;

    void SetLimitActState()
    {
        var first = FirstActivity;
        btn_limitAct.Owner.Active = first != null && MapParser.Instance is { IsExpCopy: false, IsPvpSoloMap: false };
        if (first == null) LimitActFastView.Instance.CloseView();
        else lab_limitAct.text = first.name;
        // This clears the mark but does not set it: whether a running activity is still new
        // depends on model.clicked, which ShowNewAct reads.
        if (first == null || !IsRunning(first)) MarkActivity(false);
    }

    void ShowNewAct()
    {
        var (model, first) = (LimitActFastModel.Instance, FirstActivity);
        bool runs = first != null && IsRunning(first);
        // Turns the button off but not on, so that the map conditions in SetLimitActState are not
        // overruled.
        if (first == null) btn_limitAct.Owner.Active = false;
        else lab_limitAct.text = first.name;
        // In a dungeon the bubble would lie over what one fights, and nobody leaves it for that.
        if (runs && model.showTalk && !MapControl.Instance.IsFighting) ShowActDesc(Word("MainRightView_600", first!.name));
        else limitTalkAnim.Owner.Active = false;
        MarkActivity(runs && !model.clicked);
    }

    void MarkActivity(bool isNew)
    {
        hhhd_limitAct.Active = isNew;
        limitEffectGo.Show(ActivityGlow, isNew);
    }

    void ShowCountdown(SysCrontabActivity activity)
    {
        // A start at 1000 with the server at 910 leaves 90. A start already past gives a negative
        // number, which is shown as 0.
        long left = (long)ExperienceMode.Instance.GetLimitActBeginTime(activity.key) - ServerTime.Instance.Timestamp;
        ShowActDesc(Word("MainRightView_500", activity.name, TimeUtil.GetTimeMmss((int)Math.Max(0, left))));
    }

    void ShowActDesc(string desc)
    {
        (limitTalkAnim.Owner.Active, lab_talk.text) = (true, desc);
        limitTalkAnim.Restart();
    }

    void OnLimitActBtnClick(SceneObject go)
    {
        LimitActFastModel.Instance.SetClickedTrue();
        LimitActFastView.Instance.OpenView();
    }

    /// <summary>Lets the picture of an activity vanish into the button, from a place on the screen. It is destroyed in any case.</summary>
    public void FlyToLimitActBtn(SceneObject go, float offset_x, float offset_y, float offset_z)
    {
        // The method takes over go. Alive is asked of target, not null, because target keeps its
        // reference after a landing; one flyer at a time is let through.
        if (!IsOpened || gameObject is not { } panel || !btn_limitAct.Owner.ActiveInTree || target.Alive())
        {
            go.Destroy();
            return;
        }
        target = go;
        // The parent comes first, because the local position set next is relative to it. An X of
        // 300 with the panel at 200 becomes 100.
        go.SetParent(btn_limitAct.Owner.Parent);
        var from = go.LocalPosition = new(offset_x - panel.LocalPosition.X, offset_y - panel.LocalPosition.Y, 0);
        go.LocalScale = Vector3.One;
        TweenUtils.AddTweenPositionComponent(go, from, btn_limitAct.Owner.LocalPosition, FlightSeconds);
        TweenUtils.AddTweenScaleComponent(go, Vector3.One, new(FlyerEndSize), FlightSeconds);
        Opening.After(FlyerLife, go.Destroy);
    }
}
