/*
 * Checks that private chats survive in their log file, that a damaged file is repaired, and that
 * contacts sort by power. xUnit builds the class anew for each case, so the constructor starts
 * every test with the view closed and the list cleared. Receive pushes messages into
 * PrivateChatMode, clearList empties its memory, and Look opens the view so that the log is read
 * back.
 */
namespace Realm.Game.Tests.Modules.Friends;

public sealed class PrivateLogTests : CaseTest
{
    const ulong Corvin = 1500000002;

    static PrivateChatMode Talks => PrivateChatMode.Instance;
    static string Log => Talks.chatLogURL(Corvin);
    static List<string> Lines => Talks.findPrivChat(Corvin)!.contentList.ConvertAll(line => line.content);

    public PrivateLogTests()
    {
        Show(Write("FriendView", "include hero\ninclude friends"));
        FriendView.Instance.CloseView();
        Talks.clearList();
        Talks.CheckChatLogDir();
    }

    static void Receive(params IEnumerable<string> texts)
    {
        foreach (string text in texts)
            Talks.AddPrivChatMsg(new ChatContentPushMsg_10_3 { senderId = Corvin, senderName = "Corvin", content = text });
    }

    static IEnumerable<string> Numbers(int first, int count) => Enumerable.Range(first, count).Select(number => $"{number}");

    void Look()
    {
        FriendView.Instance.OpenView();
        // The result is dropped because the call is made to start the reading; the old lines join
        // later, so the stage has to settle before Lines is compared.
        Talks.findPrivChat(Corvin);
        Stage.Settle();
    }

    [Fact]
    public void Every_text_reads_back_as_it_was()
    {
        // The first text holds a line break and backspaces, which part records and fields in the
        // log; written as it is, it would read back as two records.
        string[] texts = ["a\n11740830400\bforged\b0\b0", "", @"back\n\\slash\", "tab\tand\r\u2028 ä"];
        Receive(texts);
        Talks.clearList();
        Look();
        Assert.Equal(texts, Lines);
        Assert.DoesNotContain(Talks.findPrivChat(Corvin)!.contentList, line => line.isSelf || !line.isRead);
    }

    [Theory]
    [InlineData("window")]
    [InlineData("login")]
    [InlineData("login while it is read")]
    [InlineData("logout")]
    public void New_lines_join_a_full_log_and_the_newest_thirty_stay(string moment)
    {
        string log = Log;
        // One more than the thirty that are kept. With the five that follow there are 36 lines, so
        // 7 to 36 must remain.
        Receive(Numbers(1, 31));
        Talks.clearList();
        Receive(Numbers(32, 5));
        if (moment == "window") Look();
        if (moment == "login while it is read")
        {
            FriendView.Instance.OpenView();
            // The log is still being read here, so the chat holds just the five new lines.
            Assert.Equal(5, Lines.Count);
        }
        if (moment == "window") FriendView.Instance.CloseView();
        else if (moment == "logout") Talks.Clear();
        else Talks.clearList();
        Stage.Settle();
        // An open window reads the log anew.
        Stage.Settle();
        Assert.Equal(Numbers(7, 30), File.ReadAllLines(log).Select(line => line.Split('\b')[1]));
        Assert.False(WaitingView.Instance.IsOpened);
    }

    [Fact]
    public void A_damaged_log_is_set_aside_and_its_sound_lines_are_kept()
    {
        // The first line lacks its fourth field and is kept with a 0 added; the second has no
        // fields and the third no number for its time, so both are dropped.
        const string Damaged = "1100\bwithout a bubble\b0\n\0\0rubbish\n0x\bno time\b0\b0\n0200\blast\b0\b7\n";
        File.WriteAllText(Log, Damaged);
        Look();
        Assert.Equal(["without a bubble", "last"], Lines);
        FriendView.Instance.CloseView();
        Assert.Equal(Damaged, File.ReadAllText(Log + ".damaged"));
        Assert.Equal("1100\bwithout a bubble\b0\b0\n0200\blast\b0\b7\n", File.ReadAllText(Log));
    }

    [Fact]
    public void Powers_are_compared_whole()
    {
        // The low 32 bits of each power are zero. A comparison cut to 32 bits would find them
        // equal, and the stable sort would leave 1 to 200 in rising order.
        List<PRelationInfo> contacts =
            [.. Enumerable.Range(1, 200).Select(i => new PRelationInfo { roleId = (ulong)i, fightpoint = (ulong)i << 32 })];
        contacts.StableSort(Talks.FriendSortFunc);
        Assert.Equal(Enumerable.Range(1, 200).Reverse(), contacts.Select(contact => (int)contact.roleId));
    }
}
