/*
 * Checks how a boss's HP is split into layers, and which sprites show the front layer and the one
 * behind it.
 */
namespace Realm.Game.Tests.Hud;

public sealed class BossBarTests
{
    [Theory]
    [InlineData(1000, 1000, 3, 3, 332, "xt_r", "xt_o")]
    [InlineData(668, 1000, 3, 2, 334, "xt_o", "xt_g1")]
    [InlineData(667, 1000, 3, 2, 333, "xt_o", "xt_g1")]
    [InlineData(100, 1000, 3, 1, 100, "xt_r", null)]
    [InlineData(0, 1000, 3, 0, 0, "xt_r", null)]
    [InlineData(500, 500, 1, 1, 500, "xt_r", null)]
    [InlineData(1000, 1000, 10, 10, 100, "xt_o", "xt_r")]
    [InlineData(900, 1000, 10, 9, 100, "xt_r", "xt_g1")]
    [InlineData(200, 1000, 10, 2, 100, "xt_o", "xt_r")]
    [InlineData(0, 0, 4, 0, 0, "xt_r", null)]
    public void A_boss_loses_its_HP_layer_by_layer(int hp, int full, int count, int layers, int left, string front, string? back)
    {
        var (shown, rate) = MainTopLeftView.LayersOf((ulong)hp, (ulong)full, count);
        // A layer's size is rounded up: 1000 HP in 3 layers makes 334, so the first holds just
        // 332. At 668 two full layers are left. Max keeps the division valid when full is 0.
        Assert.Equal((layers, (float)left / Math.Max(1, (full + count - 1) / count)), (shown, rate));
        // With one layer or none left there is nothing behind, and back is null.
        Assert.Equal((front, back), MainTopLeftView.SpritesOf(shown, count));
    }
}
