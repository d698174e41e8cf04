/*
 * Fills a window that explains the godhead of one artifact. OpenViewByData takes the artifact's
 * skills and opens the window; HandleAfterOpenView then writes the texts and dresses the
 * background. UpdateInfo also stores the grade that the whole set has reached, and
 * UpdateItemFloorAndBox reads it, so the two must run in that order. Of the helpers, Lines formats
 * attributes, Sum adds them up and Describe words a single skill.
 */
namespace Realm.Game.Modules.Growth.Godhead;

/// <summary>What the godhead has made of an artifact and its skills.</summary>
public sealed class GodHeadTipsView : BaseView<GodHeadTipsView>
{
    const string Active = "[bea98e]{0}:[-] [00c12a]{1}[-]", Missing = "[7c7c7c]{0}: {1}[-]";

    public override string url => "UI/Role/GodHeadTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IsAdaptive => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool isDestroy => true;

    [Child("Floor")]                 UISprite Bg_Floor;
    [Child("Floor/glow")]            EffectSlot TipsEffect;
    [Child("Box")]                   UISprite Bg_Box;
    [Child("item/background")]       UISprite sp_icon;
    [Child("info/lab_name")]         UILabel lab_name;
    [Child("info/lab_parts")]        UILabel lab_type;
    [Child("info/Score/lab_fightPoint")] UILabel lab_fight;
    [Child("godHeadInfo/_sc")]       UIScrollView _sc;
    [Child("godHeadInfo/_sc/table")] UITable _tab;
    [Child("godHeadInfo/_sc/table/baseAttr/title")]    UILabel baseTitle;
    [Child("godHeadInfo/_sc/table/baseAttr/grid/0")]   UILabel baseAttr;
    [Child("godHeadInfo/_sc/table/sublimeAttr/title")] UILabel sublimeTitle;
    [Child("godHeadInfo/_sc/table/sublimeAttr/grid/0")] UILabel sublimeAttr;
    [Child("godHeadInfo/_sc/table/sublimeDesc/title")] UILabel descTitle;
    [Child("godHeadInfo/_sc/table/sublimeDesc/grid/0")] UILabel sublimeDesc;

    List<BloodSkillVo> list = [];
    /// <summary>The grade that all skills have reached.</summary>
    uint auctionGodHeadQuality;

    /// <param name="list">The skills of one artifact.</param>
    public void OpenViewByData(List<BloodSkillVo> list)
    {
        // The pattern fails for null, for an empty list and for a first skill without a godHood;
        // nothing opens then, and the earlier list stays.
        if (list is not [{ godHood: not null }, ..]) return;
        this.list = list;
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        UpdateInfo();
        UpdateItemFloorAndBox();
        // The labels have their new heights only now, so the table is laid out after the texts and
        // the scroll position is reset last.
        _tab.Reposition();
        _sc.ResetPosition();
    }

    void UpdateInfo()
    {
        if (list is not [{ godHood: { } grade } first, ..]) return;
        auctionGodHeadQuality = GodHeadMode.Instance.getAuctionGodHeadQualityByType((int)first.type);
        sp_icon.SetSkillIcon(grade.icon);
        (lab_name.text, lab_type.text) = (grade.name, Word("GodHeadTipsView_100"));
        lab_fight.text = Word("GodHeadTipsView_1300", GodHeadMode.Instance.GetFightByType(first.type));
        // Without a row for the common grade, the first skill's own grade stands in, and its
        // attributes are listed in the grey Missing format.
        var set = GodHeadMode.Grade(first.type, auctionGodHeadQuality, grade.num);
        baseTitle.text = set != null ? Word("GodHeadTipsView_300") : Word("GodHeadTipsView_200", GodHeadMode.StepOf(grade.quality));
        baseAttr.text = Lines((set ?? grade).hood_att.Select(static row => ((uint)row[0], (uint)row[1])), set != null ? Active : Missing);
        (sublimeTitle.text, sublimeAttr.text) = (Word("GodHeadTipsView_400"), Lines(Sum(), Active));
        (descTitle.text, sublimeDesc.text) = (Word("GodHeadTipsView_500"), string.Join('\n', list.Select(Describe).Where(static line => line.Length > 0)));
    }

    static string Lines(IEnumerable<(uint Attribute, uint Value)> rows, string line) => string.Join('\n',
        rows.Select(row => string.Format(line, VoUtils.GetRoleAttr((int)row.Attribute), VoUtils.GetAttr(row.Value, (ulong)row.Attribute))));

    /// <summary>What the sublimed skills add together.</summary>
    IEnumerable<(uint, uint)> Sum()
    {
        // Skills of quality 0 add nothing. Equal attributes are merged in the order they first
        // appear: rows {1, 50} and {2, 10} from one skill and {1, 30} from another give 1: 80,
        // then 2: 10.
        OrderedDictionary<uint, uint> sum = [];
        foreach (var skill in list)
            foreach (var row in skill.quality == 0 ? [] : skill.godHood?.attribute ?? [])
                sum[row[0]] = sum.GetValueOrDefault(row[0]) + row[1];
        return sum.Select(static pair => (pair.Key, pair.Value));
    }

    /// <summary>The skill that takes the place of this one, now or from a later grade on.</summary>
    static string Describe(BloodSkillVo entry)
    {
        if (entry.godHood is not { } grade) return "";
        // A grade that already has a skill looks for the first row with that same skill; a grade
        // without one takes the first row of its type and num that has any. Which row is found
        // therefore depends on the order of the table.
        var row = BaseDataMgr.instance.GetDataListByType<SysGodHood>().Find(row => row.type == entry.type && row.num == grade.num
            && row.skill_id != 0 && (grade.skill_id == 0 || row.skill_id == grade.skill_id));
        // The levels of a skill are numbered on from skill_id: 5000 at level 3 becomes 5000 + 3 -
        // 1 = 5002. An entry without a skill counts as level 1. UpdateInfo drops an empty result,
        // so it leaves no blank line.
        if (row == null || RoleSkillModel.Row(row.skill_id + (entry.skill?.skill_lvl ?? 1) - 1) is not { } skill) return "";
        string head = Word("GodHeadTipsView_1200", GodHeadSublimeView.TypeWord(entry.type), GodHeadMode.ShortName(row));
        return grade.skill_id != 0 ? Word("GodHeadTipsView_600", head, skill.desc1) : Word("GodHeadTipsView_700", head, skill.desc1, GodHeadMode.FullName(row));
    }

    void UpdateItemFloorAndBox()
    {
        // An effect number of 0 hides the slot.
        int quality = (int)auctionGodHeadQuality, effect = GoodsConst.GetTipsEffectId(quality);
        Bg_Floor.SetCommon(GoodsConst.GetTipsFloor(quality));
        Bg_Box.SetCommon(GoodsConst.GetTipsBox(quality, false));
        TipsEffect.Show(effect.ToString(), effect != 0);
    }
}
