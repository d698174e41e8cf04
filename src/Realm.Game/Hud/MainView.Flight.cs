using System.Collections;
using Realm.Engine.Motion;

namespace Realm.Game.Hud;

// A function has opened: the screen clears, a banner names it, and its icon flies to its button.
public sealed partial class MainView
{
    /// <summary>The panels that <see cref="GetPos"/> tells apart.</summary>
    const int AtTopRight = 0, AtBottomRight = 1, AtTopLeft = 2, AtSkills = 3, AtBottom = 4;
    const int DeepestButton = 4;
    const float BannerSeconds = 1, TakeOffSeconds = 0.3f, FlightSeconds = 1, RestSeconds = 0.5f;
    /// <summary>The icon is as large as a button, and its disc larger: it shrinks to a button on its way.</summary>
    const float LandedScale = 0.6f;
    /// <summary>So long it waits for the end of a hunt or of much clicking, which may go on for hours.</summary>
    const double Patience = 15;
    const string BannerSound = "131109";
    static readonly Vector3 takeOff = new(0, -12, 0);

    [Child("funOpen")]                   SceneObject funOpen;
    [Child("funOpen/container")]         SceneObject funBanner;
    [Child("funOpen/container/Texture")] UITextureLoader funPicture;
    [Child("funOpen/container/name")]    UILabel funName;
    [Child("funOpen/flyIcon")]           UISprite flyIcon;

    public int GetPos(SceneObject go)
    {
        var above = go.Parent;
        for (int level = 0; level < DeepestButton && above != null; level++, above = above.Parent)
        {
            if (above == MainBottomRightView.Instance.gameObject) return AtBottomRight;
            if (above == MainTopLeftView.Instance.gameObject) return AtTopLeft;
            if (above == FindChild("skillbtns")) return AtSkills;
            if (above == MainBottomView.Instance.gameObject) return AtBottom;
        }
        return AtTopRight;
    }

    [OutlivesWindow]
    public IEnumerator ShowFunFlyIcon(SysFunctionTrailerVo trailerVo, FunOpenVo vo)
    {
        int pos = GetPos(vo.Target);
        double patience = Platform.Clocks.Game + Patience;
        do
        {
            yield return null;
            // Whoever clicks a lesson away has a finger on the next button, which must not vanish below it.
            if (GuideScriptManager.IsInGuide) patience = Platform.Clocks.Game + Patience;
        }
        while (FlightMustWait(pos, vo.Target, Platform.Clocks.Game < patience));

        // Not before: nobody may stand among monsters without a hand to fight for as long as it has to wait.
        var (fights, prey, errand) = (false, (TaskMonsterVo?)null, (TaskVo?)null);
        double since = Platform.Clocks.Real;
        if (AppMap.Instance.me is { } me && MapParser.Instance.IsWildMap)
        {
            (fights, prey, errand) = (me is { IsHalfAI: true, Defends: false }, me.TaskMonster, TaskUtil.Errand);
            me.StopMove();
            me.SetHalfAi(false);
        }
        bool isHide;
        FunOpenMgr.Instance.IsRunning = true;
        ViewManager.HidePrevFullUI(this, true);
        try
        {
            ShowFunBanner(trailerVo);
            yield return null;
            ShowFlyIcon(vo.Target);
            yield return new WaitSeconds(BannerSeconds);
            isHide = MakeRoom(pos, vo);
            TakeOff(vo.Target, () => Land(trailerVo, vo.Target, pos));
            yield return new WaitSeconds(FlightSeconds + RestSeconds);
        }
        finally
        {
            // Also when the flight is stopped.
            PutFlightAway();
            ViewManager.ShowPrevFullUI();
            CheckButtonsAgain();
        }
        if (HandOverToGuide(trailerVo, vo.Target)) yield break;
        if (fights) FightOn(prey);
        else if (errand != null) WalkOn(errand, since);
        if (!isHide) yield break;
        if (pos == AtTopRight) MainTopRightView.Instance.SetActive(false);
        else MainBottomRightView.Instance.reset();
    }

    /// <summary>The hero does not stand still among the monsters that it was hunting, unless a quest has called it away.</summary>
    static void FightOn(TaskMonsterVo? prey)
    {
        if (!MapParser.Instance.IsWildMap || IsFulfilled(prey)
            || AppMap.Instance.me is not { IsHalfAI: false, HasStopped: false, ActState: not ActionState.RUN } me) return;
        me.SetHalfAi(true);
        me.SetTaskMonster(prey);
    }

