/*
 * Draws one row of the level list and reports its selection to VIPInfoView. SelectItem switches
 * the toggle on, and the toggle's change handler swaps the two looks and passes the row on.
 */
namespace Realm.Game.Modules.Shop.VipLevels;

/// <summary>A VIP level in the list at the left.</summary>
public sealed class LeftItem : UIEntry<SysVipInfoVo>
{
    [Child("tog")]                  UIToggle tog;
    [Child("tog/hightlight/label")] UILabel chosenLabel;
    [Child("tog/background/label")] UILabel label;
    [Child("tog/hightlight")]       SceneObject hightlight;
    [Child("tog/background")]       SceneObject background;
    [Child("hhhd")]                 SceneObject hhhd;

    protected override void Init() => tog.onChange = OnStateChange;

    protected override void Show()
    {
        chosenLabel.text = label.text = $"{Word("VIPInfoView_900")}{data.id}";
        var state = VIPModel.Instance.GetVipRewardState(data.id);
        // A gift for sale lights the dot only until its click is recorded; a waiting reward lights
        // it regardless.
        SetHHHDState(state == VIPRewardState.canGet || state == VIPRewardState.canBuy && !VIPModel.Instance.IsRecordBuyVipClick(data.id));
        // A refill changes the data but not the toggle, so the look is taken from its current
        // value.
        ShowState(tog.value);
    }

    void OnStateChange(bool on)
    {
        ShowState(on);
        // The row that loses the selection stays silent.
        if (on) VIPInfoView.Instance.OnSelect(data);
    }

    void ShowState(bool on) => (hightlight.Active, background.Active) = (on, !on);

    public void SelectItem() => tog.ForceOn();
    public void SetHHHDState(bool shown) => hhhd.Active = shown;
}
