namespace Realm.Game.Modules.Bloodline.Gear;

/// <summary>What all worn blood gear is worth.</summary>
public sealed class BloodEquipAtrrView : BaseView<BloodEquipAtrrView>
{
    public override bool IsLazyUI => true;

    [Child("go_score/lab_score_title")] CountUp score;

    public override void RegisterUpdateHandler() => Listen(BloodMode.Instance, DataUpdated);
    public override void HandleAfterOpenView() => Show();

    public override void DataUpdated(object sender, int code)
    {
        if (code == BloodMode.BLOOD_EQUIPT) Show();
    }

    public void Show() => score.Show(BloodMode.Instance.GetAllEquipScore());
}
