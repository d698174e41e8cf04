/*
 * Shows who won the boss and takes the player back to town. OpenView has to store the winner, the
 * icon and the exit time before it opens the view, because HandleAfterOpenView fills the labels
 * from those fields. ShowTime writes the seconds left, and Leave changes the scene to Town.
 */
namespace Realm.Game.Modules.Bosses.Results;

/// <summary>Somebody else's boss has fallen. It leads back to town.</summary>
public sealed class BossFailView : LeavingResultView<BossFailView>
{
    const uint Town = 10000;

    public override string url => "UI/Copy/BossFailView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("lab_winer")]                   UILabel lab_winer;
    [Child("lab_desc")]                    UILabel lab_desc;
    [Child("btn_head")]                    Button btn_head;
    [Child("btn_head/sp_headIcon")]        UISprite sp_headIcon;
    [Child("btn_continue/lab_exitSecond")] UILabel lab_exitSecond;

    string winer = "", customIcon = "";
    ulong winerId;
    byte bossType;
    bool isWiner;

    public void OpenView(string winer, ulong winerId, byte bossType, bool isWiner, string customIcon, int exitTime)
    {
        (this.winer, this.winerId, this.bossType, this.isWiner, this.customIcon, this.exitTime) = (winer, winerId, bossType, isWiner, customIcon, exitTime);
        OpenView();
    }

    public override void Init()
    {
        base.Init();
        // The id is read at the tap, not when the handler is set, so one handler serves whichever
        // winner was passed last.
        btn_head.onClick = _ => OtherInfoView.Instance.OpenView(winerId);
    }

    public override void DisposeLangText() => lab_desc.text = Word("BossFailView_100");

    public override void HandleAfterOpenView()
    {
        // The colour tag has to act as markup, but the name is a player's own text and goes
        // through Literal.
        lab_winer.text = Word("BossFailView_400", "[eedf73]", UILabel.Literal(winer));
        // Without a custom icon the sprite keeps the picture it has.
        if (customIcon.Length > 0) sp_headIcon.SetHeadIcon(customIcon, isCircle: false);
    }

    protected override void ShowTime(int seconds) => lab_exitSecond.text = Word("BossFailView_200") + seconds + Word("BossFailView_300");
    protected override void Leave() => MapMode.Instance.changeScene(Town);

    public override void HandleBeforeCloseView()
    {
        (winer, customIcon, winerId, bossType, isWiner) = ("", "", 0, 0, false);
        base.HandleBeforeCloseView();
    }
}
