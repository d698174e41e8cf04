/*
 * Shows the artifacts and feeds the chosen one. An entry leaves its wish in goodsid and subtType;
 * Choose turns it into selectedType, once on opening with what is known and again when the first
 * TALENTINFO arrives. Later choices and server messages go through UpdateDetailedInfo, which
 * redraws the page from BloodMode. Feeding only sends a request, and levels and experience change
 * on screen when BloodMode announces them. lastTalentVo, the state that was drawn last, tells a
 * rise from a plain refresh.
 */
namespace Realm.Game.Modules.Bloodline;

/// <summary>The artifacts page of the role window: four things that the bloodline wakes, fed until they rise.</summary>
public sealed partial class ArtifactView : BaseView<ArtifactView>
{
    /// <summary>The level of each artifact from which it is fed with a whole stack.</summary>
    const uint StackLevels = 1101;
    /// <summary>
    /// Types count in steps of this, so TakesStack can turn them into places: 100 is place 0 and
    /// 200 is place 1.
    /// </summary>
    const uint TypeStep = 100;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;
    public override int panelID => Function.Artifacts;

    [Child("prop/grid")]                UIGrid talentGrid;
    [Child("Full")]                     SceneObject fullMark;
    [Child("node1")]                    SceneObject node1;
    [Child("node1/zhanli/zhanli")]      CountUp lab_power;
    [Child("node1/lvl/curlvl")]         UILabel lab_level;
    [Child("node1/lvl/nextlvl")]        UILabel lab_nextLevel;
    [Child("node1/lvl/arrow")]          SceneObject levelArrow;
    [Child("node1/arrs/grid1")]         UIGrid nowGrid;
    [Child("node1/arrs/jiantou")]       SceneObject arrow;
    [Child("node1/arrs/grid2")]         UIGrid nextGrid;
    [Child("node1/tip")]                UILabel lab_tip;
    [Child("node1/lvl/expSli/forbg")]   UISprite preview;
    [Child("node1/lvl/expSli/for")]     SliderMove bar;
    [Child("node1/lvl/expSli/desc")]    UILabel lab_bar;
    [Child("node1/cost")]               UIGrid costGrid;
    [Child("node1/levelUp")]            Button btn_levelUp;
    [Child("node1/levelUp/hhhd")]       SceneObject levelUpDot;

    uint selectedType = TypeStep;
    /// <summary>What is fed next, and what was fed last.</summary>
    uint CurGoodsId, lastSelectId;
    /// <summary>What an entry has asked for: a food or a book, and a tab.</summary>
    uint goodsid;
    int subtType;
    TalentVo? lastTalentVo;
    /// <summary>
    /// True from opening until the first TALENTINFO or the player's own choice of a tab. While it
    /// is true, Choose keeps the entry's wish, because it will run once more.
    /// </summary>
    bool isInit;

    static BloodMode Mode => BloodMode.Instance;

    TalentVo Now => Mode.GetCurTalentVo(selectedType);
    TalentVo Next => Mode.GetNextTalentVo(selectedType);

    /// <param name="type">The place of a tab behind the first, or 0 for none.</param>
    public void OpenView(uint goodsid, int type)
    {
        this.goodsid = goodsid;
        if (type != 0) subtType = type;
        OpenView();
    }

    public override void Init()
    {
        btn_levelUp.onClick = OnLevelUp;
        InitSkills();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(GoodsMode.Instance, GoodsUpdated);
        Listen(RoleSkillModel.Instance, SkillsUpdated);
    }

    public override void HandleAfterOpenView()
    {
        isInit = true;
        BloodControl.Instance.SendTalentInfo();
        // Before Choose, which may open a skill that was asked for; afterwards it would hide that
        // skill again.
        HideSkill();
        Choose();
    }

    public override void DataUpdated(object sender, int code)
    {
        switch (code)
        {
            // Only now it is known which can rise.
            case BloodMode.TALENTINFO when isInit:
                // Cleared before Choose, so that this run drops the wish once it is used and later
                // TALENTINFO messages only refresh the page.
                isInit = false;
                Choose();
                break;
            case BloodMode.TALENTUPLEVEL: UpdateDetailedInfo(isLevelUp: true); break;
            case BloodMode.TALENTINFO or BloodMode.TALENTEXP or BloodMode.BLOOD_SKILL or BloodMode.INFO or BloodMode.UPLEVEL:
                UpdateDetailedInfo(isLevelUp: false);
                break;
        }
    }

