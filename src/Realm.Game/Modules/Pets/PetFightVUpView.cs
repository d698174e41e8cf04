namespace Realm.Game.Modules.Pets;

/// <summary>Counts up by how much a pet's power grew. Gains of the same second are told as one.</summary>
public sealed class PetFightVUpView : BaseView<PetFightVUpView>
{
    const float Wait = 1, Stay = 2;
    const string Effect = "10488", Letters = "f_";

    public override string url => "UI/Main/PetFightVUpView.assetbundle";
    public override Kind Kind => Kind.Power;
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IgnoresKeys => true;
    public override bool IsCloseCantrol => false;
    public override bool waiting => false;

    [Child("lab_")]      UILabel lab_;
    [Child("go_effect")] EffectSlot go_effect;

    readonly PowerRoll roll = new();
    /// <summary>The gain that is shown or waits, and those that came while it showed.</summary>
    uint fightv, lastFight;
    ulong owner;
    double timer;
    int vpId;

    public void OpenView(uint addFightV)
    {
        if (ChapterView.Instance.IsOpened) return;
        if (HasTurn)
        {
            lastFight += addFightV;
            return;
        }
        // What was still to be told to another character is nobody's news.
        if (owner != MeVo.instance.Id) (owner, fightv, lastFight) = (MeVo.instance.Id, 0, 0);
        fightv += addFightV;
        Platform.Timers.Cancel(vpId);
        vpId = Main.Session.After(Wait, OpenView);
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        ShowEffect();
        Begin();
    }

    public void ShowEffect() => go_effect.Play(Effect);
    public void DestroyEffect() => go_effect.Stop();

    void Begin()
    {
        // What came while it waited is counted already.
        Platform.Timers.Cancel(vpId);
        roll.Start(fightv);
        timer = Platform.Clocks.Game;
    }

    public void ShowNext()
    {
        (fightv, lastFight) = (lastFight, 0);
        Begin();
    }

    public override void Update()
    {
        base.Update();
        if (Platform.Clocks.Game - timer > Stay)
        {
            if (lastFight == 0)
            {
                CloseView();
                return;
            }
            ShowNext();
        }
        if (roll.Step()) lab_.text = ConvertToColorStr($"+{roll.Shown}", Letters);
    }

    public override void HandleBeforeCloseView()
    {
        (fightv, vpId) = (0, 0);
        lab_.text = ConvertToColorStr("+1", Letters);
        DestroyEffect();
        base.HandleBeforeCloseView();
    }

    /// <summary>Names of the letters as pictures.</summary>
    public string ConvertToColorStr(string val, string colorPrefix) => FightVUpView.ConvertToColorStr(val, colorPrefix);
}
