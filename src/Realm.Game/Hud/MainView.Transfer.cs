/*
 * Times two rewards that reach the player through itemQueue: the gains of a power transfer and
 * those of caught blood. UpdateTransfer starts or ends a transfer by the state of TransPowerMode.
 * From then on the screen's Update drives it: CountTransfer takes time off and queues goods on the
 * half-second tick, and DrainTransfer shrinks the bar between ticks. They share
 * TransPowerDownTime, where Idle means that no transfer runs.
 */
namespace Realm.Game.Hud;

// Power that is passed on from player to player: a bar over the player runs down while the gains come in. Nothing else can be done meanwhile.
public sealed partial class MainView
{
    const float Idle = -1, TickSeconds = 0.5f;

    [Child("TransPowerView")] SceneObject go_transPowerMask;
    [Child("TransPowerView/bg")] Button transPowerMask;

    SceneObject? go_transPower, transPowerPlace;
    UISprite? spr_transPower;
    SysTransPower? transPowerInfo;
    float TransPowerDownTime = Idle;
    /// <summary>Seconds for which caught blood still brings experience.</summary>
    public float learnBloonTime;

    static void OnPressTransfer(SceneObject go, bool pressed)
    {
        if (pressed) MessageManager.Show(Word("MainView_100"));
    }

    void UpdateTransfer()
    {
        switch (TransPowerMode.Instance.state)
        {
            case TransPowerMode.Running:
                transPowerInfo = BaseDataMgr.instance.GetDataById<SysTransPower>(1);
                // Comes before the fill is set, because HangTransferBar is what finds the sprite.
                ShowTransfer(true);
                spr_transPower?.fillAmount = 1;
                TransPowerDownTime = transPowerInfo?.time ?? 0;
                break;
            case TransPowerMode.None:
                TransPowerDownTime = Idle;
                ShowTransfer(false);
                break;
        }
    }

    void ShowTransfer(bool shown)
    {
        go_transPowerMask.Active = shown;
        if (shown) HangTransferBar();
        else
            foreach (var part in (ReadOnlySpan<SceneObject?>)[go_transPower, transPowerPlace])
                if (part.Alive()) part.Destroy();
    }

    /// <summary>The transfer may begin before the player's figure has come.</summary>
    void HangTransferBar()
    {
        // CountTransfer calls this again on its ticks, so a figure that comes late still gets its
        // bar.
        if (go_transPower.Alive() || AppMap.Instance.me is not { HasObject: true } me) return;
        if (!transPowerPlace.Alive()) transPowerPlace = new("TransPower", me.InitPivot()) { LocalPosition = new(0, -2, 0) };
        go_transPower = HudView.Instance?.AddItem("TransPower", transPowerPlace, HudView.Type.TransPowerItem, 18);
        spr_transPower = go_transPower?.Find("ground/hp")?.Get<UISprite>();
    }

    /// <summary>Every half second.</summary>
    void CountTransfer()
    {
        if (TransPowerDownTime == Idle) return;
        // With a time of 1 the ticks leave 0.5, 0 and -0.5, and the fourth ends the transfer. The
        // reset comes before the count could step down to Idle itself.
        if (TransPowerDownTime < 0)
        {
            TransPowerDownTime = Idle;
            ShowTransfer(false);
            return;
        }
        TransPowerDownTime -= TickSeconds;
        HangTransferBar();
        // The row for the player's level sets the gains, or else the row read at the start.
        // Dividing by 20 drops the rest: 50 gives 2.
        var terms = BaseDataMgr.instance.GetDataById<SysTransPower>(MeVo.instance.Level) ?? transPowerInfo;
        if (TransPowerMode.Instance.remainTimes != 0 && terms?.earning is [[var goods, var count, ..], ..])
            itemQueue.Enqueue([goods, count / 20]);
    }

    /// <summary>Every frame.</summary>
    void DrainTransfer()
    {
        if (TransPowerDownTime > 0 && transPowerInfo is { time: > 0 } info) spr_transPower?.fillAmount -= 2 * Platform.Clocks.Delta / info.time;
    }

    /// <summary>Every half second.</summary>
    void LearnFromBlood()
    {
        if (learnBloonTime < 0) return;
        learnBloonTime -= TickSeconds;
        int times = BloodTaskMode.Instance.TeamTaksTimes;
        // One time needs no team task, more than one does. A reward number of 57 queues 5.
        if (times == 1 || times > 0 && TaskModel.Instance.TeamTask != null) itemQueue.Enqueue([GoodsConst.BLOOD_ID, (ulong)(TaskModel.Instance.TeamTaskRewardNum / 10f)]);
    }
}
