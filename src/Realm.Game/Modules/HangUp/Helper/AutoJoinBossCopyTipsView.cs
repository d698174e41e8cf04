/*
 * Shows a boss offer with a countdown and sends the player's answer to the server.
 * HookHelperControl hands over an offer through the OpenView with arguments, which stores it and
 * notes the time before the window opens. Update then counts down; OK and decline send timerId
 * back, and running out closes the window without an answer.
 */
namespace Realm.Game.Modules.HangUp.Helper;

/// <summary>The assistant is about to join a boss fight. Without an answer it only goes away, and the server decides.</summary>
public sealed class AutoJoinBossCopyTipsView : BaseView<AutoJoinBossCopyTipsView>
{
    const byte GuildBoss = 7;

    public override string url => "UI/SystemSetting/AutoJoinBossCopyTipsView.assetbundle";
    public override Kind Kind => Kind.Call;
    /// <summary>The server has decided.</summary>
    public override bool IsPointless => Platform.Clocks.Real - timer >= time;
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsCloseCantrol => false;

    [Child("root/lab_")]        UILabel lab_;
    [Child("root/lab_time")]    UILabel lab_time;
    [Child("root/btn_ok")]      Button btn_ok;
    [Child("root/btn_decline")] Button btn_decline;

    byte type;
    uint boss, timerId;
    int time;
    double timer;

    public void OpenView(byte type, uint boss, int time, uint timeId)
    {
        (this.type, this.boss, this.time, timerId, timer) = (type, boss, time, timeId, Platform.Clocks.Real);
        OpenView();
    }

    public override void AfterInit()
    {
        // The closing cross counts as declining, so it tells the server too, unlike the countdown.
        base.AfterInit();
        (btnClose!.onClick, btn_decline.onClick, btn_ok.onClick) = (OnCloseBtnClick, OnCloseBtnClick, OnOkBtnClick);
    }

    /// <summary>
    /// Takes off the whole seconds lost between the offer and the opening, and keeps the fraction
    /// for the next tick: an offer of 30 s opened after 4.6 s starts at 26, with 0.6 s of the next
    /// second already gone.
    /// </summary>
    public override void HandleAfterOpenView()
    {
        // The server has not waited while it had to.
        int waited = (int)(Platform.Clocks.Real - timer);
        (timer, time) = (timer + waited, time - waited);
        Show();
    }

    public void Show()
    {
        // A guild boss needs no row; another one is looked up by its id, and an unknown id gets
        // the general text.
        lab_.text = type == GuildBoss ? Word("AutoJoinBossCopyTipsView_200")
            : BaseDataMgr.instance.GetDataById<SysBossFight>(boss) is { } vo ? Word("AutoJoinBossCopyTipsView_300", vo.boss_place, vo.name)
            : Word("AutoJoinBossCopyTipsView_100");
        ShowCD();
    }

    public void ShowCD() => lab_time.text = Word("AutoJoinBossCopyTipsView_400", time);

    public override void Update()
    {
        if (Platform.Clocks.Real - timer < 1) return;
        (timer, time) = (Platform.Clocks.Real, time - 1);
        if (time < 1) CloseView();
        else ShowCD();
    }

    public void OnOkBtnClick(SceneObject go)
    {
        HookHelperControl.Instance.Requet_171_4(timerId);
        CloseView();
    }

    public void OnCloseBtnClick(SceneObject go)
    {
        HookHelperControl.Instance.Requet_171_5(timerId);
        CloseView();
    }

    public override void OnReturn() => btn_ok.PressByKey();
}
