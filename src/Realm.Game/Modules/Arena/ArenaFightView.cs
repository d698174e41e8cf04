/*
 * Shows the opponent's HP, magic and pets during a duel, runs the countdown and asks before the
 * player gives up. TryOpen borrows the clock label and the exit button from other views, and
 * HandleBeforeCloseView gives the button its usual handler back. Update compares the opponent's
 * values with those last drawn and redraws on a difference. While the question is open the time
 * scale is 0, so each way out of it (FightOn, Surrender, closing the view) has to set it to 1
 * again.
 */
namespace Realm.Game.Modules.Arena;

/// <summary>The opponent of a duel with its pets, the time that is left, and the way to give up.</summary>
public sealed class ArenaFightView : BattleNodeView<ArenaFightView>
{
    const uint NoLimit = 999999;
    const float BarTime = 0.5f;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("sld_hp")]        UISlider vserSldHp;
    [Child("sld_hp/hp")]     UILabel vserHealthLabel;
    [Child("sld_mp")]        UISlider vserSldMagic;
    [Child("sld_mp/hp")]     UILabel vserMagicLabel;
    [Child("icon_touxiang")] UISprite vserHeadSprite;
    [Child("noReborn")]      SceneObject noReborn;
    [Child("pet")]           UIGrid gri_pet;
    [Child("pet/0")]         SceneObject go_pet;

    /// <summary>The HP of each of the opponent's pets, by the server's id.</summary>
    readonly Dictionary<ulong, UISprite> hp = [];
    /// <summary>
    /// The values last drawn; Update redraws the bars only when the opponent's differ from them.
    /// </summary>
    ulong oldVsHp;
    int oldVsMp, refresh;
    /// <summary>Whether to give up; the fight stands still for it.</summary>
    int question;
    /// <summary>Both are borrowed: the main screen's way out, and the battle panel's clock.</summary>
    Button? btn_tx;
    UILabel? remainTimeLabel;

    static bool IsArenaDuel =>
        MeVo.instance.mapId is MapTypeConst.ARENA_MAP or MapTypeConst.MiningWarBattleMap || MapParser.Instance.ISContestMap;

    /// <summary>
    /// Null on a map that is neither kind, and possibly before the opponent is known, so the
    /// methods that draw it return early.
    /// </summary>
    static PlayerVo? Opponent =>
        IsArenaDuel ? ArenaMode.Instance.vsPlayerAttr : MapParser.Instance.Is3_10 ? BraveChallengeModel.Instance.VsVo : null;

    static int SecondsLeft => Math.Max(0, MapMode.EndTimestamp - ServerTime.Instance.Timestamp);

    public override bool TryOpen(BattleView battle)
    {
        // The label and button are taken only on a map that this view claims; elsewhere the exit
        // button must keep its own handler.
        if (BattleNodes.Of(typeof(ArenaFightView)).Claims(MapParser.Instance)) SetObjects(battle._topTimeLabel2, MainTopRightView.Instance.btnExit);
        return base.TryOpen(battle);
    }

    public void SetObjects(UILabel? time, Button? stop)
    {
        (remainTimeLabel, btn_tx) = (time, stop);
        if (!stop.Alive()) return;
        stop.Owner.Active = true;
        stop.onClick = LoseOnClick;
    }

    public override void RegisterUpdateHandler() => Listen(MapMode.Instance, UpdateLeftTimeHandler);

    public override void HandleAfterOpenView()
    {
        ArenaMode.Instance.IsBattleEnd = false;
        UpdateLeftTime();
        InitPlayerInfo();
    }

    public override void Update()
    {
        // If the question is gone without either answer having run, the fight goes on. Otherwise
        // time would stay at 0.
        if (question != 0 && !ConfirmMgr.Instance.StillAsks(question)) FightOn();
        if (MapParser.Instance.IsPvpSoloMap && Opponent is { } foe && (foe.CurHp != oldVsHp || (int)foe.CurMp != oldVsMp)) UpdateVserInfo();
    }

    // ---- the time

    public void UpdateLeftTimeHandler(object sender, int code)
    {
        if (code == MapMode.EVENT_CODE_UPDATE_LEFTTIME) UpdateLeftTime();
    }

    public void UpdateLeftTime()
    {
        // The method runs again with each change of the end time, and without this the old timer
        // would tick beside the new one.
        Platform.Timers.Cancel(refresh);
        // The clock is hidden where the map has no limit, and on the Is3_10 maps.
        remainTimeLabel?.Owner.Active = MapMode.expire != NoLimit && !MapParser.Instance.Is3_10;
        remainTimeLabel?.text = TimeUtil.GetTimeMmss(SecondsLeft);
        if (SecondsLeft > 0) refresh = Opening.Repeat(1, 1, SecondsLeft, UpdateArenaFightViewLeftTime);
    }

    public void UpdateArenaFightViewLeftTime()
    {
        // On other maps the first tick stops the timer and hides the clock.
        if (IsArenaDuel || MeVo.instance.mapId == MapTypeConst.MAP_ID_SHEN_MO_DIAN)
        {
            remainTimeLabel?.text = TimeUtil.GetTimeMmss(SecondsLeft);
            return;
        }
        Platform.Timers.Cancel(refresh);
        remainTimeLabel?.Owner.Active = false;
    }

    // ---- the opponent

    /// <summary>Both begin with their full strength.</summary>
    public void InitPlayerInfo()
    {
        var me = MeVo.instance;
        // On the Is3_10 maps the opponent keeps the HP and magic it came with. The filling comes
        // before the drawing below, so that the bars start from the new values.
        if (!MapParser.Instance.Is3_10 && Opponent is { } foe) (foe.CurHp, foe.CurMp) = (foe.Hp, foe.Mp);
        if (me.mapId == MapTypeConst.MiningWarBattleMap) MiningPromptView.Instance.OpenView();
        (me.CurHp, me.CurMp) = (me.Hp, me.Mp);
        UpdateVserInfo();
        UpdatePlayersInfo();
    }

    public void UpdatePlayersInfo()
    {
        if (Opponent is not { } foe) return;
        vserHeadSprite.SetHeadIcon(foe.custom_icon ?? "", foe.job, foe.sex, foe.ChangeJobLevel);
        BattleView.ShowDuellist(foe, noReborn, gri_pet, go_pet, hp);
    }

    public void UpdatePetHp(PetVo vo) => BattleView.ShowPetHp(vo, hp);

    public void UpdateVserInfo()
    {
        if (Opponent is not { } foe) return;
        UpdateVserHealth(foe.CurHp, foe.Hp);
        UpdateVserMagic((int)foe.CurMp, (int)foe.Mp);
    }

    public void UpdateVserHealth(ulong curHp, ulong hp)
    {
        // Noted before drawing, so that Update does not take the same value for a change again.
        // The parameter hp is the maximum and hides the pets' dictionary of that name.
        oldVsHp = curHp;
        vserHealthLabel.text = $"{VoUtils.GetHpStringValue(curHp)}/{VoUtils.GetHpStringValue(hp)}";
        // The maximum counts as at least 1, which avoids dividing by zero: 300 of 1200 gives 0.25,
        // and 0 of 0 gives 0.
        TweenSlider.Begin(vserSldHp.Owner, BarTime, (float)curHp / Math.Max(1, hp));
    }

    public void UpdateVserMagic(int curMp, int mp)
    {
        // The raw value is kept even when negative, as Update compares with the raw one; only the
        // label and the bar stop at 0.
        oldVsMp = curMp;
        vserMagicLabel.text = $"{Math.Max(0, curMp)}/{mp}";
        TweenSlider.Begin(vserSldMagic.Owner, BarTime, (float)Math.Max(0, curMp) / Math.Max(1, mp));
    }

    // ---- giving up

    public void LoseOnClick(SceneObject? go)
    {
        Platform.Clocks.Scale = 0;
        // Time and copy are both halted here, and FightOn sets both going again.
        CopyMode.Instance.PauseCopy();
        var dialog = ConfirmMgr.Instance.ShowSelectOneAlert(Word("ArenaFightView.surrenderEnsure"), "SELECT_ONE", Surrender, Word("ArenaFightView_100"),
            FightOn, Word("ArenaFightView_200"));
        // Escape is for fighting on.
        (question, dialog.MustStay) = (dialog.Question, false);
        // A scene would not end while time stands still.
        dialog.ShowNow();
    }

    void FightOn()
    {
        (question, Platform.Clocks.Scale) = (0, 1);
        CopyMode.Instance.ResumeCopy();
    }

    void Surrender()
    {
        (question, Platform.Clocks.Scale) = (0, 1);
        // ChallengeFail has no case for the Is3_10 maps, so a defeat there is reported through
        // SoloMapResult.
        if (MapParser.Instance.Is3_10) ArenaControl.Instance.SoloMapResult(ArenaControl.Lost);
        else ArenaControl.Instance.ChallengeFail();
    }

    public override void HandleBeforeCloseView()
    {
        ArenaMode.Instance.IsBattleEnd = false;
        (question, Platform.Clocks.Scale) = (0, 1);
        base.HandleBeforeCloseView();
        MiningPromptView.Instance.CloseView();
        // The button belongs to the main screen and outlives the duel; left alone, it would go on
        // asking about surrender.
        if (btn_tx.Alive()) btn_tx.onClick = MainTopRightView.Instance.StopGame;
    }
}
