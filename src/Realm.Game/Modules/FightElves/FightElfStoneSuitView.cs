/*
 * Lists the suit steps of one type and kind of stone, with their state, attributes and skill. Both
 * rows of toggles lead to Choose, which stores the pair, fills the grid through UpdateInfo and
 * scrolls to the step that matters now. UPDATE_ATTR refills the grid but leaves the scroll
 * position to the list. Each StepItem draws itself from the tuple of step, active flag and reached
 * levels that UpdateInfo builds.
 */
namespace Realm.Game.Modules.FightElves;

/// <summary>The steps of the suits of one type of stones, and how far the worn stones are from them.</summary>
public sealed class FightElfStoneSuitView : FightElfPage<FightElfStoneSuitView>
{
    const int Types = 3, Kinds = 3, KindDigit = 10;

    [Child("btn_return")]      Button btn_return;
    [Child("scrollview/grid")] UIGrid grid;

    int curType = 1, curSubtype = 1;

    public override void Init()
    {
        btn_return.onClick = _ => FightElfView.Instance.Open<FightElfStoneView>();
        for (int i = 1; i <= Types; i++)
        {
            // A copy for the handler, which would otherwise see the loop variable's final value.
            int type = i;
            FindInChild<UIToggle>("togs/" + i)!.onChange = on => { if (on) Choose(type, 1); };
        }
        for (int i = 1; i <= Kinds; i++)
        {
            int kind = i;
            FindInChild<UIToggle>("kinds/" + i)!.onChange = on => { if (on) Choose(curType, kind); };
        }
    }

    public override void RegisterUpdateHandler() => Listen(FightElfMode.Instance, DataUpdated);
    public override void HandleAfterOpenView() => Choose(1, 1);

    public override void DataUpdated(object sender, int code)
    {
        if (code == FightElfMode.UPDATE_ATTR) UpdateInfo();
    }

    void Choose(int type, int kind)
    {
        (curType, curSubtype) = (type, kind);
        // Both toggles are set silently, since their handlers call Choose.
        FindInChild<UIToggle>("togs/" + type)!.Set(true, notify: false);
        FindInChild<UIToggle>("kinds/" + kind)!.Set(true, notify: false);
        // The grid must hold the steps of the new choice before the list is scrolled to one of
        // them.
        UpdateInfo();
        // The first step that is in force, or still to come, stands at the top.
        int first = Steps.FindIndex(step => IsActive(step) || step.condition >= Levels(step));
        // With 15 levels, conditions of 10, 20 and 30 and no step active, this is index 1.
        // FindIndex gives -1 when no step fits, and the list then starts at the top.
        grid.Get<UIList>()!.ScrollTo(Math.Max(0, first));
    }

    /// <summary>
    /// The last decimal digit of a step's id is its kind: an id ending in 2 belongs to kind 2.
    /// </summary>
    List<SysSoulGemSuit> Steps => BaseDataMgr.instance.GetItems<SysSoulGemSuit>(step => step.type == curType && step.id % KindDigit == curSubtype);

    /// <summary>
    /// Read from the elf's data and not worked out from the levels, so the two may differ for a
    /// while.
    /// </summary>
    static bool IsActive(SysSoulGemSuit step) => Elf.fightInfo.starStoneSkill.Contains(step.unikey);
    int Levels(SysSoulGemSuit step) => Elf.LevelsOf((byte)curType, step.id);

    void UpdateInfo() => grid.Fill<StepItem, (SysSoulGemSuit, bool, int)>([.. Steps.Select(step => (step, IsActive(step), Levels(step)))]);

    sealed class StepItem : UIEntry<(SysSoulGemSuit Step, bool IsActive, int Levels)>
    {
        [Child("hav")]       SceneObject hav;
        [Child("name")]      UILabel name;
        [Child("condition")] UILabel condition;
        [Child("pro")]       UILabel pro;
        [Child("skill")]     UILabel skill;

        protected override void Show()
        {
            var (step, isActive, levels) = data;
            hav.Active = isActive;
            name.text = $"{(isActive ? "[c=gold]" : "[c=quiet]")}{step.name}";
            // The level count is coloured by its own comparison with the condition, independently
            // of isActive.
            condition.text = Word(isActive ? "FightElfStoneSuitView_200" : "FightElfStoneSuitView_500", step.desc2,
                $"{(levels < step.condition ? "[c=bad]" : "[c=good]")}{levels}[-]", step.condition);
            pro.text = (isActive ? "" : "[c=quiet]") + string.Join("    ", EquipFacts.Pairs(step.attribute).Select(row => Line(row[0], row[1])));
            var granted = BaseDataMgr.instance.GetDataById<SysSkillBaseVo>(step.skill_id);
            // Stays blank for a step without a skill or with one that has no row.
            skill.text = step.skill_id == 0 || granted == null ? "" : Word(isActive ? "FightElfStoneSuitView_800" : "FightElfStoneSuitView_900", granted.name, granted.desc);
        }
    }
}
