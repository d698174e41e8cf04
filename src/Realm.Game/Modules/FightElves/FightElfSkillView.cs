/*
 * Has two tabs: a book of all skills by type, and the elf's own skills with a panel for raising
 * one. The button of a SkillItem calls UpdateUpView, which keeps the skill and the step to its
 * next level in curVo and curUpVo. Upgrade sends that step, and Upgraded moves the panel on by one
 * level. Changes in FightElfMode refill the elf's tab through UpdateHandler.
 */
namespace Realm.Game.Modules.FightElves;

/// <summary>What the elf can do, what the next level of it takes, and the book of all that an elf can learn.</summary>
public sealed class FightElfSkillView : FightElfPage<FightElfSkillView>
{
    const int Types = 3;
    const string Success = "10070";

    [Child("togs/0")]                        UIToggle tog_book;
    [Child("togs/1")]                        UIToggle tog_elf;
    [Child("togs/1/tips")]                   SceneObject tips;
    [Child("go_skill")]                      SceneObject go_skill;
    [Child("go_skill/scrollview/grid")]      UIGrid grid_skill;
    [Child("go_group")]                      SceneObject go_group;
    [Child("go_group/grid_group")]           SceneObject kinds;
    [Child("go_group/scrollview/grid")]      UIGrid grid_group;
    [Child("go_group/none")]                 SceneObject none;
    [Child("go_group/go_upSkill")]           SceneObject go_upSkill;
    [Child("go_group/go_upSkill/now")]       SceneObject now;
    [Child("go_group/go_upSkill/next")]      SceneObject next;
    [Child("go_group/go_upSkill/num")]       UILabel lab_num;
    [Child("go_group/go_upSkill/fight")]     UILabel lab_fight;
    [Child("go_group/go_upSkill/btn_up")]    Button btn_up;
    [Child("go_group/go_upSkill/btn_close")] Button btn_closeUp;
    [Child("effect")]                        EffectSlot titleEffect;

    /// <summary>
    /// Read from the table on first use and then kept for as long as the view lives.
    /// </summary>
    List<SysSoulSkill> skillList => field ??= BaseDataMgr.instance.GetDataListByType<SysSoulSkill>();
    int curType = 1;
    SysSkillBaseVo? curVo;
    SysSoulSkillUp? curUpVo;

    /// <summary>
    /// An id of 0 stands for no skill, as in the next of a highest level, and is not looked up.
    /// </summary>
    static SysSkillBaseVo? SkillOf(long id) => id == 0 ? null : BaseDataMgr.instance.GetDataById<SysSkillBaseVo>(id);

    public override void Init()
    {
        // Both toggles share a handler that reads both values, so the order in which they report
        // makes no difference.
        tog_book.onChange = tog_elf.onChange = _ => (go_skill.Active, go_group.Active) = (tog_book.value, tog_elf.value);
        for (int i = 1; i <= Types; i++)
        {
            // A copy for each handler: i itself would be 4 for all of them once the loop is over.
            int type = i;
            FindInChild<UIToggle>("go_skill/grid_group/" + i)!.onChange = on => { if (on) ShowBook(type); };
        }
        btn_up.onClick = _ => Upgrade();
        btn_closeUp.onClick = _ => CloseUpView();
        go_upSkill.ClosesOnEscape(CloseUpView);
    }

    public override void RegisterUpdateHandler() => Listen(FightElfMode.Instance, UpdateHandler);

    public override void HandleAfterOpenView()
    {
        go_upSkill.Active = false;
        tog_elf.ForceOn();
        // Set without notice, since ShowBook(1) follows and keeps curType in step with the toggle.
        FindInChild<UIToggle>("go_skill/grid_group/1")!.Set(true, notify: false);
        ShowBook(1);
        UpdateGroupInfo();
    }

    void UpdateHandler(object sender, int code)
    {
        // Skills fill the list, while worn pieces and power decide whether a step is met, so a
        // change in any of them redraws the tab.
        if (code is FightElfMode.UPDATE_COMBINE or FightElfMode.UPDATE_SKILL or FightElfMode.UPDATE_PUTON or FightElfMode.UPDATE_FIGHT) UpdateGroupInfo();
    }

    public override void HandleBeforeCloseView()
    {
        FightElfView.Instance.SetMainVisible(true);
        base.HandleBeforeCloseView();
    }

    // ---- the book

    void ShowBook(int type)
    {
        curType = type;
        UpdateInfo();
    }

    /// <summary>
    /// Rows without skills have to be left out, because BookItem reads the last entry of the array
    /// and would fail on an empty one.
    /// </summary>
    void UpdateInfo() => grid_skill.Fill<BookItem, SysSoulSkill>(skillList.FindAll(row => row.type == curType && row.skill.Length > 0));

    // ---- the elf

    void UpdateGroupInfo()
    {
        // Sorted so that equal types stand together: worn types 2, 1, 2 show as 1, 2, 2, and the
        // three places left over get the sign ending in h. Sorting makes a new array and leaves
        // the role's live list as it is.
        int[] types = [.. FightElfMode.Worn.Select(piece => piece.EquipRow?.job ?? 0).Order()];
        for (int i = 0; i < FightElfMode.Places; i++)
            kinds.Find(i.ToString())!.Get<UISprite>()!.spriteName = "zl_sx_" + (i < types.Length ? types[i] : "h");
        var skills = Elf.GetCurElfNum();
        none.Active = skills.Count == 0;
        tips.Active = Elf.CanSkillUp;
        grid_group.Fill<SkillItem, SysSkillBaseVo>(skills, UpdateUpView);
    }

