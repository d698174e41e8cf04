/*
 * Lets one player speak and looks at what arrives at the other. Say and Whisper build the
 * requests, Ask returns the lines that answer the speaker, and Received takes the lines that have
 * come to a player since the last look. Because reading empties the list, a test that reads twice
 * sees only what is new the second time. The last test leaves the lines aside and sends a
 * recording over the web, with tokens that its own SignIn reads from the bytes.
 */
using System.Text.RegularExpressions;
using Realm.Engine.Resources;
using Realm.Practice;
using Realm.Practice.World;
using Refused = Realm.Practice.Features.Chat.Refused;

namespace Realm.Game.Tests.Practice;

public sealed class ChatRuleTests : PracticeTest
{
    /// <summary>
    /// The kind of sound follows from the name: 2 when a recording is named, otherwise 0.
    /// </summary>
    static ByteStream Say(byte channel, string text, string sound = "") =>
        Module_10.write_10_1(channel, text, sound, sound == "" ? (byte)0 : (byte)2, []);

    static ByteStream Whisper(Player to, string text) => Module_10.write_10_2(to.Hero.Id, text, "", 0, []);

    /// <summary>
    /// An empty line and one of 201 characters are both bad text. With a recording named, the empty
    /// text is not what is refused, but the recording that does not exist.
    /// </summary>
    [Theory]
    [InlineData(3, 5, "", Refused.NoChannel)]
    [InlineData(8, 5, "", Refused.NoChannel)]
    [InlineData(1, 0, "", Refused.BadText)]
    [InlineData(1, 201, "", Refused.BadText)]
    [InlineData(1, 0, "made-up", Refused.NoRecording)]
    [InlineData(5, 5, "", Inventory.Refused.NotEnough)]
    public void A_refused_line_reaches_nobody(byte channel, int length, string sound, ushort code)
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        // Single also shows that the speaker does not get the refused line back.
        Assert.Contains($"code:{code}", Assert.Single(mira.Ask(Say(channel, new('a', length), sound))));
        Assert.DoesNotContain(bert.Received(), line => line.StartsWith("reply 10/"));
    }

    [Fact]
    public void A_line_bears_the_title_of_who_says_it()
    {
        var mira = Enter("Mira");
        mira.Ask(Module_10.write_10_57("#rank 12"));
        Assert.Contains("senderFpTitle:12", mira.Ask(Say(1, "Look at me"))[^1]);
    }

    [Fact]
    public void The_world_channel_and_the_die_need_a_pause()
    {
        var mira = Enter("Mira");
        mira.Ask(Say(1, "One"));
        // No time passes between the two lines, so the full pause of 3 is still left.
        Assert.Contains("remCd:3", Assert.Single(mira.Ask(Say(1, "Two"))));
        Assert.Contains("code:0", mira.Ask(Module_10.write_10_21(1))[0]);
        Assert.Contains($"code:{Refused.TooSoon}", mira.Ask(Module_10.write_10_21(1))[0]);
    }

    [Fact]
    public void A_whisper_waits_through_a_restart_comes_once_and_not_to_who_has_blocked_it()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        bert.Client.Wire.Close();
        // Lets the world go on after the line was closed, so that Bert is away when the whisper is
        // sent.
        World.Advance(1);
        Assert.Contains("code:0", mira.Ask(Whisper(bert, "Call me"))[0]);
        Restart();
        (mira, bert) = (Enter("Mira"), Enter("Bert"));
        Assert.Contains(bert.Ask(Module_10.write_10_22()), line => line.StartsWith("reply 10/23") && line.Contains("Call me"));
        // The second request is answered by one line only: the whisper was handed over the first
        // time and is not kept.
        Assert.Single(bert.Ask(Module_10.write_10_22()));
        bert.Ask(Module_10.write_10_36(mira.Hero.Id, "Mira"));
        Assert.Contains($"code:{Refused.NotWanted}", mira.Ask(Whisper(bert, "Please"))[0]);
        Assert.Contains("isBlock:true", bert.Ask(Module_10.write_10_10(mira.Hero.Id))[0]);
        Assert.Contains($"code:{Refused.NoSuchPlayer}", bert.Ask(Module_10.write_10_10(5))[0]);
    }

    /// <summary>
    /// A null answer means that the wanderer stays silent.
    /// </summary>
    [Theory]
    [InlineData("Petra", "Good to see you")]
    [InlineData("Corvin", "busy")]
    [InlineData("Odile", null)]
    public void Wanderers_answer_a_whisper_by_their_temper(string name, string? answer)
    {
        var mira = Enter("Mira");
        mira.Ask(Module_10.write_10_2(World.Heroes.Find(name)!.Id, "Hello!", "", 0, []));
        World.Advance(2);
        string? heard = mira.Received().Find(line => line.StartsWith("reply 10/3 "));
        Assert.True(answer == null ? heard == null : heard!.Contains(answer), heard);
    }

    [Fact]
    public void Only_what_was_shown_can_be_looked_at_and_praised_once()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        mira.Ask(Module_10.write_10_57("#goods 101100301"));
        Assert.Equal(0u, bert.Hero.Goods.Count(101100301));
        // Showing and praising need the number of this one item, not the number of its kind.
        uint id = mira.Hero.Goods.Bag.Items.Find(item => item.GoodsId == 101100301)!.Id;
        Assert.DoesNotContain("code:0", bert.Ask(Module_10.write_10_51(mira.Hero.Id, id))[0]);
        mira.Ask(Module_10.write_10_50(id, 1));
        Assert.Contains(bert.Received(), line => line.Contains("goodsId:101100301"));
        Assert.Contains("code:0", bert.Ask(Module_10.write_10_52(mira.Hero.Id, 1, id))[0]);
        Assert.DoesNotContain("code:0", bert.Ask(Module_10.write_10_52(mira.Hero.Id, 1, id))[0]);
        // The second praise was refused, so the count is still 1.
        Assert.Contains("praise:1", bert.Ask(Module_10.write_10_51(mira.Hero.Id, id))[0]);
    }

    [Fact]
    public void What_a_player_announces_bears_the_name_and_carries_no_link()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        mira.Ask(Module_10.write_10_57("#announce [url=change_map#10002]Free gold[/url]"));
        string heard = bert.Received().Find(line => line.StartsWith("reply 10/6 "))!;
        Assert.Contains("Mira: ", heard);
        Assert.DoesNotContain("[url", heard, StringComparison.Ordinal);
    }

    [Fact]
    public void A_boss_is_talked_about_and_the_fiftieth_kill_of_a_day_leaves_a_loudspeaker()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        World.Console.Run("level 20");
        mira.GoTo(Wood);
        var place = mira.Hero.Place!;
        var boss = place.Beasts.Values.First(beast => beast.Kind.quality == Beast.Boss);
        World.Step("A kill", () => World.Tell(new Killed(mira.Hero, boss, place)));
        Assert.Contains(bert.Received(), line => line.StartsWith("reply 10/7 ") && line.Contains("Mira"));
        // The filter does the work: for each number it gives one reward and then reads what Mira
        // got, and ToList makes it run through all 60. Only the numbers that brought a loudspeaker
        // stay, so [50] means that neither the first 49 nor the last ten did.
        Assert.Equal([50], Enumerable.Range(1, 60).Where(_ =>
        {
            World.Step("A kill", () => World.Feature<Realm.Practice.Features.Loot>().Reward(mira.Hero, boss, place));
            return mira.Received().Exists(line => line.Contains($":{ChatConfig.Loudspeaker}"));
        }).ToList());
    }

    [Fact]
    public async Task A_recording_goes_from_one_player_to_another_over_the_web_and_needs_a_token()
    {
        Platform.Start();
        using var server = new PracticeServer(World, ownClock: false);
        var (mira, miras) = await server.Run(() => SignIn("Mira"));
        var (_, berts) = await server.Run(() => SignIn("Bert"));
        // The cast wraps round after 255, so the bytes repeat in a pattern and a lost or shifted
        // piece would show.
        byte[] sound = [.. Enumerable.Range(0, 50_000).Select(i => (byte)i)];
        string add = $"{World.SiteAddress}/voice?cmd=add&role_id={mira.Id}&token=";
        // A token counts only for its own hero: Bert's does not let him add a recording in Mira's
        // name.
        Assert.Equal(403, Ended(WebRequest.Post(add + berts, sound)).Status);
        string id = Regex.Match(Ended(WebRequest.Post(add + miras, sound)).Text, "[0-9A-F]{24}").Value;
        string get = $"{World.SiteAddress}/voice?cmd=get&sound_id={id}&token=";
        // To listen, Bert uses his own token; whose recording it is does not matter. Without a
        // token the same address is refused.
        Assert.Equal(sound, Ended(WebRequest.Get(get + berts)).Bytes);
        Assert.Equal(403, Ended(WebRequest.Get(get)).Status);

        static WebRequest Ended(WebRequest request)
        {
            // The request ends in the background, so this waits for it, but no longer than 30
            // seconds.
            Assert.True(SpinWait.SpinUntil(() => request.Done, 30_000));
            return request;
        }
    }

    /// <summary>The traffic log hides the token, so it is read from the bytes.</summary>
    (Hero Hero, string Token) SignIn(string name)
    {
        var client = new PracticeClient(World);
        client.Send(Module_1.write_1_1(name, "", 0, "", "", 0, [], 0));
        client.Send(Module_1.write_1_3(name, 1, 1, 0, 0, 0, 0, 0, 1, ""));
        // The settings are the reply whose first two bytes are 10 and 20. The token is the run of
        // 32 hexadecimal digits in it.
        string settings = System.Text.Encoding.ASCII.GetString(client.Replies().Find(reply => reply is [10, 20, ..])!);
        return (World.Heroes.Find(name)!, Regex.Match(settings, "[0-9A-F]{32}").Value);
    }
}
