/*
 * Shows a strip of boss heads and, for the chosen one, its model, name and rewards. Opening fills
 * the strip and then picks a default through OnMonsterItemClick, the same path a click takes. That
 * method stores curSelectMonsterId, which the model, the updates and the way to the fight read.
 * Rows carry their boss or reward id as their object name, and the click handlers parse it back.
 * Closing clears the choice, brings the marker home and disposes the model.
 */
namespace Realm.Game.Modules.Festivals.NewServer;

/// <summary>
/// The rewards for the first victories over bosses, a page of <see cref="CompeteActivityView"/>: a strip of heads, the chosen boss, and what its fall
/// has brought. Where there is nothing to claim yet, the button leads to the fight.
/// </summary>
public sealed class NewServerCelebration_BossView : BaseView<NewServerCelebration_BossView>
{
    const int ModelAngle = 150, ModelTilt = 345, BossHub = 497;
    const float ModelSize = 70, ModelBelow = -150;

    /// <summary>A reward's kind: for whoever fells the boss when nobody has before, and for all others afterwards.</summary>
    const uint First = 1, Later = 2;

    const string Shine = "100180";

    public override int panelID => Function.FirstVictories;

    [Child("lab_endTime")]                         UILabel lab_endTime;
    [Child("list_monster/sv_monster")]             UIScrollView sv_monster;
    [Child("list_monster/sv_monster/grid_monster")] UIGrid grid_monster;
    [Child("list_monster/temp_monsterItem")]       SceneObject temp_monsterItem;
    [Child("list_monster/btn_moveLeft")]           Button btn_moveLeft;
    [Child("list_monster/btn_moveRight")]          Button btn_moveRight;
    [Child("go_awardInfo/temp_goodsItem")]         SceneObject temp_goodsItem;
    [Child("go_awardInfo/temp_awardInfo")]         SceneObject temp_awardInfo;
    [Child("go_awardInfo/list/grid_awardInfo")]    UIGrid grid_awardInfo;
    [Child("go_markRoot")]                         SceneObject go_markRoot;
    [Child("go_markRoot/go_monsterMark")]          SceneObject go_monsterMark;
    [Child("bossMode")]                            SceneObject bossMode;
    [Child("bossName")]                            UILabel bossName;

    StripArrows arrows = null!;
    /// <summary>
    /// Id of the boss whose details are on show; 0 means none is chosen.
    /// </summary>
    ulong curSelectMonsterId;
    /// <summary>
    /// Owned by this view: UpdateBossMode creates it, and DisposeBoss must release it before
    /// another is made or the page closes.
    /// </summary>
    MonsterDisplay? display;

    static NewServerActivityMode Mode => NewServerActivityMode.Instance;

