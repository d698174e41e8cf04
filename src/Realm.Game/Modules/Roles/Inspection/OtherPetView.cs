/*
 * Shows one pet in a window with a figure, a row of skill cells and two pages of attributes behind
 * tabs. Callers go through InitOpenView, which stores the pet before opening, because
 * HandleAfterOpenView draws from m_petInfo. Init collects the skill cells and tabs from the bound
 * widgets, and UpdatePetInfo then fills the parts one by one.
 */
namespace Realm.Game.Modules.Roles.Inspection;

/// <summary>A pet of another player: its figure, what it can do in a fight, what it was born with, and its skills.</summary>
public sealed class OtherPetView : BaseView<OtherPetView>
{
    /// <summary>
    /// A skill whose table row carries this icon gets no cell.
    /// </summary>
    const int IconOfHiddenSkill = 1000;
    const float FigureSize = 1.5f;

    public override string url => "UI/Role/OtherPetView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("top/left/name")]                     UILabel m_name;
    [Child("top/left/starNum")]                  UILabel m_starNum;
    [Child("top/left/model")]                    TurningModel model;
    [Child("top/right/fightpoint")]              UILabel m_fightPoint;
    [Child("top/right/toggles")]                 SceneObject toggles;
    [Child("top/right/attr")]                    SceneObject m_attrParent;
    [Child("top/right/attr/scrollview/grid")]    UIGrid m_attrGrid;
    [Child("top/right/aptitud")]                 SceneObject m_aptitudParent;
    [Child("top/right/aptitud/scrollview/grid")] UIGrid m_aptitudGrid;
    [Child("buttom/grid")]                       UIGrid m_skillGrid;

    PPet m_petInfo = new();
    UIToggle[] m_togs = [];
    List<SceneObject> m_skills = [];

    public void InitOpenView(PPet petInfo)
    {
        m_petInfo = petInfo;
        OpenView();
    }

    public override void Init()
    {
        m_skills = [.. m_skillGrid.Owner.Children];
        m_togs = [.. toggles.Children.Select(tab => tab.Get<UIToggle>()!)];
        foreach (var tab in m_togs) tab.onChange = OnTogChange;
    }

    public override void HandleAfterOpenView()
    {
        m_togs[0].ForceOn();
        UpdatePetInfo();
    }

    public void OnTogChange(bool state)
    {
        // The tab that goes off reports false and is ignored; only the one that goes on picks the
        // page.
        if (!state) return;
        // The tabs share this handler, so the sender is told by its object's name; renaming
        // ckb_attr or ckb_zz in the bundle would leave its page hidden.
        string? tab = UIToggle.current?.Owner.Name;
        (m_attrParent.Active, m_aptitudParent.Active) = (tab == "ckb_attr", tab == "ckb_zz");
    }

    public void UpdatePetInfo()
    {
        m_name.text = $"{ChatText.Name(m_petInfo.name)}     [ffe400]Lv. {m_petInfo.level}";
        InitScore();
        UpdateModel();
        UpdateStarInfo();
        UpdataSkillInfo();
        UpdateAttr();
        UpdateAptitude();
    }

    public void InitScore() => m_fightPoint.text = CommonPart.Amount(m_petInfo.fightPoint);
    public void UpdateStarInfo() => m_starNum.text = "×" + m_petInfo.star;
    public void UpdateAttr() => m_attrGrid.Fill<Line, PKeyValue>(m_petInfo.fightAttr);
    public void UpdateAptitude() => m_aptitudGrid.Fill<Line, PKeyValue>(m_petInfo.attr);

    public void UpdateModel()
    {
        var pet = PetVo.Create(m_petInfo);
        // A pet without a SysPet entry has nothing to build a figure from, so the model is given
        // null.
        model.Show(pet.SysPet == null ? null : DisplayCreater.CreatePet(pet), FigureSize);
    }

    public void UpdataSkillInfo()
    {
        // Skills without a table row drop out along with the hidden ones, and later skills move
        // up: A, hidden, B fills the first two cells with A and B.
        var shown = m_petInfo.skills.Take(m_skills.Count).Select(skill => BaseDataMgr.instance.GetSysSkillBaseVo(skill.key))
            .Where(skill => skill is { icon: not IconOfHiddenSkill }).ToList();
        for (int i = 0; i < m_skills.Count; i++)
        {
            // Past the end of the list skill is null, which turns the cell into its empty state:
            // no click, no icon, the place mark visible.
            var (skill, icon) = (shown.ElementAtOrDefault(i), m_skills[i].Find("icon")!.Get<UISprite>()!);
            m_skills[i].Get<Button>()!.onClick = skill == null ? null : _ => MountSkillTipsView.Instance.OpenView((uint)skill.id);
            (icon.Owner.Active, m_skills[i].Find("place")!.Active) = (skill != null, skill == null);
            if (skill != null) icon.SetSkillIcon(skill.icon);
        }
    }

    sealed class Line : UIEntry<PKeyValue>
    {
        [Child("")] AttributeLine line;

        protected override void Show() => line.Show((int)data.key, data.val);
    }
}
