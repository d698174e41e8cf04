/*
 * Shows the chosen pet and lets the player raise its level. UpdateHandler turns each message from
 * PetMode and GoodsMode into the redraws it needs, from a single panel up to the whole list.
 * UpdateAdvance looks up the table rows for star, devouring and next level and leaves them in
 * fields; UpdateAttr and the level button work from those fields, so it has to run before them.
 * The button also reads whether the star notice is active to decide between asking for a level and
 * leading to the stars. Closing the page ends a running hold.
 */
namespace Realm.Game.Modules.Pets.Growth;

/// <summary>The first page: a pet's figure, its attributes and its skills, and the gold that raises its level.</summary>
public sealed partial class PetAdvanceView : PetPage<PetAdvanceView>
{
    const string Right = "right/advance/", Tips = Right + "aptitude/tips/sc_/tab_/";
    const int Rules = 564;

    [Child("btn_rule")]                        Button btn_rule;
    [Child("model/modelContainer")]            TurningModel RoleModel;
    [Child("model/name/name")]                 UILabel lab_name;
    [Child("model/btn_changeName")]            Button btn_changeName;
    [Child("zhanli")]                          PowerLabel lab_fight;
    [Child("btn_fight")]                       Button btn_fight;
    [Child("btn_lock")]                        Button btn_lock;
    [Child("btn_lock/icon")]                   UISprite lockIcon;
    [Child("btn_lock/hhhd")]                   SceneObject lockHint;
    [Child("btn_attr")]                        Button btn_attr;
    [Child(Right + "upLvl/lvl")]               UILabel lab_lvl;
    [Child(Right + "upLvl/cost")]              SceneObject go_starCost;
    [Child(Right + "upLvl/cost/num")]          UILabel lab_upStarCost;
    [Child(Right + "upLvl/cost/icon")]         UISprite spr_upStarCost;
    [Child(Right + "upLvl/max")]               SceneObject go_maxStar;
    [Child(Right + "upLvl/btn_learn")]         Button btn_upStar;
    [Child(Right + "stars/num")]               UILabel lab_star;
    [Child(Right + "stars/0")]                 UISprite sp_star;
    [Child(Right + "skill1")]                  SceneObject go_skill1;
    [Child(Right + "skill2")]                  SceneObject go_skill2;
    [Child(Right + "skills/scrollview/grid")]  UIGrid gri_skills;
    [Child(Right + "aptitude/attr/0/value")]   UILabel lab_radio;
    [Child(Right + "aptitude/attr/1/value")]   UILabel lab_att;
    [Child(Right + "aptitude/attr/2/value")]   UILabel lab_def;
    [Child(Right + "aptitude/attr/3/value")]   UILabel lab_hp;
    [Child(Right + "aptitude/tips")]           SceneObject go_attrTips;
    [Child(Right + "aptitude/tips/mask")]      Button btn_closeTips;
    [Child(Right + "aptitude/tips/sc_")]       UIScrollView tips_sc;
    [Child(Right + "aptitude/tips/sc_/tab_")]  UITable tips_tab;
    [Child(Tips + "attr/grid")]                UIGrid gri_attr;
    [Child(Tips + "base/grid")]                UIGrid gri_base;
    [Child(Tips + "skill/skill")]              UILabel lab_skill;
    [Child("inherit")]                         SceneObject inherit;

    /// <summary>
    /// Null at the top level, where no further row exists; the level button then asks for nothing.
    /// </summary>
    SysPetLevelValue? nextLevelVo;
    /// <summary>
    /// This row and the devour row below belong to the pet last drawn by UpdateAdvance, and stay as
    /// they were until it runs again.
    /// </summary>
    SysPetStar? curStarVo;
    SysPetDevour? curDevourVo;
    /// <summary>Choose a pet of the line-up that can rise when the list is next filled.</summary>
    bool sellectLvlUp;

    /// <summary>Nothing of the game opens it yet.</summary>
    public readonly PetInheritView petInheritView = new();

    protected override string CountWord => "PetAdvanceView_800";

    /// <summary>
    /// Throws without a chosen pet or without its record, so the methods that use it check both
    /// first or are called from one that did.
    /// </summary>
    PPet pPet => currentVo!.pPet!;

    public void OpenView(bool sellectLvlUp)
    {
        // Has to be set before the page opens, because HandleAfterOpenView reads it and then
        // clears it. The wish thus holds for one opening only.
        this.sellectLvlUp = sellectLvlUp;
        OpenView();
    }

