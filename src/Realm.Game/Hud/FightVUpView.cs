namespace Realm.Game.Hud;

/// <summary>Counts up by how much the player's power grew.</summary>
public class FightVUpView : BaseView<FightVUpView>
{
    const float Stay = 2, BelowTitle = 130;
    const string Effect = "10488", Sound = "131102", Letters = "f_";

    /// <summary>Seconds before the next number shows.</summary>
    public static float vpT = 1;

    public override string url => "UI/Main/FightVUpView.assetbundle";
    public override Kind Kind => Kind.Power;
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IgnoresKeys => true;
    public override bool IsCloseCantrol => false;
    public override bool waiting => false;

    [Child("lab_")]      UILabel label;
    [Child("go_effect")] EffectSlot effectGo;

    readonly PowerRoll roll = new();
    /// <summary>The gain that is shown, and those that came meanwhile.</summary>
    long fightv, lastFight;
    double timer;
    int vpId;

    /// <summary>Gains that come while a number stands are shown after it, as one.</summary>
    public void OpenView(long addFightV)
    {
        if (ChapterView.Instance.IsOpened) return;
        if (HasTurn)
        {
            lastFight += addFightV;
            return;
        }
        // A gain whose timer has gone belongs to a character who has left.
        fightv = Platform.Timers.IsPending(vpId) || IsOpened ? fightv + addFightV : addFightV;
        Platform.Timers.Cancel(vpId);
        vpId = Main.Session.After(vpT, OpenView);
        vpT = 1;
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        SoundMgr.Instance.PlayUIAudio(Sound);
        MoveDown(TitleView.Instance.RoleTitleViewOpenState() ? BelowTitle : 0);
        effectGo.Play(Effect);
        Begin();
    }

    void Begin()
    {
        // What came while it waited is counted already.
        Platform.Timers.Cancel(vpId);
        roll.Start(fightv);
        timer = Platform.Clocks.Game;
    }

    public void MoveDown(float v)
    {
        if (IsOpened && gameObject is { } window) window.LocalPosition = window.LocalPosition with { X = 0, Y = -v };
    }

    public void ShowNext()
    {
        (fightv, lastFight) = (lastFight, 0);
        Begin();
    }

    /// <summary>A result, or the ways back to life, have opened beneath it: all of it is told when the player has done with them.</summary>
    void Postpone()
    {
        long gain = fightv + lastFight;
        CloseView();
        OpenView(gain);
    }

    public override void Update()
    {
        if ((Unasked.Now & (Busy.Result | Busy.Question)) != 0)
        {
            Postpone();
            return;
        }
        if (Platform.Clocks.Game - timer <= Stay)
        {
            if (roll.Step()) label.text = ConvertToColorStr($"+{roll.Shown}", Letters);
        }
        else if (lastFight != 0) ShowNext();
        else CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        // Closed by a logout, it forgets what was still to be shown.
        (fightv, lastFight, vpId) = (0, 0, 0);
        label.text = ConvertToColorStr("+1", Letters);
        base.HandleBeforeCloseView();
    }

    /// <summary>Names of the letters as pictures.</summary>
    public static string ConvertToColorStr(string val, string colorPrefix) => VoUtils.ConvertToColorStr(val, colorPrefix);
}
