/*
 * Feeds chosen pets to the one in currentVo and previews the devour level it would reach.
 * UpdateInfo looks up the rows for the present and the next level, and UpdateMaterial then lists
 * the food and lets ChooseByGrade pick from it. UpdateExp turns sellectList into curExp, which
 * CheckIsMax measures against the levels the pet's stars allow. That sum must be renewed after
 * each change to the list, or the choosing would stop too late or too early. OnClickDevour sends
 * the ids, and the answer comes back through UdpatedInfo, which refreshes the page.
 */
namespace Realm.Game.Modules.Pets.Growth;

/// <summary>Lets a pet devour others. What they are worth by their stars raises its devour level, as far as its own stars allow.</summary>
public sealed class PetDevourView : PetPage<PetDevourView>
{
    const int GradeOfFood = 3, LeastCells = 21, LinesOfHead = 3;

    /// <summary>
    /// The place in this array plus 1 is the type of the pet, so its three entries match
    /// GradeOfFood.
    /// </summary>
    static readonly string[] gradeLvl = ["B", "A", "S"];

    [Child("icon")]                             SceneObject icon;
    [Child("nextIcon")]                         SceneObject nextIcon;
    [Child("nowSkill")]                         SceneObject nowSkill;
    [Child("nextSkill")]                        SceneObject nextSkill;
    [Child("scrollview/scrollview/grid")]       UIGrid gri_material;
    [Child("scrollview/scrollview")]            UIScrollView slv_material;
    [Child("none")]                             SceneObject none;
    [Child("slider")]                           UISlider slider;
    [Child("slider/showSlider")]                UISlider showSlider;
    [Child("slider/value")]                     UILabel lab_value;
    [Child("slider/desc")]                      UILabel lab_level;
    [Child("lab_need")]                         UILabel lab_need;
    [Child("btn_oneKey")]                       Button btn_oneKey;
    [Child("btn_up")]                           Button btn_up;
    [Child("btn_grade")]                        DropDown btn_grade;

    /// <summary>The pets that are to be devoured, in the order in which they were chosen.</summary>
    readonly List<PetVo> sellectList = [];
    SpareChooser<CardItem, PetVo> chooser = null!;
    List<PetVo> petList = [];
    /// <summary>
    /// nextAwaken is null at the last level. The buttons, the second head and the bar are then
    /// hidden.
    /// </summary>
    SysPetDevour? nowAwaken, nextAwaken;
    float? iconHome, skillHome;
    /// <summary>What the chosen ones are worth.</summary>
    uint curExp;
    /// <summary>Up to this grade pets are chosen by themselves.</summary>
    int curSellectGrade = 1;

    PetVo? curVo => currentVo;
    protected override string CountWord => "PetDevourView_300";

    public override void Init()
    {
        // Shares sellectList with the chooser. A change made by a click ends in UpdateExp, and
        // CheckIsMax tells it when nothing more is of use.
        chooser = new(gri_material, sellectList, LeastCells)
        {
            isEnough = CheckIsMax,
            onTooMany = () => MessageManager.Show(Word("PetDevourView_1100")),
            onChange = UpdateExp,
        };
        (btn_oneKey.onClick, btn_up.onClick) = (OneKey, OnClickDevour);
        btn_grade.onChange = OnStateChange;
    }

    public override void RegisterUpdateHandler() => Listen(PetMode.Instance, UdpatedInfo);

    public override void HandleAfterOpenView()
    {
        // Each opening starts at the lowest grade again; the list counts from 0, hence the minus 1
        // below.
        curSellectGrade = 1;
        btn_grade.Show([.. gradeLvl.Select(grade => Word("PetDevourView_200", grade))], curSellectGrade - 1);
        UpdateAllPet();
    }

    public override void HandleBeforeCloseView()
    {
        sellectList.Clear();
        petList = [];
        base.HandleBeforeCloseView();
    }

    public void UdpatedInfo(object sender, int code)
    {
        if (code is not (PetMode.UPDATE_DEVOUR or PetMode.UPDATE_INFO)) return;
        UpdateAllPet();
        if (code == PetMode.UPDATE_DEVOUR) PetView.Instance.UpdateTips();
    }

    // ---- the chosen pet