    public override void Init()
    {
        btn_rule.onClick = _ => RulesView.instance.ShowWindow(Rules);
        btn_changeName.onClick = _ => { if (currentVo != null) PetView.Instance.petChangeNameView.OpenView(currentVo); };
        btn_fight.onClick = _ => PetView.Instance.OpenEmbattle();
        btn_lock.onClick = OnClickLock;
        // Bound to pressing and not to clicking, since the hold needs to know about the release as
        // well.
        btn_upStar.onPress = UpStarOnPrass;
        btn_attr.onClick = _ =>
        {
            go_attrTips.Active = true;
            UpdateAttr();
        };
        btn_closeTips.onClick = _ => go_attrTips.Active = false;
        go_attrTips.ClosesOnEscape(() => go_attrTips.Active = false);
        spr_upStarCost.SetItemIcon(GoodsConst.GOLD_GOODS_ID);
        petInheritView.buildView(inherit);
        petInheritView.Hide();
        inherit.ClosesOnEscape(petInheritView.Hide);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(PetMode.Instance, UpdateHandler);
        Listen(GoodsMode.Instance, UpdateHandler);
    }

    public override void HandleAfterOpenView()
    {
        go_attrTips.Active = false;
        UpdateAllPet(sellectLvlUp ? CanRise : null);
        sellectLvlUp = false;
    }

    /// <summary>
    /// Being able to rise is not enough: the pet must also stand in the line-up.
    /// </summary>
    static bool CanRise(PetVo pet) => PetMode.Instance.EmbattlePets.Contains(pet) && PetMode.Instance.PetCanUpgrade(pet);

    public void UpdateHandler(object sender, int code)
    {
        // Without a chosen pet there is nothing to redraw, but new pet information may bring the
        // first one and so has to pass.
        if (currentVo == null && code != PetMode.UPDATE_INFO) return;
        switch (sender, code)
        {
            // Goods of whatever kind redraw the growth part, where the gold owned stands beside
            // the cost.
            case (GoodsMode, _): UpdateAdvance(); break;
            case (PetMode, PetMode.UPDATE_INFO or PetMode.UPDATE_UPSTAR or PetMode.UPDATE_RENAME): UpdateAllPet(); break;
            case (PetMode, PetMode.UPDATE_FORMATION or PetMode.UPDATE_REFINE or PetMode.UPDATE_SPECIAL_REFINE):
                UpdateAllPet();
                PetView.Instance.UpdateTips();
                break;
            // A tap, or the first level of a hold, shows the message; further levels of the same
            // hold do not. RepeatWhileHeld clears the mark for the first level, so it has to come
            // after this check.
            case (PetMode, PetMode.UPDATE_UPLEVEL):
                // While the button is held the levels come faster than anybody can read.
                if (!upIsPrass || upIsFirstPrass) MessageManager.Show(Word("PetAdvanceView_1900"));
                ShowGrowth();
                PetView.Instance.UpdateTips();
                RepeatWhileHeld();
                break;
            case (PetMode, PetMode.UPDATE_TRAIN):
                ShowGrowth();
                PetView.Instance.UpdateTips();
                break;
            case (PetMode, PetMode.UPDATE_INHERIT or PetMode.UPDATE_AWAKEN): ShowGrowth(); break;
            case (PetMode, PetMode.UPDATE_RELEASED or PetMode.UPDATE_GOTO_FIGHT):
                // The old choice is dropped before the list is filled, so that the page does not
                // go on with a pet that was just released or sent to fight.
                currentVo = null;
                UpdateAllPet();
                PetView.Instance.UpdateTips();
                break;
            case (PetMode, PetMode.UPDATE_ATTR): UpdateAttr(); break;
            case (PetMode, PetMode.UPDATE_LOCK): UdpateLock(); break;
        }
    }

    /// <summary>The record that the list holds may have been replaced.</summary>
    void ShowGrowth()
    {
        // If no renewed record is found, the page keeps the one it has.
        currentVo = Renewed() ?? currentVo;
        UpdateAdvance();
        UpdateAttr();
    }

    // ---- drawing

    protected override void ShowChosen()
    {
        // UpdateAttr takes the percentage and the skill text from the star row set here. In the
        // reverse order it would show those of the pet chosen before.
        UpdateAdvance();
        UpdateAttr();
        UpdateModel();
    }

    public void UpdateModel() => RoleModel.ShowPet(currentVo);

    public void UpdateAdvance()
    {
        // A pet without a record of its own leaves the panel and the row fields untouched.
        if (currentVo is not { pPet: not null } pet) return;
        curStarVo = pet.sysPetStar;
        curDevourVo = pet.sysPetDvour;
        // The row is found by pet and level together: for a pet at level 7 this asks for level 8.
        nextLevelVo = BaseDataMgr.instance.GetDataById<SysPetLevelValue>(pet.PetId, pPet.level + 1);
        btn_fight.text = Word(PetLogic.GetEmbattlePos(pet.Id) != 0 ? "PetAdvanceView_1200" : "PetAdvanceView_1100");
        lab_star.text = $"×{pPet.star}";
        sp_star.SetCommon(pet.sysPetAwaken?.star ?? "");
        lab_name.SetLiteral(pPet.name);
        lab_fight.Show(pPet.fightPoint);
        // Counts the level rows that the pet's stars already allow. With ten rows at star 1 and
        // ten more at star 2, a pet of star 1 at level 7 reads 7/10. As a count it equals the
        // highest level only while the table has one row for each level from 1.
        int cap = BaseDataMgr.instance.GetItems<SysPetLevelValue>(row => row.id == pet.PetId && row.star <= pPet.star).Count;
        lab_lvl.text = $"Lv. {pPet.level}/{cap}";
        ShowSkills(pet);
        ShowNextLevel();
        UdpateLock();
    }

