/*
 * Locks the controls, counts down on the game clock and unlocks them again. A finished map change
 * or a direct call enters StartCountDown, Update lowers the number at each beat, and Begin
 * releases the player and closes the panel shortly after. A pause set beforehand stops the
 * automatic start until StartCountDown or Play lifts it.
 */
namespace Realm.Game.Modules.Arena;

/// <summary>Counts three, two, one before a fight; nobody moves until then.</summary>
public sealed class PVPStartDownTime : BattleNodeView<PVPStartDownTime>
{
    const int Seconds = 3, Begun = -1;
    const float EffectSeconds = 0.5f;

    [Child("time")]              SceneObject go_time;
    [Child("time/labCountDown")] UILabel lab_time;
    [Child("effect")]            EffectSlot effect;

    readonly SecondBeat time = new(byRealTime: false);
    int downTime = Seconds, closeTimer;
    /// <summary>A story plays first.</summary>
    bool paused;
    public bool haveChanged;

    public override void Init() => go_time.Active = false;
    public override void RegisterUpdateHandler() => Listen(MapMode.Instance, DataUpdated);

    public override void DataUpdated(object sender, int code)
    {
        if (code == MapMode.CHANGE_MAP_OVER && !paused) StartCountDown();
    }

    public void StartCountDown()
    {
        // A story may ask for it on any map; a panel that is shut would never give the control back.
        if (!IsOpened) OpenView();
        if (!IsOpened) return;
        // A close still pending from the previous countdown would shut the panel in the middle of
        // this one.
        Platform.Timers.Cancel(closeTimer);
        Play();
        downTime = Seconds;
        ShowNumber();
        PkStartCountdownControl.SetGameControl(false);
    }

    public void Pause() => paused = true;

    public void Play()
    {
        paused = false;
        time.Restart();
    }

    public void OnChangeScene() => haveChanged = true;

    public override void Update()
    {
        // The visible number doubles as the sign that a countdown is running.
        if (paused || !go_time.Active || !time.IsDue()) return;
        // Goes 3, 2, 1, and the third beat reaches 0 and begins the fight.
        if (--downTime > 0) ShowNumber();
        else Begin();
    }

    void ShowNumber() => (go_time.Active, lab_time.text) = (true, $"djs_{downTime}");

    void Begin()
    {
        (downTime, go_time.Active) = (Begun, false);
        effect.Play("10025");
        AppMap.Instance.me?.SetAIStateByMapId(MeVo.instance.mapId, false);
        PkStartCountdownControl.SetGameControl(true);
        closeTimer = Opening.After(EffectSeconds, () =>
        {
            CloseView();
            MonsterMgr.CanSetAi = true;
        });
    }

    public override void HandleBeforeCloseView()
    {
        // Closing early must also free the player; as locks are not counted, doing it twice does
        // no harm.
        go_time.Active = false;
        PkStartCountdownControl.SetGameControl(true);
        base.HandleBeforeCloseView();
    }
}
