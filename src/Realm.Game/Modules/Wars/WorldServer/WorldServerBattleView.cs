/*
 * Shows a side panel with two pages in one place: the list of what is on the floor with the vigour
 * left, and the damage ranking of a boss. The model holds the data and raises update codes, which
 * DataUpdated turns into redraws. RankingChanged compares the page on show with what the model
 * holds; where they differ, Slide moves the panel out, Turn swaps the page, and the panel comes
 * back. showBossInfo and isSliding carry that state and are reset on opening and on closing. The
 * choice of whom to strike goes the other way, from the buttons through Choose into the model.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Wars.WorldServer;

/// <summary>
/// Stands beside the fight on a floor: whom the player strikes, the vigour that is left, and what else is to be found here. While the player fights
/// a boss, the ranking of that fight takes its place.
/// </summary>
public sealed class WorldServerBattleView : BattleNodeView<WorldServerBattleView>
{
    /// <summary>
    /// The wait is 0.04 s longer than the slide, so the page is swapped once the panel has reached
    /// its outside position.
    /// </summary>
    const float SlideTime = 0.2f, UntilOut = 0.24f;
    const string Purple = "purple", Red = "red", Short = "ff2d2d", Enough = "5cd85c";
    static readonly Vector3 shown = new(256, -168, 0), outside = new(-48, -168, 0);
    static readonly Color32 chosen = new(255, 255, 255), others = new(169, 181, 224);

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsCloseCantrol => false;

    [Child("left/temp_")]                          SceneObject temp_;
    [Child("left/go_pop")]                         SceneObject go_pop;
    [Child("left/go_pop/btn_pop")]                 SceneObject btn_pop;
    [Child("left/go_pop/go_bossRoot")]             SceneObject go_bossRoot;
    [Child("left/go_pop/go_bossRoot/lab_tili")]    UILabel lab_tili;
    [Child("left/go_pop/go_bossRoot/list/sv_boss")] UIScrollView sv_boss;
    [Child("left/go_pop/go_bossRoot/list/sv_boss/grid_boss")] UIGrid grid_boss;
    [Child("left/go_pop/btn_pk")]                  Button btn_pk;
    [Child("left/go_pop/btn_pk/sp_pk")]            UISprite sp_pk;
    [Child("left/go_pop/go_tips")]                 SceneObject go_tips;
    [Child("left/go_pop/go_tips/btn_pk_server")]   Button btn_pk_server;
    [Child("left/go_pop/go_tips/btn_pk_server/sp_pk_server")] UISprite sp_pk_server;
    [Child("left/go_pop/go_tips/btn_pk_guild")]    Button btn_pk_guild;
    [Child("left/go_pop/go_tips/btn_pk_guild/sp_pk_guild")] UISprite sp_pk_guild;
    [Child("left/go_pop/go_tips/go_maskkRoot")]    SceneObject go_maskkRoot;
    [Child("left/go_pop/go_tips/go_maskkRoot/go_pk_mask")] SceneObject go_pk_mask;
    [Child("left/go_pop/go_rank")]                 SceneObject go_rank;
    [Child("left/go_pop/go_rank/list/sv_rank/grid_rank")] UIGrid grid_rank;
    [Child("left/go_pop/go_rank/temp_rank")]       SceneObject temp_rank;
    [Child("left/go_pop/go_rank/lab_rank_my")]     UILabel lab_rank_my;
    [Child("left/go_pop/go_rank/lab_damage_my")]   UILabel lab_damage_my;
    [Child("left/go_pop/go_rank/btn_show")]        Button btn_show;

    /// <summary>The list is shown, not the ranking.</summary>
    bool showBossInfo = true;
    bool isSliding;
    List<PKeyValue> otherList = [];

    static WorldServerModel Model => WorldServerModel.Instance;
    /// <summary>
    /// Needs both a boss id and at least one entry. Without a ranking message the model answers 0
    /// and null, which makes this false.
    /// </summary>
    static bool HasRanking => Model.GetBoss591RankBossId() != 0 && Model.GetBoss591RankList() is { Count: > 0 };

    // ---- opening

    public override void Init()
    {
        foreach (var hidden in (SceneObject[])[temp_, temp_rank, btn_pop]) hidden.Active = false;
        (btn_pk.onClick, btn_pk_server.onClick, btn_pk_guild.onClick, btn_show.onClick) = (OnPKBtnClick, OnPKServerBtnClick, OnPKGuildBtnClick, OnShowBtnClick);
        sp_pk_server.SetCommon(Purple);
        sp_pk_guild.SetCommon(Red);
        go_tips.ClosesOnEscape(() => go_tips.Active = false);
    }

    public override void DisposeLangText() => (btn_pk_server.text, btn_pk_guild.text) = (Word("WorldServerBattleView_100"), Word("WorldServerBattleView_200"));

    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView()
    {
        go_tips.Active = false;
        (showBossInfo, isSliding) = (true, false);
        (go_bossRoot.Active, go_rank.Active) = (true, false);
        // Closing in the middle of a slide can leave the panel outside, so its place is set
        // directly and not by a tween.
        go_pop.LocalPosition = shown;
        ShowList();
        ShowPK();
        ShowVigour();
        // Told before the panel was opened anew.
        if (HasRanking) RankingChanged();
    }

    public override void HandleBeforeCloseView()
    {
        DropShowView.Instance.CloseView();
        (showBossInfo, isSliding) = (true, false);
        go_pop.Get<TweenPosition>()?.Remove();
        // MarkPK hangs the mask under one of the two buttons; here it goes back to its own root.
        UtilsHelper.AddChild(go_maskkRoot, go_pk_mask, false);
        grid_boss.Owner.RecycleGFLoader();
        base.HandleBeforeCloseView();
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (code)
        {
            case WorldServerModel.UPDATE_PK_MODE:
                // The mark matters while the two choices are open. When they are closed it can
                // wait, because OnPKBtnClick sets it afresh on opening them.
                if (go_tips.Active) MarkPK();
                ShowPK();
                break;
            case WorldServerModel.UPDATE_FIGHT_TASK:
                ShowList();
                ShowVigour();
                break;
            case WorldServerModel.UPDATE_RANK_BOSS_591: RankingChanged(); break;
        }
    }

    // ---- whom the player strikes

    public void OnPKBtnClick(SceneObject go)
    {
        go_tips.Active = !go_tips.Active;
        if (go_tips.Active) MarkPK();
        ShowPK();
    }

    public void OnPKServerBtnClick(SceneObject go) => Choose(false);
    public void OnPKGuildBtnClick(SceneObject go) => Choose(true);

    /// <summary>
    /// False strikes players of other realms alone; true adds those of the player's own realm who
    /// are not in the same guild. The model's setter also renews the names on the map and raises
    /// UPDATE_PK_MODE.
    /// </summary>
    void Choose(bool strikesAllButGuild)
    {
        Model.ServerCanPK = strikesAllButGuild;
        go_tips.Active = false;
        ShowPK();
    }

    void ShowPK()
    {
        btn_pk.text = Word(Model.ServerCanPK ? "WorldServerBattleView_400" : "WorldServerBattleView_500");
        sp_pk.SetCommon(Model.ServerCanPK ? Red : Purple);
    }

    void MarkPK()
    {
        // ServerCanPK true belongs to the guild button, the choice that spares the guild, and
        // false to the server button.
        var (on, off) = Model.ServerCanPK ? (btn_pk_guild, btn_pk_server) : (btn_pk_server, btn_pk_guild);
        (on.label!.color, off.label!.color) = (chosen, others);
        UtilsHelper.AddChild(on.Owner, go_pk_mask, true);
    }

    // ---- what is here

    void ShowVigour() => lab_tili.text = Word("WorldServerBattleView_300", Model.remainFightVig < 1 ? Short : Enough, Model.remainFightVig, Model.maxFightVig);

    void ShowList()
    {
        sv_boss._Reset_(Vector3.Zero);
        // The row callback reads this field by index, so it has to be the list whose count goes to
        // the loader. The model builds a new list at each call, and its null before any counters
        // have come turns into an empty list.
        otherList = Model.GetFightOtherList() ?? [];
        grid_boss.Owner.BuildGFLoader(temp_, otherList.Count, 0, 1, (row, index, _, reposition) =>
        {
            // The last entry is the line for all bosses together: its key is 9999 and its val is
            // the number of living bosses, not a counter sent by the server.
            var entry = otherList[index];
            row.GetOrAdd<OtherItem>().SetData(BaseDataMgr.instance.GetDataById<SysCrossBoss>(entry.key), entry);
            if (reposition) grid_boss.Reposition();
        }).Boot();
    }

    // ---- who has hurt the boss

    void RankingChanged()
    {
        // The drop window belongs to the ranking and goes with it. Equal flags below mean a
        // mismatch: list shown while a ranking exists (true, true), or ranking shown after it has
        // ended (false, false). Otherwise a ranking already on show is just filled again.
        if (!HasRanking) DropShowView.Instance.CloseView();
        // The page that is shown is not the one that should be.
        if (showBossInfo == HasRanking) Slide();
        else if (HasRanking) ShowRankList();
    }

    void Slide()
    {
        // A change that comes during a slide may be dropped here, because Turn asks HasRanking
        // again before it picks the page.
        if (isSliding) return;
        isSliding = true;
        TweenPosition.Begin(go_pop, SlideTime, outside);
        Opening.After(UntilOut, Turn);
    }

    /// <summary>Out of sight the page is changed. What made it slide may be over by now: it comes back with what holds.</summary>
    void Turn()
    {
        isSliding = false;
        showBossInfo = !HasRanking;
        (go_bossRoot.Active, go_rank.Active) = (showBossInfo, !showBossInfo);
        // The ranking is filled while the panel is still outside. The list waits another 0.24 s,
        // until the panel is back, so it is built about 0.48 s after the slide began.
        if (!showBossInfo) ShowRankList();
        Opening.After(0, () => TweenPosition.Begin(go_pop, SlideTime, shown));
        if (showBossInfo) Opening.After(UntilOut, () =>
        {
            ShowList();
            ShowVigour();
        });
    }

    void ShowRankList()
    {
        lab_rank_my.text = Word("WorldServerBattleView_600", Model.GetBoss591_MyRank());
        lab_damage_my.text = Word("WorldServerBattleView_700", VoUtils.GetStringValue(Model.GetBoss591_MyDamage()).Grouped());
        var ranks = Model.GetBoss591RankList() ?? [];
        // Zip pairs rows and entries in order, so the place in the ranking list decides the row,
        // while the number shown comes from the entry itself.
        foreach (var (row, rank) in VoUtils.GetGameObjList(grid_rank, temp_rank, ranks.Count).Zip(ranks))
        {
            row.Find("lab_rank")!.Get<UILabel>()!.text = $"{rank.rank}";
            // The names go through Literal and the colour tags do not, so the tags that count as
            // markup are those written here.
            row.Find("lab_name")!.Get<UILabel>()!.text = $"[d248fa]{UILabel.Literal(Model.GetServerName(rank.serverId))}[-]\n{UILabel.Literal(rank.roleName)}";
            row.Find("lab_damage")!.Get<UILabel>()!.text = VoUtils.GetStringValue(rank.data.FirstOrDefault()).Grouped();
            row.GetOrAdd<RankItem_>().SetData(AppMap.Instance.GetPlayerByName(rank.roleName));
        }
    }

    public void OnShowBtnClick(SceneObject go)
    {
        // Without a ranking the boss id is 0; if the table has no row for the id, the click does
        // nothing.
        if (BaseDataMgr.instance.GetDataById<SysCrossBoss>(Model.GetBoss591RankBossId()) is { } boss) DropShowView.Instance.OpenView(boss.drop_show);
    }
}
