namespace Realm.Game.Hud;

/// <summary>Counts up by how much the player's power grew.</summary>
public class FightVUpView : BaseView<FightVUpView>
{
    const float Stay = 2, Step = 0.05f, BelowTitle = 130;
    const string Effect = "10488";
    const int Steps = 9;

    /// <summary>Seconds before the next number shows.</summary>
    public static float vpT = 1;

    public override string url => "UI/Main/FightVUpView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IgnoresKeys => true;
    public override bool IsCloseCantrol => false;
    public override bool waiting => false;

    [Child("lab_")] UILabel label;
    [Child("go_effect")] EffectSlot effectGo;

    long fightv, lastFight, shown;
    int times;
    double since, nextStep;
    int pending;

    /// <summary>Gains that come while a number stands are shown after it, as one.</summary>
    public void OpenView(long gain)
    {
        if (ChapterView.Instance.IsOpened) return;
        if (IsOpened)
        {
            lastFight += gain;
            return;
        }
        // What was still waiting when a logout came belongs to the character who has left.
        fightv = Platform.Timers.IsPending(pending) ? fightv + gain : gain;
        Platform.Timers.Cancel(pending);
        pending = Platform.Timers.After(vpT, OpenView, Main.Session);
        vpT = 1;
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        SoundMgr.Instance.PlayUIAudio("131102");
        MoveDown(TitleView.Instance.RoleTitleViewOpenState() ? BelowTitle : 0);
        effectGo.Play(Effect);
        Begin();
    }

    void Begin()
    {
        (shown, times, since, nextStep) = (0, 0, Platform.Clocks.Game, 0);
    }

    public void MoveDown(float v)
    {
        if (IsOpened) gameObject?.LocalPosition = new(0, -v, 0);
    }

    public void ShowNext()
    {
        (fightv, lastFight) = (lastFight, 0);
        Begin();
    }

    public override void Update()
    {
        double now = Platform.Clocks.Game;
        if (now - since > Stay)
        {
            if (lastFight != 0) ShowNext();
            else CloseView();
            return;
        }
        if (shown == fightv || now < nextStep) return;
        nextStep = now + Step;
        // Nine equal steps and the rest; small gains one by one.
        shown += fightv < Steps ? 1 : times++ < Steps ? fightv / Steps : fightv % Steps;
        label.text = ConvertToColorStr($"+{shown}", "f_");
    }

    public override void HandleBeforeCloseView()
    {
        // Closed by a logout, it forgets what was still to be shown.
        fightv = lastFight = 0;
        label.text = ConvertToColorStr("+1", "f_");
        base.HandleBeforeCloseView();
    }

    /// <summary>Names of the letters as pictures.</summary>
    public static string ConvertToColorStr(string val, string colorPrefix) => string.Concat(val.Where(letter => letter != ' ').Select(letter => colorPrefix + letter));
}