    /// <summary>Its last prey has fallen during the flight, and the story goes on. Side quests end no hunt.</summary>
    static bool IsFulfilled(TaskMonsterVo? prey) => prey != null && TaskModel.Instance.GetTaskVoById(prey.TaskId) is not { IsUnderWay: true }
        && BaseDataMgr.instance.GetSysTaskVo(prey.TaskId) is { type: var type } && !TaskVo.CheckIsZhiXian((TaskType)type);

    /// <summary>Nor halfway to where a quest was leading it, unless the player has steered since.</summary>
    static void WalkOn(TaskVo errand, double since)
    {
        if (AppMap.Instance.me is { HasStopped: false, ActState: ActionState.IDLE or ActionState.IDLECITY } me && me.MoveByDirectTime < since
            && !ViewManager.hasOpen && TaskModel.Instance.GetTaskVoById(errand.TaskId) == errand) TaskUtil.DoTask(errand);
    }

    bool FlightMustWait(int pos, SceneObject target, bool isPatient) => !IsOpened || IsGreeting || pos == AtTopRight && MainTopRightView.Instance.IsHidden(target)
        // It puts windows away for as long as it lasts: not one that has just been opened.
        || (Unasked.Now & ~Busy.Window & (isPatient ? Busy.All : ~Busy.Blows)) != 0 || isPatient && (UIEvents.currentTouch.isDown || !Unasked.HasSettled)
        || GuideScriptManager.IsInGuide || Unasked.ComesBefore(Kind.Power);

    void ShowFunBanner(SysFunctionTrailerVo function)
    {
        funOpen.Active = funBanner.Active = true;
        SoundMgr.Instance.PlayUIAudio(BannerSound, 0, false);
        funPicture.Execute();
        funName.text = function.title;
        flyIcon.spriteName = function.icon;
        (flyIcon.Owner.LocalPosition, flyIcon.Owner.Active) = (takeOff, false);
    }

    void ShowFlyIcon(SceneObject target)
    {
        (flyIcon.Owner.Active, flyIcon.Owner.LocalScale) = (true, Vector3.One);
        if (target.Find("background")?.Get<UIWidget>() is { } ground) (flyIcon.width, flyIcon.height) = (ground.width, ground.height);
        else flyIcon.MakePixelPerfect();
    }

    /// <returns>Whether the button's panel was folded away.</returns>
    static bool MakeRoom(int pos, FunOpenVo vo)
    {
        bool folded = false;
        switch (pos)
        {
            case AtTopRight:
                folded = !MainTopRightView.Instance.IsActive;
                MainTopRightView.Instance.QuickShowIcons();
                if (vo.IsNewOpend) MainTopRightView.Instance.AddFlyTargetButton(vo.Target);
                break;
            case AtBottomRight:
                folded = MainBottomRightView.Instance.IsHideIcon;
                MainBottomRightView.Instance.QuickSetIconsVisible(true);
                if (vo.IsNewOpend) MainBottomRightView.Instance.AddFlyTargetButton(vo.Target);
                break;
            case AtBottom when vo.IsNewOpend:
                MainBottomView.Instance.AddFlyTargetButton(vo.Target);
                break;
        }
        return folded;
    }

    void TakeOff(SceneObject target, Action landed)
    {
        funBanner.Active = false;
        var (icon, place) = (flyIcon.Owner, funOpen.ToLocal(target.Position) with { Z = 0 });
        var move = TweenUtils.AddTweenPositionComponent(icon, takeOff, place, FlightSeconds, run: false, Ease.EaseInOut);
        var shrink = TweenUtils.AddTweenScaleComponent(icon, Vector3.One, new(LandedScale), FlightSeconds, run: false);
        move.delay = shrink.delay = TakeOffSeconds;
        move.onFinished.Set(landed);
        move.Restart();
        shrink.Restart();
    }

    void Land(SysFunctionTrailerVo function, SceneObject target, int pos)
    {
        if (pos != AtTopLeft) target.Active = true;
        PutFlightAway();
        FunOpenMgr.ResumeQuests();
        if (function.guide == 0) return;
        GuideScriptManager.Instance.BeginScript(function.guide);
        FunOpenMgr.Instance.ClearGuide(function.guide);
    }

    void PutFlightAway()
    {
        if (!funOpen.Alive()) return;
        flyIcon.Owner.Get<TweenPosition>()?.Enabled = false;
        flyIcon.Owner.Get<TweenScale>()?.Enabled = false;
        funOpen.Active = false;
    }

    static bool HandOverToGuide(SysFunctionTrailerVo function, SceneObject target)
    {
        if (FunOpenMgr.Instance.OnRunEndHandler()) return true;
        if (!GuideScriptManager.Instance.TriggerGuide(function.id, TriggerType.FunOpen)) return false;
        if (!target.Active) target.Find("background")?.Active = true;
        return target.Active = true;
    }
}
