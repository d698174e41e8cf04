namespace Realm.Game.Modules.Chat;

/// <summary>One line of the chat.</summary>
public class ChatVo
{
    public const ulong SystemSender = 1;

    const uint ServersInGroup = 100_000;

    public uint id;
    public int time;
    public byte chatType, nationId;
    public ulong senderId;
    public uint serverId;
    public string senderName = "", targetName = "";
    public byte senderSex, senderJob;
    public ushort senderLvl;
    public byte senderVip;
    public string content = "";
    /// <summary>The id of its recording, if it has one.</summary>
    public string? sound;
    public byte soundLen;
    /// <summary>The points of a die; 0 for every other line.</summary>
    public byte roll;
    public string senderCustomIcon = "";
    public byte camp, turnLvl;
    /// <summary>It calls for members of a team.</summary>
    public bool IsTeamMsg;
    public uint teamId, mapId, bubble, title;
    public PChatPushGoods? goods = new();
    /// <summary>A player wrote <see cref="content"/>, so it is no markup.</summary>
    public bool IsTyped;

    public uint ShowServerId => serverId % ServersInGroup;
    public ChatType Channel => (ChatType)chatType;
    public bool IsFromSystem => senderId == SystemSender;
    public bool IsMine => senderId == MeVo.instance.Id;

    /// <summary>What a label is given.</summary>
    public string Markup => roll != 0 ? Word("ChatMode_800", $"[00cc2d]{roll}[-]") : IsTyped ? ChatText.FromPlayer(content) : UILabel.Trusted(content);
}

public static class ChatVoFactory
{
    [OutlivesLogout]
    static uint chatVoId;

    public static ChatVo GetChatVo()
    {
        if (chatVoId == uint.MaxValue) chatVoId = 0;
        return new() { id = chatVoId++, time = ServerTime.Instance.Timestamp };
    }
}

/// <summary>A message on its way out.</summary>
public class SendMesVo
{
    public byte sendChatType;
    public string content = "";
    public string? privateChatName;
    public ulong privateChatRoleId;
    public uint bubble;
    public byte[]? sound;
    /// <summary>The id that the voice server gave to <see cref="sound"/>.</summary>
    public string? soundKey;
    public byte soundLen;

    public ChatType Channel => (ChatType)sendChatType;
}

/// <summary>A face and its place in a label.</summary>
public sealed record EmotionVo(Vector3 loacalPos, string emoName);

/// <summary>A recording that waits to be fetched.</summary>
/// <param name="playCover">It breaks into one that is playing.</param>
public sealed record ChatSoundGetVo(string key, bool playCover, Engine.Motion.TweenAlpha? progress, Button? btnSound);

public static class ChatConfig
{
    /// <summary>Lines that a channel, a conversation and the strip keep.</summary>
    public const int MSG_NUM_MAX = 60, MSG_NUM_MAX_PRIVATE = 30, MSG_NUM_MAX_MAINVIEW = 10;
    /// <summary>The most that a face may measure in a window and in a strip.</summary>
    public const int LargeFace = 45, SmallFace = 25;
    public const int LongestTyped = 45;
    public const uint Loudspeaker = 100047;
}

public enum ChatInputType { NONE, INPUT_TYPE_TEXT, INPUT_TYPE_SOUND, INPUT_TYPE_LABA }
