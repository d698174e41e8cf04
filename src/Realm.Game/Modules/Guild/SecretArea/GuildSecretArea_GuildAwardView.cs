/*
 * Lists the award rows that carry guild places, in order of id, each with one set of rewards from
 * rank_reward and one from rank_reward_leader.
 */
namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>What the members of a guild, and its leader, win by its place.</summary>
public sealed class GuildSecretArea_GuildAwardView : SecretAreaAwardPage<GuildSecretArea_GuildAwardView>
{
    /// <summary>
    /// Rows with an empty guild_rank are skipped. The sorted result is a new list, so the order of
    /// Rows itself is not touched.
    /// </summary>
    protected override void Fill(UIGrid grid) =>
        grid.Fill<AwardItem, SysGuildAdventureChallenge>([.. Rows.Where(static row => row.guild_rank.Length > 0).OrderBy(static row => row.id)]);

    sealed class AwardItem : SecretAreaAwardRow
    {
        [Child("grid_1")] RewardRow grid_1;
        [Child("grid_2")] RewardRow grid_2;

        protected override void Show()
        {
            ShowPlaces(data.guild_rank);
            grid_1.Show(Goods(data.rank_reward));
            grid_2.Show(Goods(data.rank_reward_leader));
        }
    }
}
