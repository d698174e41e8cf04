using System.Collections;
using Realm.Engine.Motion;

namespace Realm.Game.Hud;

/// <summary>Celebrates a gain of experience: counts it up if asked to, then lets a light fly into the bar, which fills.</summary>
public sealed class addExpView : BaseView<addExpView>
{
    const int TopLevel = 260, Steps = 9;
    const float Rhythm = 0.1f, CountingStarts = 0.5f, Reading = 1, Leaving = 0.4f, Flight = 1.2f;

    public override string url => "UI/Main/addExpView.assetbundle";
    public override Kind Kind => Kind.Power;
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool IgnoresKeys => true;
    public override bool isDestroy => true;
    public override bool waiting => false;

    [Child("view")] TweenScale view;
    [Child("view/bg")] UIWidget ground;
    [Child("view/bg/title")] UILabel title;
    [Child("view/lvlUp")] SceneObject go_lvlUp;
    [Child("view/lvlUp/lvl")] UILabel lab_lvlUp;
    [Child("view/addExp")] UILabel lab_exp;
    [Child("go_exp")] UIWidget go_exp;

    byte canUpLvl;
    ulong Exp, tempAddExp;
    bool showView, isCounting, isUnderWay, isAwaited;
    double nextTime_zl;
    TaskHandle? ShowEffectTask;

    /// <summary>It counts up a gain, and needs the middle of the screen for it.</summary>
    public bool ShowsGain => IsOpened && showView;

    /// <param name="CurExp">What the player had before the gain, at the level <paramref name="lvl"/>.</param>
    /// <param name="action">Runs when the bar has filled, or when that is given up.</param>
    /// <param name="ShowEffect">Whether the gain is counted up first.</param>
    public void OpenView(ulong exp, ulong CurExp, int lvl, Action? action, bool ShowEffect)
    {
        if (IsOpened)
        {
            // A gain that is still being shown ends here, with what waits for it, and leaves no window behind.
            CloseView();
            Instance.OpenView(exp, CurExp, lvl, action, ShowEffect);
            return;
        }
        (Exp, showView, isAwaited) = (exp, ShowEffect, action != null);
        int levels = LevelsGained(exp, CurExp, lvl);
        canUpLvl = (byte)(levels >= 2 && MeVo.instance.Level == TopLevel ? 0 : Math.Min(levels, byte.MaxValue));
        MainExp.Instance.HoldFor(action);
        isUnderWay = true;
        OpenView();
        if (!IsOpened) GiveUp();
    }

    /// <summary>A level ends when there is more than it takes.</summary>
    public static int LevelsGained(ulong gain, ulong held, int level)
    {
        int levels = 0;
        UInt128 all = (UInt128)held + gain;
        while (BaseDataMgr.instance.GetDataById<SysRoleGrowUp>((uint)(level + levels)) is { } record && all > record.exp_level)
        {
            all -= record.exp_level;
            levels++;
        }
        return levels;
    }

    public override void HandleAfterOpenView()
    {
        GameUtils.CreateEffect(null, true, "10610", go_exp.Owner, go_exp);
        view.Owner.Active = showView;
        if (showView) ShowGain();
        else Fly(0);
        base.HandleAfterOpenView();
    }

    void ShowGain()
    {
        bool rises = canUpLvl > 0;
        GameUtils.CreateEffect(null, true, "10612", title.Owner, title);
        title.text = LanguageManager.GetWord(rises ? "addExpView.LevelUp" : "addExpView.Experience");
        ground.height = rises ? 316 : 190;
        title.Owner.LocalPosition = new(0, rises ? 108 : 48, 0);
        go_lvlUp.Active = rises;
        if (rises)
        {
            lab_lvlUp.text = $"+{canUpLvl}";
            lab_lvlUp.Owner.Get<TweenScale>()?.PlayForward();
        }
        lab_exp.Owner.LocalPosition = new(0, rises ? -90 : -20, 0);
        lab_exp.text = "0";
        (tempAddExp, isCounting, nextTime_zl) = (0, true, Platform.Clocks.Game + CountingStarts);
    }

    public override void Update()
    {
        double now = Platform.Clocks.Game;
        if (!isCounting || now < nextTime_zl) return;
        nextTime_zl = now + Rhythm;
        // Small gains one by one, others in equal steps and the rest.
        tempAddExp = Math.Min(Exp, tempAddExp + (Exp <= 2 * Steps ? 1 : Exp / Steps));
        lab_exp.text = Word("addExpView.Gain", tempAddExp);
        if (tempAddExp < Exp) return;
        isCounting = false;
        Fly(Reading);
    }

    // ---- the light

    void Fly(float pause) => ShowEffectTask = Main.Session.Start(ShowEffect(pause));

    IEnumerator ShowEffect(float pause)
    {
        if (pause > 0)
        {
            yield return new WaitSeconds(pause);
            view.PlayForward();
        }
        yield return new WaitSeconds(Leaving);
        if (MainExp.Instance is { isInited: true, gameObject: not null } bar)
        {
            go_exp.Owner.Active = true;
            TweenPosition.Begin(go_exp.Owner, Flight, bar.go_effect.Position, true).method = Ease.QuadIn;
            yield return new WaitSeconds(Flight);
        }
        (ShowEffectTask, isUnderWay) = (null, false);
        // While a change of class holds the player's level back the bar stays as it is.
        if (ChangeJobTaskModel.Instance.IsHeldBack && isAwaited) MainExp.Instance.HoldFor(null);
        else MainExp.Instance.UpdateSettlement(canUpLvl);
        CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        isCounting = false;
        ShowEffectTask?.Stop();
        ShowEffectTask = null;
        base.HandleBeforeCloseView();
    }

    public override void CloseView()
    {
        base.CloseView();
        GiveUp();
    }

    /// <summary>Where the light does not arrive, nobody else would let the bar go on.</summary>
    void GiveUp()
    {
        if (!isUnderWay) return;
        isUnderWay = false;
        MainExp.Instance.EndSettlement();
    }
}
