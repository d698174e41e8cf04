/*
 * Ends a fight of the expedition. OpenView stores the server's message, or makes up a defeat when
 * there is none, and looks up the layers that matter; HandleAfterOpenView then pauses the dungeon
 * and fills the success or the fail half. Both halves set duration, which Update lowers by one per
 * timer beat. At zero the view acts by itself: after a victory it enters the next layer, after a
 * defeat it leaves the dungeon. The buttons lead to the same Enter and Leave, which close the
 * view.
 */
namespace Realm.Game.Modules.Dungeons.Expedition;

/// <summary>The end of a fight of the expedition. A victory counts down to the next layer, a defeat to the way out.</summary>
public sealed class heroExpeditionResultView : BaseView<heroExpeditionResultView>
{
    /// <summary>
    /// None lies below the range of a running countdown, which stops at 0, so a countdown that has
    /// reached 0 is not mistaken for one that is switched off.
    /// </summary>
    const int None = -1, SecondsAfterDefeat = 10;
    const uint WaysToGrow = 1102;
    const byte Failed = 1;

    public override string url => "UI/HeroExpedition/heroExpeditionResultView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;

    [Child("SuccessView")]                         SceneObject success;
    [Child("SuccessView/bg/go_title/bg")]          EffectSlot titleEffect;
    [Child("SuccessView/lab_num")]                 UILabel lab_num;
    [Child("SuccessView/lab_oldTime")]             UILabel lab_oldTime;
    [Child("SuccessView/lab_newTime")]             UILabel lab_newTime;
    [Child("SuccessView/pos/lab_desc")]            UILabel unlockDesc;
    [Child("SuccessView/pos/item")]                UISprite unlockItem;
    [Child("SuccessView/go_award")]                SceneObject go_award;
    [Child("SuccessView/go_award/list/sv_/grid_")] UIGrid awards;
    [Child("SuccessView/go_award/temp_item")]      SceneObject temp_item;
    [Child("SuccessView/go_other")]                SceneObject go_other;
    [Child("FailView")]                            SceneObject fail;
    [Child("FailView/lab_num")]                    UILabel failNum;
    [Child("FailView/lab_desc")]                   UILabel failDesc;
    [Child("FailView/go_award/grid_")]             UIGrid ways;
    [Child("FailView/go_award/temp_")]             SceneObject temp_;
    [Child("btns")]                                UIGrid btns;
    [Child("btns/btn_out")]                        Button btn_out;
    [Child("btns/btn_again")]                      Button btn_again;
    [Child("btns/btn_next")]                       Button btn_next;

    /// <summary>
    /// The beat follows real time, so the countdown does not depend on game time while the dungeon
    /// is paused.
    /// </summary>
    readonly SecondBeat timer = new(byRealTime: true);
    /// <summary>
    /// The result is set explicitly because a message left at its default of 0 would equal Passed
    /// and count as a victory.
    /// </summary>
    DungeonEctypeTowerResultMsg_8_91 curMsg = new() { result = Failed };
    /// <summary>The layer that was fought, the one after it, and the next that opens a place for the equipment of pets.</summary>
    SysEctypeTower? curVo, nextVo, nextOpenVo;
    int duration = None;

    bool IsWon => curMsg.result == heroExpeditionMode.Passed;

    /// <summary>Without a message it is a defeat on the layer after the highest that is passed.</summary>
    public void OpenView(DungeonEctypeTowerResultMsg_8_91? msg)
    {
        // A blow that was under way when the layer was won takes nothing away.
        if (msg == null && IsOpened && IsWon) return;
        var layers = heroExpeditionMode.Layers;
        // With 7 layers passed, a defeat without a message was fought on layer 8. A victory has
        // already raised MaxPass by the time it gets here, so it must use the layer its message
        // carries.
        int fought = msg?.layer ?? heroExpeditionMode.Instance.MaxPass + 1;
        curMsg = msg ?? new() { result = Failed };
        curVo = layers.Find(layer => layer.id == fought);
        // After the last layer no id matches and nextVo stays null, which later hides btn_next and
        // leaves the countdown off.
        nextVo = curVo == null ? null : layers.Find(layer => layer.id == fought + 1);
        // The search starts one layer further on, so a place opened by the fought layer itself is
        // not announced as the next one.
        nextOpenVo = curVo == null ? null : heroExpeditionMode.NextUnlock(fought + 1);
        OpenView();
    }

    public override void Init()
    {
        awards.UseTemplate(temp_item);
        ways.UseTemplate(temp_);
        btn_out.onClick = _ => Leave();
        btn_again.onClick = _ => Enter(curVo);
        btn_next.onClick = _ => Enter(nextVo);
        btns.arrangement = ways.arrangement = GridArrangement.HorizontalCentered;
    }

    public override void HandleAfterOpenView()
    {
        CopyMode.Instance.PauseCopy();
        if (!IsWon)
        {
            ShowFailView();
            return;
        }
        ShowSuccessView();
        CreateTitleEffect();
    }

    public void CreateTitleEffect() => titleEffect.Play("560005");

