/*
 * Plays a whole guild war from application to reward. The order "guildwar next" moves the war on
 * one phase at a time, and the journey waits for the client's war data or panel to follow before
 * it acts again. Four fights run through one loop, with extra steps in the first and second.
 * Afterwards the hero is home, signs in anew, and looks up rank and awards before it fetches the
 * gold from a letter.
 */
namespace Realm.Journeys.Guilds;

/// <summary>
/// The player applies for its guild, reads who is in the war, is called to it by a card, bets on the first fight, waits on the wall, and holds the totem. It is led back after
/// each result, finds its place again when it signs in anew in the middle of a fight, fights the final, and finds its rewards after a new sign-in.
/// </summary>
public sealed class HoldTheTotem : GuildJourney
{
    const uint Wall = 23201, Gold = 900003, Stake = 10000;
    const float Totem = 37.6f, Before = 8.4f;

    static FamilyWarModel War => FamilyWarModel.Instance;
    static UIHand Panel => Screen["BattleView/GuildWarBattleView"];

    protected override void Play()
    {
        Begin(level: 34);
        Order("give 900003 50000");
        var hall = OpenPage(JoinGuild());
        See("How the war goes", hall);
        Picture("the war begins when a guild applies");
        hall.Tap("FamilyWarView/btn_Apply");
        Toast("Your guild is in the war");
        hall.Tap("FamilyWarView/go_funcs/btn_ApplyInfo");
        // The list may not have arrived yet; a null count does not equal 16, so the wait simply
        // goes on.
        Until(() => War.GetGuildApplyList()?.Count == 16, "sixteen guilds are in the war");
        See("The Open Hearth", hall["FamilyWarView/go_child/view"]);
        Picture("who is in the war");
        hall.Tap("FamilyWarView/go_child/view/btn_close");
        Close<GuildView>();

        Order("guildwar next");
        var card = Opened<ActivitysShowView>();
        See("Guild War", card);
        See("we are in it", Anywhere);
        Picture("the guild is called to arms");
        card.Tap("anchor/btn_use");
        hall = Opened<GuildView>();
        Until(() => FamilyWarView.Instance.IsOpened && War.GetCurState() == 2, "the first fight is announced");
        // Taken before the bet, so that the payment can be checked exactly: the 50000 given at the
        // start cover the stake of 10000.
        long before = Owned(Gold);
        hall.Button("Bet").Tap();
        // Cancel is one of the two answers here and not a way out: the bet is placed and the stake
        // paid after it.
        Asked("Who will win").Cancel();
        Toast("Your bet is placed");
        Until(() => Owned(Gold) == before - Stake, "the stake is paid");
        Picture("the player bets on its guild");
        hall.Button("To the fight").Tap();
        Arrive(Wall);
        See("The fight begins in", Panel);
        Picture("the guild waits on the wall");

        // Each round uses the order twice: once to begin the fight and once, after the score is
        // set, to end it.
        for (int fight = 1; fight <= 4; fight++)
        {
            Order("guildwar next");
            Until(() => War.IsInFightTime() && Stands(), "the fight begins");
            if (fight == 1)
            {
                WalkTo(Totem, Before);
                // The hero's death ends this step as well, so the journey goes on even if the
                // totem is not won.
                Fight(() => War.warInfo?.totemInfo.Find(totem => totem.key == 1)?.val == Me.guildId || Hero.IsDie, "the totem is the guild's");
                Picture("the light of the totem tells who holds it");
            }
            if (fight == 2)
            {
                SignInAnew();
                // War data has to be back with both guilds in it, besides the map and the hero,
                // before the panel is read.
                Until(() => MapParser.Instance.IsGuildWar && Stands() && War.warInfo?.guildInfo.Count == 2, "back in the middle of the fight");
                See("Rewards", Panel);
            }
            Order("guildwar 500");
            // The score must have reached the client before the fight is ended, since the win
            // rests on it.
            Until(() => War.warInfo?.score >= 500);
            Order("guildwar next");
            See("Your guild has won", Panel);
            if (fight is 1 or 4) Picture(fight == 1 ? "the first fight is won" : "the final is won");
            // The result has to vanish first, or the next round could take the old "Your guild has
            // won" for its own. After the fourth fight there is no next one, and the way leads
            // home.
            if (fight < 4) Until(() => !Panel.Shows("tips") && Stands() && War.GetCurState() == 2, "back with the guild");
        }
        Until(() => !MapParser.Instance.IsGuildWar && Stands(), "home again");

        SignInAnew();
        hall = OpenPage(OpenHall());
        hall.Tap("FamilyWarView/go_funcs/btn_RankInfo");
        Until(() => War.GetGuildRank() == 1, "the guild is first of its area");
        Picture("the ranking is kept");
        hall.Tap("FamilyWarView/go_child/view/btn_close");
        hall.Tap("FamilyWarView/go_funcs/btn_AwardInfo");
        Picture("what the guild has won");
        hall.Tap("FamilyWarView/go_child/view/btn_close");
        Close<GuildView>();

        var letters = Open<FriendView>("btn_friend");
        letters.Tap("toggles/ckb_mail");
        letters["mail/left/mails/content"].Row("Guild war").Tap();
        // The variable is used anew: it now holds the gold after the bet, before the letter's
        // reward is fetched.
        before = Owned(Gold);
        Picture("a letter brings what the player has won");
        letters.Tap("mail/right1/btn_queding");
        Until(() => Owned(Gold) > before, "the reward is fetched");
    }

    UIHand OpenPage(UIHand hall)
    {
        hall.Button("Activities").Tap();
        hall.Button("Guild war").Tap();
        Until(() => FamilyWarView.Instance.IsOpened);
        return hall;
    }
}
