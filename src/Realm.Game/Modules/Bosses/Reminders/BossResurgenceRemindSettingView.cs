/*
 * Lets the player tick the bosses of one kind and sends the ticks to the server as the new set to
 * follow. OpenView stores the kind; HandleAfterOpenView then builds an Info for each boss, ticks
 * those already followed and fills the rows. A row and the window share the same Info, so a click
 * on a row changes what OnOKBtnClick later collects. Cancelling sends nothing, and the next
 * opening builds the list anew from BossRemindMode.
 */
using static Realm.Game.Modules.Bosses.Reminders.BossRemindMode;

namespace Realm.Game.Modules.Bosses.Reminders;

/// <summary>Chooses the bosses of a kind of whose return the player wants to hear.</summary>
public sealed class BossResurgenceRemindSettingView : BaseView<BossResurgenceRemindSettingView>
{
    const int InView = 3;

    public override string url => "UI/Boss/BossResurgenceRemindSettingView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("btn_ok")]                     Button btn_ok;
    [Child("btn_cancel")]                 Button btn_cancel;
    [Child("go_root/lab_title")]          UILabel lab_title;
    [Child("go_root/lab_bossNameKey")]    UILabel lab_bossNameKey;
    [Child("go_root/lab_bossLvKey")]      UILabel lab_bossLvKey;
    [Child("go_root/lab_awardKey")]       UILabel lab_awardKey;
    [Child("go_root/lab_remind")]         UILabel lab_remind;
    [Child("go_root/list/sv_")]           UIScrollView sv_;
    [Child("go_root/list/sv_/grid_")]     UIGrid grid_;

    BossType subType;
    List<Info> bosses = [];

    /// <param name="desc">What is still missing when the player cannot fight it.</param>
    public sealed record Info(uint bossId, ulong[][] award, uint lv, bool can, string desc)
    {
        /// <summary>
        /// Kept here and not in the row, so that the OK button can read it without asking the rows.
        /// </summary>
        public bool IsTicked { get; set; }
    }

    public void OpenView(BossType type)
    {
        // Must be set before opening, since the list is chosen by it.
        subType = type;
        OpenView();
    }

    public override void Init() => (btn_ok.onClick, btn_cancel.onClick) = (OnOKBtnClick, OnCancelBtnClick);

    public override void DisposeLangText() =>
        (lab_title.text, lab_bossNameKey.text, lab_bossLvKey.text, lab_awardKey.text, lab_remind.text) = (Word("BossResurgenceRemindSettingView_100"),
            Word("BossResurgenceRemindSettingView_200"), Word("BossResurgenceRemindSettingView_300"), Word("BossResurgenceRemindSettingView_400"),
            Word("BossResurgenceRemindSettingView_500"));

    public override void HandleAfterOpenView()
    {
        bosses = subType switch
        {
            BossType.WorldLeader or BossType.DarkBoss or BossType.StarBoss => GetBossList(),
            BossType.BloodBoss => GetBloodBossList(),
            _ => [],
        };
        // Ticked before the grid is filled, because the rows draw their flag from this.
        foreach (var boss in bosses) boss.IsTicked = BossRemindMode.Instance.GetFouceState(subType, boss.bossId);
        sv_.ResetPosition();
        grid_.Fill<BossRow, Info>(bosses);
        // The first three rows are in view without scrolling. A first tick at index 5 scrolls to
        // 4, which leaves one row above it; with no tick the index is -1 and the list stays at the
        // top.
        if (bosses.FindIndex(static boss => boss.IsTicked) is >= InView and var first) grid_.Owner.Get<UIList>()?.ScrollTo(first - 1);
    }

    /// <summary>
    /// For these kinds the level alone decides.
    /// </summary>
    List<Info> GetBossList() => BaseDataMgr.instance.GetBossFightList((int)subType).ConvertAll(static boss =>
        Row(boss, MeVo.instance.Level >= boss.enter, Word("BossResurgenceRemindSettingView.NeedsLevel", boss.enter)));

    /// <summary>
    /// Blood bosses ask for both the level and the gear score, and the text names both even if only
    /// one is missing.
    /// </summary>
    List<Info> GetBloodBossList() => BaseDataMgr.instance.GetBossFightList((int)subType).ConvertAll(static boss =>
        Row(boss, MeVo.instance.Level >= boss.enter && BloodMode.Instance.GetAllEquipScore() >= boss.score, Word("BossResurgenceRemindSettingView.NeedsGear", boss.enter, boss.score)));

    /// <summary>
    /// The awards come from the first drop in show_reward; with no drop, or none found for it, they
    /// are empty and not null.
    /// </summary>
    static Info Row(SysBossFight boss, bool can, string missing) =>
        new(boss.monster, boss.show_reward is [var drop, ..] ? BaseDataMgr.instance.GetDropItems(drop, true) ?? [] : [], boss.enter, can, can ? "" : missing);

    /// <summary>The ticks are all that is followed from now on. They change here when the server has heard of it.</summary>
    public void OnOKBtnClick(SceneObject go)
    {
        // Sent before closing, which sets subType back to None. A followed boss that the player
        // cannot fight has no button but keeps its tick, so it stays in the set. With no ticks an
        // empty set is sent.
        BossRemindControl.Instance.Request_136_2((byte)subType, 1, [.. bosses.Where(static boss => boss.IsTicked).Select(static boss => boss.bossId)]);
        CloseView();
    }

    public void OnCancelBtnClick(SceneObject go) => CloseView();
    public override void OnReturn() => btn_ok.PressByKey();

    public override void HandleBeforeCloseView()
    {
        subType = BossType.None;
        base.HandleBeforeCloseView();
    }

    sealed class BossRow : UIEntry<Info>
    {
        const int ShownAwards = 4;

        [Child("btn_")]      Button btn_;
        [Child("btn_/flag")] SceneObject flag;
        [Child("lab_name")]  UILabel lab_name;
        [Child("lab_lv")]    UILabel lab_lv;
        [Child("lab_desc")]  UILabel lab_desc;
        [Child("grid_")]     RewardRow grid_;

        protected override void Init() => btn_.onClick = _ =>
        {
            // Changes only the shared Info; nothing is sent until OK.
            data.IsTicked = !data.IsTicked;
            flag.Active = data.IsTicked;
        };

        protected override void Show()
        {
            lab_name.text = BaseDataMgr.instance.getSysMonsterVo(data.bossId)?.name ?? "";
            lab_lv.text = $"{data.lv}";
            lab_desc.text = data.desc;
            (btn_.Owner.Active, flag.Active) = (data.can, data.IsTicked);
            // An award row holds an id and then an amount, so [101, 5] is shown and [102] is left
            // out. The first four are taken before short ones are dropped, so a short one still
            // uses up a place. A boss out of reach shows its missing needs and no awards.
            grid_.Show(data.can ? from row in data.award.Take(ShownAwards) where row.Length > 1 select ((uint)row[0], row[1]) : []);
        }
    }
}
