/*
 * Shows corner cards that tell of a boss or gate being back. The shared base class times, hides
 * and closes a card; the two sealed views fill it in Show and act on it in Challenge. OpenView
 * stores which boss is meant and then opens the view, or calls HandleAfterOpenView directly where
 * the card already stands. That method restarts the clocks and calls Show, which looks up the
 * boss's row and returns false where there is none, so that the card closes at once. From then on
 * Update counts the time.
 */
using Realm.Engine.Motion;
using static Realm.Game.Modules.Bosses.Reminders.BossRemindMode;

namespace Realm.Game.Modules.Bosses.Reminders;

/// <summary>A card that says which boss is back, and leads there. It goes by itself.</summary>
public abstract class ReminderCard<T> : BaseView<T> where T : class, new()
{
    const uint DurationSetting = 1032;
    const float UsualDuration = 10, FadeSeconds = 0.5f, Fresh = 120;
    /// <summary>The picture of a gate is high, the card is flat: it shows the arch.</summary>
    static readonly Vector4 arch = new(0, 0.5f, 1, 0.28f);

    public override ViewLayer layerType => ViewLayer.LowMiddleLayer;
    public override Kind Kind => Kind.Card;
    public override bool StepsAside => true;
    public override bool isDestroy => true;
    public override bool IsCloseCantrol => false;
    public override bool IgnoresKeys => true;

    [Child("go_root")]               protected SceneObject go_root;
    [Child("go_root/btn_close")]     Button btn_closeCard;
    [Child("go_root/lab_name")]      protected UILabel lab_name;
    [Child("go_root/btn_challenge")] Button btn_challenge;
    [Child("go_root/go_scene")]      protected SceneObject go_scene;
    [Child("go_root/go_scene/lab_scene")] UILabel lab_scene;
    [Child("go_root/go_scene/tex_bg")]    UITextureLoader tex_bg;

    protected uint bossId;
    /// <summary>
    /// Seconds the card may be seen, and seconds it has been seen; time spent hidden is not in the
    /// second.
    /// </summary>
    float timer, seen;
    /// <summary>
    /// The real clock when the card was last filled. Its age runs on while the card is hidden.
    /// </summary>
    double opened;

    /// <summary>False when there is nothing to say.</summary>
    protected abstract bool Show();
    protected abstract void Challenge();

    public override void Init()
    {
        btn_closeCard.onClick = OnClickClose;
        btn_challenge.onClick = OnChallengeBtnClick;
    }

    public override void HandleAfterOpenView()
    {
        // Takes the first number of the setting's first row. A missing row or an empty list at
        // either level gives UsualDuration instead.
        timer = BaseDataMgr.instance.GetDataById<SysMiscClient>(DurationSetting)?.num is [[var seconds, ..], ..] ? seconds : UsualDuration;
        (opened, seen) = (Platform.Clocks.Real, 0);
        // Show comes after the clocks are reset, and its answer decides between fading in from
        // transparent and closing.
        if (Show()) TweenAlpha.Begin(gameObject!, FadeSeconds, 1).from = 0;
        else CloseView();
    }

    protected void ShowGate(SysBossFight gate)
    {
        lab_scene.text = gate.boss_place;
        // Floor 3 loads men3, so each floor needs a picture of that name.
        tex_bg.Load($"UI/Boss/texture/men{gate.floor}");
        tex_bg.Owner.Get<UITexture>()!.uvRect = arch;
    }

    /// <summary>The cards for a new piece or a find stand in the same place, and go sooner.</summary>
    public override void Update()
    {
        bool waits = !Unasked.MayShow(Kind) || ICornerCard.AnyShown;
        // Only the child is switched off, not the view itself, because Update must go on running
        // to bring the card back.
        go_root.SetActive_EX(!waits);
        // Whoever fights already, perhaps this very boss, is told afterwards, as long as it is news.
        if (waits && (Platform.Clocks.Real - opened > Fresh || seen >= Unasked.ReadingTime)) CloseView();
        // Hidden time does not use up the card. With a timer of 10, one that was seen for 4
        // seconds has 6 left when it returns, unless the test above has closed it meanwhile.
        if (waits) return;
        seen += Platform.Clocks.RealDelta * Main.frameGap;
        if (seen >= timer) CloseView();
    }

    public void OnChallengeBtnClick(SceneObject go)
    {
        // This must come before CloseView: closing can clear the boss and its type, and Challenge
        // reads them.
        Challenge();
        CloseView();
    }

    protected static void OpenGates()
    {
        // All views are closed first; in the other order the page just opened would be closed too.
        ViewManager.CloseAllView();
        DungeonBossView.Instance.OpenView(Function.GateBoss, null);
    }
}

/// <summary>A boss that the player follows is back.</summary>
public sealed class BossResurgenceRemindView : ReminderCard<BossResurgenceRemindView>
{
    const int ShownDrops = 2;
    const uint GuildArena = 38101;
    const string Ink = "[702203]";

    public override string url => "UI/Boss/BossResurgenceRemindView.assetbundle";

    [Child("go_root/go_bossInfo")]              SceneObject go_bossInfo;
    [Child("go_root/go_bossInfo/go_head/sp_head")] UISprite sp_head;
    [Child("go_root/go_bossInfo/lab_award")]    UILabel lab_award;
    [Child("go_root/go_bossInfo/lab_drop")]     UILabel lab_drop;
    [Child("go_root/go_bossInfo/lab_bossName")] UILabel lab_bossName;
    [Child("go_root/go_bossInfo/lab_bossLv")]   UILabel lab_bossLv;

    BossType subType;

    static BaseDataMgr Tables => BaseDataMgr.instance;