    protected override void ShowChosen()
    {
        // Empties the choice, but UpdateInfo fills it again through ChooseByGrade, so a newly
        // shown pet starts with food already chosen.
        sellectList.Clear();
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        if (curVo is not { pPet: { } record } pet) return;
        // The rows come first because the heads, the skills and the choice of food below depend on
        // them.
        nowAwaken = Row(record.devourLevel);
        nextAwaken = Row(record.devourLevel + 1);
        SetMaxShow();
        (nextIcon.Active, nextSkill.Active) = (nextAwaken != null, nextAwaken != null);
        Place(icon, nextIcon, ref iconHome);
        Place(nowSkill, nextSkill, ref skillHome);
        SetHeadInfo(icon, nowAwaken);
        UdpateSkill(nowSkill, nowAwaken?.skill is [var own, ..] ? own : 0);
        if (nextAwaken != null)
        {
            SetHeadInfo(nextIcon, nextAwaken);
            UdpateSkill(nextSkill, NextSkill());
        }
        UpdateMaterial();
        UpdateExp();

        // Follows the chain from the present skill to its next one. A pet whose row has no skill
        // yet is shown the first one of its kind, and 0 hides the skill.
        uint NextSkill() => nowAwaken?.skill is [var known, ..] ? (uint)(BaseDataMgr.instance.GetSysSkillBaseVo(known)?.next ?? 0)
            : PetSkills.OfDevouring(pet.PetId).FirstOrDefault();
    }

    /// <summary>
    /// Needs curVo. Gives null past the last level, which ends the loops that climb from row to
    /// row.
    /// </summary>
    SysPetDevour? Row(uint level) => BaseDataMgr.instance.GetDataById<SysPetDevour>(curVo!.PetId, level);

    void SetMaxShow() => btn_up.Owner.Active = btn_oneKey.Owner.Active = nextAwaken != null;

    /// <summary>An attribute that only a later level has reads 0.</summary>
    void SetHeadInfo(SceneObject go, SysPetDevour? row)
    {
        go.Find("name/name")!.Get<UILabel>()!.text = Word("PetDevourView_400", row?.level ?? 0);
        PetHead.Show(go, curVo!);
        var later = row == null ? null : Row(row.level + 1)?.attribute;
        List<(uint, ulong)> lines = [];
        for (int i = 0; i < LinesOfHead; i++)
        {
            // With two attributes now and three at the next level, the third line shows the coming
            // one at 0. A line that neither row has is left out.
            if (row?.attribute.ElementAtOrDefault(i) is [var id, var value, ..]) lines.Add((id, value));
            else if (later?.ElementAtOrDefault(i) is [var coming, ..]) lines.Add((coming, 0));
        }
        go.Find("attr")!.Get<UIGrid>()!.Fill<PetAttrItem, (uint, ulong)>(lines);
    }

    void UdpateSkill(SceneObject go, uint skillId)
    {
        var skill = BaseDataMgr.instance.GetSysSkillBaseVo(skillId);
        // An id without a skill, 0 among them, hides the whole block.
        go.Active = skill != null;
        if (skill == null) return;
        // Unlocked by the pet's present devour level, so the next skill can appear with the level
        // it still waits for.
        bool isActive = curVo!.pPet!.devourLevel >= skill.lvl;
        PetSkillItem.Show(go, new(skillId, PetSkillKind.Devour, curVo, IsLocked: !isActive));
        go.Find("desc")!.Get<UILabel>()!.text = isActive ? Word("PetDevourView_900") : $"[c=gold]{Word("PetDevourView_1000", skill.lvl)}[-]";
    }

    // ---- what it may devour

    bool IsFood(PetVo pet) => PetLogic.GetEmbattlePos(pet.Id) == 0 && pet.Id != curVo?.Id && pet.SysPet is { type: <= GradeOfFood }
        && pet.pPet is { isLock: not PetMode.Locked };

    /// <summary>Offers the weakest first, and chooses from them by itself until there are enough.</summary>
    public void UpdateMaterial()
    {
        if (curVo == null) return;
        // IsFood leaves out the pet itself, locked pets, those in the line-up and those above
        // grade 3.
        petList = [.. PetMode.Instance.AllPets.Where(IsFood).StableOrder(PetLogic.BackSortPetList)];
        none.Active = petList.Count == 0;
        // Drops chosen pets that are no longer food, such as ones just devoured or locked, before
        // the rest is counted.
        sellectList.RemoveAll(pet => !petList.Contains(pet));
        ChooseByGrade();
        chooser.Show(petList);
        slv_material.ResetPosition();
    }

