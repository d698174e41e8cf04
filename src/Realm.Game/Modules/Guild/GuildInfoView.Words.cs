/*
 * Runs the written parts of the guild's page: editing the notice, renaming the guild and reading
 * the log. InitNotice, InitRename and InitLog wire up the buttons and have to run before the
 * panels are used; a panel opens and closes through its Active flag. A new notice is shown at once
 * and taken back if it is refused, whereas a new name is only sent. The log is built from
 * GuildMode on opening, and again when UPDATE_LOG_LIST arrives while it is open.
 */
namespace Realm.Game.Modules.Guild;

// What is written on the page: the notice, the guild's name, and the log.
public sealed partial class GuildInfoView
{
    [Child("inp_menxun/label")]                     UILabel lab_menxun;
    [Child("btnChange")]                            Button btn_change;
    [Child("menxun")]                               SceneObject go_menxun;
    [Child("menxun/inp_menxun")]                    UIInput inpNotice;
    [Child("menxun/btn_ok")]                        Button btn_ok;
    [Child("menxun/btn_quit")]                      Button btn_quit;
    [Child("left/create")]                          SceneObject m_changeNameObj;
    [Child("left/create/inp_zongpaimingcheng")]     UIInput inpnewName;
    [Child("left/create/btn_create")]               Button btn_create;
    [Child("left/create/btn_cancel")]               Button btn_cancel;
    [Child("log")]                                  SceneObject m_log;
    [Child("log/mask")]                             Button m_logMask;
    [Child("log/btn_close")]                        Button m_logClose;
    [Child("log/scrollview")]                       UIScrollView m_logScroll;
    [Child("log/scrollview/grid")]                  UIGrid m_logGrid;

    /// <summary>The notice as it stands, and the last one that was allowed while it is written anew.</summary>
    string lastNotice = "", inputValue = "";

    // ---- the notice

    void InitNotice()
    {
        btn_change.onClick = OpenNotice;
        btn_quit.onClick = _ => go_menxun.Active = false;
        btn_ok.onClick = _ => CheckNoticeChange();
        inpNotice.onChange = OnInputChange;
        go_menxun.ClosesOnEscape(() => go_menxun.Active = false, btn_ok.PressByKey);
    }

    public void UpdateNotice()
    {
        if (Mode.MyGuildInfo is not { info: { } guild }) return;
        lastNotice = guild.notice;
        // The filter works on what is displayed only; lastNotice keeps the text as it came, so
        // editing starts from the real notice. An empty notice is replaced by set words, with
        // others for the system guild.
        if (lastNotice.Length > 0) lab_menxun.SetLiteral(ChatView.Instance.FilterContent(lastNotice));
        else lab_menxun.text = Word(guild.id == Mode.systemGuildId ? "GuildInfoView_700" : "GuildInfoView_800");
    }

    void OpenNotice(SceneObject go)
    {
        if (!Mode.CheckPermission())
        {
            MessageManager.Show(Word("GuildInfoView_1000"));
            return;
        }
        // What stands there was allowed once.
        inputValue = lastNotice;
        // Comes after inputValue is set, so that an onChange raised by this line finds both fields
        // ready and lets the text pass as equal to lastNotice.
        inpNotice.value = lastNotice;
        go_menxun.Active = true;
    }

    /// <summary>
    /// The standing notice passes unchecked. Other text goes to GuildNotice.Checked together with
    /// the last allowed text, and the result is written both to the field and to inputValue, where
    /// it serves as the allowed text for the next change.
    /// </summary>
    public void OnInputChange(string text) =>
        inpNotice.value = inputValue = text == lastNotice ? text : GuildNotice.Checked(text, inputValue, "GuildInfoView_1200", "GuildInfoView_1300");

