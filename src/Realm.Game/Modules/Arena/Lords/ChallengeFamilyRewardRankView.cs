/*
 * Lists the goods a guild wins for its auction, by place. The rows come from LordRewards.Spoils()
 * at opening, and each SpoilsItem fills a scrolling grid of its own from the template temp_.
 */
namespace Realm.Game.Modules.Arena.Lords;

/// <summary>What a guild wins for its auction, by its place.</summary>
public sealed class ChallengeFamilyRewardRankView : BaseView<ChallengeFamilyRewardRankView>
{
    [Child("list/grid_")] UIGrid grid_;

    public override void HandleAfterOpenView() => grid_.Fill<SpoilsItem, SysGuildAuction>(LordRewards.Spoils());

    sealed class SpoilsItem : UIEntry<SysGuildAuction>
    {
        [Child("lab_rank")]       UILabel lab_rank;
        [Child("list/sv_")]       UIScrollView sv_;
        [Child("list/sv_/grid_")] UIGrid grid_;
        [Child("temp_")]          SceneObject temp_;

        /// <summary>
        /// The template is switched off so that it does not stand among the goods as one more cell.
        /// </summary>
        protected override void Init() => temp_.Active = false;

        protected override void Show()
        {
            lab_rank.text = LordRewards.Places(data.score, joinsEqual: false);
            sv_.ResetPosition();
            GoodsCells.Fill(grid_, temp_, LordRewards.Goods(data));
        }
    }
}
