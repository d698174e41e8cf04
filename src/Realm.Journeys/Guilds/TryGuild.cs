/*
 * Asks The Open Hearth to take the player in and expects its hall to open, with Maren among the
 * members, without any further step to be let in.
 */
namespace Realm.Journeys.Guilds;

/// <summary>A newcomer has company at once.</summary>
public sealed class TryGuild : GuildJourney, IFirstUse
{
    public int Opens => Function.Guild;

    protected override void Play()
    {
        var finder = Open<GuildJoinView>("btn_zongpai");
        finder.Row("The Open Hearth").Tap();
        finder.Button("Ask to join").Tap();
        var hall = Opened<GuildView>();
        See("The Open Hearth", hall);
        hall.Button("Members").Tap();
        See("Maren", hall);
        Picture("among others");
        Close<GuildView>();
    }
}
