namespace Realm.Game.Modules.Arena;

/// <summary>
/// The end of a contest. Whoever has lost is shown ways to grow, whoever has won may look at what the other wears; after five seconds it leads
/// out by itself.
/// </summary>
public sealed class ContestView : BaseView<ContestView>
{
    const int Seconds = 5;
    static readonly Color32 wonText = Color32.Rgb(0xD09B02), lostText = Color32.Rgb(0x0D7EA8), wonEdge = Color32.Rgb(0xB56607), lostEdge = Color32.Rgb(0x303030);

    public override string url => "UI/Contest/ContestView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsLazyUI => true;

    [Child("success")]                 SceneObject success;
    [Child("success/info/0/Head")]     UISprite myHead;
    [Child("success/info/0/Name")]     UILabel myName;
    [Child("success/info/0/power")]    UILabel myPower;
    [Child("success/info/1")]          Button other;
    [Child("success/info/1/Head")]     UISprite otherHead;
    [Child("success/info/1/Name")]     UILabel otherName;
    [Child("success/info/1/power")]    UILabel otherPower;
    [Child("success/btn")]             Button btn;
    [Child("success/btn/background")]  UISprite buttonGround;
    [Child("success/btn/label")]       UILabel buttonLabel;
    [Child("success/none")]            UILabel none;
    [Child("success/win")]             SceneObject win;
    [Child("success/fail")]            SceneObject fail;
    [Child("success/bg/desc")]         UILabel word;
    [Child("success/bg/diban1")]       UITextureLoader picture;
    [Child("success/bg/diban1/label")] UISprite laurel;
    [Child("success/bg/diban")]        UISprite ground;
    [Child("success/desc")]            UILabel desc;
    [Child("success/strong")]          UIGrid strong;

    public bool result { get; private set; }
    int downTime = Seconds, vpId;

    static PlayerVo? Foe => ArenaMode.Instance.vsPlayerAttr;

    public void OpenView(bool result)
    {
        this.result = result;
        OpenView();
    }

    public override void Init()
    {
        btn.onClick = _ =>
        {
            Leave();
            // While the hero guards a friend's power it may not go yet.
            if (!TransPowerMode.Instance.IsHook) CloseView();
        };
        other.onClick = static _ =>
        {
            if (Foe is not { } foe) return;
            Leave();
            WayToGrow.FollowOutside(() => OtherInfoView.Instance.OpenView(foe.Id));
        };
    }

    static void Leave() => CopyMode.Instance.ApplyQuitCopy(false, 0, 0, 0);

    public override void HandleAfterOpenView()
    {
        success.Active = true;
        (vpId, downTime) = (0, Seconds);
        ShowFighter(MeVo.instance, myHead, myName, myPower);
        if (Foe is { } foe) ShowFighter(foe, otherHead, otherName, otherPower);
        ShowOutcome();
        buttonLabel.text = Word("ContestView_100") + downTime + Word("ContestView_200");
        vpId = Opening.Repeat(1, 1, Seconds, CountDown);
        WayToGrow.Fill(strong, Leave);
        PetMode.Instance.needGetMainInfo = true;
    }

    static void ShowFighter(PlayerVo vo, UISprite head, UILabel name, UILabel power)
    {
        head.SetHeadIcon(vo.custom_icon ?? "", vo.job, vo.sex, vo.ChangeJobLevel, true);
        name.SetLiteral(vo.Name ?? "");
        power.text = CommonPart.Amount(vo.FightPoint);
    }

    void ShowOutcome()
    {
        (win.Active, fail.Active, laurel.Owner.Active, none.text) = (result, !result, result, "");
        desc.text = Word(result ? "ContestView_300" : "ContestView_600") + UILabel.Literal(Foe?.Name ?? "");
        word.color = result ? wonText : lostText;
        picture.Load(result ? "UI/CommonTex/TP_ZDSL" : "UI/CommonTex/TP_ZDSB");
        ground.spriteName = result ? "TP_ditu02" : "TP_ditu03";
        buttonGround.spriteName = result ? "btn_main3" : "btn_main2";
        buttonLabel.effectColor = result ? wonEdge : lostEdge;
    }

    void CountDown()
    {
        downTime--;
        if (downTime == 0) Leave();
        buttonLabel.text = result ? Word("ContestView_400") + downTime + Word("ContestView_500") : Word("ContestView_700") + downTime + Word("ContestView_800");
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