    void ShowSkills(PetVo pet)
    {
        Show(go_skill1, curStarVo?.skill, PetSkillKind.Star);
        Show(go_skill2, curDevourVo?.skill, PetSkillKind.Devour);
        // An awakening skill is locked while the pet's awakening is below the skill's own level:
        // at awakening 2, a skill of level 3 is locked. If the skill has no row, the comparison
        // with null is false, and it shows as unlocked with level 0.
        gri_skills.Fill<PetSkillItem, PetSkill>([.. PetSkills.OfAwakening(pet.PetId).Select(id =>
        {
            var skill = BaseDataMgr.instance.GetSysSkillBaseVo(id);
            return new PetSkill(id, PetSkillKind.Awaken, pet, (int)(skill?.skill_lvl ?? 0), pPet.awakeLevel < skill?.lvl);
        })]);

        void Show(SceneObject cell, uint[]? skills, PetSkillKind kind)
        {
            // Only the first skill of the row gets a cell; with no row or an empty list the cell
            // is hidden.
            if (skills is [var first, ..]) PetSkillItem.Show(cell, new(first, kind, pet));
            else cell.Active = false;
        }
    }

    void ShowNextLevel()
    {
        // True when the next level needs more stars than the pet has, such as 3 against 2; the
        // notice then replaces the cost while the button stays. At the top level the comparison
        // with null gives false, and notice, cost and button are all hidden.
        bool isHeldBack = nextLevelVo?.star > pPet.star;
        (go_maxStar.Active, go_starCost.Active, btn_upStar.Owner.Active) = (isHeldBack, nextLevelVo != null && !isHeldBack, nextLevelVo != null);
        btn_upStar.text = Word(isHeldBack ? "PetAdvanceView_1300" : "PetAdvanceView_1400");
        // At the top level the old cost text may stay, because its panel is hidden.
        if (nextLevelVo is not { } next) return;
        ulong gold = MeVo.instance.gold;
        lab_upStarCost.text = $"{VoUtils.GetStringValue(gold)}/{VoUtils.GetStringValue(next.gold)}";
        VoUtils.SetLabelColorByEnough(lab_upStarCost, next.gold, (long)gold);
    }

    public void UpdateAttr()
    {
        if (currentVo is not { pPet: not null } pet) return;
        tips_sc.ResetPosition();
        // The star value is in hundredths of a percent, so 1250 reads 12.5%. Dividing by a decimal
        // keeps the fraction.
        lab_radio.text = $"{(curStarVo?.star ?? 0) / 100m:0.##}%";
        // The base values come from the pet's table row, the ones below from its own record.
        Fill(gri_base, (pet.SysPet?.attribute ?? []).Select(static pair => (pair[0], (ulong)pair[1])));
        Fill(gri_attr, pPet.attr.Select(static pair => (pair.key, (ulong)pair.val)));
        (lab_hp.text, lab_def.text, lab_att.text) = (Own(PropertyConst.hp), Own(PropertyConst.def), Own(PropertyConst.att_max));
        // Uses the last skill of the star row, whereas the skill cell shows the first. Without a
        // star row, a skill or its table row the text is empty.
        lab_skill.text = curStarVo?.skill is [.., var last] && BaseDataMgr.instance.GetSysSkillBaseVo(last) is { } skill
            ? $"[c=title]{skill.name}[-] [c=good]Lv. {skill.skill_lvl}[-]: {skill.desc}" : "";
        // Either grid may just have been hidden or shown, so the table has to arrange its parts
        // again.
        tips_tab.repositionNow = true;

        // An attribute that the record lacks counts as 0.
        string Own(PropertyConst id) => (pPet.attr.Find(pair => pair.key == (uint)id)?.val ?? 0).ToString("N0");

        // Gathers the pairs into a list first, as the count decides whether the grid shows at all.
        static void Fill(UIGrid grid, IEnumerable<(uint, ulong)> pairs)
        {
            List<(uint, ulong)> list = [.. pairs];
            grid.Owner.Active = list.Count > 0;
            grid.Fill<PetAttrItem, (uint, ulong)>(list);
        }
    }

    public override void HandleBeforeCloseView()
    {
        // Cancels the waiting repeat, which would otherwise ask for another level after the page
        // has closed.
        EndHold();
        petInheritView.Hide();
        base.HandleBeforeCloseView();
    }
}
