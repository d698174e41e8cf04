/*
 * Plays Tilda, who stays, and Bert, who goes away twice: first his link is cut, then his program
 * restarts. Tilda checks each time that he vanishes from her map and comes back. The words given
 * to Meet and Both must match in order on both sides, for they hold each side until the other has
 * got there.
 */
using Realm.Journeys.Teams;

namespace Realm.Journeys.Together;

/// <summary>Of two in a team one loses the line, ends the game and comes back each time; the other sees what is true.</summary>
public sealed class GoAndComeBack : TeamJourney, IForTwo
{
    protected override void Play()
    {
        Begin(level: 30);
        SettleOffers();
        Meet("both are there");
        // Returns once Bert has joined, so the two are a team before they travel.
        Invite("Bert");
        Travel(Maps.Emberwood);
        Actor("Bert");
        Both("two in the wood");

        // Waits before the shared step: Bert reconnects only after it, so his absence cannot be
        // missed.
        Until(() => !IsHere("Bert"), "he is gone");
        Both("his line is cut");
        Actor("Bert");
        Both("he is back");

        Until(() => !IsHere("Bert"), "he is gone");
        Picture("his program has ended");
        Meet("he has started again");
        Actor("Bert");
        Both("he has started it again");
    }

    /// <summary>
    /// A player who is still listed but has no object on the map does not count as here, nor does
    /// one whose data is missing.
    /// </summary>
    static bool IsHere(string name) => AppMap.Instance.playerList.Exists(player => player.HasObject && player.PlayerVo?.Name == name);

    public void PlaySecond()
    {
        Begin(Job.Ranger, level: 30, name: "Bert", isMan: true);
        SettleOffers();
        Meet("both are there");
        var prompt = Screen["DM/TeamBeInviteShortCutMenuView"];
        Until(() => prompt.Says("Tilda"), "she invites him");
        prompt.Button("Accept").Tap();
        Travel(Maps.Emberwood);
        Actor("Tilda");
        Both("two in the wood");

        CutLink();
        Both("his line is cut");
        Reconnected();
        Both("he is back");

        Restart();
        // The restart has ended his program, so he meets the other side again before the next
        // shared step.
        Meet("he has started again");
        Both("he has started it again");
    }
}