    /// <summary>
    /// The bag bears on the dots, the food and the skills; level, attributes and model do not
    /// depend on it and are left alone.
    /// </summary>
    void GoodsUpdated(object sender, int code)
    {
        if (code != GoodsMode.UPDATE_GOODS) return;
        UpdateTalentInfo();
        UpdateCostInfo();
        UpdateSkillGrid();
    }

    // ---- the artifacts

    /// <summary>The one that was asked for, else the first that can rise, else the first.</summary>
    void Choose()
    {
        var types = Mode.GetTalentTypes();
        BloodSkillVo? asked = null;
        // With four types, 1 to 3 pick a tab, while 0 and 4 leave the choice open.
        uint chosen = subtType > 0 && subtType < types.Count ? types[subtType] : 0;
        if (goodsid != 0)
        {
            // The item is sought among the foods first and only then among the skills' materials;
            // a skill that is found brings its artifact with it. If it is neither, the tab that
            // was asked for still counts.
            uint feeds = types.Find(type => Mode.GetCurTalentVo(type).talent?.material.Contains(goodsid) == true);
            asked = feeds != 0 ? null : types.Select(type => Mode.GetBloodSkillByMaterial(goodsid, (int)type)).FirstOrDefault(static skill => skill != null);
            chosen = feeds != 0 ? feeds : asked?.type ?? chosen;
        }
        // Skipped when an item was asked for: one that fits nowhere leads to the first artifact,
        // not to one that can rise.
        if (chosen == 0 && goodsid == 0) chosen = types.Find(static type => Mode.CanUpgradeTalent((int)type));
        selectedType = chosen != 0 ? chosen : types.FirstOrDefault(TypeStep);
        // Otherwise the level of this artifact would be compared with that of the one shown
        // before.
        lastTalentVo = null;
        UpdateDetailedInfo(isLevelUp: false);
        if (asked != null) OpenNode(Skill, true, asked);
        // While the first answer is awaited, the wish is kept for the second run.
        if (!isInit) (goodsid, subtType) = (0, 0);
    }

    void OnChange(uint type)
    {
        if (type == selectedType) return;
        selectedType = type;
        // From here on the player chooses, also if the entry's wish still waits for an answer.
        (isInit, goodsid, subtType, lastTalentVo) = (false, 0, 0, null);
        OpenNode(Talent, false, null);
        UpdateDetailedInfo(isLevelUp: false);
    }

    void UpdateTalentInfo() => talentGrid.Fill<TalentItem, uint>(Mode.GetTalentTypes(), OnChange);

    void UpdateDetailedInfo(bool isLevelUp)
    {
        UpdateTalentInfo();
        UpdateSkillGrid();
        var (now, next) = (Now, Next);
        // Tabs and skills are drawn by now; without a row for the artifact there is nothing more
        // to show, and lastTalentVo stays as it was.
        if (now.talent == null) return;
        // The level-up message alone is not enough: there must be an earlier drawing, and the
        // level must differ from it. A feeding that adds only experience moves the bar and nothing
        // else.
        bool rose = isLevelUp && lastTalentVo != null && lastTalentVo.curLvl != now.curLvl;
        ShowModel(now, rose);
        ShowLevel(now, next, rose);
        ShowAttributes(now, next);
        UpdateTip(now, next);
        UpdateCostInfo();
        ShowBar(now, next, isLevelUp);
        // Last, because ShowModel and ShowBar still compare with the state before.
        lastTalentVo = now;
    }