    void CloseUpView() => go_upSkill.Active = false;

    void UpdateUpView(SysSkillBaseVo curVo)
    {
        // Needs both the row of the next level and the step that leads to it. Without either the
        // panel closes with a message, which is also how it ends after a skill has risen to its
        // highest level.
        if (SkillOf(curVo.next) is not { } better || FightElfMode.StepTo(curVo.next) is not { } step)
        {
            go_upSkill.Active = false;
            MessageManager.Show(Word("FightElfSkillView_200"));
            return;
        }
        (this.curVo, curUpVo, go_upSkill.Active) = (curVo, step, true);
        int count = FightElfMode.CountFor(step);
        uint needed = FightElfMode.CountNeeded(step);
        // The array holds count, colour and star. With 4, 5, 3 the step asks for four pieces of
        // its type that have a colour above 5, or colour 5 and at least 3 stars. CountFor reads it
        // in the same way, and the two must stay alike, or the text would not match the count.
        var (color, star) = step.eqip is [_, var first, var second, ..] ? (first, second) : default;
        // A star of 0 sets no demand, so the wording without stars is used.
        lab_num.text = Word(star == 0 ? "FightElfSkillView_300" : "FightElfSkillView_350", needed, ColorUtils.GetColorLanguage((int)color, true), star, step.desc,
            $"{(count < needed ? "[c=bad]" : "[c=good]")}{count}/{needed}[-]");
        lab_fight.text = Word("FightElfSkillView_400", step.power, $"{(Elf.fightpoint < step.power ? "[c=bad]" : "[c=good]")}{CommonPart.Amount(Elf.fightpoint)}[-]");
        btn_up.onlyRefuses = !Elf.IsMet(step);
        UdpateUpSkillInfo(now, curVo);
        UdpateUpSkillInfo(next, better);
    }

    static void UdpateUpSkillInfo(SceneObject go, SysSkillBaseVo vo)
    {
        go.Find("lvl")!.Get<UILabel>()!.text = Word("FightElf.Level", vo.skill_lvl);
        go.Find("name")!.Get<UILabel>()!.text = vo.name;
        go.Find("desc")!.Get<UILabel>()!.text = vo.desc;
        go.Find("icon")!.Get<UISprite>()!.SetSkillIcon(vo.icon);
    }

    void Upgrade()
    {
        // Asked again at the click, because worn pieces or power may have changed since the panel
        // was filled.
        if (curUpVo == null || !Elf.IsMet(curUpVo)) MessageManager.Show(Word("FightElfSkillView_100"));
        else FightElfControl.Instance.Send_13_40(curUpVo.id, Opening.Guard(Upgraded));
    }

    /// <summary>The view follows the skill to its new level.</summary>
    void Upgraded()
    {
        titleEffect.Play(Success, 1.5f);
        // curVo is still the row of the old level here, so its next is the level just reached:
        // after a rise from 3 to 4 the panel shows 4 and 5.
        if (curVo != null && SkillOf(curVo.next) is { } risen) UpdateUpView(risen);
    }

    /// <summary>So many signs of a type.</summary>
    static void ShowKinds(UIGrid grid, uint count, string sprite)
    {
        // The grid is laid out once, after all signs have their sprite.
        foreach (var sign in VoUtils.GetGameObjList(grid, (int)count, reposition: false) ?? []) sign.Get<UISprite>()!.spriteName = sprite;
        grid.Reposition();
    }

    sealed class BookItem : UIEntry<SysSoulSkill>
    {
        [Child("icon")]       UISprite icon;
        [Child("name")]       UILabel name;
        [Child("desc")]       UILabel desc;
        [Child("grid_group")] UIGrid grid_group;

        protected override void Show()
        {
            // The last entry is taken as the best level. If it has no row, the name comes from the
            // book's own row and the description stays empty.
            var best = SkillOf(data.skill[^1]);
            (name.text, desc.text) = (best?.name ?? data.name, best == null ? "" : Word("FightElf.AtBest", best.skill_lvl, best.desc));
            icon.SetSkillIcon(best?.icon ?? 0);
            ShowKinds(grid_group, data.num, data.icon);
        }
    }

    sealed class SkillItem : UIEntry<SysSkillBaseVo>
    {
        [Child("icon")]        UISprite icon;
        [Child("name")]        UILabel name;
        [Child("lvl")]         UILabel lvl;
        [Child("desc")]        UILabel desc;
        [Child("btn_up")]      Button btn_up;
        [Child("btn_up/tips")] SceneObject tips;
        [Child("grid_group")]  UIGrid grid_group;

        protected override void Show()
        {
            (name.text, lvl.text, desc.text) = (data.name, Word("FightElf.Level", data.skill_lvl), data.desc);
            icon.SetSkillIcon(data.icon);
            btn_up.Owner.Active = data.next != 0;
            // The dot looks at the step to the next level, whereas the signs below come from the
            // step of the level already reached. A skill without such a step shows no signs.
            tips.Active = data.next != 0 && FightElfMode.StepTo(data.next) is { } step && Elf.IsMet(step);
            btn_up.onClick = _ => Instance.UpdateUpView(data);
            var own = FightElfMode.StepTo(data.id);
            ShowKinds(grid_group, own?.num ?? 0, "zl_sx_" + own?.type);
        }
    }
}
