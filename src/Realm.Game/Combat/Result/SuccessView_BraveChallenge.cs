/*
 * Runs the window after a won stage: OpenView takes the goods and the seconds, the opening hook
 * fills the labels, and Update counts down to the request for the next stage. UpdateMsg reads the
 * ladder and decides whether the player is strong enough; the countdown, the button's text and the
 * confirmation all hang on that decision, kept in braveVo and can_go_next. Updates of the ladder's
 * data run the same decision again. Going on raises the ladder's continuous_challenge flag, and
 * closing lowers it a moment later; every way out ends in EndChanllage.
 */
namespace Realm.Game.Combat.Result;

/// <summary>
/// A stage of the brave challenge is won. It counts down to the next, unless that asks for more power than the player has.
/// </summary>
public sealed class SuccessView_BraveChallenge : BaseView<SuccessView_BraveChallenge>
{
    const int LastStage = 10, SecondsToDecide = 6;
    const string TitleEffect = "560005";

    public override string url => "UI/SuccussView/SuccessView_BraveChallenge.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("bg/mask")]                 Button mask;
    [Child("bg/title/bg")]             EffectSlot titleEffect;
    [Child("go_award/list/sv_")]       UIScrollView sv_;
    [Child("go_award/list/sv_/grid_")] UIGrid grid_;
    [Child("go_award/temp_item")]      SceneObject temp_item;
    [Child("lab_num")]                 UILabel lab_num;
    [Child("needFight")]               UILabel needFight;
    [Child("lab_desc")]                UILabel lab_desc;
    [Child("btns")]                    SceneObject btns;
    [Child("btns/btn_out")]            Button btn_out;
    [Child("btns/btn_next")]           Button btn_next;
    [Child("ismax")]                   SceneObject ismax;

    readonly SecondBeat timer = new(byRealTime: true);
    List<PGoodsSimple> cacheData = [];
    /// <summary>The stage that was fought, and the one after it.</summary>
    int curIndex;
    PBraveChallenge? braveVo;
    int duration;
    bool can_go_next;

    static BraveChallengeModel Ladder => BraveChallengeModel.Instance;
    /// <summary>
    /// Without a next stage the comparison with null is false, so the end of the ladder counts as
    /// strong enough. Equal power is enough too: 5000 asked and 5000 owned gives false.
    /// </summary>
    bool IsTooWeak => braveVo?.fightPoint > MeVo.instance.FightPoint;

    public void OpenView(List<PGoodsSimple>? list, int cd)
    {
        (duration, cacheData, curIndex) = (cd, list ?? [], Ladder.GetBattleDataStage());
        // Comes before OpenView, or it would close this window as well. HandleBeforeCloseView
        // leaves duration and cacheData alone, so the values just set survive it.
        ViewManager.CloseAllView();
        OpenView();
    }

    public override void Init()
    {
        mask.onClick = go =>
        {
            // A click beside the window leaves only after stage 10; before that it does nothing.
            if (curIndex == LastStage) OnCloseBtnClick(go);
        };
        btn_out.onClick = OnCloseBtnClick;
        btn_next.onClick = _ => GoNext();
    }

    public override void RegisterUpdateHandler() => Listen(Ladder, DataUpdated);

