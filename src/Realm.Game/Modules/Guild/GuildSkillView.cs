/*
 * Lists the guild skills in six slots, shows the chosen one beside them, and spends devotion on
 * its next level. Opening draws what GuildMode already knows and asks the server for news; the
 * answers come back through UpdateSkillInfoHander. ShowSkillList fills the slots and settles the
 * choice, then SetSelectItem draws the details. Each level of a skill has an id of its own, so
 * selectSkillId has to move on when a level is learnt.
 */
namespace Realm.Game.Modules.Guild;

/// <summary>The skills that a guild teaches for merit. Whoever has learnt one keeps it.</summary>
public sealed class GuildSkillView : BaseView<GuildSkillView>
{
    /// <summary>
    /// The layout must have item0 to item5, and initGuildSkills at least as many entries.
    /// </summary>
    const int Slots = 6;

    public override string url => "UI/Guild/GuildSkillView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override int panelID => Function.GuildSkills;

    [Child("left")]                         SceneObject left;
    [Child("right/icon")]                   UISprite skillIcon;
    [Child("right/skillname")]              UILabel labSkillName;
    [Child("right/desc")]                   UILabel labSkillDesc;
    [Child("right/cur/propname")]           UILabel labCurAttrName;
    [Child("right/cur/propvalue")]          UILabel labCurAttrVal;
    [Child("right/next/info")]              SceneObject nextInfo;
    [Child("right/next/info/propname")]     UILabel labNextAttrName;
    [Child("right/next/info/propvalue")]    UILabel labNextAttrVal;
    [Child("right/next/toptip")]            UILabel labTopTip;
    [Child("right/havegold/value")]         UILabel labHaveGold;
    [Child("right/needcontri")]             SceneObject needContri;
    [Child("right/needcontri/icon")]        UISprite needIcon;
    [Child("right/needcontri/value")]       UILabel labNeedContri;
    [Child("right/havecontri/icon")]        UISprite haveIcon;
    [Child("right/havecontri/value")]       UILabel labHaveContri;
    [Child("right/btn_learn")]              Button btnLearn;

    readonly List<Slot> skillObjs = [];
    /// <summary>The chosen skill at its present level; 0 for none. It stays chosen for the next opening.</summary>
    uint selectSkillId;

    static GuildMode Mode => GuildMode.Instance;

    public override void OpenView()
    {
        if (MeVo.instance.guildId == 0)
        {
            MessageManager.Show(Word("GuildSkillView_600"));
            return;
        }
        base.OpenView();
        // Sent after opening; the page is redrawn when the answer raises UPDATE_GUILD_SKILL_INFO.
        Mode.RequestSkillInfo();
    }

    public override void Init()
    {
        // Init can run again on a new layout, and slots bound to the old one must not remain.
        skillObjs.Clear();
        for (int i = 0; i < Slots; i++) skillObjs.Add(new(left.Find($"item{i}")!, Mode.initGuildSkills[i], SkillOnClick));
        needIcon.SetItemIcon(GoodsConst.GetIcon(GoodsConst.GUILD_DEVOTE));
        haveIcon.SetItemIcon(GoodsConst.GetIcon(GoodsConst.GUILD_DEVOTE));
        btnLearn.onClick = LearnOnClick;
    }

    public override void OnReturn() => btnLearn.PressByKey();

    public override void RegisterUpdateHandler() => Listen(Mode, UpdateSkillInfoHander);
    public override void HandleAfterOpenView() => ShowSkillList();

    void UpdateSkillInfoHander(object sender, int code)
    {
        // Follows the skill to its new level. The old id is no longer in the list, so without this
        // the choice would jump to the first skill.
        if (code == GuildMode.UPDATE_GUILD_SKILL_LEARN) selectSkillId = Mode.LearnSkillId;
        // A change of devotion touches the price and the amount held, so the slots need no
        // redrawing.
        if (code is GuildMode.UPDATE_GUILD_SKILL_INFO or GuildMode.UPDATE_GUILD_SKILL_LEARN) ShowSkillList();
        else if (code == GuildMode.UPDATE_DEVOTION) SetSelectItem();
    }

    // ---- drawing

    public void ShowSkillList()
    {
        // Until the server's list is there, the page stays as it is.
        if (Mode.GuildSkills is not { } skills) return;
        // Slots past the end of the list get 0, which means not learnt: with 4 skills, slots 4 and
        // 5 show the level they need.
        for (int i = 0; i < Slots; i++) skillObjs[i].Show(i < skills.Count ? skills[i] : 0);
        // Keeps the choice if it is still in the list, else takes the first skill, or 0 when the
        // list is empty.
        if (!skills.Contains(selectSkillId)) selectSkillId = skills.FirstOrDefault();
        SetSelectItem();
    }

