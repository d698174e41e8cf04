namespace Realm.Game.Hud;

/// <summary>Notices are shown before any rumour.</summary>
public enum NoticeType { Notice = 1, Rumor }

/// <summary>A line that waits for the notice strip.</summary>
public sealed class NoticeItemVO(NoticeType type, string content)
{
    public NoticeType type = type;
    [Markup] public string content = content;
}
