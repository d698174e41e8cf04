/*
 * Sets the shared RedPacketPage to the Family type and opens the window of the player's own guild
 * packets from OnMine.
 */
namespace Realm.Game.Modules.Guild.RedPackets;

/// <summary>The page of the guild's red packets.</summary>
public sealed class GuildRedPacketView : RedPacketPage<GuildRedPacketView>
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    protected override RedPacketType Shown => RedPacketType.Family;

    public override void OnMine(SceneObject go) => GuildRedPacketMySendView.Instance.OpenView();
}
