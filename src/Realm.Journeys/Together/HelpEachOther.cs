/*
 * Plays Tilda, who founds a guild, and Bert, who joins it, gets a post and calls for help at a
 * dark boss. She follows the call from the guild's list to his side, and both fight until the end.
 * The words given to Meet and Both must stand in the same order in Play and PlaySecond, since each
 * side relies on what the other did before them.
 */
using Realm.Journeys.Guilds;

namespace Realm.Journeys.Together;

/// <summary>One player founds a guild and lets the other in, who calls for help at a dark boss.</summary>
public sealed class HelpEachOther : GuildJourney, IForTwo
{
    /// <summary>
    /// Serves both as the boss to wake and as the map to travel to.
    /// </summary>
    const uint Whisper = 17101;

    static DarkBossModel Helpers => DarkBossModel.Instance;

    protected override void Play()
    {
        Begin(level: 36);
        SettleOffers();
        Found("Larks");
        Both("her guild stands");
        LetIn("Bert", asks: false);
        Close<GuildView>();
        Both("he is a member");
        var hall = OpenHall();
        OpenPosts(hall);
        Appoint(hall, 2, "Bert");
        Close<GuildView>();
        Both("he has a post");

        Order("veteran");
        Meet("he has called for help");
        Until(() => GuildAssistMode.Instance.IsHasNewAssist, "the call is announced");
        Both("she hears the call");
        Open<GuildAssistView>("btn_guildAssist").Button("Go").Tap();
        Opened<GuildAssistChallengeView>().Button("Help").Tap();
        Asked("needs help against").Ok();
        // The map may already be the boss's while the scene is still changing, so both conditions
        // are needed.
        Until(() => MapParser.Instance.IsDarkBoss && !MapMode.Instance.IsChangingScene, "at the boss");
        Until(() => Helpers.IsInAssist(), "she helps");
        Both("side by side");
        int turns = 0;
        // The counter is compared before it grows: checks 1 to 150 see 0 to 149, and the 151st
        // sees 150 and ends this part of the fight. That leaves time for both to be seen striking.
        Fight(() => turns++ == 150);
        Both("both strike");
        // Either result ends the wait, a win or a defeat.
        Fight(() => AssistWinReward.Instance.IsOpened || CopyFailView2.Instance.IsOpened);
        Both("the end of the fight");
    }

    public void PlaySecond()
    {
        Begin(Job.Ranger, level: 36, name: "Bert", isMan: true);
        SettleOffers();
        Both("her guild stands");
        // He has no guild yet, so the button leads to the list of guilds; once he is a member, the
        // guild's own window comes up.
        var finder = Open<GuildJoinView>("btn_zongpai");
        finder.Row("Larks").Tap();
        finder["btn_apply"].Tap();
        // A guildId of 0 means no guild. It changes when Tilda lets him in, which she does after
        // the shared step above.
        Until(() => Me.guildId != 0, "he is let in");
        Opened<GuildView>();
        Picture("he is let in");
        Close<GuildView>();
        Both("he is a member");
        Both("he has a post");

        Order("veteran");
        Order($"boss wake {Whisper}");
        Wait(2);
        Travel(Whisper);
        Screen["BattleView/DarkBossBattleView/left/go_damage/btn_assist"].Tap();
        Toast("guild");
        Meet("he has called for help");
        Both("she hears the call");
        Both("side by side");
        int turns = 0;
        Fight(() => turns++ == 150);
        Both("both strike");
        // No monster nearby is not enough, as that may also be so for other reasons: the boss must
        // have been awarded to somebody as well.
        Fight(() => DarkBossBattleModel.Instance.BelongerId != 0 && Nearest() == null);
        Both("the end of the fight");
    }
}
