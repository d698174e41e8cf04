/*
 * Earns merit by a daily quest and spends it on a skill and on shoes from the guild's shop.
 * Guild.Devotion is read again before each stage, since every stage changes it and is measured
 * against its own start. After a new sign-in the skill, the number left in the shop and the merit
 * must be as before. OpenSkills and OpenShop find their own way into the hall.
 */
using Realm.Journeys.Quests;

namespace Realm.Journeys.Guilds;

/// <summary>A daily quest brings merit. It buys a skill, which makes the hero stronger, and goods of the guild's shop; both are there after a new sign-in.</summary>
public sealed class SpendMerit : Newcomer
{
    const uint Shoes = 100240;

    static GuildMode Guild => GuildMode.Instance;

    protected override void Play()
    {
        Begin(level: 26);
        // Shifts the goods' numbers by job: job 1 adds 0 and wears 101100301 to 101100306, job 2
        // adds 100000 and wears 101200301 to 101200306.
        uint job = 100_000 * (Me.job - 1u);
        Order($"wear {string.Join(' ', Enumerable.Range(1, 6).Select(position => 101100300 + job + position))}");
        Order("quest end");
        Rest();
        JoinGuild();
        Close<GuildView>();
        uint merit = Guild.Devotion;
        Follow(TaskType.Practice);
        Until(() => Guild.Devotion > merit, "the quest has brought merit");
        Order("merit 100");
        Rest();

        // Noted before learning, as the skill must raise it.
        ulong power = Me.FightPoint;
        var skills = OpenSkills();
        See("Lv. 0", skills["right"]);
        Picture("what the guild teaches");
        skills.Button("Learn").Tap();
        See("Lv. 1", skills["right/skillname"]);
        Until(() => Me.FightPoint > power, "the skill makes the hero stronger");
        Close<GuildSkillView>();

        // Learning has cost merit, so the price of the shoes is counted from here.
        merit = Guild.Devotion;
        var shop = OpenShop();
        long shoes = Owned(Shoes);
        shop.Row("Winged Shoes").Tap();
        shop.Button("Buy").Tap();
        Expect(() => Owned(Shoes), shoes + 1);
        Expect(() => Guild.Devotion, merit - 20);
        // One of ten has been bought; the same 9/10 must stand there after the sign-in.
        Expect(() => shop.Text("mall/buyView/info/num"), "9/10");
        Close<CommonNewItemsAlertView>();
        shop["mall"].Row("From guild level 9").Tap();
        See("From guild level 9", shop["mall/buyView/info/none"]);
        Picture("what the guild is too small for");
        Close<GuildView>();

        merit = Guild.Devotion;
        SignInAnew();
        See("Lv. 1", OpenSkills()["right/skillname"]);
        Close<GuildSkillView>();
        shop = OpenShop();
        Expect(() => shop.Text("mall/buyView/info/num"), "9/10");
        Require(Guild.Devotion == merit, "the merit has stayed");
    }

    UIHand OpenSkills()
    {
        var hall = Open<GuildView>("btn_zongpai");
        hall.Button("Benefits").Tap();
        hall.Row("Guild skills").Button("Go there").Tap();
        Until(() => GuildSkillView.Instance.IsOpened);
        return Opened<GuildSkillView>();
    }

    UIHand OpenShop()
    {
        // The hall may still be open beneath the skills that were just closed; it is opened from
        // the main screen only if it is not.
        var hall = GuildView.Instance.IsOpened ? Opened<GuildView>() : Open<GuildView>("btn_zongpai");
        hall.Button("Shop & posts").Tap();
        // Waits for the goods to be listed before the caller taps a row.
        See("Winged Shoes", hall);
        return hall;
    }
}
