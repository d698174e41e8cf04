using Realm.Journeys.Chat;

namespace Realm.Journeys.Guilds;

/// <summary>A guildmate has found a nest of magpies that is too much for one. The line in the chat leads to the green, and together they go after them.</summary>
public sealed class AnswerRaidCall : ChatJourney
{
    protected override void Play()
    {
        Begin(level: 30);
        JoinGuild();
        Close<GuildView>();
        Order("activity 138 30");
        Opened<ActivitysShowView>();
        Close<ActivitysShowView>();

        Order("raidcall");
        Until(() => GuildAssistMode.Instance.ShowTips, "the main screen tells of a call");
        See("Magpie Thicket", Open<GuildAssistView>("btn_guildAssist"));
        Picture("the raid stands among the calls");
        Close<GuildAssistView>();

        var chat = OpenChat();
        chat.Tap(Tabs + "btn_zongpai");
        TapLink(chat[Lines], "Click to help");
        Picture("who has found the nest");
        Asked("too much for one").Ok();
        Arrive(GuildMode.guildMapId);
        Arrive(97100);
        Wait(1);
        Picture("together into the thicket");
        Fight(() => CommonNewItemsAlertView.Instance.IsOpened);
        Expect(() => GuildMode.Instance.RobberRemainAwardTimes, (byte)2);
    }
}
