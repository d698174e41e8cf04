/*
 * Checks that learning a skill without enough merit opens the prayer window, and that used prayers
 * are still counted after a new sign-in. Play takes each of the three prayers once and follows the
 * merit in Guild.Devotion. It then signs in again, learns the skill with that merit and returns to
 * the prayers through the hall. OpenSkills expects the hall to be open, so OpenHall comes before
 * it after the sign-in.
 */
namespace Realm.Journeys.Guilds;

/// <summary>A guild skill costs more merit than the player has: its window leads to the prayers. What is used up stays so after a new sign-in.</summary>
public sealed class PrayForMerit : GuildJourney
{
    protected override void Play()
    {
        Begin(level: 26);
        Order("give 900003 20000");
        Order("give 900002 100");
        Order("give 900001 100");
        JoinGuild();

        OpenSkills().Button("Learn").Tap();
        Until(() => GuildQifuView.Instance.IsOpened);
        var prayers = Opened<GuildQifuView>();
        See("3/3", prayers["info/1"]);
        Picture("three prayers");
        prayers["info/1/btn_ok"].Tap();
        Expect(() => Guild.Devotion, 20u);
        Close<CommonNewItemsAlertView>();
        prayers["info/2/btn_ok"].Tap();
        Asked("20").Ok();
        // The awaited values are running totals: 20 from the first prayer, 40 more make 60, and 80
        // more make 140.
        Expect(() => Guild.Devotion, 60u);
        Close<CommonNewItemsAlertView>();
        prayers["info/3/btn_ok"].Tap();
        Expect(() => Guild.Devotion, 140u);
        Close<CommonNewItemsAlertView>();
        See("0/1", prayers["info/3"]);
        Close<GuildQifuView>();

        SignInAnew();
        OpenHall();
        var skills = OpenSkills();
        skills.Button("Learn").Tap();
        See("Lv. 1", skills["right/skillname"]);
        Close<GuildSkillView>();
        var hall = Opened<GuildView>();
        hall.Button("Benefits").Tap();
        hall.Row("Prayers").Button("Go there").Tap();
        // One of the three first prayers was taken before the sign-in, so two are left.
        See("2/3", Opened<GuildQifuView>()["info/1"]);
        See("0/1", Opened<GuildQifuView>()["info/3"]);
    }

    UIHand OpenSkills()
    {
        var hall = Opened<GuildView>();
        hall.Button("Benefits").Tap();
        hall.Row("Guild skills").Button("Go there").Tap();
        Until(() => GuildSkillView.Instance.IsOpened);
        return Opened<GuildSkillView>();
    }
}
