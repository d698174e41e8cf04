namespace Realm.Game.Modules.Achievements;

// Each achievement is announced once, by a message of its own.
public sealed partial class AchievementMode
{
    const float MessagePause = 1;

    /// <summary>What was announced, or was waiting already when the list came.</summary>
    public readonly List<uint> doList = [];
    /// <summary>Oldest first. A message takes itself off when it is shown, and opens the next when it leaves.</summary>
    public readonly List<AchievementMessageView> messageList = [];
    public bool canOpenMessageView = true;

    public void UpdateMessageAchieve(AchieveAchieveMsg_37_1 msg) => doList.AddRange(msg.list.SelectMany(group => group.doList));

    public void OpenMessageView(AchieveUpdateMsg_37_3 msg)
    {
        if (MeVo.instance.Level < OpenLevelLimitManager.GetOpenLevel(Function.Achievements)) return;
        // The highest step is told first.
        foreach (uint id in Enumerable.Reverse(msg.doList)) Announce(id);
        if (messageList is not [var first, ..]) return;
        if (MapMode.Instance.IsChangingScene) MapMode.Instance.changeMapFunc += first.OpenView;
        else if (canOpenMessageView)
        {
            canOpenMessageView = false;
            first.OpenView();
            Platform.Timers.After(MessagePause, () => canOpenMessageView = true, Main.Session);
        }
    }

    void Announce(uint id)
    {
        if (doList.Contains(id) || Find(id) is not { } vo || Types.Find(type => type.type == vo.type) is not { } type) return;
        doList.Add(id);
        var message = new AchievementMessageView();
        message.Show(vo.name, vo.dec, type.icon);
        message.SetData(vo);
        messageList.Add(message);
    }
}
