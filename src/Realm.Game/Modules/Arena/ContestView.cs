namespace Realm.Game.Modules.Arena;

/// <summary>
/// The end of a contest. Whoever has lost is shown ways to grow, whoever has won may look at what the other wears; after five seconds it leads
/// out by itself.
/// </summary>
public sealed class ContestView : BaseView<ContestView>
{
    const int Seconds = 5;

    public override string url => "UI/Contest/ContestView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsLazyUI => true;

    [Child("success")]        SceneObject success;
    [Child("success/btn")]    Button btn;
    [Child("success/strong")] UIGrid strong;

    DuelResult sheet = null!;
    public bool result { get; private set; }
    int downTime = Seconds, vpId;

    public void OpenView(bool result)
    {
        this.result = result;
        OpenView();
    }

    public override void Init()
    {
        sheet = new(success);
        btn.onClick = _ =>
        {
            DuelResult.Leave();
            // While the hero guards a friend's power it may not go yet.
            if (!TransPowerMode.Instance.IsHook) CloseView();
        };
    }

    public override void HandleAfterOpenView()
    {
        success.Active = true;
        (vpId, downTime) = (0, Seconds);
        sheet.Show(result, Word(result ? "ContestView_300" : "ContestView_600") + DuelResult.FoeName);
        sheet.Count("ContestView_100", downTime, "ContestView_200");
        vpId = Opening.Repeat(1, 1, Seconds, CountDown);
        WayToGrow.Fill(strong, DuelResult.Leave);
        PetMode.Instance.needGetMainInfo = true;
    }

    void CountDown()
    {
        downTime--;
        if (downTime == 0) DuelResult.Leave();
        if (result) sheet.Count("ContestView_400", downTime, "ContestView_500");
        else sheet.Count("ContestView_700", downTime, "ContestView_800");
    }

    public override void OnEscape() => btn.PressByKey();
    public override void OnReturn() => btn.PressByKey();

    public override void HandleBeforeCloseView()
    {
        Platform.Timers.Cancel(vpId);
        vpId = 0;
        base.HandleBeforeCloseView();
    }
}
