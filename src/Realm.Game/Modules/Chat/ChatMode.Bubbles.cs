using Realm.Engine.Motion;

namespace Realm.Game.Modules.Chat;

// Bubbles and voice buttons, for the lines of every window. A line's object stands at its upper edge.
public sealed partial class ChatMode
{
    /// <summary>The bubbles of the player's own words, and of a partner's.</summary>
    public const string OwnBubble = "duihuakuang_1", PartnersBubble = "duihuakuang_2";
    /// <summary>From a line's side to its bubble, past the head; and below the bubble.</summary>
    public const int PastHead = 64, BetweenLines = 10;

    const int BubblePadX = 14, BubblePadY = 10, LowestBubble = 40, NarrowestBubble = 44, PrivateTop = 6, HeadHeight = 54;
    const int ShortVoice = 3, LongVoice = 9, ShortVoiceWidth = 120, VoiceWidthASecond = 10, PartsOfPlainButton = 3;
    const int WaveInset = 22, MarkInset = 7;

    readonly Dictionary<uint, uint[]?> bubbleData = [];

    /// <summary>The room that a bubble of the wardrobe needs for its ornaments, across and down.</summary>
    public uint[]? GetBubbleData(uint bubble)
    {
        if (bubble == 0) return null;
        if (!bubbleData.TryGetValue(bubble, out uint[]? data))
            bubbleData[bubble] = data = BaseDataMgr.instance.GetDataById<SysWardrobe>(bubble)?.other;
        return data is { Length: >= 2 } ? data : null;
    }

    /// <summary>A bubble that this client has no picture of is drawn as the usual one, which is 0.</summary>
    public static uint Drawable(uint bubble) =>
        bubble != 0 && AtlasManager.Instance.GetCommonAtlas($"{bubble}")?.TryGet($"{bubble}", out _) == true ? bubble : 0;

    Vector2 MarginsOf(uint bubble) => GetBubbleData(bubble) is [var across, var down, ..] ? new(across, down) : default;

    public bool isMutiline(UILabel label) => label.height >= 2 * label.fontSize;

    /// <summary>Draws a bubble around the words of a label and puts both in their place.</summary>
    /// <param name="corner">The bubble's upper left corner, or the upper right one.</param>
    /// <returns>The height of the bubble.</returns>
    public int FitBubble(UILabel words, UISprite ground, uint bubble, string? usual, Vector2 corner, bool fromRight)
    {
        var pad = new Vector2(BubblePadX, BubblePadY) + MarginsOf(bubble);
        var size = Vector2.Max(words.printedSize + 2 * pad, new(NarrowestBubble, LowestBubble));
        if (fromRight) corner.X -= size.X;
        ground.SetCommon(GameUtils.GetChatBubbleBg(Drawable(bubble), usual));
        ground.look = BoxLook.Find(ground.spriteName);
        (ground.width, ground.height, ground.Owner.LocalPosition) = ((int)size.X, (int)size.Y, new(corner, 0));
        words.Owner.LocalPosition = new(corner.X + pad.X, corner.Y - (size.Y - words.printedSize.Y) / 2, 0);
        return ground.height;
    }

    /// <returns>The height of the line, with the room below it.</returns>
    public int setChatPrivateItem(SceneObject line, PrivChatRecord record)
    {
        var (row, words, ground) = (line.Get<UIWidget>()!, line.Find("content")!.Get<UILabel>()!, line.Find("bg")!.Get<UISprite>()!);
        float side = record.isSelf ? row.LocalBounds.Right - PastHead : row.LocalBounds.Left + PastHead;
        int height = HeadHeight;
        words.Owner.Active = ground.Owner.Active = record.soundLen == 0;
        setSountItem(line, record, side, record.isSelf, true);
        if (record.soundLen == 0)
        {
            ChatView.ShowEmotion(words, ChatText.FromPlayer(record.content), false, ChatConfig.LargeFace, true);
            string usual = record.isSelf ? OwnBubble : PartnersBubble;
            height = Math.Max(height, PrivateTop + FitBubble(words, ground, record.bubble, usual, new(side, -PrivateTop), record.isSelf));
        }
        return row.height = height + BetweenLines;
    }

    /// <summary>Shows the voice button of a line that has a recording, and hides that of any other.</summary>
    /// <param name="source">A <see cref="ChatVo"/> or a <see cref="PrivChatRecord"/>.</param>
    /// <param name="posX">Its left edge; the right one in the player's own private lines.</param>
    public void setSountItem(SceneObject line, object source, float posX, bool isSelf, bool isPrivChat)
    {
        if (line.Find("btn_sound")?.Get<Button>() is not { } button) return;
        (string? soundId, byte seconds) = source switch
        {
            ChatVo said => (said.sound, said.soundLen),
            PrivChatRecord record => (record.content, record.soundLen),
            _ => (null, (byte)0),
        };
        (button.Owner.Active, button.onClick) = (seconds != 0, null);
        if (seconds == 0) return;
        var (face, unheard) = (button.Get<UIWidget>()!, button.Owner.Find("tag_read"));
        var wave = button.Owner.Find("tips");
        if (button.Owner.ChildCount > PartsOfPlainButton)
        {
            face.width = ShortVoiceWidth + (Math.Clamp((int)seconds, ShortVoice, LongVoice) - ShortVoice) * VoiceWidthASecond;
            button.FindInChild<UISprite>("background")?.width = face.width;
            button.FindInChild<UILabel>("label_time")?.text = seconds + Word("ChatMode_600");
            wave?.LocalPosition = wave.LocalPosition with { X = -face.width / 2 + WaveInset };
            unheard?.LocalPosition = unheard.LocalPosition with { X = face.width / 2 - MarkInset };
            unheard?.Active = !isSelf && !IsFetchedOrOnItsWay(soundId ?? "");
        }
        button.onClick = _ =>
        {
            unheard?.Active = false;
            Instance.GetSound(button, soundId, true, wave?.Get<TweenAlpha>());
        };
        button.Owner.LocalPosition = button.Owner.LocalPosition with { X = posX + face.width / 2 * (isSelf && isPrivChat ? -1 : 1) };
    }
}
