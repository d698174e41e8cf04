/*
 * Checks when the hub shows the player's own power, and that the power from medicine grows evenly
 * with the doses taken.
 */
namespace Realm.Game.Tests.Modules.Growth;

/// <summary>The advice page, and the sums of power that it can make itself.</summary>
public sealed class AdviceTests : CaseTest
{
    [Fact]
    public void The_own_power_hides_only_while_a_window_lies_over_the_hub()
    {
        var hub = Show("strongerView");
        const string power = "go_roleInfo/lab_power";
        // The rows are steps of one story, so their order counts: closing the wings leaves the
        // mount window open, and the power returns only when that closes too.
        foreach (var (code, window, shown) in (ReadOnlySpan<(int, IView, bool)>)
            [(ViewMode.OPENVIEW, MountView.Instance, false), (ViewMode.OPENVIEW, WingView.Instance, false),
                (ViewMode.CLOSEVIEW, WingView.Instance, false), (ViewMode.CLOSEVIEW, MountView.Instance, true)])
        {
            ViewMode.Instance.DataUpdateWithParam(code, window);
            Assert.Equal(shown, hub.Shows(power));
        }
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 3)]
    public void Each_dose_of_a_medicine_counts(int taken, int times)
    {
        Show("strongerView");
        var medicine = BaseDataMgr.instance.GetDataListByType<SysMagicMedicine>()[0];
        uint Power(int doses)
        {
            // The whole list is replaced, so doses of an earlier call do not add to the next one:
            // three doses must give three times Power(1), and none must give 0.
            RoleTitleMode.Instance.MedicineList = [new() { key = medicine.id, val = (uint)doses }];
            return strongerViewType1Item.GetMedicinePower();
        }
        Assert.Equal(Power(1) * times, Power(taken));
    }
}
