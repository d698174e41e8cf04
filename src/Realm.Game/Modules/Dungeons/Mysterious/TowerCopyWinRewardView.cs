/*
 * Shows the prizes of a cleared floor and the way to the next title, then moves the player on.
 * OpenView keeps the prizes, and HandleAfterOpenView starts the clock before it draws, since the
 * countdown is reckoned from beginTime. Update redraws the countdown on each beat and, when time
 * is up, acts as a press of the next button. That button enters the next floor if the hero's level
 * allows; otherwise it ends in OnOKBtnClick, which leaves the dungeon.
 */
namespace Realm.Game.Modules.Dungeons.Mysterious;

/// <summary>A floor of the mysterious places is cleared. After ten seconds it leads on to the next.</summary>
public sealed class TowerCopyWinRewardView : BaseView<TowerCopyWinRewardView>
{
    const int Seconds = 10;

    public override string url => "UI/CommonNewItemsAlert/TowerCopyWinRewardView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;
    public override bool IsCloseCantrol => false;

    [Child("title/bg")]             EffectSlot titleEffect;
    [Child("list/sv_/grid_")]       UIGrid grid_;
    [Child("slider_")]              UISlider slider_;
    [Child("slider_/lab_slider")]   UILabel lab_slider;
    [Child("go_next/sp_next")]      UISprite sp_next;
    [Child("go_next/lab_nextDesc")] UILabel lab_nextDesc;
    [Child("btn_ok")]               Button btn_ok;
    [Child("btn_next")]             Button btn_next;

    readonly SecondBeat timer = new(byRealTime: true);
    List<PGoodsSimple> award = [];
    double beginTime;

    static MysteriousPlacesMode Tower => MysteriousPlacesMode.Instance;
    /// <summary>
    /// 0 when there is no next floor or its map is unknown. IsTooYoung is then false, and the next
    /// button leads out of the dungeon.
    /// </summary>
    static int LevelOfNext => Tower.GetNextFloorCfg() is { } floor ? BaseDataMgr.instance.GetMapVo(floor.id)?.lvl ?? 0 : 0;
    static bool IsTooYoung => MeVo.instance.Level < LevelOfNext;
    /// <summary>
    /// 10 at the opening, 7.4 after 2.6 seconds, and below zero once the time is up.
    /// </summary>
    double SecondsLeft => Seconds - (Platform.Clocks.Real - beginTime);

    public void OpenView(List<PGoodsSimple> list)
    {
        award = list;
        OpenView();
    }

    public override void Init()
    {
        grid_.UseTemplate(FindChild("temp_item")!);
        (btn_ok.onClick, btn_next.onClick) = (OnOKBtnClick, OnNextBtnClick);
    }

    public override void HandleAfterOpenView()
    {
        CreateTitleEffect();
        // Must be set before Show, which already draws the seconds left.
        beginTime = Platform.Clocks.Real;
        timer.Restart();
        Show();
    }

    public override void Update()
    {
        if (!timer.IsDue()) return;
        if (SecondsLeft < 0) OnNextBtnClick(null);
        else ShowNextTime();
    }

    public void CreateTitleEffect() => titleEffect.Play("560005");

    public void Show()
    {
        ShowAward();
        ShowSlider();
        ShowNextTime();
    }

    public void ShowAward() => ResultCell.ShowRow(grid_, award.Select(goods => (goods.id, goods.count)), hasTips: true);

    public void ShowSlider()
    {
        var title = Tower.GetNextTitleCfg();
        // With 7 floors cleared and the title on the tenth, the bar stands at 0.7 and 3 floors are
        // still to go. With no title ahead the target equals the cleared floors and the bar is
        // full. A title's floor has a number of at least 1, so the division is never by zero.
        int cleared = Tower.FloorsCleared, target = title == null ? cleared : Tower.NumberOf(title.id);
        slider_.value = title == null ? 1 : (float)cleared / target;
        lab_slider.text = $"{cleared}/{target}";
        lab_nextDesc.text = title == null ? "" : Word("TowerCopyWinRewardView_200", target - cleared);
        FloorParts.ShowTitle(sp_next, title?.title_id);
    }

    /// <summary>A floor that the hero is too young for is named with its level, and the way out counts in its place.</summary>
    public void ShowNextTime()
    {
        // Rounded up, so 0.8 seconds still shows as 1.
        int seconds = (int)Math.Ceiling(SecondsLeft);
        btn_next.onlyRefuses = IsTooYoung;
        btn_next.text = IsTooYoung ? Word("TowerCopyWinRewardView.From", LevelOfNext) : Word("TowerCopyWinRewardView_300", seconds);
        btn_ok.text = IsTooYoung ? Word("TowerCopyWinRewardView.Leaves", seconds) : Word("FailView_BraveChallenge.Leave");
    }

    void OnOKBtnClick(SceneObject? go)
    {
        // Both ways out set this, so that GetCurFloorCfg gives the cleared floor again after an
        // earlier loss.
        Tower.ChallengeResults = true;
        CopyMode.Instance.ApplyQuitCopy();
        CloseView();
    }

    void OnNextBtnClick(SceneObject? go)
    {
        Tower.ChallengeResults = true;
        // Three outcomes: a hero of sufficient level enters the floor, one below it is told so and
        // leaves, and without a next floor or map the player leaves with no message. The end of
        // the countdown comes here as well.
        if (Tower.GetNextFloorCfg() is { } floor && BaseDataMgr.instance.GetMapVo(floor.id) is { } map)
        {
            if (MeVo.instance.Level >= map.lvl)
            {
                FloorParts.Enter(floor);
                CloseView();
                return;
            }
            MessageManager.Show(Word("TowerCopyWinRewardView_100"));
        }
        OnOKBtnClick(go);
    }

    public override void OnEscape() => btn_ok.PressByKey();
    /// <summary>
    /// Picks the button that carries the countdown, so the key does at once what waiting would do.
    /// </summary>
    public override void OnReturn() => (IsTooYoung ? btn_ok : btn_next).PressByKey();

    public override void HandleBeforeCloseView()
    {
        // A new list replaces the old one, so the list that the caller handed in is not emptied.
        award = [];
        base.HandleBeforeCloseView();
    }
}
