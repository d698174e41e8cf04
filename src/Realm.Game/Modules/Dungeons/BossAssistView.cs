namespace Realm.Game.Modules.Dungeons;

/// <summary>A member of the player's guild has won the boss. It leads out after a countdown.</summary>
public sealed class BossAssistView : BaseView<BossAssistView>
{
    const int None = -1;

    public override string url => "UI/Copy/BossAssistView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;

    [Child("bg/lab_name")]                 UILabel lab_name;
    [Child("btn_head/sp_headIcon")]        UISprite sp_headIcon;
    [Child("btn_continue")]                Button btn_continue;
    [Child("btn_continue/lab_exitSecond")] UILabel lab_exitSecond;

    readonly SecondBeat time = new(byRealTime: false);
    int exitTime = None;
    string name = "", customIcon = "";

    public void OpenView(string name, string customIcon, int exitTime)
    {
        (this.name, this.customIcon, this.exitTime) = (name, customIcon, exitTime);
        OpenView();
    }

    public override void Init() => btn_continue.onClick = _ => Exit();

    public override void HandleAfterOpenView()
    {
        lab_name.text = Word("BossAssistView_100", UILabel.Literal(name));
        if (customIcon.Length > 0) sp_headIcon.SetHeadIcon(customIcon, isCircle: false);
    }

    public override void Update()
    {
        if (exitTime < 0 || !time.IsDue()) return;
        if (--exitTime < 0) Exit();
        else lab_exitSecond.text = Word("BossAssistView_200") + exitTime + Word("BossAssistView_300");
    }

    public void Exit()
    {
        ViewManager.CloseAllView();
        CopyMode.Instance.ApplyQuitCopy(false, 0, 0, 0);
    }

    public override void OnEscape() => btn_continue.PressByKey();
    public override void OnReturn() => btn_continue.PressByKey();

    public override void HandleBeforeCloseView()
    {
        exitTime = None;
        base.HandleBeforeCloseView();
    }
}
