/*
 * Fills the panel of the chosen skill and shows what its next step costs. UpdateSelectSkillInfo is
 * the way in: it stores the item in m_curSkillItem, writes the texts, lays out the level rows
 * through SetDescByGroup and picks showSkillVo, the row whose needs are shown. SetNeedTipsState
 * then switches the need fields on or off, and ShowNeeds fills them if there is a next step. Two
 * side boxes tell of the evolution and offer the missing goods for sale. Delayed calls can outlast
 * the choice, so they check m_curSkillItem again.
 */
namespace Realm.Game.Modules.Skills.Book;

// The chosen skill: what it does, its levels, and what the next one needs.
public sealed partial class RoleSkillLearnView
{
    const uint FlashEffect = 10048;
    const int RowGap = 5, EvolvingLevel = 5;
    /// <summary>
    /// The colour waits longer than the flash, so the row changes while the effect is already
    /// playing.
    /// </summary>
    const float FlashDelay = 0.1f, ColourDelay = 0.4f, FlashSeconds = 1;

    [Child("go_none")]                            SceneObject go_none;
    [Child("skillTips")]                          SceneObject skillTips;
    [Child("skillTips/evolveSkillInfoTips")]      SceneObject evolveSkillInfoTips;
    [Child("skillTips/note")]                     SceneObject note;
    [Child("skillTips/skillCostBuyTips")]         SceneObject skillCostBuyTips;
    [Child("skillTips/others/bg/mask")]           Button mask;
    [Child("skillTips/cost")]                     UIGrid costGrid;
    [Child("skillTips/cost/1")]                   SceneObject cost1;
    [Child("skillTips/cost/2")]                   SceneObject cost2;
    [Child("skillTips/cost/1/num")]               UILabel costNum1;
    [Child("skillTips/cost/2/num")]               UILabel costNum2;
    [Child("skillTips/btn_upgrade")]              Button btn_upgrade;
    [Child("skillTips/btn_upgrade/label")]        UILabel lab_upgrade;
    [Child("skillTips/lab_skillName")]            UILabel lab_skillName;
    [Child("skillTips/scrollview_desc")]          UIScrollView scv_desc;
    [Child("skillTips/scrollview_desc/lab_desc")] UILabel lab_desc;
    [Child("skillTips/lab_levelNeed")]            UILabel lab_levelNeed;
    [Child("skillTips/lab_preSkill")]             UILabel lab_preSkill;
    [Child("skillTips/lab_cost")]                 UILabel lab_costMp;
    [Child("skillTips/lab_cd")]                   UILabel lab_cd;
    [Child("skillTips/lab_fight")]                UILabel lab_fight;
    [Child("skillTips/sp_skillIcon")]             UISprite sp_skillIcon;
    [Child("skillTips/lab_level")]                UILabel lab_level;
    [Child("skillTips/go_maxLevel")]              SceneObject go_maxLevel;
    [Child("skillTips/lab_starNeed")]             UILabel lab_starNeed;
    [Child("skillTips/scrollview")]               UIScrollView scv_scrollview;
    [Child("skillTips/lab_tips")]                 UILabel lab_tips;

    /// <summary>
    /// Handles of the delayed calls that MoveScrollview has started.
    /// </summary>
    readonly List<int> flashes = [];
    /// <summary>
    /// firstRow is where the row of level 1 lies; rowsAtRest is the scroll position from which
    /// MoveScrollview measures.
    /// </summary>
    Vector3 firstRow, rowsAtRest;

    void ShowDetails(bool shown)
    {
        (skillTips.Active, go_none.Active) = (shown, !shown);
        // Nothing may be chosen yet.
        m_curSkillItem?.ChangeSelectState(shown);
    }

