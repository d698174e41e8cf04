/*
 * Checks when an item on the ground is asked for and how it flies to whoever took it. Drop builds
 * the display and its controller, Frames lets the controller work, and the requests land in the
 * recording socket. The socket, the dropped ids and the settings are shared, so the constructor
 * resets them and Dispose returns the socket.
 */
namespace Realm.Game.Tests.Combat;

/// <summary>Items on the ground, with the player at (1, 1).</summary>
public sealed class DropTests : IDisposable
{
    readonly Fight fight = new();
    readonly SentRequests sent = new();
    readonly ISocket before = AppNet.gameNet;

    public void Dispose() => AppNet.gameNet = before;

    public DropTests()
    {
        AppNet.gameNet = sent;
        // The cases use the same ids again, so ids left from an earlier one could change what is
        // asked for.
        MapMode.Instance.dropId.Clear();
        SystemSettingMode.Instance.SetDefaultBoolValue();
    }

    static DropGoodsController Drop(ulong id, float x)
    {
        var display = new DropDisplay();
        display.SetVo(new DropVo { Id = id, goodsId = 100001 });
        display.Create(null, true);
        display.gameObject!.Position = new(x, 1, 0);
        var drop = display.gameObject.Add<DropGoodsController>();
        drop.SetMe(display);
        return drop;
    }

    static void Frames(int count)
    {
        for (; count > 0; count--) Platform.Frame();
    }

    [Theory]
    [InlineData(5, 9, "083B")]              // one's own, from anywhere
    [InlineData(10_000_005, 1.2f, "043E")]  // everybody's, only where one stands
    [InlineData(10_000_005, 1.3f, null)]
    public void An_item_is_asked_for_once(ulong id, float x, string? asked)
    {
        // The player stands at x = 1, so 1.2 is 0.2 away and 1.3 is 0.3 away. Five frames must
        // still bring one request at most.
        Drop(id, x);
        Frames(5);
        Assert.Equal(asked == null ? [] : [asked], sent.Sent.Select(message => message[..4]));
    }

    [Fact]
    public void What_somebody_took_flies_to_them()
    {
        var drop = Drop(5, 4);
        drop.FlyToTarget(MeVo.instance.Id.ToString());
        Frames(10);
        Assert.InRange(drop.Owner.Position.X, 2, 3.5f);
        Frames(40);
        Assert.False(drop.Owner.Alive());
        var lost = Drop(6, 4);
        // Nobody with the id 77 is there to fly to, so the item goes at once, without a frame
        // passing.
        lost.FlyToTarget("77");
        Assert.False(lost.Owner.Alive());
    }
}