    void ShowLevel(TalentVo now, TalentVo next, bool rose)
    {
        // At level 0 the experience has to reach the next row's cost before the artifact can be
        // woken: 100 of 100 is full, 99 is not. Without a next row the comparison with null gives
        // false. OnLevelUp tests the same before it asks for the waking, so caption and action
        // have to change together.
        bool asleep = now.curLvl == 0, isFull = asleep && now.exp >= next.talent?.exp;
        lab_level.text = asleep ? Word("ArtifactView_1600") : Word("ArtifactView_1400", now.curLvl);
        lab_nextLevel.text = asleep || next.isFull ? "" : Word("ArtifactView_1900", next.curLvl);
        levelArrow.Active = lab_nextLevel.text.Length > 0;
        btn_levelUp.text = Word(isFull ? "ArtifactView_2000" : asleep ? "ArtifactView_1500" : TakesStack(now) ? "ArtifactView_1700" : "ArtifactView_1800");
        btn_levelUp.Owner.Active = !next.isFull;
        levelUpDot.SetActive_EX(Mode.CanUpgradeTalent((int)selectedType));
        fullMark.Active = next.isFull && now.isActive;
        if (rose) levelFlash.Play(LevelFlash, FlashSeconds);
    }

    /// <summary>
    /// The setting's first row holds one level for each artifact: type 300 reads place 300 / 100 -
    /// 1 = 2. A missing number counts as 0, so a whole stack is fed from the start.
    /// </summary>
    bool TakesStack(TalentVo now) =>
        now.curLvl >= (BaseDataMgr.instance.GetDataById<SysMiscClient>(StackLevels)?.num.FirstOrDefault()?.ElementAtOrDefault((int)(selectedType / TypeStep) - 1) ?? 0);

    void ShowAttributes(TalentVo now, TalentVo next)
    {
        // A sleeping or inactive artifact keeps its rows, but with the amount set to zero: [5,
        // 300] is shown as [5, 0].
        var rows = now.talent!.attribute;
        // Asleep, it gives nothing yet.
        uint[][] given = now.curLvl < 1 || !now.isActive ? [.. rows.Select(static row => (uint[])[row[0], 0])] : rows;
        nowGrid.Fill<AttributeItem, uint[]>(given);
        nextGrid.Fill<AttributeItem, uint[]>(next.talent?.attribute ?? []);
        (nextGrid.Owner.Active, arrow.Active) = (!next.isFull, !next.isFull);
        // Reckoned from the rows as they are shown, so the zeros count here, too.
        lab_power.Show(GoodsConst.CalcFightPointByArr(given));
    }

    void UpdateTip(TalentVo now, TalentVo next)
    {
        // The blood level that is missing: for an inactive artifact the one that unlocks it,
        // otherwise the one that the next level demands. With CurLevel 12 and an update of 15 it
        // is the row of 15; with CurLevel 15 it is null, and the tip is empty.
        var blood = !now.isActive ? Mode.GetUnlockTalentBlood(selectedType)
            : next.isFull || Mode.CurLevel >= next.talent!.update ? null : Mode.GetBloodVoByLvl((int)next.talent.update);
        // Has to agree with the refusals in OnLevelUp, which test for activity and blood level on
        // their own.
        btn_levelUp.onlyRefuses = blood != null;
        lab_tip.text = blood == null ? "" : Word(now.isActive ? "BloodView_200" : "ArtifactView_1000", Word("ArtifactView_1100", blood.name, blood.s_level));
    }

    // ---- feeding

    void OnLevelUp(SceneObject go)
    {
        var (now, next) = (Now, Next);
        // The order counts: next.talent is read only after isFull is ruled out, and an inactive
        // artifact is refused for that reason before any other.
        string? refusal = !now.isActive ? "ArtifactView_2200" : next.isFull ? "BloodTalentView_300"
            : Mode.CurLevel < next.talent!.update ? "BloodTalentView_400" : null;
        // Past the refusals, a sleeping artifact with enough experience is woken without food.
        // Otherwise, food that is not in the bag leads to the window that shows how to get it, and
        // only food that is there is sent.
        if (refusal != null) MessageManager.Show(Word(refusal));
        else if (now.curLvl == 0 && now.exp >= next.talent!.exp) BloodControl.Instance.RequestBloodTalentUnblock(selectedType);
        else if (GoodsMode.Instance.getGoodsCountInBag(CurGoodsId) == 0) GoodsGuideToGetView.Instance.OpenTheView(CurGoodsId);
        else
        {
            // The last number is 1 for a whole stack and 0 for a single piece.
            BloodControl.Instance.SendTalentUpLevel(selectedType, CurGoodsId, TakesStack(now) ? (byte)1 : (byte)0);
            // Starts with the request and does not wait for the answer.
            FlyToBar();
        }
    }