    public override void HandleAfterOpenView()
    {
        CreateTitleEffect();
        // Must run before ShowTimer, which judges by the braveVo that is fetched here.
        UpdateMsg();
        timer.Restart();
        ShowTimer();
        ShowItemList();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code is not (BraveChallengeModel.UPDATE_INFO_UPDATE or BraveChallengeModel.UPDATE_INFO_INIT)) return;
        UpdateMsg();
        ShowTimer();
    }

    void UpdateMsg()
    {
        // Taken from the old braveVo and can_go_next, before they are replaced below. On opening
        // braveVo is null, so this is false and the question may appear; a later update that still
        // finds the player too weak gets true and doesn't ask twice.
        bool asked = IsTooWeak && !can_go_next;
        curIndex = Ladder.GetBattleDataStage();
        braveVo = Ladder.GetChallengeInfoByStage(curIndex + 1);
        (btns.Active, ismax.Active, can_go_next) = (braveVo != null, braveVo == null, !IsTooWeak);
        lab_num.text = braveVo != null ? Word("SuccessView_BraveChallenge_200", curIndex) : Word("SuccessView_BraveChallenge_500");
        needFight.text = braveVo != null ? Word("SuccessView_BraveChallenge_300") + CommonPart.Amount(braveVo.fightPoint)
            : Word("SuccessView_BraveChallenge_600");
        lab_desc.text = Word("SuccessView_BraveChallenge_400");
        // From here on the player is too weak. Otherwise ShowTimer writes the button's text, so
        // the two never write it for the same state.
        if (can_go_next) return;
        btn_next.text = Word("SuccessView_BraveChallenge_1000");
        if (asked) return;
        ConfirmMgr.Instance.ShowCommonAlert(Word("SuccessView_BraveChallenge_700"), "OK_CANCEL", GotoNext,
            Word("SuccessView_BraveChallenge_800"),
            EndChanllage, Word("SuccessView_BraveChallenge_900"), SecondsToDecide, EndChanllage);
    }

    void CreateTitleEffect() => titleEffect.Play(TitleEffect);

    void ShowItemList()
    {
        ResultCell.ArrangeRow(grid_, cacheData.Count);
        grid_.Owner.BuildGFLoader(temp_item, cacheData.Count, minIndex: 0, pFrameNum: 1, OnItemShow, sv_.ResetPosition).Boot();
    }

    void OnItemShow(SceneObject item, int index, int firstIndex, bool reposition)
    {
        item.Active = index < cacheData.Count;
        if (item.Active) ResultCell.Show(item, cacheData[index].id, cacheData[index].count, hasTips: true);
        if (reposition) grid_.Reposition();
    }

    void ShowTimer()
    {
        if (!IsTooWeak) btn_next.text = Word("SuccessView_BraveChallenge_1100", Math.Max(0, duration));
    }

    public override void Update()
    {
        // The beat counts only while there is a stage to go to and the player is strong enough.
        // With a cd of 3 the beats show 2, 1 and 0, and the third one sends the request.
        if (curIndex == LastStage || !can_go_next || !btn_next.Alive() || !timer.IsDue()) return;
        duration--;
        ShowTimer();
        // Each further second asks again.
        if (duration < 1) GoNext();
    }

    void GoNext()
    {
        // The guard for the button and the countdown; the confirmation calls GotoNext directly.
        if (Ladder.GetCurIndex() < LastStage) GotoNext();
    }

    void GotoNext()
    {
        if (Ladder.GetChallengeInfoByIndex(Ladder.GetCurIndex()) is not { } stage) return;
        // Raised before the request goes out, and lowered again by EndChain.
        Ladder.continuous_challenge = true;
        BraveChallengeControl.Instance.Request_169_2(stage.stage);
    }

    void OnCloseBtnClick(SceneObject? go) => EndChanllage();

    void EndChanllage()
    {
        // Several buttons, the keys and the confirmation lead here; once the window is closed, a
        // late call must not ask to quit again.
        if (!IsOpened) return;
        CopyMode.Instance.ApplyQuitCopy();
        CloseView();
    }

    public override void OnEscape() => EndChanllage();
    public override void OnReturn() => (btns.Active ? btn_next : mask).PressByKey();

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        (braveVo, can_go_next) = (null, false);
        // Runs on the session and not on the window, which is closing, so the flag stays up for
        // another 0.1 seconds.
        Main.Session.After(0.1f, EndChain);
    }

    [OutlivesWindow]
    static void EndChain() => Ladder.continuous_challenge = false;
}
