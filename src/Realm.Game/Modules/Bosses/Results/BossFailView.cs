namespace Realm.Game.Modules.Bosses.Results;

/// <summary>Somebody else's boss has fallen. It leads back to town after a countdown.</summary>
public sealed class BossFailView : BaseView<BossFailView>
{
    const int UsualTime = 10, None = -1;
    const uint Town = 10000;

    public override string url => "UI/Copy/BossFailView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("lab_winer")]                   UILabel lab_winer;
    [Child("lab_desc")]                    UILabel lab_desc;
    [Child("btn_head")]                    Button btn_head;
    [Child("btn_head/sp_headIcon")]        UISprite sp_headIcon;
    [Child("btn_continue")]                Button btn_continue;
    [Child("btn_continue/lab_exitSecond")] UILabel lab_exitSecond;

    readonly SecondBeat time = new(byRealTime: false);
    string winer = "", customIcon = "";
    ulong winerId;
    byte bossType;
    bool isWiner;
    int exitTime = UsualTime;

    public void OpenView(string winer, ulong winerId, byte bossType, bool isWiner, string customIcon, int exitTime)
    {
        (this.winer, this.winerId, this.bossType, this.isWiner, this.customIcon, this.exitTime) = (winer, winerId, bossType, isWiner, customIcon, exitTime);
        OpenView();
    }

    public override void Init()
    {
        btn_continue.onClick = _ => Leave();
        btn_head.onClick = _ => OtherInfoView.Instance.OpenView(winerId);
    }

    public override void DisposeLangText() => lab_desc.text = Word("BossFailView_100");

    public override void HandleAfterOpenView()
    {
        lab_winer.text = Word("BossFailView_400", "[eedf73]", UILabel.Literal(winer));
        if (customIcon.Length > 0) sp_headIcon.SetHeadIcon(customIcon, isCircle: false);
    }

    public override void Update()
    {
        if (exitTime < 0 || !time.IsDue()) return;
        if (exitTime > 0) lab_exitSecond.text = Word("BossFailView_200") + --exitTime + Word("BossFailView_300");
        else Leave();
    }

    void Leave()
    {
        exitTime = None;
        ViewManager.CloseAllView();
        MapMode.Instance.changeScene(Town, true, 0, 0, 0, null, false, false, true);
    }

    public override void OnEscape() => btn_continue.PressByKey();
    public override void OnReturn() => btn_continue.PressByKey();

    public override void HandleBeforeCloseView()
    {
        (exitTime, winer, customIcon, winerId, bossType, isWiner) = (UsualTime, "", "", 0, 0, false);
        base.HandleBeforeCloseView();
    }
}
