/*
 * Checks how broadcasts are turned into text, what their links do, and how the notice band and the
 * announcement strip queue their lines. Filled builds the text of a template from slot values, and
 * Plain passes it through a label to get what a reader sees. Link tests hand a payload to
 * ChatEvent and look at the messages sent. The queue tests add lines and read the strips at chosen
 * moments, so their waits depend on how long a line stays.
 */
namespace Realm.Game.Tests.Hud;

/// <summary>Broadcasts, their links, and the two strips that show them.</summary>
public sealed class NoticeStripTests : CaseTest
{
    const uint Defeated = 1, Won = 3, Chest = 6, Proclaimed = 7, GuildCall = 8, KnockOut = 52001;

    public NoticeStripTests() => Show(Write("NoticeController", "include hero\nopen\nopen ChatLaBaView"));

    static NoticeController Notices => NoticeController.Instance;
    static ChatLaBaView Announcements => ChatLaBaView.Instance;
    static string Notice => Notices.FindInChild<UILabel>("anchor/content/label")!.plainText;
    static UILabel Announcement => Announcements.FindInChild<UILabel>("anchor/content/lab_txt")!;

    /// <summary>
    /// Each argument becomes one slot, and a bar separates its parts: "77|Mirelle" is a slot of two
    /// strings, an id and a name.
    /// </summary>
    static List<PRumor> Values(params string[] slots) =>
        [new() { element = [.. slots.Select(slot => new PString { element = [.. slot.Split('|')] })] }];

    static string Filled(uint template, params string[] slots) =>
        ChatControl.Instance.GetRumorText(new() { typeId = template, content = Values(slots) }, out _);

    static string Plain(string text)
    {
        // The label works out the text without markup, so this overwrites what the announcement
        // strip is showing. Zero-width spaces are removed to keep the expected strings readable.
        Announcement.text = text;
        return Announcement.plainText.Replace("\u200B", "");
    }

    /// <summary>
    /// Unknown or absent values leave a gap instead of failing. The chest slot is read in pairs of
    /// item and count: 2001 once, the unknown 424242 left out, and 1002 five times, where a count
    /// of 1 is not written.
    /// </summary>
    [Theory]
    [InlineData(Defeated, "[Mirelle] has defeated Meadow Slime  Lv. 1.", "77|Mirelle", "11001")]
    [InlineData(Defeated, "Aldric has defeated .", "Aldric", "5")]
    [InlineData(Defeated, " has defeated .")]
    [InlineData(Defeated, "[[b]x][-]] has defeated .", "77|[b]x][-]", "many")]
    [InlineData(Chest, "Aldric opened a chest: [Iron Ore], [Health Potion] ×5", "Aldric", "2001|1|424242|1|1002|5")]
    [InlineData(KnockOut, "Fenn has knocked out [u]Bo.", "5|Fenn", "6|[u]Bo")]
    [InlineData(99u, "")]
    public void A_template_is_filled_with_what_its_slots_have(uint template, string shown, params string[] slots) =>
        Assert.Equal(shown, Plain(Filled(template, slots)));

    [Fact]
    public void A_stray_dollar_uses_up_a_slot()
    {
        var row = BaseDataMgr.instance.GetSysRumor(Proclaimed)!;
        string format = row.format;
        // The first dollar stays in the text but takes slot "a", so the real placeholder receives
        // "b".
        row.format = "5$ for $string$";
        try { Assert.Equal("5$ for b", Filled(Proclaimed, "a", "b")); }
        finally { row.format = format; }
    }

    [Fact]
    public void A_name_cannot_end_its_link_and_is_found_again_by_it()
    {
        string text = Filled(Defeated, "77|a]#[url=change_map#1");
        Sent.Clear();
        // Cuts the payload out as a link would be read, up to the first closing bracket. The
        // brackets and hashes in the name must not end it early or turn it into another command.
        ChatView.Instance.ChatEvent(text[(text.IndexOf("[url=") + 5)..].Split(']')[0]);
        Assert.Equal(Hex(Module_10.write_10_10(77)), Assert.Single(Sent));
    }

