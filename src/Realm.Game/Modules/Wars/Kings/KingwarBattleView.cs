/*
 * Shows the bars, heads and pets of both duellists, the clock, and the result with its countdown
 * to leaving. The player's HP and MP arrive by event, while the foe's are compared in Update with
 * the values last drawn. When either side dies the window reports it through KingWarControl, but
 * the result panel waits for UPDATE_RESULTS from KingWarMode. From then on Update counts five
 * seconds down and Leave quits the copy, unless the player presses the button sooner.
 * HandleAfterOpenView resets the results first, because the clock's visibility depends on them.
 */
namespace Realm.Game.Modules.Wars.Kings;

/// <summary>Both sides of a duel for the crown, the time that is left, and the result.</summary>
public sealed class KingwarBattleView : BattleNodeView<KingwarBattleView>
{
    /// <summary>
    /// When MapMode.expire holds this value, the clock is hidden.
    /// </summary>
    const uint NoLimit = 999999;
    const byte Won = 0, Lost = 1;
    /// <summary>
    /// NotCounting must be negative, since Update treats 0 and above as a running countdown.
    /// </summary>
    const int ResultSeconds = 5, NotCounting = -1;
    const float BarTime = 0.5f;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("time")]                      SceneObject clock;
    [Child("time/dik/time")]             UILabel time;
    [Child("touxiang/sld_hp")]           UISlider meHp;
    [Child("touxiang/sld_hp/hp")]        UILabel meHpLabel;
    [Child("touxiang/sld_mp")]           UISlider meMp;
    [Child("touxiang/sld_mp/hp")]        UILabel meMpLabel;
    [Child("touxiang/icon_touxiang")]    UISprite meHead;
    [Child("touxiang/noReborn")]         SceneObject meLevel;
    [Child("touxiang/pet")]              UIGrid? mePets;
    [Child("touxiang/pet/0")]            SceneObject? mePet;
    [Child("dzfc&fyb_touxiang/sld_hp")]        UISlider vsHp;
    [Child("dzfc&fyb_touxiang/sld_hp/hp")]     UILabel vsHpLabel;
    [Child("dzfc&fyb_touxiang/sld_mp")]        UISlider vsMp;
    [Child("dzfc&fyb_touxiang/sld_mp/hp")]     UILabel vsMpLabel;
    [Child("dzfc&fyb_touxiang/icon_touxiang")] UISprite vsHead;
    [Child("dzfc&fyb_touxiang/noReborn")]      SceneObject vsLevel;
    [Child("dzfc&fyb_touxiang/pet")]           UIGrid vsPets;
    [Child("dzfc&fyb_touxiang/pet/0")]         SceneObject vsPet;
    [Child("success")]                   SceneObject success;
    [Child("success/button_continue")]   Button button_continue;
    [Child("fail")]                      SceneObject fail;
    [Child("fail/button_exit")]          Button button_exit;

    /// <summary>The HP of each side's pets, by the server's id.</summary>
    readonly Dictionary<ulong, UISprite> hp = [], mehp = [];
    /// <summary>
    /// The foe's HP and MP as last drawn; Update redraws that side only when one of them differs.
    /// </summary>
    ulong oldVsHp;
    int oldVsMp, successTime = NotCounting, failTime = NotCounting, refresh;
    double timer;

    static KingWarMode Mode => KingWarMode.Instance;
    static PlayerVo? Foe => Mode.vsPlayerAttr;
    static bool IsHere => MeVo.instance.mapId == MapTypeConst.KINGWAR_MAP;

    /// <summary>
    /// The order matters: the panels are bound when the window is built, so they may be looked at
    /// only after the first two checks have passed.
    /// </summary>
    public override bool ShowsResult => IsOpened && isInited && (success.Active || fail.Active);

    public override void Init() => button_continue.onClick = button_exit.onClick = _ => Leave();

    /// <summary>In town the window opens again: a rank may wait there, or the next duel.</summary>
    static void Leave()
    {
        // The panel to open afterwards is registered before quitting, so that it is already known
        // when the exit takes place.
        CopyMode.Instance.SetAfterExitCopyOpenPanel(Function.KingWar, null);
        CopyMode.Instance.ApplyQuitCopy();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(MapMode.Instance, DataUpdated);
        Listen(Mode, DataUpdated);
        // Added by hand and not through Listen, so CancelUpdateHandler has to remove it; otherwise
        // MeVo would go on calling a closed window.
        MeVo.instance.DataUpdated += UpdateMe;
    }

    public override void CancelUpdateHandler()
    {
        MeVo.instance.DataUpdated -= UpdateMe;
        base.CancelUpdateHandler();
    }

    public override void HandleAfterOpenView()
    {
        // It stands in the same corner.
        if (MainTopLeftView.Instance.IsOpened) MainTopLeftView.Instance.CloseView();
        HideResults();
        // A result is shown only once AutoResult has been set again after opening, so an earlier
        // duel's flag cannot bring up its panel here.
        Mode.AutoResult = false;
        // Both sides start with full bars: the current values are overwritten with the maximum
        // before anything is drawn. Without a foe in the mode, that half is left as it is.
        var me = MeVo.instance;
        (me.CurHp, me.CurMp) = (me.Hp, me.Mp);
        if (Foe is { } foe)
        {
            (foe.CurHp, foe.CurMp) = (foe.Hp, foe.Mp);
            UpdateVs(foe);
            vsHead.SetHeadIcon(foe.custom_icon ?? "", foe.job, foe.sex, foe.ChangeJobLevel);
            BattleView.ShowDuellist(foe, vsLevel, vsPets, vsPet, hp);
        }
        ShowMyBars();
        meHead.SetHeadIcon(me.custom_icon ?? "", me.job, me.sex, me.ChangeJobLevel);
        if (mePets != null && mePet != null) BattleView.ShowDuellist(me, meLevel, mePets, mePet, mehp);
        UpdateLeftTime();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (sender is MapMode && code == MapMode.EVENT_CODE_UPDATE_LEFTTIME) UpdateLeftTime();
        else if (sender is KingWarMode && code == KingWarMode.UPDATE_RESULTS && Mode.AutoResult) ShowResult();
    }

    // ---- both sides

    void UpdateMe(object sender, int code)
    {
        if (code != MeVo.DataHpMpUpdate) return;
        // Both signs are required, zero HP and the death flag. This only reports the loss; the
        // panel follows with UPDATE_RESULTS.
        if (MeVo.instance is { CurHp: 0, isDie: true }) KingWarControl.Instance.Send_155_10(Lost);
        ShowMyBars();
    }

    void ShowMyBars()
    {
        var me = MeVo.instance;
        ShowBar(meHp, meHpLabel, me.CurHp, me.Hp, $"{VoUtils.GetHpStringValue(me.CurHp)}/{VoUtils.GetHpStringValue(me.Hp)}");
        // Clamped while still signed, because a negative number cast to ulong would turn into a
        // huge one: -5 is shown as 0.
        ulong mp = (ulong)Math.Max(0, (int)me.CurMp);
        ShowBar(meMp, meMpLabel, mp, me.Mp, $"{mp}/{me.Mp}");
    }

    /// <summary>
    /// The drawn values are stored first, so Update stays quiet until the next change. A dead foe
    /// is reported here as a win, the counterpart of UpdateMe.
    /// </summary>
    void UpdateVs(PlayerVo foe)
    {
        (oldVsHp, oldVsMp) = (foe.CurHp, (int)foe.CurMp);
        if (foe is { CurHp: 0, isDie: true }) KingWarControl.Instance.Send_155_10(Won);
        ShowBar(vsHp, vsHpLabel, foe.CurHp, foe.Hp, $"{VoUtils.GetHpStringValue(foe.CurHp)}/{VoUtils.GetHpStringValue(foe.Hp)}");
        ulong mp = (ulong)Math.Max(0, oldVsMp);
        ShowBar(vsMp, vsMpLabel, mp, foe.Mp, $"{mp}/{foe.Mp}");
    }

    static void ShowBar(UISlider bar, UILabel label, ulong current, ulong full, string text)
    {
        label.text = text;
        // 250 of 1000 gives 0.25. A maximum of 0 is divided as 1, which avoids a division by zero.
        float part = (float)current / Math.Max(1, full);
        // The bar glides only while it can be seen; otherwise the value is set directly.
        if (label.Owner.ActiveInTree) TweenSlider.Begin(bar.Owner, BarTime, part);
        else bar.value = part;
    }

    public void UpdatePetHp(PetVo vo) => BattleView.ShowPetHp(vo, hp);
    public void UpdateMePetHp(PetVo vo) => BattleView.ShowPetHp(vo, mehp);

    // ---- the time

    void UpdateLeftTime()
    {
        // The running repeat is cancelled before another is started, so a new end time does not
        // leave two of them writing the label.
        Platform.Timers.Cancel(refresh);
        // After the result it only counts how long the player may stay.
        clock.Active = MapMode.expire != NoLimit && !success.Active && !fail.Active;
        ShowTime();
        int left = MapMode.EndTimestamp - ServerTime.Instance.Timestamp;
        // With no time left, no repeat is started; ShowTime has already drawn the final state.
        if (left > 0) refresh = Opening.Repeat(1, 1, left, ShowTime);
    }

    void ShowTime()
    {
        // The repeat ends itself once the player is on another map. Past the end the time stays at
        // zero and does not go negative.
        if (IsHere) time.text = TimeUtil.GetTimeMmss(Math.Max(0, MapMode.EndTimestamp - ServerTime.Instance.Timestamp));
        else Platform.Timers.Cancel(refresh);
    }

    // ---- the result

    void ShowResult()
    {
        // Any result other than Won counts as a defeat. One of the two counters starts at 5 and
        // the other is set to NotCounting, so a single button counts.
        bool won = Mode.result == Won;
        (success.Active, fail.Active, clock.Active) = (won, !won, false);
        (successTime, failTime) = won ? (ResultSeconds, NotCounting) : (NotCounting, ResultSeconds);
        if (won) button_continue.text = Word("KingwarBattleView_100", successTime);
        else button_exit.text = Word("KingwarBattleView_200", failTime);
        // The first step comes a full second later, so the 5 just written stays readable.
        timer = Platform.Clocks.Game + 1;
    }

    public override void Update()
    {
        // Away from the duel's map nothing is compared or counted, so the countdown cannot make
        // the player leave another place.
        if (!IsHere) return;
        if (Foe is { } foe && (foe.CurHp != oldVsHp || (int)foe.CurMp != oldVsMp)) UpdateVs(foe);
        if (Platform.Clocks.Game < timer) return;
        timer = Platform.Clocks.Game + 1;
        if (successTime >= 0) Count(ref successTime, button_continue, "KingwarBattleView_300");
        else if (failTime >= 0) Count(ref failTime, button_exit, "KingwarBattleView_400");
    }

    static void Count(ref int seconds, Button button, string words)
    {
        // From 5 the button shows 4, 3, 2 and 1, and at 0 the player leaves. If the window is
        // still there a second later, the counter drops to -1, which does nothing here and stops
        // Update from calling again; Leave thus runs once per countdown.
        if (--seconds == 0) Leave();
        else if (seconds > 0) button.text = Word(words, seconds);
    }

    void HideResults()
    {
        success.Active = fail.Active = false;
        successTime = failTime = NotCounting;
    }

    public override void HandleBeforeCloseView()
    {
        // Clears the panels and counters while closing, so that ShowsResult does not outlast the
        // duel.
        HideResults();
        base.HandleBeforeCloseView();
    }

    /// <summary>For scripts that have slowed the duel.</summary>
    public void Cancel() => Platform.Clocks.Scale = 1;
}
