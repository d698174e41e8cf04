/*
 * Moves the player's health across the warning threshold, to zero and through a map change, and
 * checks after each step whether the warning view is open.
 */
namespace Realm.Game.Tests.Hud;

/// <summary>The red frame of a player in danger. The maps warn below a quarter of the health.</summary>
public sealed class HpWarningTests : WorldTest
{
    static bool Warned => HpWarningView.Instance.IsOpened;
    /// <summary>
    /// Rounds up, so this is the lowest health without a warning: 101 health gives 26, and 25 still
    /// warns.
    /// </summary>
    static ulong Quarter => (Me.Hp + 3) / 4;

    [Fact]
    public void Danger_shows_until_it_is_over()
    {
        Arrive();
        Assert.False(Warned);
        Me.CurHp = Quarter - 1;
        Opened<HpWarningView>();
        Assert.Null(HpWarningView.Instance.gameObject!.GetBelow<UICollider>());
        ViewManager.CheckOpenState();
        // Must equal the value read with the frame gone, so the frame does not count as an open
        // window.
        bool others = ViewManager.hasOpen;
        Me.CurHp = Quarter;
        Assert.False(Warned);
        ViewManager.CheckOpenState();
        Assert.Equal(ViewManager.hasOpen, others);

        Me.CurHp = 1;
        Assert.True(Warned);
        Me.CurHp = 0;
        Assert.False(Warned);

        Me.CurHp = 1;
        Assert.True(Warned);
        MapMode.Instance.changeScene(10002, needCheckDie: false);
        Until(() => MapMode.Instance.IsChangingScene, "the player leaves");
        Until(() => !Warned, "the danger stays behind", 10);
    }
}
