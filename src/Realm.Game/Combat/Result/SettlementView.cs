/*
 * Closes an arena duel with the grade, the score and the goods, and holds a panel of damage that
 * can be laid over them. OpenView clears the other windows and stores the callback and the type,
 * then HandleAfterOpenView fills the parts from ArenaMode and starts a countdown. At its end
 * CountDown asks for fresh arena data and closes the window. However it closes,
 * HandleBeforeCloseView runs the callback once and empties the player's list of duel pets.
 */
namespace Realm.Game.Combat.Result;

/// <summary>The end of an arena duel: goods, score and grade, and on request the damage of both sides.</summary>
public sealed class SettlementView : BaseView<SettlementView>
{
    public delegate void Callback();
    public enum OpenType { Arena }

    const int Seconds = 10;

    public override string url => "UI/Settlement/SettlementView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IsCloseCantrol => false;

    [Child("window/head")]                 EffectSlot head;
    [Child("window/body/reward/bg")]       UISprite resultLine;
    [Child("window/body/title/label")]     UILabel result;
    [Child("window/body/title/icon")]      UISprite resultSign;
    [Child("window/body/title/plate")]     UISprite resultPlate;
    [Child("window/body/stars")]           SceneObject stars;
    [Child("window/body/Award")]           UIGrid award;
    [Child("window/body/Up/DanName")]      UILabel danName;
    [Child("window/body/Up/slier")]        UISlider slier;
    [Child("window/body/Up/slier/score")]  UILabel score;
    [Child("window/body/Up/UpNum")]        UILabel upNum;
    [Child("window/time")]                 UILabel time;
    [Child("window/btn_Damageinfo")]       Button btn_Damageinfo;
    [Child("window/btn_close")]            Button btn_close;
    [Child("window/btn_close/background")] UISprite closeGround;
    [Child("strong")]                      SceneObject strong;
    [Child("strong/grid")]                 UIGrid ways;
    [Child("Damageinfo")]                  SceneObject damageinfo;
    [Child("Damageinfo/bg/bg")]            UISprite damageGround;
    [Child("Damageinfo/bg/bg/result")]     UILabel damageResult;
    [Child("Damageinfo/Left/list")]        UIGrid left;
    [Child("Damageinfo/Right/list")]       UIGrid right;
    [Child("Damageinfo/btn_close")]        Button closeDamage;

    Callback? callBack;
    OpenType CurType;
    int autoStepHandler;

    public void OpenView(Callback? callBack, OpenType type)
    {
        // This comes before the new callback is stored: if this window is itself among those
        // closed, its closing uses up callBack, and a new one stored earlier would be lost.
        ViewManager.CloseAllView();
        (this.callBack, CurType) = (callBack, type);
        OpenView();
    }

    public override void Init()
    {
        time.text = "";
        btn_close.onClick = OnClickClose;
        btn_Damageinfo.onClick = _ => damageinfo.Active = true;
        closeDamage.onClick = _ =>
        {
            // In the arena the damage lies over the settlement, so closing it goes back there. For
            // another type it is what the window opened with, so the whole window closes.
            if (CurType == OpenType.Arena) damageinfo.Active = false;
            else CloseView();
        };
    }

    public override void HandleAfterOpenView()
    {
        (damageinfo.Active, strong.Active) = (CurType != OpenType.Arena, false);
        if (CurType == OpenType.Arena)
        {
            OpenNewRankTips();
            CountDown(Seconds);
        }
        UpdateValue();
    }

    void CountDown(int seconds)
    {
        // Drops a step still waiting from an earlier opening, so that two countdowns do not run
        // side by side.
        Platform.Timers.Cancel(autoStepHandler);
        time.text = Word("DamageInfoView_500", seconds);
        if (seconds > 0)
        {
            // Each step books the next with one second less: 10 is shown at once, and 0 comes ten
            // seconds later.
            autoStepHandler = Opening.After(1, () => CountDown(seconds - 1));
            return;
        }
        ArenaMode.Instance.ApplyArenaInfo();
        CloseView();
    }

    void OpenNewRankTips()
    {
        var arena = ArenaMode.Instance.myArenaVo;
        var next = BaseDataMgr.instance.GetDataById<SysArenaRank>(arena.dan + 1u);
        // The goal is the score of the next grade. At the top there is no next one, so the own
        // grade's score is shown and the bar is full; with no row at all the goal is 0, and the
        // full bar avoids a division by it.
        uint goal = (next ?? BaseDataMgr.instance.GetDataById<SysArenaRank>(arena.dan))?.rank_score ?? 0;
        // A score of 30 towards a goal of 120 fills a quarter of the bar.
        slier.value = next == null || goal == 0 ? 1 : (float)arena.score / goal;
        (score.text, upNum.text) = ($"{arena.score} / {goal}", $"+{arena.UpScore}");

        var grade = ArenaMainView.GetDanInfo(arena.dan);
        grade.WriteTo(danName);
        award.arrangement = GridArrangement.HorizontalCentered;
        award.Fill<ResultCell, (uint, ulong, bool)>(arena.reward.ConvertAll(one => (one.key, (ulong)one.val, false)));

        // Only 0 counts as won; any other value gets the look of a defeat, with the ways to grow
        // stronger.
        bool won = arena.challengeResult == 0;
        head.Play(won ? "100300" : "100311");
        (resultLine.spriteName, damageGround.spriteName) = won ? ("mingcheng_diban2", "tu_sjsl") : ("mingcheng_diban4", "tu_sjsb");
        stars.Active = won;
        (resultPlate.grey, resultSign.grey, result.grey) = (!won, !won, !won);
        closeGround.spriteName = won ? "btn_main3" : "btn_main2";
        resultSign.spriteName = won ? "icon_arena" : "icon_skull";
        result.text = damageResult.text = won ? Word("PvPDuelResultView_100") : Word("PvPDuelResultView_200");
        strong.Active = !won;
        if (!won) WayToGrow.Fill(ways, LeaveToGrow);
        ArenaMode.Instance.UpdateMyBestRank(arena.rank);
    }

    /// <summary>What is asked for opens outside, and not the arena.</summary>
    void LeaveToGrow()
    {
        // Set before the close, so that the flag is already down when the callback runs.
        ArenaMode.Instance.showArenaView = false;
        CloseView();
    }

    void UpdateValue()
    {
        // Both sides are read from live objects, so the pets must still be in the list at this
        // point.
        DamageRow.SetPlayer(MeVo.instance, left);
        DamageRow.SetPlayer(ArenaMode.Instance.vsPlayerAttr, right);
    }

    /// <summary>
    /// The keys take away the damage panel first, and only a second press closes the window.
    /// </summary>
    public override void OnEscape() => (damageinfo.Active ? closeDamage : btn_close).PressByKey();
    public override void OnReturn() => OnEscape();

    public override void HandleBeforeCloseView()
    {
        var then = callBack;
        // Cleared before the call, so that a callback which closes this window in turn cannot run
        // twice.
        callBack = null;
        then?.Invoke();
        // The damage rows are built from this list, and the callback may still want it, so it is
        // emptied after both.
        MeVo.instance.SoloMapPetList.Clear();
        base.HandleBeforeCloseView();
    }
}
