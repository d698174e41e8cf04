/*
 * Shows the layers in a scrolling column and, for the chosen one, its boss, leaders, next unlock,
 * rewards and buttons. Binding the cell of the chosen layer, or turning a cell on, runs Choose,
 * which sends request 8_89; the answer reaches dataUpdatedWithParam and fills the leaders, the
 * unlock and the rewards. When the highest passed layer changes, the next layer is chosen and the
 * column is built again. The sweep counters from the answer are kept in members inherited from
 * SweepingView and handed on to heroExpeditionSweepingView.
 */
namespace Realm.Game.Modules.Dungeons.Expedition;

/// <summary>The hub's page of the expedition: the layers, and of the chosen one its leaders, its rewards and the way in.</summary>
public sealed class heroExpeditionView : SweepingView<heroExpeditionView>
{
    const uint FreeSweeps = 1103;
    const int CellsInView = 6, Leaders = 3;
    const float SweepAside = -130, ChallengeAside = 150, ButtonsY = -70;

    public override bool IsLazyUI => true;

    [Child("btn_move")]                  Button btn_move;
    [Child("btn_rule")]                  Button btn_rule;
    [Child("togs/sv_/grid")]             UIGrid grid;
    [Child("boss")]                      TurningModel boss;
    [Child("bossname")]                  UILabel bossName;
    [Child("ranking/effect")]            EffectSlot EffectMode;
    [Child("ranking/desc")]              UILabel rankingDesc;
    [Child("ranking/btn_info")]          Button btn_ranking;
    [Child("unlockNone")]                SceneObject unlockNone;
    [Child("unlock")]                    SceneObject unlock;
    [Child("unlock/num")]                UILabel unlockNum;
    [Child("unlock/item")]               UISprite unlockItem;
    [Child("reward/sweeping")]           SceneObject sweeping;
    [Child("reward/sweeping/rewards")]   UIGrid sweepRewards;
    [Child("reward/sweeping/btn_go")]    Button btn_sweep;
    [Child("reward/sweeping/cost")]      UILabel cost;
    [Child("reward/sweeping/cost/icon")] UISprite costIcon;
    [Child("reward/through")]            SceneObject through;
    [Child("reward/through/heading")]    SceneObject firstHeading;
    [Child("reward/through/rewards")]    UIGrid firstRewards;
    [Child("reward/through/btn_go")]     Button btn_through;
    [Child("reward/through/state")]      UILabel throughState;

    readonly List<SceneObject> rankings = [];
    /// <summary>Whose model stands there.</summary>
    int shownBoss;
    /// <summary>The column stands.</summary>
    bool initBtn;

    /// <summary>The layer that is chosen.</summary>
    public SysEctypeTower? CurEctypeTower;

    /// <summary>
    /// Fetched at the first use and then kept by the view. A layer's place in this list has to be
    /// its id minus 1, as CurrentIndex and the column rely on it.
    /// </summary>
    public List<SysEctypeTower> EctypeTower => field ??= heroExpeditionMode.Layers;
    /// <summary>The layer to challenge next, or the last.</summary>
    public SysEctypeTower? MaxEctypeTower => EctypeTower.ElementAtOrDefault(CurrentIndex);

    static int MaxPass => heroExpeditionMode.Instance.MaxPass;
    /// <summary>
    /// The number of passed layers is also the index of the next one: with 7 passed, index 7 holds
    /// layer 8. Once all of 40 layers are passed, the index stops at 39. An empty list gives -1,
    /// for which MaxEctypeTower is null.
    /// </summary>
    int CurrentIndex => Math.Min(MaxPass, EctypeTower.Count - 1);
    UIList Column => grid.Owner.GetOrAdd<UIList>();

    protected override (Button, UILabel, UISprite) SweepParts => (btn_sweep, cost, costIcon);

    protected override string SweepCaption(int free) =>
        free > 0 ? Word("heroExpeditionView_400", free, MaxMopUpTimes) : Word("heroExpeditionView_300");

    public override void Init()
    {
        grid.UseTemplate(FindChild("temp_item")!);
        // Emptied first, so that a repeated Init does not leave slots of an earlier one at the
        // front.
        rankings.Clear();
        for (int place = 1; place <= Leaders; place++) rankings.Add(FindChild($"ranking/rank/{place}")!);
        (btn_ranking.onClick, btn_sweep.onClick, btn_through.onClick) = (OpenRanking, onSweeping, onThrough);
        btn_move.onClick = _ => ShowCurrentLayer();
        btn_rule.onClick = _ => RulesView.instance.ShowWindow(Function.HeroExpedition);
        sweepRewards.arrangement = firstRewards.arrangement = GridArrangement.HorizontalCentered;
    }

