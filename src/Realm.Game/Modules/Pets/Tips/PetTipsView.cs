/*
 * Shows the model, name, attributes and skills of a kind of pet. OpenView with an id hands on the
 * position of the clicked object, looks the row up and calls the OpenView that stores vo and opens
 * the view; HandleAfterOpenView then draws from vo.
 */
namespace Realm.Game.Modules.Pets.Tips;

/// <summary>Shows one kind of pet by its model.</summary>
public sealed class PetTipsView : BaseView<PetTipsView>
{
    public override string url => "UI/Pet/PetTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsAdaptive => true;

    [Child("mode")]             TurningModel model;
    [Child("name")]             UILabel lab_pet;
    [Child("attr")]             AttributeList gri_attr;
    [Child("scrollview/skill")] UIGrid gri_skill;

    SysPetBase? vo;

    public void OpenView(SysPetBase? vo)
    {
        // A null replaces the stored row too, but opens nothing.
        this.vo = vo;
        if (vo != null) OpenView();
    }

    public void OpenView(uint id, SceneObject go)
    {
        SetClickWorldPos(go.Position.X, go.Position.Y);
        OpenView(BaseDataMgr.instance.GetDataById<SysPetBase>(id));
    }

    public override void HandleAfterOpenView() => UpdateInfo();

    void UpdateInfo()
    {
        if (vo == null) return;
        lab_pet.text = vo.name;
        gri_attr.Show(vo.attribute);
        // Skill ids without a row are dropped, so no cell gets null.
        gri_skill.Fill<SkillCell, SysSkillBaseVo>([.. vo.skill.Select(id => BaseDataMgr.instance.GetSysSkillBaseVo(id)).OfType<SysSkillBaseVo>()]);
        UpdateModel();
    }

    /// <summary>
    /// Needs vo to be set; UpdateInfo has checked that before it calls this.
    /// </summary>
    public void UpdateModel() => model.ShowPet(new PetVo { PetId = vo!.id });

    public override float GetPanelWidth() => 350;
    public override float GetPanelHeight() => 300;

    sealed class SkillCell : UIEntry<SysSkillBaseVo>
    {
        [Child("icon")] UISprite icon;

        protected override void Show() => icon.SetSkillIcon(data.icon);
    }
}
