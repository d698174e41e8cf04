/*
 * Lists the award rows that carry places for single players, each with its band of places and its
 * rewards.
 */
namespace Realm.Game.Modules.Guild.SecretArea;

/// <summary>What players win by their place.</summary>
public sealed class GuildSecretArea_PersonAwardView : SecretAreaAwardPage<GuildSecretArea_PersonAwardView>
{
    /// <summary>
    /// Rows without places in rank are left out; the others keep the order of the table.
    /// </summary>
    protected override void Fill(UIGrid grid) => grid.Fill<AwardItem, SysGuildAdventureChallenge>(Rows.FindAll(static row => row.rank.Length > 0));

    sealed class AwardItem : SecretAreaAwardRow
    {
        [Child("grid_")] RewardRow grid_;

        protected override void Show()
        {
            ShowPlaces(data.rank);
            grid_.Show(Goods(data.show_reward));
        }
    }
}
