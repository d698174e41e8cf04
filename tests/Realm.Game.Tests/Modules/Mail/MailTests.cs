/*
 * Checks how the mail window and MailMode follow server replies: order of rows, selection,
 * attachments, unread state and announcements. Rows are found by name below one grid, where a mail
 * is named by its id and a kind of message by a name that begins with "type". Replies change the
 * data in MailMode, and the tests then read either that data or the rows drawn from it.
 */
namespace Realm.Game.Tests.Modules.Mail;

public sealed class MailTests : CaseTest
{
    const string Rows = "left/mails/content/grid/";

    static MailMode Mode => MailMode.Instance;

    /// <summary>
    /// Inactive rows are left out, so a hidden row cannot pass for a listed one. The order is that
    /// of the grid's children.
    /// </summary>
    static IEnumerable<string> Keys(UIHand page) => page.Node(Rows.TrimEnd('/')).Children.Where(row => row.Active).Select(row => row.Name);

    [Fact]
    public void Messages_come_first_then_unread_mails_and_long_titles_are_cut()
    {
        var page = Show("MailView", "messages");
        Assert.Equal(["type100", "type101", "1", "2", "3", "4", "5", "6"], Keys(page));
        Assert.Equal(("Arena rewards", "News as old as ..."), (page.Text(Rows + "3/type1/title"), page.Text(Rows + "6/type1/title")));
        Assert.Equal(Hex(Module_173.write_173_1(101)), Sent[^1]);
        page.Tap(Rows + "type100");
        Assert.Contains("You are not in a guild.", Texts());
    }

    [Fact]
    public void Taking_other_mails_leaves_the_money_of_the_opened_one()
    {
        var page = Show("MailView");
        // Mail 4 is another row and 99 is not in the list at all, so the opened mail 1 must keep
        // its 500 until a reply names it.
        Hear(Reply_12.write_12_4(0, [4, 99]));
        Assert.Equal("500", page.Text("right1/Money/gold/value"));
        Assert.False(page.Shows(Rows + "4/type1/background"));
        Hear(Reply_12.write_12_4(0, [1]));
        Assert.Equal("0", page.Text("right1/Money/gold/value"));
        Assert.True(page.Shows("right1/list/scroll/Rewards/1/item/go_get"));
    }

    [Fact]
    public void The_buttons_say_why_they_send_nothing()
    {
        var page = Show("MailView", "messages");
        Refuses("btn_get", "MailView_400");
        Refuses("btn_deleteread", "MailView_600");
        page.Tap(Rows + "2/type1/tog");
        Refuses("btn_get", "MailView_300");
        page.Tap("left/mails/tog_All");
        Refuses("btn_deleteread", "MailView_500");
        // With all six ticked, taking 2 away must clear the mark for all and leave the other five
        // for the request below.
        page.Tap(Rows + "2/type1/tog");
        Assert.False(page.Shows("left/mails/tog_All/on"));
        page.Tap("left/mails/btn_get");
        Assert.Equal(Hex(Module_12.write_12_4([1, 3, 4, 5, 6])), Sent[^1]);

        // The count is taken before the tap, so a button passes only if it shows its text and
        // sends nothing. Settling lets the text appear before it is looked for.
        void Refuses(string button, string key)
        {
            int sent = Sent.Count;
            page.Tap("left/mails/" + button);
            Stage.Settle();
            Assert.Contains(Everyday.Word(key), Texts());
            Assert.Equal(sent, Sent.Count);
        }
    }

    [Fact]
    public void A_new_mail_leaves_the_opened_one_open_and_known_ones_as_they_are()
    {
        var page = Show("MailView");
        Hear(Reply_12.write_12_1(0, 2,
            [new() { id = 7, status = 1, sendTime = 1740830000, sort = 1 }, new() { id = 3, status = 1, sort = 1 }]));
        // The first two rows are the kinds of messages and are skipped. The new mail 7 leads the
        // others, and the known mail 3, told again, gets no second row here.
        Assert.Equal(["7", "2", "1", "3"], Keys(page).Skip(2).Take(4));
        Assert.True(page.Shows(Rows + "1/Selected") && page.Shows("right1"));
        Assert.Equal([1u], Mode.MailInfoVo.selectMail);
    }

    [Fact]
    public void New_mail_is_announced_also_after_some_was_read()
    {
        Show("MailView");
        int news = 0;
        Mode.dataUpdated += Count;
        Hear(Reply_12.write_12_6(0, 9, 0));
        // 8 is fewer than the 9 told just before, so it is no news. Once a mail has been read, the
        // same 8 is announced again.
        Hear(Reply_12.write_12_6(0, 8, 0));
        Assert.Equal(1, news);
        Hear(Reply_12.write_12_2(0, 1, 1, 0, "", 0, "", [], 0, 0, 0, []));
        Hear(Reply_12.write_12_6(0, 8, 0));
        Assert.Equal(2, news);
        Mode.dataUpdated -= Count;

        void Count(object sender, int code) => news += code == MailMode.UPDATE_NEWMAIL ? 1 : 0;
    }

    [Fact]
    public void A_refused_list_leaves_the_page_usable()
    {
        Show("MailView");
        FriendView.Instance.CloseView();
        MailView.Instance.OpenView();
        Hear(Reply_12.write_12_1(65000, 0, []));
        Assert.True(MailView.Instance.gameObject!.ActiveInTree && !WaitingView.Instance.IsOpened);
    }

    [Fact]
    public void Whole_categories_are_emptied_and_deleted_and_an_announcement_keeps_the_dot()
    {
        var page = Show("MailView", "messages");
        Hear(Reply_12.write_12_8(65006, 1, [1, 2]));
        // The reply takes effect although its code is not zero: nothing is unread any more and
        // mail 1 has become type 2.
        Assert.Equal((0u, (byte)2), (Mode.GetUnReadNum(), MailUtil.findMailDataByID(1)!.type));
        Hear(Reply_12.write_12_7(0, 1));
        Assert.Equal([4u, 5], Mode.MailListInfoVo.MailList.Select(mail => mail.id));
        Assert.Empty(Keys(page));
        Assert.False(Mode.ShowTips);
        // The same announcement told twice must make one entry, not two.
        for (int twice = 0; twice < 2; twice++) Hear(Reply_10.write_10_54([new() { id = 3, title = "News" }]));
        Hear(Reply_10.write_10_55(3, "Text"));
        Assert.Equal((1, true, "Text"), (Mode.listNotices.Count, Mode.ShowTips, Mode.dictNoticeContents[3]));
    }
}
