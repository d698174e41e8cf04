/*
 * Shows world or guild packets on one page, with openType as the state behind Shown. A toggle that
 * goes on calls MenuChange, which stores the type and refills the list. TurnTo and the opening
 * therefore only set a toggle.
 */
namespace Realm.Game.Modules.EventGames.RedPackets;

/// <summary>The red packets of the world and of the player's guild.</summary>
public sealed class RedPacketView : RedPacketPage<RedPacketView>
{
    public override string url => "UI/RedPacket/RedPacketView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override int panelID => Function.RedPackets;

    [Child("menu/1")] UIToggle world;
    [Child("menu/2")] UIToggle guild;

    RedPacketType openType = RedPacketType.World;

    protected override RedPacketType Shown => openType;

    public void OpenView(RedPacketType type)
    {
        // Must come before OpenView, because HandleAfterOpenView picks the toggle by it.
        openType = type;
        OpenView();
    }

    public override void Init()
    {
        base.Init();
        world.onChange = MenuChange;
        guild.onChange = MenuChange;
    }

    public override void HandleAfterOpenView()
    {
        (openType == RedPacketType.Family ? guild : world).Set(true);
        base.HandleAfterOpenView();
    }

    /// <summary>Shows those among which a new one hangs.</summary>
    public void TurnTo(RedPacketType type)
    {
        if (IsOpened && type != openType) (type == RedPacketType.Family ? guild : world).Set(true);
    }

    public void MenuChange(bool state)
    {
        // The toggle that goes off is ignored; the one that goes on does the work.
        if (!state) return;
        openType = UIToggle.current == guild ? RedPacketType.Family : RedPacketType.World;
        UpdateRedPacketPool();
    }

    public override void OnDeliver(SceneObject go)
    {
        // Only the guild tab needs a guild; guildId 0 means none, and the player gets a message
        // instead.
        if (openType == RedPacketType.Family && MeVo.instance.guildId == 0) MessageManager.Show(Word("RedPacketView_2800"));
        else base.OnDeliver(go);
    }
}
