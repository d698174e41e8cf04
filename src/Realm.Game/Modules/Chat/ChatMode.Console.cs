/*
 * Matches a typed line against fixed orders and acts on the client at once. CheckGm tries the
 * orders that work in any build and hands the rest to CheckDebugGm only while AppStart.IsDebug()
 * holds. Both answer with a bool: true ends the matter here, false leaves the line to the caller.
 * The helpers below them search the goods tables, write system lines into the chat and empty the
 * stored preferences.
 */
namespace Realm.Game.Modules.Chat;

// The orders of the console that the client carries out itself.
public sealed partial class ChatMode
{
    /// <returns>False for an order that the server must hear.</returns>
    public bool CheckGm(string command)
    {
        // Lets "fps" and "#fps" mean the same; the caller's own string is not changed.
        if (!command.StartsWith('#')) command = "#" + command;
        if (Starts("#check"))
        {
            GC.Collect();
            MessageManager.Show("MonsterDisplay:" + MonsterDisplay.count);
        }
        else if (Starts("#hurt")) MainView.Instance.OpenMonsterHurtView();
        else if (Starts("#device")) GMView.Instance.ShowMsg($"{Platform.Machine.Model}/w_h:{GameUtils.adaptW}_{GameUtils.adaptH}");
        else if (Starts("#fps")) PingView.Instance.ShowFPS = true;
        else return AppStart.IsDebug() && CheckDebugGm(command);
        return true;

        // Only the beginning is compared, and case counts, so "#fps on" matches "#fps" but "#FPS"
        // does not.
        bool Starts(string order) => command.StartsWith(order, StringComparison.Ordinal);
    }

    /// <summary>An order whose second word is missing or senseless does nothing, and is not sent.</summary>
    bool CheckDebugGm(string command)
    {
        // Empty parts are dropped, so "#acc  2" with two spaces still gives "2" as the second
        // word.
        string[] words = command.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        string? word = words.ElementAtOrDefault(1);
        // A missing or non-numeric word leaves number at 0, so cases that need a real number test
        // hasNumber.
        bool hasNumber = int.TryParse(word, out int number);
        switch (command)
        {
            // "#fight 1" turns the server's check on, any other number turns it off, and no number
            // leaves it as it is.
            case var _ when Starts("#fight"):
                if (hasNumber) DamageCheck.CheckDamageByServer = number == 1;
                break;
            case var _ when Starts("#gn"):
                if (word != null) AskForGoods(word, words.ElementAtOrDefault(2));
                break;
            case var _ when Starts("#pack"): GameUtils.StasticPackage(number); break;
            case var _ when Starts("#acc "):
                // TryParse also accepts NaN and infinity, which IsFinite keeps from the time
                // scale; 0 passes, -1 does not.
                if (float.TryParse(word, out float scale) && float.IsFinite(scale) && scale >= 0) GameUtils.AdjustTimeScale(scale);
                break;
            case var _ when Starts("#openview "):
                if (!hasNumber) break;
                ChatView.Instance.CloseView();
                UIGuideConst.openByUIGuideID(number);
                break;
            case var _ when Starts("#story "):
                if (word == null) break;
                // An unknown story returns false before the chat is closed, so the line goes on to
                // the server.
                if (!StoryControl.Instance.PlayStory(word)) return false;
                ChatView.Instance.CloseView();
                break;
            // "#fun 12" runs the test here and still returns false, so that the server hears it
            // too; without a number it ends here.
            case var _ when Starts("#fun"):
                if (hasNumber) FunOpenMgr.Instance.Test((uint)number);
                return !hasNumber;
            case "#marry_story":
                if (!MapParser.Instance.IsMarryMap) AddSystemLine(Word("ChatView_4300"));
                break;
            case "#pf_pet": StoryControl.Instance.PlayFirstPetStory(); break;
            case "#clearPlayerPrefs": ClearPreferences(); break;
            case "#clearAnnouce": UpdateAnnounceMode.Instance.ClearReadInfo(); break;
            case var _ when Starts("#guide "):
                GMView.Instance.CloseView();
                if (hasNumber) GuideScriptManager.Instance.BeginScript(number);
                break;
            case var _ when Starts("#pushinfo"):
                AddSystemLine(UILabel.Literal($"pushUserId:{Main.PushUserId},pushChannelId:{Main.PushChannelId}"));
                break;
            case var _ when Starts("#mypet"): break;
            case var _ when Starts("#table"): Log.Info(BaseDataMgr.instance.NullTableRecord()); break;
            // Returns false so that the server answers as well; the player's own id is written a
            // second later.
            case var _ when Starts("#who"):
                Platform.Timers.After(1, ChatView.Instance.WriteOwnId, Main.Session);
                return false;
            default: return false;
        }
        return true;

        bool Starts(string order) => command.StartsWith(order, StringComparison.Ordinal);
    }

    /// <summary>
    /// Sends one order for each item or piece of equipment whose name contains the given text;
    /// without a count, TrimEnd removes the space left at the end.
    /// </summary>
    static void AskForGoods(string name, string? count)
    {
        var items = BaseDataMgr.instance.GetDataListByType<SysItemVo>().Select(row => (row.name, Id: (long)row.id));
        var pieces = BaseDataMgr.instance.GetDataListByType<SysEquipVo>().Select(row => (row.name, Id: (long)row.id));
        foreach (var goods in items.Concat(pieces).Where(goods => goods.name.Contains(name)))
            ChatControl.Instance.SenGM($"goods {goods.Id} {count}".TrimEnd());
    }

    /// <summary>
    /// Goes straight to AddChatMsg, so unlike AddMsg it does not become the newest line of the main
    /// screen.
    /// </summary>
    void AddSystemLine(string text)
    {
        var line = ChatControl.Instance.CreateSystemMsgChatVo(text, (byte)ChatType.World);
        line.senderName = Word("ChatView.SysNotice");
        AddChatMsg(line);
    }

    void ClearPreferences()
    {
        var me = MeVo.instance;
        AddMsg(me.Id, me.Name ?? "", 0, me.sex, me.job, (ushort)me.Level, me.vip, Word("ChatView_4900"),
            ChatView.Instance.sendMessage.Channel);
        Platform.Preferences.DeleteAll();
        LocalVarManager.cache.Clear();
    }
}
