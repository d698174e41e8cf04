namespace Realm.Game.Modules.Pets.Equip;

/// <summary>The equipment page of the pet window: putting on, strengthening, and drawing new pieces.</summary>
public sealed class PetEquiptMainView : BaseView<PetEquiptMainView>
{
    [Child("go_child")]                         SceneObject go_child;
    [Child("toggles/ckb_equipt")]               UIToggle tog_equipt;
    [Child("toggles/ckb_equipt/hhhd")]          SceneObject hhhd_equipt;
    [Child("toggles/ckb_strengthening")]        UIToggle tog_strengthening;
    [Child("toggles/ckb_strengthening/hhhd")]   SceneObject hhhd_strengthening;
    [Child("toggles/ckb_treasure")]             UIToggle tog_treasure;
    [Child("toggles/ckb_treasure/hhhd")]        SceneObject hhhd_treasure;

    PetView.OpenType openType = PetView.OpenType.equipt;

    public void OpenView(PetView.OpenType type)
    {
        openType = type;
        if (IsOpened && isInited) ShowTab();
        else OpenView();
    }

    public override void Init()
    {
        ExperienceView.Host<petTreasureView>(go_child.Find(nameof(petTreasureView))!);
        ExperienceView.Host<petEquiptView>(go_child.Find(nameof(petEquiptView))!);
        tog_equipt.onChange = tog_strengthening.onChange = tog_treasure.onChange = OnTabChange;
    }

    public override void RegisterUpdateHandler() => Listen(PetEquiptMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        ShowTab();
        UpdateTips();
    }

    void ShowTab()
    {
        var tab = openType switch
        {
            PetView.OpenType.equipt_strengthening => tog_strengthening,
            PetView.OpenType.equipt_treasure => tog_treasure,
            _ => tog_equipt,
        };
        openType = PetView.OpenType.equipt;
        tab.ForceOn();
    }

    public override void DataUpdated(object sender, int code)
    {
        PetView.Instance.UpdateTips();
        UpdateTips();
    }

    void UpdateTips()
    {
        var mode = PetEquiptMode.Instance;
        (hhhd_equipt.Active, hhhd_strengthening.Active, hhhd_treasure.Active) =
            (mode.canMosaicEquip, mode.canStrenEquip, mode.canTreasureEquip);
    }

    void OnTabChange(bool on)
    {
        if (!on) return;
        if (tog_treasure.value)
        {
            petEquiptView.Instance.CloseView();
            petTreasureView.Instance.OpenView();
            return;
        }
        petTreasureView.Instance.CloseView();
        petEquiptView.Instance.OpenViewByType(tog_strengthening.value ? OpenViewType.strengthening : OpenViewType.equipt);
    }

    public override void HandleBeforeCloseView()
    {
        petEquiptView.Instance.CloseView();
        petTreasureView.Instance.CloseView();
        base.HandleBeforeCloseView();
    }
}
