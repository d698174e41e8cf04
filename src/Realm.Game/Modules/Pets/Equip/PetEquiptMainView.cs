/*
 * Hosts three tabs, the first two of which are the same petEquiptView opened in different modes.
 * OpenView notes the wanted tab, and ShowTab opens it, either at once or after the window has
 * opened. Red dots on the tabs follow the flags of PetEquiptMode, whose changes refresh them.
 */
namespace Realm.Game.Modules.Pets.Equip;

/// <summary>The equipment page of the pet window: putting on, strengthening, and drawing new pieces.</summary>
public sealed class PetEquiptMainView : BaseView<PetEquiptMainView>
{
    [Child("go_child")]                         PageHost go_child;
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
        // The pages are added in Init, so a tab can be changed directly only after that; otherwise
        // HandleAfterOpenView does it.
        if (IsOpened && isInited) ShowTab();
        else OpenView();
    }

    public override void Init()
    {
        // The order of these calls gives the indexes that ShowTab uses: 0, 1 and 2.
        go_child.Add<petEquiptView>(tog_equipt, open: static page => page.OpenViewByType(OpenViewType.equipt));
        go_child.Add<petEquiptView>(tog_strengthening, open: static page => page.OpenViewByType(OpenViewType.strengthening));
        go_child.Add<petTreasureView>(tog_treasure);
    }

    public override void RegisterUpdateHandler() => Listen(PetEquiptMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        ShowTab();
        UpdateTips();
    }

    void ShowTab()
    {
        go_child.Open(openType switch { PetView.OpenType.equipt_strengthening => 1, PetView.OpenType.equipt_treasure => 2, _ => 0 });
        // The wish counts once; a later opening that names no tab starts at the first.
        openType = PetView.OpenType.equipt;
    }

    public override void DataUpdated(object sender, int code)
    {
        // The code is not looked at: any change refreshes the dots of the pet window as well as
        // those here.
        PetView.Instance.UpdateTips();
        UpdateTips();
    }

    void UpdateTips()
    {
        var mode = PetEquiptMode.Instance;
        (hhhd_equipt.Active, hhhd_strengthening.Active, hhhd_treasure.Active) =
            (mode.canMosaicEquip, mode.canStrenEquip, mode.canTreasureEquip);
    }

}