    public override void Init() => arrows = new(sv_monster, grid_monster, btn_moveLeft, btn_moveRight);

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        Opening.Repeat(1, 1, 0, ShowCD);
        ShowCD();
        // The heads come first, because ShowDefaultBossInfo looks for its boss among the rows this
        // call fills.
        ShowBossInfo(true);
        ShowDefaultBossInfo();
    }

    public override void HandleBeforeCloseView()
    {
        curSelectMonsterId = 0;
        // The marker hangs under a head row while a boss is chosen. Moving it back to go_markRoot
        // keeps it from staying inside a row of the strip.
        go_monsterMark.SetParent(go_markRoot, keepWorldPlace: false);
        go_monsterMark.Active = false;
        DisposeBoss();
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code is not (NewServerActivityMode.UPDATE_BOSS_AWARD_GET or NewServerActivityMode.UPDATE_BOSS)) return;
        // The heads are redrawn on both codes, since their kill flags and red dots depend on the
        // same data as the rewards.
        ShowBossInfo(false);
        // When all of a boss's rewards are taken, the next boss with one is chosen.
        bool leaves = code == NewServerActivityMode.UPDATE_BOSS_AWARD_GET && !Mode.BossAwardCanGet(curSelectMonsterId);
        // After a plain UPDATE_BOSS the player's choice stays and just its rewards are redrawn. If
        // no boss has anything left to claim, the default falls back to the first row.
        if (curSelectMonsterId == 0 || leaves) ShowDefaultBossInfo();
        else ShowBossInfo(Mode.GetBossInfo(curSelectMonsterId));
    }

    public void ShowCD() => lab_endTime.text = Countdown.Clock(Mode.CD(Function.FirstVictories));

    // ---- the heads

    public void ShowBossInfo(bool reset)
    {
        // Just the opening call resets the scroll, so an update does not pull the strip away from
        // where the player left it.
        if (reset) sv_monster._Reset_(Vector3.Zero);
        var bosses = Mode.GetBossInfo() ?? [];
        foreach (var (row, boss) in VoUtils.GetGameObjList(grid_monster, temp_monsterItem, bosses.Count).Zip(bosses))
        {
            // OnMonsterItemClick and ShowDefaultBossInfo both find the boss by this name, so it
            // must stay the bare id.
            row.Name = $"{boss.bossId}";
            row.Get<Button>()!.onClick = OnMonsterItemClick;
            ShowHead(row.Find("icon")!.Get<UISprite>()!, BaseDataMgr.instance.getSysMonsterVo(boss.bossId));
            row.Find("flag")!.Active = boss.pesonalKill;
            row.Find("hhhd")!.Get<RedDot>()!.Show(Mode.BossAwardCanGet(boss.bossId));
        }
        grid_monster.Reposition();
        // Comes after Reposition, so the arrows are shown for the strip as newly laid out.
        arrows.Show();
    }

    static void ShowHead(UISprite head, SysMonsterVo? boss)
    {
        var atlas = AtlasManager.Instance.GetAtlas(AtlasManager.MonsterHeadAtlas);
        // The round picture's name is the icon number with a 0 added: icon 12 looks for "120" and
        // falls back to "12" if the atlas lacks it. A boss missing from the table gets an empty
        // sprite name.
        string round = $"{boss?.icon}0";
        // Not every monster has a round picture.
        (head.atlas, head.spriteName) = (atlas, boss == null ? "" : atlas?.TryGet(round, out _) == true ? round : $"{boss.icon}");
    }

    /// <summary>The first boss with something to claim, or else the first of all.</summary>
    void ShowDefaultBossInfo()
    {
        // Inactive rows are left out, so an index in this list counts the visible heads, which the
        // scroll distance below relies on.
        var rows = grid_monster.Owner.Children.Where(static row => row.Active).ToList();
        if (rows.Count == 0) return;
        // FindIndex gives -1 when nothing can be claimed or the boss has no row, and Max turns
        // that into the first row.
        int at = Math.Max(0, rows.FindIndex(static row => row.Name == $"{Mode.GetBossInfo_CanGet()?.bossId}"));
        OnMonsterItemClick(rows[at]);
        // The first two heads need no scrolling. Otherwise the strip moves so that one head stays
        // before the chosen one, or two if it is the last. With five heads, index 2 moves by one
        // cell and index 3 by two; index 4, the last, also moves by two.
        if (at >= 2) arrows.MoveTo(-(at - (at == rows.Count - 1 ? 2 : 1)) * grid_monster.cellWidth);
    }

    public void OnMonsterItemClick(SceneObject go)
    {
        // A row whose name is not a number is ignored, and the former choice stays.
        if (!ulong.TryParse(go.Name, out ulong id)) return;
        // The marker takes the row as its parent, so it scrolls along with the head. Its place and
        // scale are then set anew relative to that row.
        go_monsterMark.SetParent(go, keepWorldPlace: false);
        (go_monsterMark.LocalPosition, go_monsterMark.LocalScale, go_monsterMark.Active) = (Vector3.Zero, Vector3.One, true);
        // Must be set before UpdateBossMode, which takes the boss from this field.
        curSelectMonsterId = id;
        UpdateBossMode();
        ShowBossInfo(Mode.GetBossInfo(id));
        if (BaseDataMgr.instance.getSysMonsterVo((uint)id) is { } boss) bossName.text = $"{boss.name} Lv. {boss.lvl}";
    }

    // ---- the chosen boss

    void UpdateBossMode()
    {
        // The old model goes first, even if the new boss is not in the table, so it cannot stand
        // beside another boss's rewards.
        DisposeBoss();
        if (BaseDataMgr.instance.getSysMonsterVo((uint)curSelectMonsterId) == null) return;
        display = DisplayCreater.CreateUIMonster((uint)curSelectMonsterId, bossMode, ModelSize, ModelAngle, null, null, null);
        display.gameObject?.LocalPosition = new(0, ModelBelow, 0);
        bossMode.LocalAngles = new(ModelTilt, 0, 0);
    }

    void DisposeBoss()
    {
        display?.Dispose();
        display = null;
    }

    // ---- its rewards

    static uint SubtypeOf(PActBossReward reward) => BaseDataMgr.instance.GetDataById<SysActivity>(reward.id)?.subtype ?? 0;
    /// <summary>
    /// Used both to choose which rewards appear and to set their buttons.
    /// </summary>
    static bool IsClaimed(PActBossReward reward) => reward.state == (byte)StatusReward.hadGet;

    /// <summary>The reward for the very first gives way, once it is claimed, to those that follow it.</summary>
    public void ShowBossInfo(PActBoss? boss)
    {
        // A boss the mode does not know gives an empty list, and so no reward rows.
        var all = boss?.rewardInfo ?? [];
        // Later rewards depend on a claimed First reward in this same list. While First is open,
        // First shows and Later is hidden; once First is claimed, they change places. Other
        // subtypes, and rewards without a table row, show in both cases.
        bool Type1Get = all.Exists(static reward => SubtypeOf(reward) == First && IsClaimed(reward));
        var shown = all.FindAll(reward => SubtypeOf(reward) switch { First => !IsClaimed(reward), Later => Type1Get, _ => true });
        foreach (var (row, reward) in VoUtils.GetGameObjList(grid_awardInfo, temp_awardInfo, shown.Count).Zip(shown)) ShowReward(row, boss!, reward);
        grid_awardInfo.Reposition();
    }

    void ShowReward(SceneObject row, PActBoss boss, PActBossReward reward)
    {
        row.Name = $"{reward.id}";
        var act = BaseDataMgr.instance.GetDataById<SysActivity>(reward.id);
        row.Find("lab_title")!.Get<UILabel>()!.text = act?.name ?? "";
        row.Find("lab_desc")!.Get<UILabel>()!.text = Describe(boss, act);
        var button = row.Find("btn_get")!.Get<Button>()!;
        // Three states share one button: Get offers the claim and shines, hadGet disables it and
        // hides its background, and anything else gets the third caption.
        bool claimed = IsClaimed(reward), waits = reward.state == (byte)StatusReward.Get;
        button.onClick = OnAwardGetBtn_Click;
        button.isEnabled = !claimed;
        button.background?.Owner.Active = !claimed;
        button.text = Word(waits ? "NewServerCelebration_BossView_1000" : claimed ? "NewServerCelebration_BossView_1100" : "NewServerCelebration_BossView_1200");
        button.Owner.Find("effectParent")!.Get<EffectSlot>()!.Show(Shine, waits);
        ShowAwardItemList(row.Find("grid_")!.Get<UIGrid>()!, reward.reward);
    }

    /// <summary>
    /// The text for Later depends only on whether the player is the one recorded for the boss. The
    /// text for First also asks whether the boss has fallen on this server at all. Any other
    /// subtype, or a missing row, uses the table's own description.
    /// </summary>
    static string Describe(PActBoss boss, SysActivity? act)
    {
        bool mine = boss.roleId == MeVo.instance.Id;
        return act?.subtype switch
        {
            Later => mine ? Word("NewServerCelebration_BossView_800") : Word("NewServerCelebration_BossView_900", UILabel.Literal(boss.name)),
            First when !boss.servFirstKill => Word("NewServerCelebration_BossView_700"),
            First => mine ? Word("NewServerCelebration_BossView_500") : Word("NewServerCelebration_BossView_600", UILabel.Literal(boss.name)),
            _ => $"[FFEBBF]{act?.desc}",
        };
    }

    void ShowAwardItemList(UIGrid grid, List<PGoodsSimple> goods)
    {
        foreach (var (cell, one) in VoUtils.GetGameObjList(grid, temp_goodsItem, goods.Count).Zip(goods)) cell.GetOrAdd<ItemContainer>().Show(one.id, one.count);
        grid.Reposition();
    }

    void OnAwardGetBtn_Click(SceneObject go)
    {
        // The button's parent is the reward row, whose name ShowReward set to the reward id. A
        // name that does not parse or a reward the mode does not know ends the click here.
        if (!uint.TryParse(go.Parent?.Name, out uint id) || Mode.GetBossKV(id) is not { } reward) return;
        // Any state but canNotGet sends the claim; canNotGet goes on to the fight.
        if (reward.state != (byte)StatusReward.canNotGet)
        {
            NewServerActivityControl.Instance.Request_29_128(id);
            return;
        }
        // The boss id is passed on before the window closes, because HandleBeforeCloseView sets it
        // to 0.
        UIGuideConst.openByUIGuideID2(BossHub, curSelectMonsterId);
        CompeteActivityView.Instance.CloseView();
    }
}
