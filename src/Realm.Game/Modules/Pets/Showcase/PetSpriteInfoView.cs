/*
 * Previews a kind of pet at its highest star, awakening and devour level. OpenTheView looks up the
 * pet's row and its rows for star_max and devour_max, keeps them in fields and opens the view;
 * HandleAfterOpenView then draws from those fields through UpdateInfo. The star row gives the
 * growth in percent and the factor for the fight power, the devour row gives the devour skill.
 * Open it through OpenTheView, since UpdateInfo draws nothing while petInfo is null.
 */
namespace Realm.Game.Modules.Pets.Showcase;

/// <summary>One kind of pets as it is with every star, awakening and devour level.</summary>
public sealed class PetSpriteInfoView : BaseView<PetSpriteInfoView>
{
    const int StarSkills = 4;

    public override string url => "UI/Pet/PetSpriteInfoView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;

    [Child("name/name")]            UILabel lab_name;
    [Child("special/value")]        UILabel lab_special;
    [Child("grow/value")]           UILabel lab_grow;
    [Child("type")]                 UISprite spr_type;
    [Child("stars/num")]            UILabel lab_star;
    [Child("fight")]                PowerLabel lab_fight;
    [Child("model/modelContainer")] TurningModel RoleModel;
    [Child("pro/grid")]             UIGrid gri_attr;
    [Child("skill1")]               SceneObject skill1;
    [Child("skill2")]               SceneObject skill2;
    [Child("skills1/grid")]         UIGrid gri_starSkills;
    [Child("skills2/grid")]         UIGrid gri_awakenSkills;
    [Child("tips")]                 SceneObject tips;
    [Child("tips/close")]           Button btn_closeTips;
    [Child("btn_get")]              Button btn_get;

    SysPetBase? petInfo;
    SysPetStar? petStarInfo;
    SysPetDevour? petDevourInfo;

    /// <summary>A kind that is not known opens nothing.</summary>
    public void OpenTheView(uint petId)
    {
        // Returning before the fields are written keeps the rows of the last known kind together.
        if (BaseDataMgr.instance.GetSysPet(petId) is not { } pet) return;
        petInfo = pet;
        petStarInfo = BaseDataMgr.instance.GetDataById<SysPetStar>(petId, pet.star_max);
        petDevourInfo = BaseDataMgr.instance.GetDataById<SysPetDevour>(petId, pet.devour_max);
        OpenView();
    }

    public override void Init()
    {
        (skill1.Active, tips.Active) = (false, false);
        btn_closeTips.onClick = _ => tips.Active = false;
        btn_get.onClick = _ =>
        {
            CloseView();
            PetView.Instance.OpenView(PetView.OpenType.Lotto, 0, false);
        };
    }

    public override void HandleAfterOpenView() => UpdateInfo();

    public void UpdateInfo()
    {
        if (petInfo is not { } pet) return;
        (lab_name.text, lab_special.text) = (pet.name, pet.doc);
        // star counts in ten-thousandths: 15000 gives 150% here and a growth of 1.5 in UpdateAttr.
        // Without a star row both are 0, and so is the power.
        lab_grow.text = $"{(petStarInfo?.star ?? 0) / 100}%";
        spr_type.SetGrade(pet.type);
        lab_star.text = $"×{pet.star_max}";
        UpdateSkill(pet);
        UpdateAttr(pet);
        UpdateModel(pet);
    }

    void UpdateSkill(SysPetBase pet)
    {
        // The skill cells take a pet along, so one is made up with the highest awakening level and
        // the first number of the first row in pet.star, or 0 if there is none.
        var preview = new PetVo
        {
            PetId = pet.id,
            pPet = new() { awakeLevel = (ushort)pet.awaken_max, star = (ushort)(pet.star is [[var star, ..], ..] ? star : 0) },
        };
        // Without a devour row this compares null with 0, which is false, so the row is read only
        // when it has a skill.
        skill2.Active = petDevourInfo?.skill.Length > 0;
        if (skill2.Active) PetSkillItem.Show(skill2, new(petDevourInfo!.skill[0], PetSkillKind.Devour, preview));
        Fill(gri_starSkills, PetSkillKind.Star, PetSkills.OfStars(pet.id).Take(StarSkills));
        Fill(gri_awakenSkills, PetSkillKind.Awaken, PetSkills.OfAwakening(pet.id));

        // place counts from 0, so the cells get 1, 2, 3 and so on.
        void Fill(UIGrid grid, PetSkillKind kind, IEnumerable<uint> skills) =>
            grid.Fill<PetSkillItem, PetSkill>([.. skills.Select((skill, place) => new PetSkill(skill, kind, preview, place + 1))]);
    }

    void UpdateAttr(SysPetBase pet)
    {
        gri_attr.Fill<AttrItem, uint[]>(pet.attribute);
        float growth = (petStarInfo?.star ?? 0) / 10000f;
        // The id of an attribute becomes a key, so an id listed twice would throw. The list above
        // shows the plain values; only the power is multiplied by growth, and its fraction is cut
        // off.
        lab_fight.Set((uint)(GoodsConst.CalcFightPoint(pet.attribute.ToDictionary(pair => (int)pair[0], pair => (int)pair[1]), true) * growth));
    }

    void UpdateModel(SysPetBase pet) => RoleModel.ShowPet(new PetVo { PetId = pet.id });

    sealed class AttrItem : UIEntry<uint[]>
    {
        [Child("name")] UILabel name;
        [Child("num")]  UILabel num;
        [Child("bg")]   SceneObject bg;

        protected override void Show()
        {
            (name.text, num.text) = (PlayerConst.getPropertyNameById((int)data[0], false), data[1].ToString("N0"));
            bg.Active = index % 2 == 1;
        }
    }
}
