/*
 * Founds a guild through the finder and then tries three ways to treat those who want to join:
 * accepting in the pop-up, declining in the list of applications, and a rule that lets them in
 * unasked. The member count tells after each admission whether it worked. Notice, flag and members
 * are compared once more after a new sign-in.
 */
namespace Realm.Journeys.Guilds;

/// <summary>A guild is founded with a flag, a name and a notice. Of those who want to join, one is let in, one turned down, and the strong come by themselves.</summary>
public sealed class FoundGuild : GuildJourney
{
    protected override void Play()
    {
        Begin(level: 12);
        var finder = Open<GuildJoinView>("btn_zongpai");
        See("Dawn Wardens", finder);
        finder.Scroll("guildlist/ScrolView", -20);
        // The first scroll makes the list load more. Only when it holds over 8 entries can the
        // second scroll go on to the guilds further down.
        Until(() => finder.Node("guildlist/ScrolView/grid").Get<UIList>()!.Count > 8, "the end of the list brings more");
        finder.Scroll("guildlist/ScrolView", -20);
        See("Puddle Jumpers", finder);
        Picture("the guilds of this world");
        finder.Button("Found a guild").Tap();
        See("Free of charge", finder);
        finder.Type("create/inp_zongpaimingcheng", "Larks");
        finder.Type("create/inp_menxun", "We sing, we fight, we share our bread.");
        foreach (string choice in (string[])["tog_flag/1", "tog_flagColor/5", "tog_icon/6", "tog_iconColor/2"]) finder[$"create/{choice}"].Tap();
        Picture("its flag is put together");
        finder.Button("Raise the flag").Tap();
        Toast("Your guild stands");
        Closed<GuildJoinView>();
        See("We sing", Opened<GuildView>());
        Picture("home");
        Close<GuildView>();

        // Wanderers have heard of it.
        var first = Opened<GuildApplyShortCutMenuView>();
        Picture("somebody asks to join");
        first["btn_ok"].Tap();
        Toast("has joined the guild");
        Expect(() => Members.Length, 2);
        Order("apply Ysolde");
        // The pop-up is only awaited here, as a sign that the request has arrived. The answer is
        // given in the list of applications.
        Opened<GuildApplyShortCutMenuView>();
        var hall = OpenHall();
        hall.Button("Members").Tap();
        hall.Button("Applications").Tap();
        var list = Opened<GuildApplyView>();
        Picture("and another");
        list.Row("Ysolde").Button("Decline").Tap();
        Toast("turned down");
        See("Nobody is waiting", list);
        Close<GuildApplyView>();

        hall.Button("Our guild").Tap();
        hall.Button("Who may join").Tap();
        var rule = Opened<GuildApplySettingView>();
        rule.Type("root/input_fight", "1");
        rule["root/btn_select"].Tap();
        Picture("the strong may come by themselves");
        rule.Button("Save").Tap();
        Toast("let in by themselves");
        Order("apply Ysolde");
        // The founder and the first wanderer made two. Ysolde, declined before, asks again under
        // the saved rule and becomes the third with no tap from the leader.
        Expect(() => Members.Length, 3);
        Close<GuildView>();

        SignInAnew();
        See("We sing", OpenHall());
        // The flag choices 1, 5, 6 and 2, each raised by one and written with two digits, give 02
        // 06 07 03, the number expected here.
        Expect(() => Guild.MyGuildInfo?.info.icon, 2060703u);
        Expect(() => Members.Length, 3);
    }
}
