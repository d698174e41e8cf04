/*
 * Draws one line of the chat window, either as a system notice or as a player's speech with head,
 * name and bubble. UpdateData skips a line that is already shown; SetChatItem switches the parts
 * on or off and lets ShowNotice or ShowSpeech fill them. Both return the height they used, from
 * which the row's own height is set, so the window can stack rows of different sizes. Items may be
 * given another line later, so each pass sets every part anew.
 */
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Chat;

/// <summary>A line of the chat window: a player's head, name and bubble, or the system's mark and its words.</summary>
public sealed class ChatItem2 : CommonPart
{
    const int BubbleTop = 26, SystemLeft = 38, SystemTop = 4, BubbleRoom = 40, MarkGap = 6, TitleHeight = 24, VoiceHeight = 40;

    [Child("systemicon")] UISprite systemIcon;
    [Child("photo")]      SceneObject photo;
    [Child("photo/icon")] HeadSpriteIcon face;
    [Child("photo/lvl")]  UILabel lvl;
    [Child("head")]       SceneObject head;
    [Child("head/laba")]  UISprite sprlaba;
    [Child("head/camp")]  UISprite spcamp;
    [Child("head/zdy")]   UILabel zdy;
    [Child("head/name")]  UILabel txtName;
    [Child("head/title")] UISprite title;
    [Child("bg")]         UISprite chatBg;
    [Child("content")]    UILabel txtContent;
    [Child("title_2")]    UISprite title_2;
    [Child("btn_join")]   Button btn_join;

    [OwnState] public ChatVo? vo;

    public int Height => Get<UIWidget>()!.height;

    public static string ServerOf(ChatVo line) => UILabel.Literal(WorldServerModel.Instance.GetServerName(line.serverId)) + " ";

    /// <summary>The line that it shows already costs nothing.</summary>
    public void UpdateData(ChatVo line)
    {
        // Compared by reference: a ChatVo that is changed after it was shown is not drawn again by
        // passing it once more.
        if (vo == line) return;
        (vo, Owner.Name, Owner.Active) = (line, $"{line.id}", true);
        SetChatItem(line);
    }

    void SetChatItem(ChatVo line)
    {
        systemIcon.Owner.Active = line.IsFromSystem;
        photo.Active = head.Active = !line.IsFromSystem;
        btn_join.Owner.Active = line.IsTeamMsg;
        btn_join.onClick = OnJoinClick;
        ChatMode.Instance.setSountItem(Owner, line, ChatMode.PastHead, line.IsMine, false);
        Get<UIWidget>()!.height = (line.IsFromSystem ? ShowNotice(line) : ShowSpeech(line)) + ChatMode.BetweenLines;
    }

    int ShowNotice(ChatVo line)
    {
        (chatBg.Owner.Active, txtContent.Owner.Active) = (false, true);
        (txtContent.width, txtContent.Owner.LocalPosition) = ((int)Room.Width - SystemLeft, new(SystemLeft, -SystemTop, 0));
        ChatView.ShowLine(txtContent, line.Markup, ChatConfig.LargeFace, title_2);
        // A short notice is still as high as its icon, so that the next line does not run into it.
        return Math.Max(txtContent.height + SystemTop, systemIcon.height);
    }

    int ShowSpeech(ChatVo line)
    {
        ShowSender(line);
        // A plain line starts its bubble at 26, and one with a recording at 66, below the voice
        // button.
        int top = BubbleTop + (line.soundLen != 0 ? VoiceHeight : 0);
        // A recording without words gets no bubble; the line then ends at 66, and BetweenLines
        // makes the row 76 high.
        chatBg.Owner.Active = txtContent.Owner.Active = line.soundLen == 0 || line.content != "";
        // The width is set before the text, because the line breaks and the bubble's size depend
        // on it.
        txtContent.width = (int)Room.Width - ChatMode.PastHead - BubbleRoom;
        ChatView.ShowLine(txtContent, line.Markup, ChatConfig.LargeFace, title_2);
        if (!chatBg.Owner.Active) return top;
        var before = txtContent.Owner.LocalPosition;
        // FitBubble measures the printed words, so it has to run after ShowLine. The corner's y is
        // negative because positions count upwards from the line's upper edge.
        int height = ChatMode.Instance.FitBubble(txtContent, chatBg, line.bubble, line.IsMine ? ChatMode.OwnBubble : null,
            new(ChatMode.PastHead, -top), false);
        // FitBubble has moved the words; the title picture is moved by the same distance to keep
        // its place among them.
        title_2.Owner.LocalPosition += txtContent.Owner.LocalPosition - before;
        return top + height;
    }

    void ShowSender(ChatVo line)
    {
        face.SetInfo(line.senderId, line.senderJob, line.turnLvl, line.senderCustomIcon, sex: line.senderSex);
        lvl.text = $"{line.senderLvl}";
        bool fromAfar = line.Channel == ChatType.WorldServer;
        txtName.text = (fromAfar ? ServerOf(line) : "") + ChatText.Name(line.senderName);
        txtName.color = Layouts.Color(fromAfar ? "lilac" : line.IsMine ? "gold" : "sky");
        // The player's own name cannot be clicked.
        txtName.Get<UICollider>()?.Enabled = !line.IsMine;
        // Anybody can write that they have rolled; only a true roll has the die.
        (sprlaba.Owner.Active, sprlaba.spriteName) = line.roll != 0 ? (true, "icon_dice") : (line.Channel == ChatType.LaBa, "icon_notice");
        (spcamp.Owner.Active, spcamp.spriteName) = (line.camp is 1 or 2, line.camp == 2 ? "LT_yanpai" : "LT_tangpai");
        zdy.Owner.Active = RoleMode.Instance.isZdy(line.senderId);
        // The title is shown only if the line has one and ShowTitle returns true for its picture.
        title.Owner.Active = line.title != 0 && ChatView.ShowTitle(title, $"{line.title}", TitleHeight);
        // Runs last, since the row is laid out from the parts' final texts, pictures and
        // visibility.
        LineUp(Alignment.Left, MarkGap, sprlaba, spcamp, zdy, txtName, title);
    }

    public void OnJoinClick(SceneObject go)
    {
        // Reads the line at the time of the click, so a reused item joins the team of the line it
        // shows now.
        if (vo != null) ChatView.JoinTeam(vo.teamId, vo.mapId);
    }
}
