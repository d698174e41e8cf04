/*
 * Gives the guild journeys their common steps: opening the hall, founding a guild, admitting
 * applicants and filling posts. The steps drive the windows as a player would and then wait for
 * the client's guild data to confirm the result. For posts, OpenPosts comes first, then Appoint or
 * OpenPost on the same hall.
 */
namespace Realm.Journeys.Guilds;

public abstract class GuildJourney : Journey
{
    protected static GuildMode Guild => GuildMode.Instance;
    /// <summary>
    /// Builds a new array from the current list at each read, so a condition that polls it sees
    /// members come and go.
    /// </summary>
    protected static string[] Members => [.. Guild.MyGuildMemberList.Select(member => member.name)];

    protected UIHand OpenHall() => Open<GuildView>("btn_zongpai");

    /// <summary>Founds a guild, with whatever flag there is.</summary>
    protected UIHand Found(string name)
    {
        var finder = Open<GuildJoinView>("btn_zongpai");
        finder.Button("Found a guild").Tap();
        finder.Type("create/inp_zongpaimingcheng", name);
        finder.Button("Raise the flag").Tap();
        Toast("Your guild stands");
        return Opened<GuildView>();
    }

    /// <summary>Answers a wanderer's request to join, or that of a player who has asked already.</summary>
    protected void LetIn(string name, bool asks = true)
    {
        // A request is ordered only if the name is neither a member nor already waiting. A missing
        // list of applicants counts as nobody waiting. With asks false, the player must send the
        // request itself.
        if (asks && !Members.Contains(name) && Guild.VerifyList?.Exists(applicant => applicant.name == name) != true) Order($"apply {name}");
        Until(() => Opened<GuildApplyShortCutMenuView>().Says(name));
        Opened<GuildApplyShortCutMenuView>()["btn_ok"].Tap();
        Until(() => Members.Contains(name), $"{name} is a member");
    }

    protected void OpenPosts(UIHand hall)
    {
        hall.Button("Shop & posts").Tap();
        hall.Button("Posts").Tap();
    }

    protected void OpenPost(UIHand hall, int post)
    {
        // Posts open one at a time, so one closed just before must have folded up first. The
        // post's number is also its place in the grid.
        Until(() => !hall.Shows("salary/info"), "the last post is folded up");
        hall[$"salary/list/sv_/grid/{post}/icon"].Tap();
        // It grows out of the board.
        Wait(1);
    }

    protected void Appoint(UIHand hall, int post, string name)
    {
        OpenPost(hall, post);
        hall.Button("Give this post").Tap();
        hall["salary/member"].Row(name).Button("Give the post").Tap();
        // Somebody missing from the list counts as 0, so this waits until the named member really
        // holds the post. Escape then folds the post up for the next call.
        Expect(() => Guild.MyGuildMemberList.Find(member => member.name == name)?.position ?? 0, post);
        Press(Key.Escape);
    }
}
