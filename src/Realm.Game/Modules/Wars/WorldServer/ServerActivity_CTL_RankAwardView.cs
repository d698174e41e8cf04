/*
 * Shows the challenge's rankings and rewards as five pages in one PageHost, switched by five
 * buttons. Init registers the pages and wires the buttons; opening the view acts like a press on
 * the first button, and Choose moves the highlight and opens the page. The two award pages share
 * RealmAwardPage, whose ShowAward runs when they open: it filters the reward table, lets the
 * subclass pick its rows and has ShowGoods draw what a row pays. cacheList holds the picked rows
 * for the row callback, so it is set before the list is built.
 */
namespace Realm.Game.Modules.Wars.WorldServer;

/// <summary>The rankings and rewards of the lords' challenge of all realms. It lies over the activity's page.</summary>
public sealed class ServerActivity_CTL_RankAwardView : BaseView<ServerActivity_CTL_RankAwardView>
{
    public override bool IsLazyUI => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("wid_mask")]                              Button wid_mask;
    [Child("go_root/go_child")]                      PageHost go_child;
    [Child("go_root/grid_funcs/btn_personRank")]     Button btn_personRank;
    [Child("go_root/grid_funcs/btn_guildRank")]      Button btn_guildRank;
    [Child("go_root/grid_funcs/btn_guildContribute")] Button btn_guildContribute;
    [Child("go_root/grid_funcs/btn_personAward")]    Button btn_personAward;
    [Child("go_root/grid_funcs/btn_guildAward")]     Button btn_guildAward;
    [Child("go_maskRoot")]                           SceneObject go_maskRoot;
    [Child("go_maskRoot/go_funcMask")]               SceneObject go_funcMask;

    public override void Init()
    {
        go_child.Add<ServerActivity_CTL_RA_PersonRankView>();
        go_child.Add<ServerActivity_CTL_RA_GuildRankView>();
        go_child.Add<ServerActivity_CTL_RA_GuildContributeView>();
        go_child.Add<ServerActivity_CTL_RA_PersonAwardView>();
        go_child.Add<ServerActivity_CTL_RA_GuildAwardView>();
        wid_mask.onClick = OnClickClose;
        gameObject!.ClosesOnEscape(CloseView);
        (btn_personRank.onClick, btn_guildRank.onClick, btn_guildContribute.onClick, btn_personAward.onClick, btn_guildAward.onClick) =
            (OnPersonRankBtnClick, OnGuildRankBtnClick, OnGuildContributeBtnClick, OnPersonAwardBtnClick, OnGuildAwardBtnClick);
    }

    /// <summary>
    /// Hands over the button's own object because Choose hangs the highlight on what it is given.
    /// The view thus starts on the personal ranking, whatever was chosen before it closed.
    /// </summary>
    public override void HandleAfterOpenView() => OnPersonRankBtnClick(btn_personRank.Owner);

    public override void HandleBeforeCloseView()
    {
        // Choose left the highlight under one of the buttons; it goes back to the root it was
        // bound from.
        UtilsHelper.AddChild(go_maskRoot, go_funcMask, false);
        base.HandleBeforeCloseView();
    }

    public void OnPersonRankBtnClick(SceneObject button) => Choose<ServerActivity_CTL_RA_PersonRankView>(button);
    public void OnGuildRankBtnClick(SceneObject button) => Choose<ServerActivity_CTL_RA_GuildRankView>(button);
    public void OnGuildContributeBtnClick(SceneObject button) => Choose<ServerActivity_CTL_RA_GuildContributeView>(button);
    public void OnPersonAwardBtnClick(SceneObject button) => Choose<ServerActivity_CTL_RA_PersonAwardView>(button);
    public void OnGuildAwardBtnClick(SceneObject button) => Choose<ServerActivity_CTL_RA_GuildAwardView>(button);

    /// <summary>
    /// The buttons share one highlight, so moving it to the new button also takes it off the former
    /// one. V must have been added to go_child in Init.
    /// </summary>
    void Choose<V>(SceneObject button)
    {
        UtilsHelper.AddChild(button, go_funcMask, true);
        go_child.Open<V>();
    }
}