    public void UpdateSelectSkillInfo(SkillItem skillItem, bool setColor, bool showEffect, bool ShowTips)
    {
        var (skill, learned) = (skillItem.SkillVo, skillItem.IsLearn);
        // Has to be read before m_curSkillItem is replaced. Another level of the same group keeps
        // the scroll position, and so does the very first choice.
        bool resposition = m_curSkillItem != null && m_curSkillItem.SkillVo.skill_group != skill.skill_group;
        m_curSkillItem?.ChangeSelectState(false);
        m_curSkillItem = skillItem;
        // An open panel stays open even without ShowTips. A closed one stays closed and its item
        // unmarked, though the texts below are still filled.
        ShowDetails(ShowTips || skillTips.Active);

        lab_costMp.text = skill.active
            ? Word("RoleSkillLearnView_200") + Model.GetCostTypeById(skill.need_type, skill.need_value)
            : Word("RoleSkillLearnView_300");
        lab_cd.text = skill.active
            ? $"{Word("RoleSkillLearnView_400")}: {RoleSkillModel.Cooldown(skill)}"
            : Word("RoleSkillLearnView_500");
        (lab_skillName.text, lab_desc.text, lab_fight.text) = (skill.name, skill.desc1, skill.extra_fight_point.ToString());
        scv_desc.ResetPosition();
        sp_skillIcon.SetSkillIcon(skill.icon);
        lab_level.text = Model.GetLevelDesc(skill, learned);
        // A skill not yet learned counts as one level lower: at level 1 it passes 0, so no row is
        // taken as reached.
        SetDescByGroup(skill.skill_group, learned ? skill.skill_lvl : skill.skill_lvl - 1, resposition, setColor, skill, showEffect);

        // An evolution goes before the next level. A learned skill points to its next row, an
        // unlearned one to itself, since learning it is the next step. No row means that the
        // highest level is reached.
        showSkillVo = skill.evolve != 0 ? RoleSkillModel.Row(skill.evolve) : learned ? RoleSkillModel.Row(skill.next) : skill;
        // Switches both cost cells on, so it has to run before ShowNeeds, which hides those
        // without a cost.
        SetNeedTipsState(showSkillVo == null);
        UpdateEvolveSkillInfoTips(skill);
        UpdateSkillCostBuyTips(skill);
        // ShowNeeds writes these two just when they apply; uncleared, they would keep the words of
        // the skill before.
        lab_starNeed.text = lab_preSkill.text = "";
        if (showSkillVo != null) ShowNeeds(showSkillVo, learned);
    }

    void ShowNeeds(SysSkillBaseVo target, bool learned)
    {
        if (target.star != 0) lab_starNeed.text = Need("RoleSkillLearnView_800", Model.Star >= target.star, $"{Model.Star}/{target.star}");
        // The skill required before this one matters until it is learned; afterwards the line
        // stays empty.
        if (!learned && RoleSkillModel.Row(target.pre) is { } before)
            lab_preSkill.text = Need("RoleSkillLearnView_900", Model.CheckSkillIsOwner(before), $"{before.name} Lv. {before.skill_lvl}");
        UpdateTips(target.evolve);
        // A step may need fewer than two kinds of goods; a missing entry arrives as null and hides
        // its cell.
        ShowCost(target.consume.ElementAtOrDefault(0), cost1, costNum1);
        ShowCost(target.consume.ElementAtOrDefault(1), cost2, costNum2);
        costGrid.Reposition();
        bool reached = RoleSkillModel.IsInReach(target);
        // Changes the look alone; the button still takes clicks.
        btn_upgrade.background?.grey = !reached;
        lab_levelNeed.text = target.transfer == 0
            ? Need("RoleSkillLearnView_1300", reached, target.lvl + Word("RoleSkillLearnView_1400"))
            : Need("RoleSkillLearnView_1000", reached,
                $"【{target.transfer}{Word("RoleSkillLearnView_1100")}{target.lvl}{Word("RoleSkillLearnView_1200")}");
    }

    static string Need(string caption, bool met, string text) => $"[bea98e]{Word(caption)}[-]{Judged(met, text)}";
    /// <summary>
    /// GetColorByBool supplies a format string, into which the text is set.
    /// </summary>
    static string Judged(bool met, string text) => string.Format(Model.GetColorByBool(met), text);