    /// <summary>
    /// Two handlers listen to the same sender: one gets bare codes, the other gets codes that carry
    /// a message.
    /// </summary>
    public override void RegisterUpdateHandler()
    {
        Listen(heroExpeditionMode.Instance, DataUpdated);
        Listen(heroExpeditionMode.Instance, dataUpdatedWithParam);
    }

    public override void HandleAfterOpenView()
    {
        // The maximum comes from a table and not from the server's answer, so it has to be set
        // before that answer draws the sweep caption.
        MaxMopUpTimes = (byte)Misc.Num(FreeSweeps);
        ShowCurrentLayer();
        SetEffect();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == heroExpeditionMode.UPDATE_MOPUP) SetSweepingInfo(true);
        else if (code == heroExpeditionMode.UPDATE_MAXPASS) ShowCurrentLayer();
    }

    public void dataUpdatedWithParam(object sender, int code, object? param)
    {
        // The methods below use CurEctypeTower without a check of their own, so this test has to
        // come first.
        if (param is not DungeonEctypeTowerInfoMsg_8_89 state || CurEctypeTower == null) return;
        UpdateRanking(state.topRanks);
        UpdateUnlock();
        UpdateReward(state.isPass == 1, state.mopUpTimes, state.mopUpPayTimes, state.layer);
    }

    public void SetEffect() => EffectMode.Show("560002", true);

    // ---- the column

    void ShowCurrentLayer()
    {
        // Must be set before the column is filled, because OnItemShow compares the layer of each
        // cell with it to find the one to turn on.
        CurEctypeTower = MaxEctypeTower;
        UpdateTogsInfo(MaxPass);
    }

    public void UpdateTogsInfo(int stareIndex)
    {
        // With 40 layers and a start index of 38 this gives 34, so the last six cells fill the
        // view. With fewer than six layers the difference is negative and is raised to 0.
        int first = Math.Max(0, Math.Min(stareIndex, EctypeTower.Count - CellsInView));
        // While this is false, SetBtnMoveStare keeps btn_move hidden; OnItemShowOver sets it again
        // once the cells are bound.
        initBtn = false;
        // It is scrolled before its cells are bound: the chosen one asks the server each time.
        Column.Fill(EctypeTower.Count, static (_, _) => { });
        Column.ScrollTo(first, instant: true);
        Column.Fill(EctypeTower.Count, (go, index) => OnItemShow(go, index, first, false), OnItemShowOver);
    }

    public void OnItemShow(SceneObject go, int index, int firIndex, bool reposition)
    {
        var (item, layer, tog) = (go.GetOrAdd<heroExpeditionItem>(), EctypeTower[index], go.Get<UIToggle>()!);
        SetBtnMoveStare(item.vo, layer);
        item.UpdateInfo(layer);
        // A cell may still be on from the layer it showed before. Having none on is allowed just
        // long enough to clear it, and no notice is given, because the old handler is still
        // attached and would choose the old layer.
        tog.optionCanBeNone = true;
        tog.Set(false, notify: false);
        tog.optionCanBeNone = false;
        tog.onChange = on =>
        {
            if (on) Choose(layer);
        };
        if (reposition) grid.Reposition();
        if (layer != CurEctypeTower) return;
        // Turned on without notice, since the handler attached above would otherwise call Choose a
        // second time.
        tog.Set(true, notify: false);
        Choose(layer);
    }

    public void OnItemShowOver() => initBtn = true;

    /// <summary>The way back is offered while no cell shows the layer that comes next.</summary>
    public void SetBtnMoveStare(SysEctypeTower? oldInfo, SysEctypeTower newInfo) =>
        btn_move.Owner.Active = initBtn && newInfo != MaxEctypeTower && Column.Entry(CurrentIndex) == null;

    /// <summary>
    /// The request is sent even for a layer that is already chosen, which refreshes its details;
    /// only an unchanged boss is skipped.
    /// </summary>
    void Choose(SysEctypeTower layer)
    {
        CurEctypeTower = layer;
        ShowBoss(layer.monster_id);
        heroExpeditiontControl.Instance.Request_8_89((ushort)layer.id);
    }

    // ---- the chosen layer

    void ShowBoss(int id)
    {
        // The model is built only when the monster changes. Closing the view sets shownBoss back
        // to 0, so the next opening builds it again.
        if (shownBoss == id) return;
        shownBoss = id;
        bossName.text = BaseDataMgr.instance.getSysMonsterVo((uint)id)?.name ?? "";
        var vo = new MonsterVo { monsterId = (uint)id, Type = DisplayType.MONSTER, Name = "boss", CurHp = 1 };
        boss.Show(DisplayCreater.CreateMonster(vo));
    }

    public void UpdateRanking(List<PRankRoleData> list)
    {
        rankingDesc.text = Word("heroExpeditionView_100", CurEctypeTower!.id);
        foreach (var (place, slot) in rankings.Index())
        {
            // There may be fewer leaders than slots; the missing ones are null and leave a slot
            // with dashes and a disabled button.
            var leader = list.ElementAtOrDefault(place);
            slot.Find("name")!.Get<UILabel>()!.SetLiteral(leader?.name ?? "-");
            slot.Find("time")!.Get<UILabel>()!.text = leader == null ? "-" : heroExpeditionRankingView.Value(leader.data, showTime: true);
            var details = slot.Find("btn_info")!.Get<Button>()!;
            details.isEnabled = leader != null;
            details.onClick = leader == null ? null : _ => heroExpeditionRoleInfoView.Instance.OpenView(leader);
        }
    }

    public void UpdateUnlock()
    {
        // The search includes the chosen layer, so a layer that opens a place names itself here.
        var next = heroExpeditionMode.NextUnlock(CurEctypeTower!.id);
        (unlock.Active, unlockNone.Active) = (next != null, next == null);
        if (next == null) return;
        unlockNum.text = Word("heroExpeditionView_200", next.id);
        unlockItem.SetCommon(heroExpeditionMode.UnlockIcon(next.open_type));
    }

    public void UpdateReward(bool isPass, byte mopUpTimes, byte mopUpPayTimes, ushort layer)
    {
        var chosen = CurEctypeTower!;
        // Only the layer right after the highest passed one can be challenged: with 7 passed, that
        // is layer 8.
        bool isNext = chosen.id == MaxPass + 1;
        // The "and" binds tighter than the "or": sweeping shows for the next layer if that has a
        // sweep award, and also whenever the layer in the message is the last one. The result is
        // stored in Active and tested in the same step.
        if (sweeping.Active = chosen.award_clear_up != 0 && isNext || layer == EctypeTower.Count)
        {
            UpdateRewardItem(Drop(chosen.award_clear_up), sweepRewards, false);
            (this.mopUpTimes, this.mopUpPayTimes) = (mopUpTimes, mopUpPayTimes);
            SetSweepingInfo(false);
            // The sweep block moves left only when the challenge stands next to it, and is centred
            // otherwise.
            sweeping.LocalPosition = new(isNext ? SweepAside : 0, 0, 0);
        }
        // With the sweep block visible, the challenge parts move to 150 on the right; without it
        // they are centred at 0. The heading and the rewards keep their own height and change only
        // in X.
        float aside = sweeping.Active ? ChallengeAside : 0;
        btn_through.Owner.LocalPosition = throughState.Owner.LocalPosition = new(aside, ButtonsY, 0);
        firstHeading.LocalPosition = firstHeading.LocalPosition with { X = aside };
        firstRewards.Owner.LocalPosition = firstRewards.Owner.LocalPosition with { X = aside };
        // A layer without a first award hides the whole challenge block, including its button, so
        // the rest can be skipped.
        if (!(through.Active = chosen.award_first != 0)) return;
        UpdateRewardItem(Drop(chosen.award_first), firstRewards, isPass);
        btn_through.Owner.Active = isNext;
        // The next layer has its button and needs no text, a passed one says so, and any other
        // names the layer before it: layer 10 names 9.
        throughState.text = isNext ? "" : isPass ? Word("heroExpeditionView.Passed") : Word("heroExpeditionView.Before", chosen.id - 1);
    }

    // ---- clicks

    void OpenRanking(SceneObject go) => heroExpeditionRankingView.Instance.OpenView(CurEctypeTower);

    /// <summary>
    /// The popup gets the counters this view already holds, so it needs no request of its own to
    /// open.
    /// </summary>
    void onSweeping(SceneObject go) =>
        heroExpeditionSweepingView.Instance.OpenView(CurEctypeTower!, mopUpTimes, MaxMopUpTimes, mopUpPayTimes);

    void onThrough(SceneObject go)
    {
        // Copied at the click, so the action below enters this layer even if another one is chosen
        // before it runs.
        ushort layer = (ushort)CurEctypeTower!.id;
        MapMode.Instance.CheckMapAction(() =>
        {
            heroExpeditiontControl.Instance.Request_8_93(layer);
            ExperienceView.Instance.CloseView();
        }, true);
    }

    /// <summary>
    /// After this reset the next opening keeps btn_move hidden until the column stands, and shows
    /// the boss again even if it is the same one.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        (initBtn, shownBoss) = (false, 0);
        base.HandleBeforeCloseView();
    }
}
