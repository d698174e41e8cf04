/*
 * Lists what a player's own place pays. The rows come from LordRewards.Bands for the whole week
 * and are shown in the order given, without the filter and sorting of ChallengeRewardRankView.
 */
namespace Realm.Game.Modules.Arena.Lords;

/// <summary>What a player's own place pays, on days when several realms meet.</summary>
public sealed class ChallengeTheLeader_PersonRankAwardView : BaseView<ChallengeTheLeader_PersonRankAwardView>
{
    [Child("list/sv_")]       UIScrollView sv_;
    [Child("list/sv_/grid_")] UIGrid grid_;

    public override void HandleAfterOpenView()
    {
        sv_.ResetPosition();
        grid_.Fill<PersonRewardItem, SysChallengeLordRewardGuildVo>(LordRewards.Bands(wholeWeek: true));
    }

    sealed class PersonRewardItem : UIEntry<SysChallengeLordRewardGuildVo>
    {
        [Child("lab_rank")] UILabel lab_rank;
        [Child("grid_")]    UIGrid grid_;

        protected override void Show()
        {
            lab_rank.text = LordRewards.Places(data.rank);
            // Inside the row grid_ is the row's own grid; it hides the window's field of the same
            // name.
            GoodsCells.Fill(grid_, null, LordRewards.Goods(data.personal_reward));
        }
    }
}
