/*
 * Lists the pets of the table and shows the chosen one with its model, price and power at full
 * growth. OpenView reads the list, HandleAfterOpenView picks its first pet, and each click on an
 * offer goes through UpdateInfo, which sets petInfo and its three rows before anything is drawn
 * from them. A notice of UPDATE_SCORE renews only the cost, and the buy button sends the id of the
 * chosen pet.
 */
namespace Realm.Game.Modules.Pets.Showcase;

/// <summary>The pets that the score of the lottery buys, each at its best.</summary>
public sealed class PetLottoShowView : BaseView<PetLottoShowView>
{
    /// <summary>
    /// TopLevel is the same for all pets, whereas the highest star and awakening come from each
    /// pet's own row.
    /// </summary>
    const uint Score = 900042, TopLevel = 60, BonusOnBase = (uint)PropertyConst.pet_base_all_per;

    public override string url => "UI/Pet/PetLottoShowView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool IsShowMoney => false;
    public override bool isDestroy => true;
    public override int panelID => Function.Wings;

    [Child("scrollview/pet/grid")]  UIGrid gri_pet;
    [Child("model/modelContainer")] TurningModel RoleModel;
    [Child("name/name")]            UILabel lab_name;
    [Child("type")]                 UISprite spr_type;
    [Child("fight")]                PowerLabel lab_fight;
    [Child("cost/value")]           UILabel lab_cost;
    [Child("cost/icon")]            UISprite spr_costIcon;
    [Child("btn_show")]             Button btn_show;
    [Child("btn_buy")]              Button btn_buy;

    List<SysPetBase> petVoList = [];
    /// <summary>The chosen pet, with its rows at its highest star and awakening, and at the highest level.</summary>
    SysPetBase? petInfo;
    SysPetStar? petStarInfo;
    SysPetAwaken? petawakenInfo;
    SysPetLevelValue? petLvlInfo;

    public override void OpenView()
    {
        // Read before the window opens, because HandleAfterOpenView fills the grid from it.
        petVoList = BaseDataMgr.instance.GetDataListByType<SysPetBase>();
        base.OpenView();
    }

    public override void Init()
    {
        spr_costIcon.SetItemIcon(Score);
        btn_show.onClick = _ => PetSpriteInfoView.Instance.OpenTheView(petInfo?.id ?? 0);
        btn_buy.onClick = OnClickBuy;
    }

    public override void RegisterUpdateHandler() => Listen(PetMode.Instance, UpdateData);

    public override void HandleAfterOpenView()
    {
        petInfo = null;
        UpdatePetList();
        if (petVoList is [var first, ..]) UpdateInfo(first.id);
    }

    public void UpdateData(object sender, int code)
    {
        if (code == PetMode.UPDATE_SCORE) UpdateCost();
    }

    void UpdatePetList() => gri_pet.Fill<Offer, SysPetBase>(petVoList, pet => UpdateInfo(pet.id));

    public void UpdateInfo(uint petId)
    {
        petInfo = BaseDataMgr.instance.GetSysPet(petId);
        // An unknown id leaves petInfo null, so the cost is not renewed and buying does nothing.
        // UpdateModel and UpdateAttr rely on this check.
        if (petInfo is not { } pet) return;
        petStarInfo = BaseDataMgr.instance.GetDataById<SysPetStar>(petId, pet.star_max);
        petawakenInfo = BaseDataMgr.instance.GetDataById<SysPetAwaken>(petId, pet.awaken_max);
        petLvlInfo = BaseDataMgr.instance.GetDataById<SysPetLevelValue>(petId, TopLevel);
        lab_name.text = pet.name;
        spr_type.SetGrade(pet.type);
        // The grid is filled again because each offer compares itself with petInfo only when it is
        // shown; this moves the mark.
        UpdatePetList();
        UpdateCost();
        UpdateModel();
        UpdateAttr();
    }

    void UpdateCost()
    {
        if (petInfo is not { } pet) return;
        uint score = PetMode.Instance.lottoInfo.score;
        lab_cost.text = $"{score}/{pet.exchange}";
        VoUtils.SetLabelColorByEnough(lab_cost, pet.exchange, score);
    }

    void UpdateModel() => RoleModel.ShowPet(new PetVo { PetId = petInfo!.id });

    void UpdateAttr() => lab_fight.Set(Nurture.PowerOf(AttributesAtBest()));

    /// <summary>Products are made in floats and cut, as the server does.</summary>
    Dictionary<int, int> AttributesAtBest()
    {
        Dictionary<int, int> sum = [];
        uint bonus = 0;
        foreach (var pair in petawakenInfo?.attribute ?? [])
        {
            // The bonus is a rate on the base attributes, so it is kept out of the sum and must be
            // known before the base loop runs.
            if (pair[0] == BonusOnBase) bonus = pair[1];
            else Add(pair[0], (int)pair[1]);
        }
        // Rates are in ten-thousandths. A base of 1000 with stars at 15000 and a bonus of 5000
        // gives 1000 × 1.5 × 1.5 = 2250. Without a star row the rate is 0 and the base adds
        // nothing.
        float stars = (petStarInfo?.star ?? 0) / 10000f;
        foreach (var pair in petInfo!.attribute) Add(pair[0], (int)((bonus / 10000f + 1) * (pair[1] * stars)));
        // Level attributes are added as they stand; neither stars nor bonus raise them.
        foreach (var pair in petLvlInfo?.attribute ?? []) Add(pair[0], (int)pair[1]);
        return sum;

        void Add(uint attribute, int value) => sum[(int)attribute] = sum.GetValueOrDefault((int)attribute) + value;
    }

    void OnClickBuy(SceneObject go)
    {
        if (petInfo is { } pet) PetControl.Instance.requset166_3(pet.id);
    }

    sealed class Offer : PetFace
    {
        [Child("lvl")]        UISprite lvl;
        [Child("stars/nums")] UILabel nums;
        [Child("on")]         SceneObject on;

        protected override void Show()
        {
            base.Show();
            lvl.SetGrade(data.type);
            (nums.text, on.Active) = ("×1", PetLottoShowView.Instance.petInfo == data);
        }
    }
}
