/*
 * Gives a chat window its input area: the deriving window calls InitTopPanel to prepare the
 * pop-ups and BindInputBar to hand over its bar and its send action. From then on the handlers
 * here write into the bar, toggle the face and reply lists, or pass voice presses to ChatView
 * together with this window's own hint objects. Until a bar is bound, inputBar is null and the
 * handlers that write to it do nothing. Closing the window cancels a recording and hides both
 * pop-ups.
 */
namespace Realm.Game.Modules.Chat;

/// <summary>A window in which the player writes: its input bar, and over it faces, quick replies and the hint of a recording.</summary>
public class ChatTopPanelView<T> : BaseView<T> where T : class, new()
{
    const string Top = "go_root/TopPanel";
    /// <summary>
    /// ReplyPad is counted above and below the rows, and HighestReplies includes both, so at most
    /// 450 - 2 * 10 = 430 remain for the rows.
    /// </summary>
    const int PickedFace = 44, ReplyPad = 10, HighestReplies = 450;

    [Child(Top + "/sound")]             protected SceneObject soundBeginView;
    [Child(Top + "/sound/label")]       protected UILabel soundBeginLabel;
    [Child(Top + "/reply")]             protected SceneObject quickReplyView;
    [Child(Top + "/reply/diban")]       protected UISprite replyGround;
    [Child(Top + "/reply/window")]      protected UIScrollView replyScroll;
    [Child(Top + "/reply/window/txts")] protected UITable table;
    [Child(Top + "/bq")]                protected SceneObject emotionPkgView;

    ChatBar? inputBar;
    bool _isInitEmotions, offersPhrases;

    /// <summary>
    /// The first row serves as the template too, so the table must keep at least one child.
    /// </summary>
    SceneObject itemTemplate => table.Owner.Children[0];

    /// <param name="isFriend">The quick replies are fixed phrases, and not what the player has said.</param>
    public void InitTopPanel(bool isFriend)
    {
        FindChild(Top)!.Active = true;
        foreach (var popUp in (SceneObject[])[emotionPkgView, quickReplyView])
        {
            popUp.Find("mask")!.GetOrAdd<UIWidgetContainer>().onClick = _ => popUp.Active = false;
            popUp.ClosesOnEscape(() => popUp.Active = false);
        }
        _isInitEmotions = false;
        initQuickReplyLang(isFriend);
    }

