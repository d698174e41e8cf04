using System.Globalization;
using System.Xml.Linq;

namespace Realm.Game.Login;

/// <summary>A game server of the list, with the words and marks for its state.</summary>
public class ServerInfo
{
    public const int SERVER_STATE_NEW = 1;
    public const int SERVER_STATE_REC = 2;
    public const int SERVER_STATE_BUSY = 3;
    public const int SERVER_STATE_CLOSE = 4;
    public const int SERVER_STATE_NORMAL = 5;
    public const int SERVER_STATE_PREPARE_OPEN = 6;
    public const int SERVER_STATE_FULL = 7;

    /// <summary>The part of the list that it came with.</summary>
    public int areaId;

    public ServerInfo() { }

    /// <exception cref="FormatException">The entry lacks an attribute, or one is no number.</exception>
    public ServerInfo(XElement node)
    {
        Id = Number("id");
        ShowId = Number("show_id");
        Name = Text("name");
        IP = Text("ip");
        Port = Number("port");
        State = Number("state");
        StateDesc = Text("state_desc");
        OpenTime = Text("open_time");
        ToLast = Number("to_last");

        string Text(string name) => node.Attribute(name)?.Value ?? throw new FormatException($"a server without \"{name}\": {node}");
        int Number(string name) => int.TryParse(Text(name), NumberStyles.Integer, CultureInfo.InvariantCulture, out int number)
            ? number : throw new FormatException($"a server whose \"{name}\" is no number: {node}");
    }

    public int Id { get; set; }
    /// <summary>The number that players know; the account's roles name their server by it.</summary>
    public int ShowId { get; set; }
    public string Name { get; set; } = "";
    public string IP { get; set; } = "";
    public int Port { get; set; }
    public int State { get; set; }
    /// <summary>Why it is closed.</summary>
    public string StateDesc { get; set; } = "";
    public string OpenTime { get; set; } = "";
    /// <summary>1: the account was here last.</summary>
    public int ToLast { get; set; }

    /// <summary>The state in brackets, in a colour format; an empty one stands for the usual colour.</summary>
    public string ServerStateStr(string color, bool needHigh)
    {
        string word = State is >= SERVER_STATE_NEW and <= SERVER_STATE_FULL ? LanguageManager.GetWord($"ServerInfo_{State}00") : "";
        return string.Format(color == "" ? GetStateColor(needHigh) : color, $"[{word}]");
    }

    public string GetStateColor(bool needHigh) => "[FFFFFF]{0}[-]";

    public string GetRunStateSpName() => State switch
    {
        SERVER_STATE_NEW or SERVER_STATE_REC or SERVER_STATE_NORMAL => "icon_g",
        SERVER_STATE_BUSY => "icon_y",
        SERVER_STATE_FULL => "icon_r",
        _ => "icon_gr",
    };

    public string GetServerOtherStateSpName() => State switch { SERVER_STATE_NEW => "mall_38", SERVER_STATE_REC => "mall_37", _ => "" };
}