    void UpdateCostInfo()
    {
        var foods = Now.talent?.material ?? [];
        // Owned food goes first: the one asked for, then the one fed last, then the first in the
        // list that is in the bag. If foods are 11, 12 and 13, 12 was fed last and only 13 is
        // left, it is 13. With none left it is 11, so that the button still has a food to lead to.
        bool Has(uint food) => GoodsMode.Instance.getGoodsCountInBag(food) > 0;
        // What an entry has asked for is fed on, too, after the first bite.
        CurGoodsId = lastSelectId = foods.Contains(goodsid) && Has(goodsid) ? goodsid
            : foods.Contains(lastSelectId) && Has(lastSelectId) ? lastSelectId
            : foods.FirstOrDefault(Has, foods.FirstOrDefault());
        // After the choice, because each FoodItem marks itself by comparing with CurGoodsId.
        costGrid.Fill<FoodItem, uint>(foods);
        PreShowProgress();
    }

    void ChooseFood(uint food)
    {
        // Set directly and not through UpdateCostInfo, which passes over food that is not in the
        // bag and would put another in its place.
        CurGoodsId = lastSelectId = food;
        costGrid.Fill<FoodItem, uint>(Now.talent?.material ?? []);
        PreShowProgress();
    }

    public override void OnReturn()
    {
        // The button is hidden when there is no further level, and the key must not press it then.
        if (btn_levelUp.Owner.Active) btn_levelUp.PressByKey();
    }

    /// <summary>
    /// The wish and the comparison end with the window, while lastSelectId stays, so the next
    /// opening goes on with the same food if there is some left.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        (goodsid, subtType, lastTalentVo) = (0, 0, null);
        base.HandleBeforeCloseView();
    }

    // ---- entries

    sealed class TalentItem : UIEntry<uint>
    {
        [Child("on")]    SceneObject on;
        [Child("icon")]  UISprite icon;
        [Child("name")]  UILabel title;
        [Child("level")] UILabel level;
        [Child("hhhd")]  SceneObject dot;

        protected override void Show()
        {
            var now = Mode.GetCurTalentVo(data);
            // Read from the view when the row is drawn, so the tabs have to be filled again after
            // selectedType changes.
            on.Active = data == Instance.selectedType;
            icon.spriteName = now.talent?.icon + (on.Active ? "_1" : "");
            title.text = now.talent?.name ?? "";
            // An active artifact shows its level, an inactive one in red the blood level that
            // unlocks it, or an empty place in that text if no such level is found.
            level.text = now.isActive ? Word("ArtifactView_2300", now.curLvl)
                : ColorConst.Red2Text(Word("BloodTalentView_100", Mode.GetUnlockTalentBlood(data) is { } blood ? Word("ArtifactView_1100", blood.name, blood.s_level) : ""));
            dot.SetActive_EX(Mode.ShowTalentHHHD((int)data));
        }
    }

    sealed class AttributeItem : UIEntry<uint[]>
    {
        [Child("prefix")] UILabel title;
        [Child("value")]  UILabel value;

        protected override void Show()
        {
            VoUtils.GetAttr3(data, out string name, out string amount);
            (title.text, value.text) = (name, amount);
        }
    }

    sealed class FoodItem : UIEntry<uint>
    {
        [Child("cell")] ItemContainer cell;
        [Child("on")]   SceneObject on;
        [Child("add")]  Button add;

        /// <summary>
        /// Set once for the row; data is read at the press, so a row that was filled with another
        /// food leads to the right one.
        /// </summary>
        protected override void Init() => add.onClick = _ => GoodsGuideToGetView.Instance.OpenTheView(data);

        protected override void Show()
        {
            uint count = GoodsMode.Instance.getGoodsCountInBag(data);
            cell.Show(data);
            cell.setItemCount(count, false, true);
            (cell.isCanShowTips, cell.onClick) = (false, _ => Instance.ChooseFood(data));
            (on.Active, add.Owner.Active) = (data == Instance.CurGoodsId, count == 0);
        }
    }
}