/// <summary>A page of places and what they pay, from the first to the last.</summary>
public abstract class RealmAwardPage<T> : BaseView<T> where T : class, new()
{
    const uint AllRealms = 2;

    public override bool IsLazyUI => true;

    [Child("List/sv_")]       UIScrollView sv_;
    [Child("List/sv_/grid_")] UIGrid grid_;
    [Child("temp_")]          SceneObject temp_;
    [Child("temp_goods")]     SceneObject temp_goods;

    List<SysChallengeLordRewardGuildVo> cacheList = [];

    /// <summary>
    /// Gets the rows already narrowed to AllRealms. The order of the result is the order of the
    /// places on the page.
    /// </summary>
    protected abstract List<SysChallengeLordRewardGuildVo> Choose(List<SysChallengeLordRewardGuildVo> bands);
    protected abstract void ShowGoods(SceneObject row, SysChallengeLordRewardGuildVo band);
    /// <summary>All places stand there in the first frame.</summary>
    protected virtual bool ComesAtOnce => false;

    public override void Init() => (temp_.Active, temp_goods.Active) = (false, false);
    public override void HandleAfterOpenView() => ShowAward();

    public override void HandleBeforeCloseView()
    {
        grid_.Owner.RecycleGFLoader();
        base.HandleBeforeCloseView();
    }

    public void ShowAward()
    {
        sv_._Reset_(Vector3.Zero);
        // The pattern needs at least one element and looks at the first: [2] and [2, 5] pass, [5,
        // 2] and an empty array do not. FindAll gives a new list, so a subclass can hand it on or
        // sort it without touching the table's own.
        cacheList = Choose(BaseDataMgr.instance.GetDataListByType<SysChallengeLordRewardGuildVo>().FindAll(static row => row.rotation is [AllRealms, ..]));
        // With 12 rows the fourth argument is 12 when ComesAtOnce, otherwise 1. The callback reads
        // cacheList by index when a row is built, so the count and the list must belong together.
        grid_.Owner.BuildGFLoader(temp_, cacheList.Count, 0, ComesAtOnce ? cacheList.Count : 1, (row, index, _, reposition) =>
        {
            row.Find("lab_rank")!.Get<UILabel>()!.text = LordRewards.Places(cacheList[index].rank, joinsEqual: false);
            ShowGoods(row, cacheList[index]);
            if (reposition) grid_.Reposition();
        }).Boot();
    }

    /// <summary>
    /// The grid argument is the name of a child of the row and must match the template, since the
    /// result of Find is used without a check.
    /// </summary>
    protected void Fill(SceneObject row, string grid, uint[] drops) => GoodsCells.Fill(row.Find(grid)!.Get<UIGrid>()!, temp_goods, LordRewards.Goods(drops));
}

/// <summary>What a hero's own place pays.</summary>
public sealed class ServerActivity_CTL_RA_PersonAwardView : RealmAwardPage<ServerActivity_CTL_RA_PersonAwardView>
{
    protected override List<SysChallengeLordRewardGuildVo> Choose(List<SysChallengeLordRewardGuildVo> bands) => bands;
    protected override void ShowGoods(SceneObject row, SysChallengeLordRewardGuildVo band) => Fill(row, "grid_", band.personal_reward);
}

/// <summary>What the place of a guild pays its members, and what its leader gets besides.</summary>
public sealed class ServerActivity_CTL_RA_GuildAwardView : RealmAwardPage<ServerActivity_CTL_RA_GuildAwardView>
{
    protected override bool ComesAtOnce => true;

    /// <summary>
    /// ShowGoods fills two grids for a row, so a place stays out unless both rewards have entries.
    /// Sorting by id makes the order independent of the table's.
    /// </summary>
    protected override List<SysChallengeLordRewardGuildVo> Choose(List<SysChallengeLordRewardGuildVo> bands) =>
        [.. bands.Where(static row => row.rank_reward.Length > 0 && row.patriarch_reward.Length > 0).OrderBy(static row => row.id)];

    protected override void ShowGoods(SceneObject row, SysChallengeLordRewardGuildVo band)
    {
        Fill(row, "grid_1", band.rank_reward);
        Fill(row, "grid_2", band.patriarch_reward);
    }
}