    /// <summary>
    /// The type decides which table the id belongs to: SysFamilyBoss for GuildBoss, SysCrossBoss
    /// for WorldServerBoss, SysBossFight for the rest.
    /// </summary>
    public void OpenView(BossType type, uint bossId)
    {
        (subType, this.bossId) = (type, bossId);
        // Another one may stand there already, or be on its way.
        if (IsStanding) HandleAfterOpenView();
        else OpenView();
    }

    public override void DisposeLangText() => lab_drop.text = Word("BossResurgenceRemindView_100");

    protected override bool Show()
    {
        (go_bossInfo.Active, go_scene.Active) = (subType != BossType.ZazeDoor, subType == BossType.ZazeDoor);
        switch (subType)
        {
            case BossType.GuildBoss:
                if (Tables.GetDataById<SysFamilyBoss>(bossId) is not { } beast) return false;
                lab_name.text = Word("BossResurgenceRemindView_200");
                // With null for the name, ShowKind takes it from the monster table; SysBossFight
                // rows bring their own.
                ShowKind(beast.id, null, "BossResurgenceRemindView_300");
                ShowDrops(beast.award_show);
                return true;
            case BossType.WorldServerBoss:
                if (Tables.GetDataById<SysCrossBoss>(bossId) is not { } stranger) return false;
                lab_name.text = stranger.name;
                ShowKind((uint)stranger.id, null, "BossResurgenceRemindView_500");
                ShowDrops(Tables.GetDropItems(stranger.drop_id, true));
                return true;
        }
        if (Tables.GetDataById<SysBossFight>(bossId) is not { } boss) return false;
        // The title lies outside both halves of the card, so a gate and an ordinary boss alike
        // show their place here.
        lab_name.text = boss.boss_place;
        ShowKind(boss.monster, boss.name, "BossResurgenceRemindView_400");
        // Only the first drop listed counts, and the first number of each of its rows is the goods
        // id. No drop, or a drop without rows, gives an empty list rather than an error.
        ShowDrops(boss.show_reward is [var drop, ..] ? from row in Tables.GetDropItems(drop, true) ?? [] select (uint)row[0] : []);
        if (subType == BossType.ZazeDoor) ShowGate(boss);
        return true;
    }

    void ShowKind(uint monster, string? name, string levelWord)
    {
        // The monster may be unknown. Then the level and the head are blanked, so nothing stays
        // from the boss shown before, while a name passed in is still shown. With icon 57 the
        // sprite is 570.
        var kind = Tables.getSysMonsterVo(monster);
        lab_bossName.text = (name ?? kind?.name) is { } called ? Ink + called : "";
        lab_bossLv.text = kind == null ? "" : Word(levelWord) + kind.lvl;
        (sp_head.atlas, sp_head.spriteName) = (AtlasManager.Instance.GetAtlas("MonsterHeadAtlas"), kind == null ? "" : $"{kind.icon}0");
    }

    /// <summary>
    /// Rows for goods 501, 502 and 503 give two lines, for 501 and 502. An empty list clears the
    /// label.
    /// </summary>
    void ShowDrops(IEnumerable<uint> goods) =>
        lab_award.text = string.Join('\n', goods.Take(ShownDrops).Select(static id => GoodsConst.GetGoods16Color(id) + GoodsConst.GetGoodsName(id)));

    protected override void Challenge()
    {
        // The row is looked up again at the tap. Where a guard after "when" fails, the plain case
        // of the same type below it takes over and shows an error instead of changing the scene.
        switch (subType)
        {
            case BossType.ZazeDoor: OpenGates(); break;
            case BossType.GuildBoss when Tables.GetDataById<SysFamilyBoss>(bossId) != null: Go(GuildArena); break;
            case BossType.GuildBoss: MessageManager.ShowError(Word("BossResurgenceRemindView_600")); break;
            case BossType.WorldServerBoss when Tables.GetDataById<SysCrossBoss>(bossId) is { } boss: Go((uint)boss.map_id); break;
            case BossType.WorldServerBoss: MessageManager.ShowError(Word("BossResurgenceRemindView_700")); break;
            default:
                // The type's own number serves as the group here, so the values of BossType must
                // agree with the group column of the table.
                if (Tables.GetItem<SysBossFight>(row => row.group == (uint)subType && row.monster == bossId) is { } fight) Go(fight.map);
                else MessageManager.ShowError(Word("BossResurgenceRemindView_800"));
                break;
        }
    }

    static void Go(uint map) => MapMode.Instance.changeScene(map);

    public override void HandleBeforeCloseView()
    {
        (subType, bossId) = (BossType.None, 0);
        base.HandleBeforeCloseView();
    }
}

/// <summary>A gate is open.</summary>
public sealed class BossSceneResurgenceRemindView : ReminderCard<BossSceneResurgenceRemindView>
{
    public override string url => "UI/Boss/BossSceneResurgenceRemindView.assetbundle";

    public void OpenView(byte type, uint bossId)
    {
        this.bossId = bossId;
        if (IsStanding) HandleAfterOpenView();
        else OpenView();
    }

    protected override bool Show()
    {
        if (BaseDataMgr.instance.GetDataById<SysBossFight>(bossId) is not { } gate) return false;
        lab_name.text = gate.boss_place;
        go_scene.Active = true;
        ShowGate(gate);
        return true;
    }

    /// <summary>
    /// Draws the place and picture anew without restarting the card's time. If the row is missing,
    /// what is shown stays.
    /// </summary>
    public override void RefreshView()
    {
        if (BaseDataMgr.instance.GetDataById<SysBossFight>(bossId) is { } gate) ShowGate(gate);
    }

    protected override void Challenge() => OpenGates();
}
