/*
 * Draws one chat line in a narrow strip, with channel mark, sender, voice button and words sharing
 * a single label. UpdateData skips a line that is already shown and otherwise lets SetChatItem
 * build the text and place the parts. The label's room for the mark and the button is blank text,
 * so their sizes and positions follow from measuring the label. URLItem passes clicks on a label's
 * links to ChatView.
 */
namespace Realm.Game.Modules.Chat;

/// <summary>A line of a strip: channel, sender and words in one label.</summary>
public sealed class ChatItem1 : CommonPart
{
    const int TagPad = 5, VoiceRoom = 44;

    [Child("bg")]      UISprite ChannelBg;
    [Child("content")] UILabel txtContent;
    [Child("title_2")] UISprite? title_2;

    [OwnState] public ChatVo? vo;

    public int Height => txtContent.height;
    public int Width => txtContent.width;

    public void TakeWidth(int width)
    {
        // Forgetting the line makes the next UpdateData lay it out again; otherwise the same line
        // would be skipped and keep its old breaks.
        if (txtContent.width != width) (txtContent.width, vo) = (width, null);
    }

    /// <summary>The line that it shows already costs nothing.</summary>
    /// <param name="isSigle">Makes no difference: the line takes the width that it is given.</param>
    public void UpdateData(ChatVo line, bool isSigle)
    {
        Owner.Active = true;
        if (vo == line) return;
        vo = line;
        SetChatItem(line);
    }

    void SetChatItem(ChatVo line)
    {
        string[] channel = ChatMode.Instance.GetChannalLangue(line.IsFromSystem && line.Channel != ChatType.Guild, line.chatType, false);
        (ChannelBg.Owner.Active, ChannelBg.spriteName) = (channel[1] != "", channel[1]);
        ChannelBg.width = (int)txtContent.Measure(channel[0].TrimEnd()).X + 2 * TagPad;
        string head = channel[0] + ChatView.RoomFor(txtContent, TagPad) + Sender(line);
        // The button follows the head but stays inside the label: with a width of 300 and a head
        // of 280 it stands at 256, which is 300 less 44.
        float voiceAt = txtContent.Owner.LocalPosition.X + Math.Min(txtContent.Measure(head).X, txtContent.width - VoiceRoom);
        ChatMode.Instance.setSountItem(Owner, line, voiceAt, line.IsMine, false);
        // Added after measuring, so that the blank room begins where the button stands.
        if (line.soundLen != 0) head += ChatView.RoomFor(txtContent, VoiceRoom);
        string ink = line.Channel switch { ChatType.LaBa => "[c=power]", ChatType.Guild => "[c=mint]", _ => "[c=cream]" };
        ChatView.ShowLine(txtContent, $"{head}{ink}{line.Markup}[-]", ChatConfig.SmallFace, title_2);
        // Taken last, because the label's height is known only once the text is set.
        Get<UIWidget>()!.height = Height;
    }

    static string Sender(ChatVo line)
    {
        string mark = RoleMode.Instance.isZdy(line.senderId) ? $"[c=lilac]{Word("ChatMode_1000")}[-] " : "";
        // Without a name there is no colon either, so the words follow the channel mark directly.
        if (line.senderName == "") return mark;
        string server = line.Channel == ChatType.WorldServer ? $"[c=lilac]{ChatItem2.ServerOf(line)}[-]" : "";
        return $"{mark}{server}[c=sky]{ChatText.Name(line.senderName)}[-]{(line.roll == 0 ? ":" : "")} ";
    }
}

/// <summary>On a label: its links can be clicked.</summary>
public sealed class URLItem : UIWidgetContainer
{
    public override void OnClick() => ChatView.Instance.ContentOnClick(Owner);
}