    void ShowCost(uint[]? row, SceneObject cell, UILabel number)
    {
        // An entry is goods and count; a shorter one counts as no cost.
        cell.Active = row is { Length: >= 2 };
        if (row is [var goods, var count, ..]) SetCostItemInfo(goods, RoleSkillModel.Owned(goods), count, cell, number);
    }

    public void SetCostItemInfo(uint goodsId, uint ownerCount, uint count, SceneObject obj, UILabel itemNum)
    {
        obj.Find("item")!.Get<ItemContainer>()!.Show(goodsId, 1);
        itemNum.text = Judged(ownerCount >= count, $"{VoUtils.GetStringValue(ownerCount)}/{count}");
        var more = obj.Find("Sprite")!;
        // Having exactly enough will do: 5/5 counts as met, while 4/5 shows the button that leads
        // to the sources.
        more.Active = ownerCount < count;
        more.GetOrAdd<Button>().onClick = _ => GoodsGuideToGetView.Instance.OpenTheView(goodsId);
    }

    public void SetNeedTipsState(bool isMax)
    {
        lab_levelNeed.Owner.Active = btn_upgrade.Owner.Active = lab_starNeed.Owner.Active = lab_tips.Owner.Active = !isMax;
        cost1.Active = cost2.Active = !isMax;
        go_maxLevel.Active = isMax;
    }

    public void UpdateTips(int elv)
    {
        lab_tips.text = Word(elv != 0 ? "RoleSkillLearnView_1700" : "RoleSkillLearnView_1600");
        lab_upgrade.text = Word(elv != 0 ? "RoleSkillLearnView_1900" : "RoleSkillLearnView_1800");
    }

    // ---- its levels

    SceneObject? LevelRow(int level) => scv_scrollview.Owner.Find((level - 1).ToString());
    /// <summary>
    /// Throws if the path or its label is missing, so the names in the layout have to match.
    /// </summary>
    static UILabel Label(SceneObject parent, string path) => parent.Find(path)!.Get<UILabel>()!;

    public void SetDescByGroup(uint group, int level, bool resposition, bool setColor, SysSkillBaseVo baseSkillVo, bool showEffect)
    {
        var levels = LevelsOf(group);
        var place = firstRow;
        // Stops at the first level without a row in the layout, so rows need names without gaps.
        // Row "0" belongs to level 1.
        for (int i = 1; LevelRow(i) is { } row; i++)
        {
            var skill = levels.Find(skill => skill.skill_lvl == i);
            row.Active = skill != null;
            if (skill == null) continue;
            var label = Label(row, "lab_upgradeTips");
            // Without setColor the row of the level just reached is held back in its old colour,
            // and MoveScrollview colours it later. At level 3, row 3 gets false and all others
            // true.
            label.text = Model.GetSkillDescByGroup(skill, level, setColor || level != i);
            row.LocalPosition = place;
            // The height is read after the text is set, because it depends on the lines. Heights
            // of 20 and 40 put the rows at 0, -25 and -70 below the first.
            place.Y -= RowGap + label.height;
        }
        // A change of group goes to the top and leaves out the flash, even if one was asked for.
        if (resposition) scv_scrollview.ResetPosition();
        else if (showEffect) MoveScrollview(baseSkillVo);
    }

    /// <summary>Brings the row of a new level into view; it flashes and takes its colour.</summary>
    public void MoveScrollview(SysSkillBaseVo skillVo)
    {
        int level = skillVo.skill_lvl;
        if (LevelRow(level) is not { } row) return;
        var label = Label(row, "lab_upgradeTips");
        // Takes all rows to be as high as this one. At level 6 with height 30 and a view of 150,
        // 180 is too much, so the list moves by (180 + 25) / 2 = 102.5.
        if (level * label.height > scv_scrollview.panel.GetViewSize().Y)
            scv_scrollview.SpringTo(rowsAtRest + new Vector3(0, (label.height * level + RowGap * (level - 1)) / 2, 0));
        flashes.Add(Main.Session.After(FlashDelay, () => CreateEffect(FlashEffect, row, true)));
        flashes.Add(Main.Session.After(ColourDelay, () =>
        {
            // By now another skill may be chosen, and its texts stand in the same rows; writing
            // then would put a foreign line among them.
            if (m_curSkillItem?.SkillVo.skill_group == skillVo.skill_group) label.text = Model.GetSkillDescByGroup(skillVo, level, true);
        }));
    }