    [Theory]
    [InlineData("")]
    [InlineData("###")]
    [InlineData("roleName#Nobody")]
    [InlineData("SHOWITEM#many")]
    [InlineData("SHOWITEM#424242")]
    [InlineData("showSimpleEquipt#5")]
    [InlineData("findPath#0#10002#5")]
    [InlineData("fight_npc_help#5#6")]
    [InlineData("openview#x")]
    [InlineData("contest#-1")]
    public void A_senseless_link_does_nothing(string payload)
    {
        int open = ViewManager.OpenViews.Count;
        Sent.Clear();
        ChatView.Instance.ChatEvent(payload);
        Stage.Settle();
        // Nothing may happen at all: no window more or less, no message to the server and no
        // question to confirm.
        Assert.Equal((open, 0, false), (ViewManager.OpenViews.Count, Sent.Count, ConfirmMgr.Instance.IsShown));
    }

    [Theory]
    [InlineData(Proclaimed, 0, true, true, true)]
    [InlineData(Proclaimed, 1, false, false, true)]
    [InlineData(Proclaimed, 2, true, true, false)]
    [InlineData(Defeated, 4, true, true, true)]
    [InlineData(Won, 0, false, true, true)]
    [InlineData(KnockOut, 0, false, false, true)]
    [InlineData(GuildCall, 4, false, false, false)]
    public void A_broadcast_goes_where_its_row_and_its_kind_say(uint template, byte showType, bool notice, bool announced, bool chat)
    {
        // The same template goes to different places by showType: 7 reaches all three with 0, just
        // the chat with 1, and both strips without the chat with 2.
        Hear(Reply_10.write_10_7(1, template, showType, Values("77|Mirelle", "2001")));
        Assert.Equal((notice, announced, chat), (Notices.isPlaying, Announcements.isPlaying, ChatMode.Instance.smallChatVo != null));
    }

    /// <summary>
    /// The mark and its tildes are cut out, and the name goes to the end in place of the closing
    /// tag. A number without a title adds nothing, and a line without a mark stays untouched.
    /// </summary>
    [Theory]
    [InlineData("A~[#title_12#]~B[-]", "ABBronze Wing II")]
    [InlineData("A~[#title_999999999999#]~", "A")]
    [InlineData("A[-]", "A[-]")]
    public void The_mark_of_a_title_becomes_its_name(string line, string shown) => Assert.Equal(shown, ChatMode.WithTitleName(line));

    [Fact]
    public void Notices_go_before_rumours_and_the_band_rests_after_the_last()
    {
        // This line is shown at once, so the notice can overtake just the rumour that is still
        // waiting.
        NoticeMode.Instance.AddNotice(NoticeType.Rumor, "first");
        NoticeMode.Instance.AddNotice(NoticeType.Rumor, "rumour");
        NoticeMode.Instance.AddNotice(NoticeType.Notice, "notice");
        foreach (string line in (string[])["first", "notice", "rumour"])
        {
            // Reads in the middle of a line's time; together with the wait below, one round lasts
            // 4.2 seconds.
            Seconds(2);
            Assert.Equal(line, Notice);
            Seconds(2.2);
        }
        // During the second that the band lingers, a line rises on it at once.
        Seconds(0.5);
        NoticeMode.Instance.AddNotice(NoticeType.Rumor, "late");
        Assert.Equal(("late", true), (Notice, Notices.isBGMoveUp));
        Seconds(6);
        Assert.Equal((false, false, false), (Notices.isPlaying, Notices.isBGMoveUp, Notices.FindChild("anchor/content")!.Active));
    }

    [Theory]
    [InlineData(false, "0")]
    [InlineData(true, "1")]
    public void On_a_crowded_map_lines_rise_faster_while_many_wait(bool crowded, string shown)
    {
        using var pretence = new Pretence();
        pretence.Replace<MapParser>("get_IsPUBGMap", crowded);
        for (int i = 0; i < 6; i++) NoticeMode.Instance.AddNotice(NoticeType.Rumor, $"{i}");
        // Shortly before an ordinary change of lines: normally "0" is still up, while on the
        // crowded map "1" has already replaced it.
        Seconds(4.1);
        Assert.Equal(shown, Notice);
    }

    [Fact]
    public void Of_a_thousand_at_once_the_newest_wait()
    {
        for (int i = 1; i <= 1000; i++)
        {
            NoticeMode.Instance.AddNotice(NoticeType.Rumor, $"{i}");
            ChatControl.Instance.SendNoticeMsg($"{i}");
        }
        Assert.Equal(("1", "991", 10), (Notice, NoticeMode.Instance.rumorList[0].content, NoticeMode.Instance.AllSize));
        Assert.Equal(("1", "981", 20), (Announcement.text, Announcements.m_texts[0], Announcements.m_texts.Count));
        Seconds(5.5);
        Assert.Equal("981", Announcement.text);
    }
}