    public void ShowSuccessView()
    {
        // Rewards in the message mark a first pass: the award row is shown and the best time is
        // left out. Otherwise the best time and the time just used are shown together.
        bool isFirst = curMsg.reward.Count > 0;
        string used = TimeUtil.GetTimeHhmmss((int)curMsg.useTime);
        (success.Active, fail.Active, go_award.Active, go_other.Active) = (true, false, isFirst, !isFirst);
        lab_num.text = Word("heroExpeditionView_500", curMsg.layer) + Word("heroExpeditionResultView_100");
        lab_oldTime.text = isFirst ? "" : Word("heroExpeditionResultView.BestTime", TimeUtil.GetTimeHhmmss((int)curMsg.bestTime));
        lab_newTime.text = isFirst ? Word("heroExpeditionResultView_200", used) : Word("heroExpeditionResultView_300", used);
        // curVo cannot be null here, because OpenView sets nextVo only when it has found the
        // fought layer.
        duration = nextVo != null ? curVo!.time_last : None;
        btn_next.text = Word("heroExpeditionResultView_400", duration);
        ShowButtons(again: false, next: nextVo != null);

        // The inner assignment shows the icon if the passed layer opens a place, and the outer one
        // shows the description exactly when the icon is hidden.
        unlockDesc.Owner.Active = !(unlockItem.Owner.Active = curVo is { open_type: not 0 });
        if (unlockItem.Owner.Active) unlockItem.SetCommon(heroExpeditionMode.UnlockIcon(curVo!.open_type));
        else unlockDesc.text = nextOpenVo == null ? "" : Word("heroExpeditionResultView_500", nextOpenVo.id - curVo!.id);
        // The cells are filled from the layer's award_first in the table; the message's reward
        // list only tells whether this is a first pass.
        if (isFirst)
            ResultCell.ShowRow(awards, DropGoods.Of((uint)(curVo?.award_first ?? 0)), true);
    }

    public void ShowFailView()
    {
        (success.Active, fail.Active, duration) = (false, true, SecondsAfterDefeat);
        failNum.text = curVo == null ? "" : Word("heroExpeditionView_500", curVo.id) + Word("heroExpeditionResultView_600");
        // If the fought layer opens a place itself, that text wins over the distance to a later
        // one. Otherwise a defeat on layer 8 with the next place at layer 12 gives 4. curVo is set
        // whenever nextOpenVo is.
        failDesc.text = nextOpenVo == null ? ""
            : curVo!.open_type != 0 ? Word("heroExpeditionResultView_800") : Word("heroExpeditionResultView_700", nextOpenVo.id - curVo.id);
        ShowButtons(again: curVo != null, next: false);
        // Only ways whose function is open for the player are listed, and OfType drops the nulls
        // of ids that have no table row.
        ways.Fill<WayItem, SysGuideLimitVo>(
            [
                .. Misc.Row(WaysToGrow).Where(id => OpenLevelLimitManager.CheckOpenState((int)id))
                    .Select(id => BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(id)).OfType<SysGuideLimitVo>(),
            ], OnWayClick);
    }

    void ShowButtons(bool again, bool next)
    {
        (btn_again.Owner.Active, btn_next.Owner.Active) = (again, next);
        btns.Reposition();
    }

    public override void Update()
    {
        if (duration == None || !timer.IsDue()) return;
        // A start value of 5 is shown as 4, 3, 2, 1 and 0, and the view acts on the beat that
        // reaches 0. The lower bound keeps a start value of 0 from turning into -1, which is None
        // and would stop the countdown without acting.
        duration = Math.Max(0, duration - 1);
        if (IsWon) btn_next.text = Word("heroExpeditionResultView_900", duration);
        else btn_out.text = Word("heroExpeditionResultView.Leaving", duration);
        if (duration > 0) return;
        // Switched off before acting, so that a later Update cannot enter or leave a second time.
        duration = None;
        if (IsWon) Enter(nextVo);
        else Leave();
    }

    /// <summary>The countdown stops: it would put the expedition in the place of what was chosen.</summary>
    void OnWayClick(SysGuideLimitVo way)
    {
        duration = None;
        LeaveFor(way.ID);
    }

    /// <summary>
    /// Without a layer no request is sent and the view just closes.
    /// </summary>
    void Enter(SysEctypeTower? layer)
    {
        if (layer != null) heroExpeditiontControl.Instance.Request_8_93((ushort)layer.id);
        CloseView();
    }

    void Leave()
    {
        LeaveFor(Function.HeroExpedition);
        CloseView();
    }

    /// <summary>
    /// The panel is set before the exit is requested, so that it is already known when the dungeon
    /// has been left.
    /// </summary>
    static void LeaveFor(int panel)
    {
        CopyMode.Instance.SetAfterExitCopyOpenPanel(panel, null);
        CopyMode.Instance.ApplyQuitCopy();
    }

    public override void OnEscape() => btn_out.PressByKey();
    /// <summary>
    /// The Return key takes the first visible button in the order next, again, out. After a victory
    /// on the last layer the first two are hidden, so it leaves.
    /// </summary>
    public override void OnReturn() => (btn_next.Owner.Active ? btn_next : btn_again.Owner.Active ? btn_again : btn_out).PressByKey();

    sealed class WayItem : UIEntry<SysGuideLimitVo>
    {
        [Child("icon")] UISprite icon;
        [Child("lab_")] UILabel lab_;

        protected override void Show()
        {
            icon.SetCommon(data.show_icon);
            lab_.text = data.name;
        }
    }
}
