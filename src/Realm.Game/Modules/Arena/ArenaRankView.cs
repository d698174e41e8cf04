/*
 * Shows the arena's ladder with the player's own line beside it. Opening asks ArenaMode for the
 * ladder and hides the window; UPDATE_ARENA_RANK then shows it and fills the grid with one
 * RankItem per row. The player's own line is written at once from what the client already knows,
 * so it does not wait for that answer.
 */
namespace Realm.Game.Modules.Arena;

/// <summary>The ladder, from its top, with what each place pays a day.</summary>
public sealed class ArenaRankView : BaseView<ArenaRankView>
{
    public override bool IsLazyUI => true;

    [Child("Background/background")]         Button background;
    [Child("topright/btn_close")]            Button btn_close;
    [Child("Center/RankListPanel")]          UIScrollView list;
    [Child("Center/RankListPanel/Grid")]     UIGrid rankItems;
    [Child("MyRank/pm")]                     UILabel myRank;
    [Child("MyRank/mz")]                     UILabel myName;
    [Child("MyRank/dj")]                     UILabel myLevel;
    [Child("MyRank/zl")]                     UILabel myFight;
    [Child("MyRank/jl")]                     UILabel myAward;
    [Child("Background/ts")]                 UILabel remark;
    [Child("Center/Title/pm")]               UILabel rankTitle;
    [Child("Center/Title/mz")]               UILabel nameTitle;
    [Child("Center/Title/dj")]               UILabel levelTitle;
    [Child("Center/Title/zl")]               UILabel fightTitle;
    [Child("Center/Title/jl")]               UILabel awardTitle;

    /// <summary>
    /// The same list object that the mode refills, not a copy. Its length is whatever the server
    /// sent, as nothing here cuts it.
    /// </summary>
    List<RankVo> top50Heroes = [];
    uint myRankValue;

    public override void Init()
    {
        background.onClick = btn_close.onClick = BackOnClick;
        gameObject!.ClosesOnEscape(CloseView);
    }

    void BackOnClick(SceneObject go) => CloseView();

    public override void DisposeLangText()
    {
        (remark.text, rankTitle.text, nameTitle.text) = (Word("ArenaRankView.remark"), Word("ArenaRankView.rank"), Word("ArenaRankView.name"));
        (levelTitle.text, fightTitle.text, awardTitle.text) = (Word("ArenaRankView.level"), Word("ArenaRankView.fight"), Word("ArenaRankView.dailyAward"));
    }

    public override void RegisterUpdateHandler() => Listen(ArenaMode.Instance, UpdateArenaRankView);

    public override void HandleAfterOpenView()
    {
        ArenaMode.Instance.ApplyRankInfo();
        // Hidden until the ladder arrives, so rows from an earlier opening are not seen.
        gameObject?.Active = false;
        var me = MeVo.instance;
        // The place comes from the last standing the mode received; this view does not ask for a
        // newer one.
        myRankValue = ArenaMode.Instance.myRank;
        (myRank.text, myFight.text, myLevel.text, myAward.text) = ($"{myRankValue}", CommonPart.Amount(me.fightPoint), "", "");
        myName.SetLiteral(me.Name ?? "");
    }

    public void UpdateArenaRankView(object sender, int code)
    {
        // The mode raises many other codes, and reacting to them would show the window before its
        // rows are there.
        if (code != ArenaMode.UPDATE_ARENA_RANK) return;
        gameObject?.Active = true;
        top50Heroes = ArenaMode.Instance.rankList;
        // A list left scrolled down by an earlier look starts from the top again.
        list.ResetPosition();
        rankItems.Fill<RankItem, RankVo>(top50Heroes);
    }

    sealed class RankItem : UIEntry<RankVo>
    {
        const int Medals = 3;

        [Child("txtpm")] UILabel txtpm;
        [Child("sppm")]  UISprite sppm;
        [Child("mz")]    UILabel name;
        [Child("dj")]    UILabel level;
        [Child("zl")]    UILabel fight;
        [Child("jl")]    RewardRow award;
        [Child("ji")]    SceneObject odd;
        [Child("ou")]    SceneObject even;

        protected override void Show()
        {
            // The place is counted from the row's position and not read from its data, so the list
            // has to arrive sorted from first place without gaps.
            int place = index + 1;
            (txtpm.Owner.Active, sppm.Owner.Active) = (place > Medals, place <= Medals);
            txtpm.text = $"{place}";
            if (place <= Medals) sppm.spriteName = UIUtils.GetRankSpriteName((byte)place);
            (odd.Active, even.Active) = (index % 2 == 0, index % 2 != 0);
            name.SetLiteral(data.name);
            (level.text, fight.text) = ($"{data.level}", CommonPart.Amount(data.fightNum));
            // BandOf returns the first row whose last place is not below this one: with bands
            // ending at 1 and 10, place 5 gets the reward of the second. A place beyond the last
            // band gets that band's reward, and an empty table gives reward 0.
            award.Show(DropGoods.Of((uint)(ArenaMode.BandOf((uint)place)?.rank_award ?? 0)));
        }
    }
}
