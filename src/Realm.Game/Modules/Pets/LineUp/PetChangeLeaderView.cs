/*
 * Lists the five places of the line-up and lets the player put any placed pet at their head. The
 * grid is filled from PetPlace.All() on opening, and again whenever PetMode reports
 * UPDATE_FORMATION. A tap on a row's button only sends a request; the rows change when that event
 * arrives, so nothing is reordered here.
 */
namespace Realm.Game.Modules.Pets.LineUp;

/// <summary>The line-up in rows, any of whom may lead.</summary>
public sealed class PetChangeLeaderView : BaseView<PetChangeLeaderView>
{
    public override string url => "UI/Pet/PetChangeLeaderView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool IsShowMoney => false;
    public override bool isDestroy => true;

    [Child("grid")] UIGrid gri_petList;

    public override void RegisterUpdateHandler() => Listen(PetMode.Instance, UpdateDated);
    public override void HandleAfterOpenView() => UpdateInfo();

    public void UpdateDated(object sender, int code)
    {
        if (code == PetMode.UPDATE_FORMATION) UpdateInfo();
    }

    public void UpdateInfo() => gri_petList.Fill<LeaderItem, PetPlace>(PetPlace.All());

    sealed class LeaderItem : UIEntry<PetPlace>
    {
        const byte Lead = 1;

        [Child("bg")]                    UISprite bg;
        [Child("none")]                  SceneObject none;
        [Child("hav")]                   SceneObject hav;
        [Child("hav/name")]              UILabel name;
        [Child("hav/lvl")]               UILabel lvl;
        [Child("hav/leader")]            SceneObject leader;
        [Child("hav/btn_change")]        Button btn_change;
        [Child("hav/skill1")]            SceneObject skill1;
        [Child("hav/skillname")]         UILabel skillName;
        [Child("hav/desc")]              UILabel desc;

        protected override void Show()
        {
            var pet = data.Pet;
            (none.Active, hav.Active) = (pet == null, pet != null);
            bg.spriteName = pet == null ? "diban14" : "diban15";
            // An empty place stops here: hav is hidden by now, so whatever its children showed
            // before is out of sight.
            if (pet == null) return;
            PetHead.Show(hav, pet);
            name.SetLiteral(pet.pPet?.name ?? "");
            lvl.text = $"Lv. {pet.pPet?.level}";
            (leader.Active, btn_change.Owner.Active) = (data.Number == Lead, data.Number != Lead);
            // Moving a pet to place 1 is what makes it the leader.
            btn_change.onClick = _ => PetControl.Instance.requset2(pet.Id, Lead);
            // Stays 0 without a star row or with an empty skill array; where no skill row is
            // found, the icon cell hides and both texts are empty.
            uint id = pet.sysPetStar is { skill: [var first, ..] } ? first : 0;
            PetSkillItem.Show(skill1, new(id, PetSkillKind.Star, pet));
            var skill = BaseDataMgr.instance.GetSysSkillBaseVo(id);
            (skillName.text, desc.text) = (skill?.name ?? "", skill?.desc ?? "");
        }
    }
}