    /// <summary>Gives every part of the bar its work.</summary>
    /// <param name="channel">Where a recording goes.</param>
    protected void BindInputBar(ChatBar bar, Func<ChatType> channel, UIWidgetContainer.VoidDelegate send)
    {
        inputBar = bar;
        bar.btn_send.onClick = go =>
        {
            bar.Write(bar.msgInput.value);
            send(go);
        };
        bar.msgInput.onSubmit = _ => SendByKey();
        bar.msgInput.onChange = _ => MsgInputChange();
        bar.btn_biaoqing.onClick = EmotionFuncOnClick;
        bar.btn_quickReply.onClick = BtnQuickReplyOnClick;
        bar.btn_keyboard.onClick = KeyboardOnClick;
        // The channel is asked for at each press, so a switch made after binding takes effect with
        // the next recording.
        foreach (var button in (Button[])[bar.btn_sound, bar.btn_record])
        {
            button.onPress = (go, pressed) => ChatView.Instance.RecordOnPress(go, pressed, soundBeginView, soundBeginLabel, channel());
            button.onDrag = (go, delta) => ChatView.Instance.RecordOnDrag(go, delta, soundBeginLabel);
        }
    }

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        initEmotions();
    }

    public override void Update()
    {
        base.Update();
        ChatView.Instance.Update(soundBeginView, soundBeginLabel);
    }

    public override void HandleBeforeCloseView()
    {
        ChatView.Instance.CancelRecording(soundBeginView);
        emotionPkgView.Active = quickReplyView.Active = false;
        base.HandleBeforeCloseView();
    }

    // ---- the input

    /// <summary>Beside the input, Return sends what stands there and goes back to it.</summary>
    public override void OnReturn() => SendByKey();

    void SendByKey()
    {
        if (ChatBar.ReturnWentDown) inputBar?.btn_send.PressByKey();
    }

    /// <summary>The server has taken the message.</summary>
    public void EmptyInput()
    {
        // The answer may come when no bar is bound or the bar is gone; both cases are passed over.
        if (inputBar.Alive()) inputBar.msgInput.value = "";
    }

    public void MsgInputChange() => emotionPkgView.Active = false;

    public virtual void KeyboardOnClick(SceneObject go) => inputBar?.ShowMode(ChatInputType.INPUT_TYPE_TEXT);

    // ---- faces

    public void initEmotions()
    {
        // A missing package leaves the flag false, so the next opening tries again.
        if (_isInitEmotions || FindChild(Top + "/bq/bq_packge") is not { } package) return;
        foreach (var face in package.Children)
        {
            var sprite = face.Get<UISprite>()!;
            // The object's name is the face's key throughout: one named 12 shows sprite "bq12
            // (1)", is entered in emoDic as 12, and reaches the bar as 12 when clicked.
            sprite.spriteName = $"bq{face.Name} (1)";
            ResetSpriteSize(sprite, PickedFace);
            face.GetOrAdd<Button>().onClick = EmotionOnClick;
            ChatMode.Instance.emoDic[face.Name] = true;
        }
        _isInitEmotions = true;
    }

    public static void ResetSpriteSize(UISprite sprite, int size) => sprite.width = sprite.height = size;

    public virtual void EmotionFuncOnClick(SceneObject go) => emotionPkgView.Active = !emotionPkgView.Active;

    public virtual void EmotionOnClick(SceneObject go)
    {
        emotionPkgView.Active = false;
        inputBar?.AddFace(go.Name);
    }

    // ---- quick replies

    /// <summary>What the player has said is filled in each time the list opens.</summary>
    public void initQuickReplyLang(bool isFriend)
    {
        offersPhrases = isFriend;
        if (isFriend)
        {
            // Counts up from 1 to the first key that is missing, so a gap at 4 would leave three
            // phrases. Row names start from 1 as well, which lets OnQuickReplyLangClick turn a row
            // back into its phrase.
            List<string> phrases = [];
            while (LanguageManager.ContainsKey(PhraseKey(phrases.Count + 1))) phrases.Add(Word(PhraseKey(phrases.Count + 1)));
            FillReplies(phrases, (row, _) => OnQuickReplyLangClick(row));
        }
        quickReplyView.Active = false;
    }

    public void SetquickReplyMsgInfo()
    {
        if (ChatMode.Instance.MeMsgList is { Count: > 0 } said) FillReplies(said, (_, text) => PickReply(text));
        else FillReplies([Word("ChatTopPanelView_200")], (_, _) => MessageManager.Show(Word("ChatTopPanelView_300")));
    }

    /// <summary>The first row is the lowest.</summary>
    void FillReplies(List<string> texts, Action<SceneObject, string> onClick)
    {
        // Rows are reused, not destroyed: with 6 rows and 2 texts, rows 3 to 6 are switched off;
        // with 8 texts, two clones are added.
        for (int i = 0; i < Math.Max(texts.Count, table.Owner.ChildCount); i++)
        {
            var row = table.Owner.Child(i) ?? itemTemplate.Clone(table.Owner);
            (row.Name, row.Active) = ($"{i + 1}", i < texts.Count);
            if (texts.ElementAtOrDefault(i) is not { } text) continue;
            // The label gets the text as ChatText lets it show, while the click passes on the raw
            // text.
            ChatView.ShowEmotion(row.Get<UILabel>(), ChatText.FromPlayer(text), false, ChatConfig.LargeFace, true);
            row.GetOrAdd<UIWidgetContainer>().onClick = go => onClick(go, text);
        }
        table.Reposition();
        replyScroll.ResetPosition();
        // Reads the table's size, so it must follow Reposition. Rows 120 high give a ground of
        // 140; rows 600 high would give 620 and are held to 450.
        replyGround.height = Math.Min((int)table.size.Y + 2 * ReplyPad, HighestReplies);
        float shown = replyGround.height - 2 * ReplyPad;
        // The rows grow upward from the table's origin, so the clip's centre lies half its height
        // above it: with 430 shown, 215 above.
        replyScroll.panel.baseClipRegion = replyScroll.panel.baseClipRegion with { Y = table.Owner.LocalPosition.Y + shown / 2, W = shown };
    }

    public void BtnQuickReplyOnClick(SceneObject go)
    {
        quickReplyView.Active = !quickReplyView.Active;
        if (!offersPhrases) SetquickReplyMsgInfo();
    }

    public void OnQuickReplyLangClick(SceneObject go) => PickReply(Word(PhraseKey(int.Parse(go.Name))));

    [TextKeys("ChatView.QuickReply", 1, 6)]
    static string PhraseKey(int number) => $"ChatView.QuickReply{number}";

    void PickReply(string text)
    {
        quickReplyView.Active = false;
        OnQuickReply(text);
    }

    public virtual void OnQuickReply(string reply) => inputBar?.Write(reply);
}
