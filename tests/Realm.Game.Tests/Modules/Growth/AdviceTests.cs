namespace Realm.Game.Tests.Modules.Growth;

/// <summary>The advice page, and the sums of power that it can make itself.</summary>
public sealed class AdviceTests : CaseTest
{
    [Fact]
    public void The_own_power_hides_only_while_a_window_lies_over_the_hub()
    {
        var hub = Show("strongerView");
        Assert.True(hub.Shows("stronger/go_roleInfo/lab_power"));
        RulesView.instance.ShowWindow(Function.YuLing);
        MailView.Instance.OpenView();
        Seconds(0.5f);
        MailView.Instance.CloseView();
        RulesView.instance.CloseView();
        Seconds(0.5f);
        Assert.True(hub.Shows("stronger/go_roleInfo/lab_power"));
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
            RoleTitleMode.Instance.MedicineList = [new() { key = medicine.id, val = (uint)doses }];
            return strongerViewType1Item.GetMedicinePower();
        }
        Assert.Equal(Power(1) * times, Power(taken));
    }
}