    public void SetSelectItem()
    {
        // Without a row for the chosen id, the details stay as they were.
        if (BaseDataMgr.instance.GetSysSkillBaseVo(selectSkillId) is not { } skill) return;
        foreach (var slot in skillObjs) slot.Choose(selectSkillId);
        skillIcon.spriteName = $"{skill.icon}";
        labSkillName.text = $"{skill.name}  Lv. {skill.skill_lvl}";
        labSkillDesc.text = skill.desc;
        ShowBonus(skill, labCurAttrName, labCurAttrVal);
        // A next of 0 marks the highest level; the price and the next bonus are then hidden and
        // the tip shows instead.
        var next = skill.next > 0 ? BaseDataMgr.instance.GetSysSkillBaseVo((uint)skill.next) : null;
        (nextInfo.Active, labTopTip.Owner.Active, needContri.Active) = (next != null, next == null, next != null);
        // The next level may want an older hero.
        bool isTooYoung = next?.lvl > MeVo.instance.Level;
        // At the highest level the comparison with null is false, so the button is shut by the
        // missing next level. If that level needs 40 and the hero is 38, it is shut too, and its
        // text names 40.
        btnLearn.isEnabled = next != null && !isTooYoung;
        btnLearn.text = isTooYoung ? Word("GuildSkillView_200") + next!.lvl : Word("GuildSkillView.Learn");
        if (next != null) ShowBonus(next, labNextAttrName, labNextAttrVal);
        // The price of the next level stands in the row of the present one, and LearnOnClick tests
        // the same value.
        labNeedContri.text = $"{skill.need_value:N0}";
        labNeedContri.color = Mode.Devotion < skill.need_value ? Color32.Rgb(0xFF0000) : Color32.White;
        labHaveContri.text = $"{Mode.Devotion:N0}";
        labHaveGold.text = $"{MeVo.instance.gold:N0}";
    }

    static void ShowBonus(SysSkillBaseVo skill, UILabel name, UILabel value) =>
        (name.text, value.text) = (VoUtils.GetRoleAttr(skill.key) + ":", $"+{skill.data_fixed}");

    // ---- clicks

    void SkillOnClick(uint skill)
    {
        selectSkillId = skill;
        SetSelectItem();
    }

    public void LearnOnClick(SceneObject go)
    {
        if (BaseDataMgr.instance.GetSysSkillBaseVo(selectSkillId) is not { } skill) return;
        // Exactly enough devotion will do. A lack of it does not disable the button, so a click
        // can get past this test and is then led to GuildQifuView.
        if (Mode.Devotion >= skill.need_value)
        {
            // Sends the id of the present level, not of the one to be learnt.
            Mode.LearnSkill(selectSkillId);
            return;
        }
        CloseView();
        GuildQifuView.Instance.OpenView();
    }

    /// <summary>One of the skills, or the level at which it is first taught.</summary>
    sealed class Slot
    {
        [Child("item")]             Button item;
        [Child("item/pzk")]         UISprite pzk;
        [Child("item/hightlight")]  SceneObject hightlight;
        /// <summary>
        /// The layout's "lock" node shows a learnt skill, its "unlock" node one that is still to be
        /// learnt.
        /// </summary>
        [Child("lock")]             SceneObject learnt;
        [Child("lock/name")]        UILabel learntName;
        [Child("unlock")]           SceneObject unlock;
        [Child("unlock/name")]      UILabel unlockName;

        /// <summary>
        /// The skill whose row gives the required level while nothing is learnt in this slot.
        /// </summary>
        readonly uint first;
        uint skill;

        public Slot(SceneObject node, uint first, Action<uint> chosen)
        {
            this.first = first;
            Binder.Bind(this, node, nameof(GuildSkillView));
            // Reads the field at the time of the click, so one handler serves whatever Show puts
            // here later. A slot without a learnt skill ignores clicks.
            item!.onClick = _ => { if (skill != 0) chosen(skill); };
        }

        public void Show(uint skill)
        {
            this.skill = skill;
            bool has = skill != 0;
            (learnt.Active, unlock.Active, pzk.Owner.Active, hightlight.Active) = (has, !has, has, false);
            // An unlearnt slot looks up its first skill instead. If there is no row, the old texts
            // stay.
            if (BaseDataMgr.instance.GetSysSkillBaseVo(has ? skill : first) is not { } row) return;
            if (has) (pzk.spriteName, learntName.text) = ($"{row.icon}", $"{row.name} Lv. {row.skill_lvl}");
            else unlockName.text = Word("GuildSkillView_200") + row.lvl + Word("GuildSkillView_300");
        }

        /// <summary>
        /// The test for 0 keeps empty slots dark when nothing is chosen, as 0 would equal 0.
        /// </summary>
        public void Choose(uint chosen) => hightlight.Active = skill != 0 && skill == chosen;
    }
}
