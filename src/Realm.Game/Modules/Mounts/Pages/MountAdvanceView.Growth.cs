/*
 * Draws the skill row, the box for one skill, the box for newly learned skills, and the feeding of
 * aptitude and growth. InitGrowth wires the buttons and toggles and has to run before they are
 * used. A redraw of the page comes through UpdateSkill, UpdateGrowAttr and UpdateGrowTips, which
 * read the current mount data afresh. curGrowToggle is the state that lasts between calls:
 * OnGrowStateChange sets it, and FedItem turns it into the item that the attribute rows and the
 * feed button work with.
 */
using static Realm.Game.Modules.Mounts.Shared.Nurture;

namespace Realm.Game.Modules.Mounts.Pages;

// The skills that levels bring, and the two items that are fed up to a cap.
public sealed partial class MountAdvanceView
{
    const string Grow = "new/attr/grow/";

    [Child("skill")]                    UIGrid skills;
    [Child("tips")]                     SceneObject go_tips;
    [Child("getSkill")]                 SceneObject go_get;
    [Child("getSkill/grid")]            UIGrid newSkills;
    [Child("func/ckb_skill/hhhd")]      RedDot go_growTips;
    [Child(Grow + "grow/aptitude")]     UIToggle tog_aptitude;
    [Child(Grow + "grow/growup")]       UIToggle tog_growup;
    [Child(Grow + "grow/btn_use")]      Button btn_grow;
    [Child(Grow + "attr/grid")]         UIGrid growGrid;
    [Child("item/aptitude/background")] ItemContainer aptitudeItem;
    [Child("item/aptitude/tips")]       RedDot go_aptitudeTips;
    [Child("item/growup/background")]   ItemContainer growupItem;
    [Child("item/growup/tips")]         RedDot go_growupTips;

    /// <summary>
    /// Null until a toggle first reports on; FedItem then falls to MountGrowth, since null is not
    /// tog_aptitude.
    /// </summary>
    UIToggle? curGrowToggle;

    uint FedItem => curGrowToggle == tog_aptitude ? MountAptitude : MountGrowth;

    static SysSkillBaseVo? SkillOf(uint id) => BaseDataMgr.instance.GetSysSkillBaseVo(id);

    void InitGrowth()
    {
        tog_aptitude.onChange = tog_growup.onChange = OnGrowStateChange;
        btn_grow.onClick = OnGrowClick;
        FedItems.Bind(aptitudeItem, MountAptitude, OnClickFedItem);
        FedItems.Bind(growupItem, MountGrowth, OnClickFedItem);
        foreach (var (box, button) in ((SceneObject, string)[])[(go_tips, "close"), (go_get, "btn_close")])
        {
            box.Find(button)!.Get<Button>()!.onClick = _ => box.Active = false;
            box.ClosesOnEscape(() => box.Active = false, onReturn: () => box.Active = false);
        }
    }

    // ---- skills

    /// <summary>The top level has a skill in every slot; a slot that is still empty shows the first that it will get.</summary>
    public void UpdateSkill()
    {
        uint[] owned = mountnow?.skill ?? [];
        // Example: the top row has 4 skills and 2 are owned. Slots 0 and 1 show the owned ones;
        // slot 2 takes skill[2] of the first row with more than 2 skills. Find cannot miss,
        // because the last row itself is long enough for each slot counted.
        skills.Fill<SkillCell, SysSkillBaseVo>(
        [
            .. Enumerable.Range(0, Mode.mountDic.LastOrDefault()?.skill.Length ?? 0)
                .Select(slot => slot < owned.Length ? owned[slot] : Mode.mountDic.Find(row => row.skill.Length > slot)!.skill[slot])
                .Select(SkillOf).OfType<SysSkillBaseVo>(),
        ], UpdateSkillTips);
    }