    /// <summary>
    /// Does nothing if the parent has no "flash" node with a slot; without autoDestory the effect
    /// has no end.
    /// </summary>
    public void CreateEffect(uint id, SceneObject effectParent, bool autoDestory) =>
        effectParent.Find("flash")?.Get<EffectSlot>()?.Play(id.ToString(), autoDestory ? FlashSeconds : float.PositiveInfinity);

    // ---- the boxes beside it

    public void UpdateEvolveSkillInfoTips(SysSkillBaseVo skillVo)
    {
        evolveSkillInfoTips.Active = skillVo.desc2.Length > 0;
        note.Active = !evolveSkillInfoTips.Active;
        Label(note, "text").text = Word(skillVo.active ? "RoleSkillLearnView.OfActives" : "RoleSkillLearnView.OfPassives");
        // Puts 5 in place of the last digit of the id: 1203 leads to 1205. If there is no such
        // row, the skill stands for itself. Name and icon come from that row, the description from
        // the skill.
        var evolving = RoleSkillModel.Row(skillVo.id - skillVo.id % 10 + EvolvingLevel) ?? skillVo;
        Label(evolveSkillInfoTips, "lab_skillName").text = evolving.name;
        Label(evolveSkillInfoTips, "skillDesc").text = skillVo.desc2;
        evolveSkillInfoTips.Find("sp_skillIcon")!.Get<UISprite>()!.SetSkillIcon(evolving.icon);
    }

    public void UpdateSkillCostBuyTips(SysSkillBaseVo skillVo)
    {
        bool affordable = Model.CheckConsumeIsCanBuy(skillVo);
        // Assigns and tests at once: the box is shown, and filled below, if the skill can be
        // bought or evolves.
        if (!(skillCostBuyTips.Active = affordable || skillVo.evolve != 0)) return;
        var grid = skillCostBuyTips.Find("cost")!;
        foreach (var old in grid.Children) old.Active = false;
        int shown = 0;
        // Lists the goods for the next step if they can be bought, otherwise those for the
        // evolution; a missing row gives an empty list.
        foreach (var cost in (affordable ? Model.TargetOf(skillVo) : RoleSkillModel.Row(skillVo.evolve))?.consume ?? [])
        {
            // Goods that the shop does not offer are left out.
            if (cost is not [var goods, ..] || MallMode.Instance.GetLimitGoodsFromAll(goods, true) is not { } offer) continue;
            if (affordable && offer.moneyType != RoleSkillModel.BookMoney) continue;
            // shown counts listed offers alone, so a skipped one leaves no gap between the rows.
            var row = Made(grid, grid.Children[0], shown++);
            (Label(row, "name").text, Label(row, "price").text) = (offer.name, $"{offer.price:#,0}");
            row.Find("price/icon")!.Get<UISprite>()!.SetItemIcon(VoUtils.GetMoneyIcon(offer.moneyType));
            row.Find("item")!.Get<ItemContainer>()!.Show(goods, 1);
            row.Find("btn_buy")!.Get<Button>()!.onClick = _ => Buy(offer);
        }
        skillCostBuyTips.Find("none")!.Active = shown == 0;
        grid.Get<UIGrid>()!.Reposition();
    }

    static void Buy(PLimitGoods offer)
    {
        // For an offer that is always on sale, a count of 0 does not mean sold out.
        if (offer.saleType != MallMode.AlwaysOnSale && offer.count == 0) MessageManager.Show(Word("RoleSkillLearnView_1500"));
        else MallMode.Instance.ApplyBuyGoods(0, offer.id, 1);
    }
}