    void CheckNoticeChange()
    {
        go_menxun.Active = false;
        // The old notice has to be kept here, because UpdateNotice overwrites lastNotice with the
        // new one.
        string before = lastNotice, text = inpNotice.value;
        // An unchanged text, or a guild that is not known, sends nothing.
        if (text == before || Mode.MyGuildInfo is not { info: { } guild }) return;
        guild.notice = text;
        UpdateNotice();
        Mode.ModifyGuildNotice(text, refused: Opening.Guard(() =>
        {
            // Only this change is undone. If B was sent and then C, a refusal of B finds C in the
            // notice and leaves it; with B still there, the text from before returns. UpdateNotice
            // then brings the label and lastNotice into line.
            if (guild.notice == text) guild.notice = before;
            UpdateNotice();
        }));
    }

    // ---- the name

    void InitRename()
    {
        btn_cancel.onClick = _ => m_changeNameObj.Active = false;
        btn_create.onClick = RenameOnClick;
        (inpnewName.characterLimit, inpnewName.onChange) = (GuildCrateView.NameLength.Most, OnInputNewName);
        m_changeNameObj.ClosesOnEscape(() => m_changeNameObj.Active = false, btn_create.PressByKey);
    }

    void OpenRename()
    {
        inpnewName.value = "";
        m_changeNameObj.Active = true;
    }

    /// <summary>Whether a name is too short or too long the server says.</summary>
    public void OnInputNewName(string text)
    {
        // While typing, the word filter is asked only for names of a plausible length: 3 to 15
        // characters in the English version, otherwise 2 to 6. Shorter or longer ones are left to
        // RenameOnClick, which filters whatever their length.
        var (least, most) = GameConst.IsEnglishVer() ? (3, 15) : (2, 6);
        string name = text.Trim();
        if (name.Length < least || name.Length > most || !ChatView.Instance.ContainsFilterName(name)) return;
        MessageManager.Show(Word("RoleCreateView_700"));
        inpnewName.value = "";
    }

    void RenameOnClick(SceneObject go)
    {
        string name = inpnewName.value.Trim();
        // Emptied before the check, so the field is blank both after sending and after a name that
        // the filter stops. In the second case the panel stays open for another try.
        inpnewName.value = "";
        if (ChatView.Instance.ContainsFilterName(name))
        {
            MessageManager.Show(Word("RoleCreateView_700"));
            return;
        }
        Mode.ChangeGuildName(name);
        m_changeNameObj.Active = false;
    }

    // ---- the log

    void InitLog()
    {
        m_logMask.onClick = m_logClose.onClick = _ => m_log.Active = false;
        m_log.ClosesOnEscape(() => m_log.Active = false);
    }

    void OpenLog()
    {
        m_log.Active = true;
        m_logScroll.ResetPosition();
        UpdateMyGuildLogList();
    }

    void UpdateMyGuildLogListHandle(object sender, int code)
    {
        // Nothing is rebuilt while the log is closed, since OpenLog fills it anew.
        if (code == GuildMode.UPDATE_LOG_LIST && m_log.Active) UpdateMyGuildLogList();
    }

    public void UpdateMyGuildLogList()
    {
        List<LogLine> lines = [];
        foreach (var day in Mode.GetLogsInfo().Values)
        {
            // The first entry gives the date for its whole group, so a group must not be empty.
            // Two days with 2 and 1 entries make 5 lines: a day, two entries, a day, one entry.
            lines.Add(new(TimeUtil.GetTimeYyyymmdd2(day[0].time), ""));
            foreach (var entry in day) lines.Add(new("", Mode.GetLogContent(entry)));
        }
        m_logGrid.Fill<LogItem, LogLine>(lines);
    }

    /// <summary>A day, or something that happened on it.</summary>
    sealed record LogLine(string Day, string Content);

    sealed class LogItem : UIEntry<LogLine>
    {
        [Child("time")]     UILabel time;
        [Child("line")]     SceneObject line;
        [Child("content")]  UILabel content;

        protected override void Show()
        {
            (time.text, content.text) = (data.Day, data.Content);
            // A line has either a day or a content, and the empty Day of an entry hides the rule
            // that marks a new day.
            line.Active = data.Day.Length > 0;
        }
    }
}
