/*
 * Compares a window before and after ViewManager.ForgetRows: it must hold fewer widgets, yet show
 * the same sprites and texts from the same root object when it opens again.
 */
using Realm.Cases.Playing;

namespace Realm.Game.Tests.Ui;

/// <summary>Windows that let long rows go when the maps change.</summary>
public sealed class ReopeningTests : CaseTest
{
    [Theory]
    [InlineData("AchievementView")]
    [InlineData("ExperienceView")]
    [InlineData("GoodsView")]
    [InlineData("LoginSevenDayView")]
    [InlineData("RoleHeadSelectView")]
    [InlineData("StorageContributeView")]
    [InlineData("WarehouseView")]
    public void A_window_shows_the_same_after_a_change_of_maps(string name)
    {
        Show(name);
        var window = (IView)GameClasses.InstanceOf(Stage.Classes.Find(name)!)!;
        var before = window.gameObject!;
        var shown = Reopen();
        int kept = Count();
        ViewManager.ForgetRows();
        // Hidden widgets are counted as well, and the drop must be real, so a window without rows
        // to let go does not belong in the list above.
        Assert.True(Count() < kept);
        Assert.Equal(shown, Reopen());
        Assert.Same(before, window.gameObject);

        List<string> Reopen()
        {
            // Closed at both ends, so the rows are forgotten while the window is shut.
            window.CloseView();
            window.OpenView();
            Seconds(2);
            var texts = Shown();
            window.CloseView();
            return texts;
        }

        int Count() => before.AllBelow<UIWidget>(includeInactive: true).Count;
        // Animated sprites are left out because their sprite name changes with the frame.
        List<string> Shown() => [.. before.AllBelow<UISprite>().Where(sprite => sprite.Get<UISpriteAnimation>() == null).Select(sprite => sprite.spriteName), .. before.AllBelow<UILabel>().Select(label => label.plainText)];
    }
}
