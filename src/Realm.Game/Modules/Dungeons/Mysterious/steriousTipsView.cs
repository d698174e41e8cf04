/*
 * Tells the player which floor brings a title and shows the icon of that title. The floor is
 * handed in through OpenView and kept in vo until the window is drawn. From here the close button
 * leads back to MysteriousPlacesView and the other button to the titles in RoleView; Escape and
 * Return press these two.
 */
namespace Realm.Game.Modules.Dungeons.Mysterious;

/// <summary>Tells of the title that a floor has brought within reach.</summary>
public sealed class steriousTipsView : BaseView<steriousTipsView>
{
    public override string url => "UI/MysteriousPlaces/steriousTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("close")]          Button close;
    [Child("desc/titleIcon")] UISprite titleIcon;
    [Child("desc/lab_desc")]  UILabel lab_desc;
    [Child("btn_ok")]         Button btn_ok;

    SysMysteriousPlace? vo;

    public void OpenView(SysMysteriousPlace floor)
    {
        vo = floor;
        OpenView();
    }

    public override void Init() => (close.onClick, btn_ok.onClick) = (OnCloseClick, OnOkClick);

    public override void HandleAfterOpenView()
    {
        // Without a floor, as after a plain OpenView on a new instance, the text and the icon stay
        // as they are.
        if (vo == null) return;
        lab_desc.text = Word("steriousTipsView_100", MysteriousPlacesMode.Instance.NumberOf(vo.id));
        // The icon comes from the floor's resource_id, not from its title_id as in the other
        // windows of the tower.
        titleIcon.SetTitleIcon(vo.resource_id);
    }

    void OnCloseClick(SceneObject go)
    {
        MysteriousPlacesView.Instance.OpenView();
        CloseView();
    }

    void OnOkClick(SceneObject go)
    {
        CloseView();
        RoleView.Instance.OpenRoleTitleView();
    }

    public override void OnEscape() => close.PressByKey();
    public override void OnReturn() => btn_ok.PressByKey();
}
