namespace Realm.Game.Modules.Guild;

/// <summary>The latest words of the guild, over windows that cover the main screen. Their base class opens and closes it.</summary>
public sealed class GuildChatView : BaseView<GuildChatView>
{
    public override string url => "UI/Guild/GuildChatView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool waiting => false;
    public override bool IgnoresKeys => true;

    [Child("ground")] SceneObject ground;
    [Child("zy")]     ChatItem1 item;

    public override void RegisterUpdateHandler() => Listen(ChatMode.Instance, DataUpdated);
    public override void HandleAfterOpenView() => UpdateMsgInfo();

    public override void DataUpdated(object sender, int code)
    {
        if (code == ChatMode.UPDATE_GUILD_CHAT_CONTENT) UpdateMsgInfo();
    }

    public void UpdateMsgInfo()
    {
        var line = ChatMode.Instance.guildChatVo;
        if (line != null) item.UpdateData(line, true);
        ground.Active = item.Owner.Active = line != null && !ChallengeTheLordsView.Instance.IsOpened;
    }
}
