/*
 * Lists the auction goods by area and place from the SysGuildAuction table. The first opening
 * filters the rows into cacheData, from which the area items then pick theirs through Instance, so
 * it must be set before Fill. Later openings return at once until Init clears the flag.
 */
namespace Realm.Game.Modules.Guild.War;

/// <summary>What the guilds of each area win for their auction, by their place.</summary>
public sealed class FamilyWarGuildAwardView : BaseView<FamilyWarGuildAwardView>
{
    const uint AuctionOfWar = 2;
    const int MostGoods = 5;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("list/sv_/grid_")] UIGrid grid_;

    /// <summary>The rows of the turn and the day on which the page first opened.</summary>
    List<SysGuildAuction> cacheData = [];
    bool inited;

    public override void Init() => inited = false;

    public override void HandleAfterOpenView()
    {
        if (inited) return;
        ShowAward();
        inited = true;
    }

    void ShowAward()
    {
        int day = LoginMode.Instance.serverOpenedDay;
        // A score holds turn, area and place, and both days count. A row with score [2, 1, 3] and
        // server_day [8, 14] passes in turn 2 from day 8 to day 14 and stands in area 1 as place
        // 3. Shorter lists fail the pattern, so reading score[1] and score[2] later cannot run
        // past the end.
        cacheData = BaseDataMgr.instance.GetDataListByType<SysGuildAuction>().FindAll(row => row.type == AuctionOfWar
            && row.score is [var turn, _, _, ..] && turn == FamilyWarModel.Instance.GetCurTurn() && row.server_day is [var from, var to, ..] && from <= day && day <= to);
        WarAreas.Fill<AreaItem>(grid_);
    }

    sealed class AreaItem : WarArea<PlaceItem, SysGuildAuction>
    {
        protected override IEnumerable<SysGuildAuction> Lines => Instance.cacheData.Where(row => row.score[1] == data);
    }

    sealed class PlaceItem : UIEntry<SysGuildAuction>
    {
        [Child("lab_rank")]   UILabel lab_rank;
        [Child("list/grid_")] RewardRow goods;

        protected override void Show()
        {
            lab_rank.text = Word("FamilyWarGuildAwardView_100", data.score[2]);
            goods.Show(DropGoods.Of(data.award_show).Take(MostGoods));
        }
    }
}
