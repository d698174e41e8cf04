/*
 * Lists by guild place the goods for the members and, beside them, those for the leader. At
 * opening the rows come from LordRewards.Bands, are filtered and sorted by id, and go to
 * RankRewardItem, which fills its two grids from one template.
 */
namespace Realm.Game.Modules.Arena.Lords;

/// <summary>What the place of a guild pays its members, and what its leader gets besides.</summary>
public sealed class ChallengeRewardRankView : BaseView<ChallengeRewardRankView>
{
    [Child("list/sv_")]       UIScrollView sv_;
    [Child("list/sv_/grid_")] UIGrid grid_;

    public override void HandleAfterOpenView()
    {
        sv_.ResetPosition();
        // A row must have both rewards to be listed; one with an empty leader's reward is dropped
        // even if its members' reward is filled.
        grid_.Fill<RankRewardItem, SysChallengeLordRewardGuildVo>([.. LordRewards.Bands(wholeWeek: false)
            .Where(static row => row.rank_reward.Length > 0 && row.patriarch_reward.Length > 0).OrderBy(static row => row.id)]);
    }

    sealed class RankRewardItem : UIEntry<SysChallengeLordRewardGuildVo>
    {
        [Child("lab_rank")]    UILabel lab_rank;
        [Child("grid_guild")]  UIGrid grid_guild;
        [Child("grid_leader")] UIGrid grid_leader;
        [Child("temp_")]       SceneObject temp_;

        /// <summary>
        /// Hidden once for both grids, which take their cells from it.
        /// </summary>
        protected override void Init() => temp_.Active = false;

        protected override void Show()
        {
            lab_rank.text = LordRewards.Places(data.rank);
            GoodsCells.Fill(grid_guild, temp_, LordRewards.Goods(data.rank_reward));
            GoodsCells.Fill(grid_leader, temp_, LordRewards.Goods(data.patriarch_reward));
        }
    }
}