    public void UpdateSkillTips(SysSkillBaseVo skillVo)
    {
        // With no row for the next id both labels are blanked, or they would keep the text of the
        // skill shown before.
        var next = SkillOf((uint)skillVo.next);
        go_tips.Active = true;
        go_tips.Find("icon")!.Get<UISprite>()!.SetSkillIcon(skillVo.icon);
        (Tip("name").text, Tip("lvl").text, Tip("tips").text) =
            (ColorUtils.GetEquipColor((int)skillVo.color, skillVo.name), $"Lv. {skillVo.skill_lvl}", skillVo.desc);
        (Tip("nextLvl").text, Tip("tipsNext").text) =
            (next == null ? "" : Word("MountAdvanceView_1700", next.skill_lvl, next.lvl), next?.desc ?? "");

        UILabel Tip(string name) => go_tips.Find(name)!.Get<UILabel>()!;
    }

    public void ShowGetSkill()
    {
        // Set difference against the row one level down: [11, 20] after [10, 20] leaves 11, so a
        // skill that took the place of another id counts as new. With no lower row the whole list
        // is new.
        SysSkillBaseVo[] learned =
            [.. (mountnow?.skill ?? []).Except(MountMode.RowOf(mountinfo.level - 1)?.skill ?? []).Select(SkillOf).OfType<SysSkillBaseVo>()];
        if (learned.Length == 0) return;
        go_get.Active = true;
        newSkills.Fill<NewSkillCell, SysSkillBaseVo>(learned);
    }

    sealed class SkillCell : UIEntry<SysSkillBaseVo>
    {
        [Child("icon")] UISprite icon;
        [Child("lvl")]  UILabel lvl;

        protected override void Show()
        {
            icon.SetSkillIcon(data.icon);
            // A missing row gives null, which is not true, so the icon is grey then too; the label
            // reads that result back.
            icon.grey = mountnow?.skill.Contains((uint)data.id) != true;
            lvl.text = icon.grey ? Word("MountAdvanceView_1800", data.lvl) : "";
        }
    }

    sealed class NewSkillCell : UIEntry<SysSkillBaseVo>
    {
        [Child("frame")] UISprite frame;
        [Child("icon")]  UISprite icon;
        [Child("name")]  UILabel name;
        [Child("desc")]  UILabel desc;

        protected override void Show()
        {
            icon.SetSkillIcon(data.icon);
            frame.SetBg((int)data.color);
            (name.text, desc.text) = (data.name, data.desc);
        }
    }

    // ---- aptitude and growth

    public void OnGrowStateChange(bool on)
    {
        // A report of off must not overwrite the choice.
        if (!on) return;
        curGrowToggle = UIToggle.current;
        UpdateGrowAttr();
    }

    public void UpdateGrowAttr()
    {
        AttrRow.Fill(growGrid, Mode.GetItemSAttr(), FedItem);
        ShowFedItems();
        UpdatePowerInfo();
    }

    void ShowFedItems()
    {
        // The aptitude cap is the second number of aptitude_max; a missing row or a shorter list
        // makes it 0.
        FedItems.Show(aptitudeItem, tog_aptitude, MountAptitude, mountinfo.talent, mountnow?.aptitude_max.ElementAtOrDefault(1) ?? 0);
        FedItems.Show(growupItem, tog_growup, MountGrowth, mountinfo.grow, Mode.GetMaxCZ());
    }

    public void UpdateGrowTips()
    {
        bool aptitude = Mode.CheckAptitudeTips(null), growth = Mode.CheckGrowupTips(null);
        go_growTips.Show(aptitude || growth);
        go_aptitudeTips.Show(aptitude);
        go_growupTips.Show(growth);
    }

    // All that are held are offered; the server takes them up to the cap.
    public void OnGrowClick(SceneObject go)
    {
        if (Held(FedItem) > 0) Feed(FedItem, Held(FedItem));
        else WhereToGet(FedItem);
    }

    /// <summary>
    /// Goes by the item clicked, whatever toggle is on, and with none held explains the item
    /// instead of leading to its source.
    /// </summary>
    static void OnClickFedItem(uint item)
    {
        if (Held(item) > 0) Feed(item, Held(item));
        else Explain(item);
    }
}
