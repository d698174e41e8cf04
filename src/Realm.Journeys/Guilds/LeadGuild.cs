/*
 * Puts a guild leader's powers to use on three admitted members. Corvin and Tobin get posts, Tobin
 * loses his and is expelled, and Corvin receives the lead until the hero takes it back. Each
 * change is read from the guild data or the page before the next begins, because later steps build
 * on it. A restart at the end shows that name, notice, lead and expulsion last.
 */
namespace Realm.Journeys.Guilds;

/// <summary>A leader calls for members, writes a notice, renames the guild, gives and takes posts, expels, and hands over the lead for a while.</summary>
public sealed class LeadGuild : GuildJourney
{
    protected override void Play()
    {
        Begin(level: 12);
        var hall = Found("Larks");
        hall.Button("Members").Tap();
        hall.Button("Call for members").Tap();
        Toast("Everybody has heard your call");
        Close<GuildView>();
        // LetIn works with the pop-up for requests, so the guild's page is closed before and
        // opened again after.
        foreach (string name in (string[])["Corvin", "Ysolde", "Tobin"]) LetIn(name);

        hall = OpenHall();
        hall["main/btnChange"].Tap();
        hall.Type("main/menxun/inp_menxun", "Supper is at dusk, on Banner Green.");
        hall.Button("Put it up").Tap();
        Toast("The new notice is up");
        hall["main/left/guild_info/grid/0/left/btnLeft"].Tap();
        hall.Type("main/left/create/inp_zongpaimingcheng", "Wrens");
        hall["main/left/create/btn_create"].Tap();
        Expect(() => hall.Text("guildname"), "Wrens");
        Picture("another name and notice");

        OpenPosts(hall);
        Appoint(hall, 2, "Corvin");
        Appoint(hall, 3, "Tobin");
        Picture("two posts are filled");
        OpenPost(hall, 3);
        hall.Button("Choose another").Tap();
        hall["salary/member"].Row("Tobin").Button("Take it away").Tap();
        // A member without a post stands at 100. Since PostOf gives 0 for somebody missing, this
        // also shows that Tobin is still in the guild.
        Expect(() => PostOf("Tobin"), 100);
        Press(Key.Escape);

        // Escape only starts the folding; the page is changed once the post is closed.
        Until(() => !hall.Shows("salary/info"), "the post is folded up");
        hall.Button("Home").Tap();
        hall.Button("Members").Tap();
        hall["member"].Row("Tobin").Tap();
        Picture("what one can do with a member");
        hall.Button("Expel").Tap();
        Asked("Expel Tobin").Ok();
        Expect(() => Members.Contains("Tobin"), false);

        hall["member"].Row("Corvin").Tap();
        hall.Button("Hand over the lead").Tap();
        Asked("Hand the lead to Corvin").Ok();
        // Position 1 is the lead. It passes to Corvin here, and the same number is expected of the
        // hero once it takes the lead back.
        Expect(() => PostOf("Corvin"), 1);
        hall.Button("Our guild").Tap();
        hall.Button("Take the lead").Tap();
        var question = Opened<GuildApplyOwnerView>();
        Picture("the lead is to be had");
        question.Button("Take the lead").Tap();
        Toast("You lead the guild now");
        Expect(() => (int)Me.guildPosition, 1);
        Close<GuildView>();

        Restart();
        hall = OpenHall();
        Expect(() => hall.Text("guildname"), "Wrens");
        See("Supper is at dusk", hall);
        Expect(() => (int)Me.guildPosition, 1);
        Require(!Members.Contains("Tobin"), "who was expelled stays away");
    }

    /// <summary>
    /// Gives 0 for a name that is not in the list, which differs from the lead (1) and from a
    /// member without a post (100).
    /// </summary>
    static int PostOf(string name) => Guild.MyGuildMemberList.Find(member => member.name == name)?.position ?? 0;
}