    void ChooseByGrade()
    {
        // CheckIsMax reads curExp, so it is renewed here and again after each pet added.
        UpdateExp();
        foreach (var pet in petList)
        {
            // Pets above the grade are passed over here, but can still be chosen by hand.
            if (pet.SysPet!.type > curSellectGrade || sellectList.Contains(pet)) continue;
            if (CheckIsMax()) return;
            sellectList.Add(pet);
            UpdateExp();
        }
    }

    void OnStateChange(int index)
    {
        curSellectGrade = index + 1;
        // Cleared first, so that going from S down to B also takes out the higher pets chosen
        // before.
        sellectList.Clear();
        UpdateMaterial();
        UpdateExp();
    }

    void OneKey(SceneObject go)
    {
        // Adds to the present choice and doesn't replace it, so pets picked by hand stay.
        ChooseByGrade();
        chooser.Show(petList);
        if (sellectList.Count == 0) MessageManager.Show(Word("PetDevourView.NoneToSpare"));
    }

    /// <summary>
    /// Whether the chosen ones fill every level that the pet can reach. What it has stored from earlier meals does not count.
    /// </summary>
    public bool CheckIsMax()
    {
        // Say the next levels need 100 and 150, and the one after asks for more stars than the pet
        // has. Then 260 passes both and is enough, while 240 leaves 140 for the second and is not.
        // Without a next level the loop never runs and the answer is true.
        uint left = curExp;
        for (var row = nextAwaken; row != null && curVo!.pPet!.star >= row.star; row = Row(row.level + 1))
        {
            if (left < row.exp) return false;
            left = left.Less(row.exp);
        }
        return true;
    }

    // ---- what it gains

    public void UpdateExp()
    {
        bool isOpen = curVo != null && nextAwaken != null;
        // Set before the early return, so the button follows the choice in every case.
        btn_up.onlyRefuses = sellectList.Count == 0;
        slider.Owner.Active = isOpen;
        if (!isOpen)
        {
            lab_need.text = Word("PetDevourView_600");
            // curExp keeps its old value here. Without a next level CheckIsMax doesn't look at it.
            return;
        }
        var (record, next) = (curVo!.pPet!, nextAwaken!);
        // Held back when the stored amount already fills the next level or the pet has too few
        // stars for it. The bar then gives way to a line that names the stars needed.
        bool isHeldBack = record.devourExp >= next.exp || record.star < next.star;
        slider.Owner.Active = !isHeldBack;
        lab_need.text = isHeldBack ? Word("PetDevourView_700", next.star) : "";
        curExp = (uint)sellectList.Sum(static pet => pet.sysPetStar?.devour ?? 0);
        slider.value = (float)record.devourExp / next.exp;
        // With 60 stored, 70 chosen and 100 needed, slider stands at 0.6, this one at full, and
        // the label reads 60 +70/100.
        showSlider.value = Math.Min(1, (float)(record.devourExp + curExp) / next.exp);
        lab_value.text = record.devourExp + (curExp == 0 ? "" : $" +{curExp}") + $"/{next.exp}";
        lab_level.text = Word("PetDevourView_800", PreviewLevel(record.devourLevel, record.devourExp + curExp));
    }

    uint PreviewLevel(uint level, uint exp)
    {
        // Pays for one level after another: 130 against 100 goes up one level and carries 30 to
        // the next row, where it stops if that asks for more.
        for (var row = nextAwaken; row != null && exp >= row.exp; row = Row(row.level + 1)) (exp, level) = (exp.Less(row.exp), row.level);
        return level;
    }

    void OnClickDevour(SceneObject go)
    {
        // Nothing is sent while the page is busy, so a second press doesn't repeat the request.
        if (curVo == null || IsBusy) return;
        if (sellectList.Count == 0) MessageManager.Show(Word("PetDevourView_100"));
        else PetControl.Instance.requset27(curVo.Id, [.. sellectList.Select(static pet => pet.Id)]);
    }

    public override void OnReturn() => btn_up.PressByKey();
}
