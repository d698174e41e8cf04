namespace Realm.Game.Modules.Equipment.StarGear;

/// <summary>A bonus of the star suit as the page lists it.</summary>
/// <param name="opend">It is reached.</param>
public readonly record struct Propetry(string title, bool opend, uint grade, uint num, SysSuitAttVo attvo, List<PKvt> list);

/// <summary>
/// Somebody's star gear: the seven places, and the sum of what it gives. The player's own page and another player's share it.
/// </summary>
public abstract class StarEquipPage<T> : BaseView<T> where T : class, new()
{
    const string Table = "info/scrollview/scrollview/table";
    const uint FourPieces = 4;

    public override string url => "UI/StarEquip/StarEquipView.assetbundle";

    [Child("fight")]                      UILabel lab_fight;
    [Child("none")]                       SceneObject go_none;
    [Child("info")]                       SceneObject go_info;
    [Child("info/name")]                  UILabel lab_name;
    [Child("info/lab_desc")]              UILabel lab_desc;
    [Child("info/none")]                  SceneObject go_noneSkill;
    [Child("info/btn_show")]              Button btn_show;
    [Child("info/scrollview/scrollview")] protected UIScrollView sc_equipList;
    [Child(Table)]                        UITable tab_attr;
    [Child(Table + "/z")]                 SceneObject go_allAttr;
    [Child(Table + "/z/grid")]            UIGrid gri_allAttr;
    [Child("equipBag")]                   protected SceneObject go_equipBag;

    /// <summary>The pieces that it shows.</summary>
    protected List<PGoods> equips = [];
    protected readonly List<UISprite> posList = [];
    protected int buffLvl = 1;

    public List<Propetry> pList { get; } = [];

    /// <summary>The heading of a bonus, to be filled with its grade, its pieces, and how many of how many are worn.</summary>
    public abstract string SetTitle(bool hav);

    /// <summary>What stands before the name of the suit's skill.</summary>
    protected abstract string SkillCaption(bool hav);

    public override void Init()
    {
        posList.AddRange(Enumerable.Range(1, StarSuitCell.Places).Select(place => FindInChild<UISprite>("equipList/" + place)!));
        btn_show.onClick = _ => StarSkillShowView.Instance.OpenTheView(buffLvl);
    }

    /// <summary>Draws a place, counted from 1, with its piece of <see cref="equips"/>.</summary>
    protected void ShowPlace(int place, bool dot, Action<PGoods?> onClick)
    {
        var (sprite, piece) = (posList[place - 1], equips.Find(worn => worn.EquipPlace == place));
        if (piece?.EquipRow is { } row) sprite.SetEquiptIcon(row.icon);
        else sprite.spriteName = "";
        (sprite.Owner.Find("hhhd")!.Active, sprite.Owner.Find("place")!.Active) = (dot, piece == null);
        FindInChild<Button>("equipList/" + place)!.onClick = _ => onClick(piece);
    }

    public void UdpateSuitInfo()
    {
        var counts = StarEquipMode.Instance.GetSuitNum(equips);
        var total = StarEquipMode.Instance.Attributes(equips);
        (go_none.Active, go_info.Active) = (counts.Count == 0, counts.Count > 0);
        lab_fight.text = CommonPart.Amount(GoodsConst.CalcFightPoint(total));
        pList.Clear();
        if (counts.Count == 0) return;

        ListBonuses(counts);
        // The total is no bonus: it leaves the table while that makes its rows, and comes back as the last.
        go_allAttr.SetParent(go_info);
        foreach (var (cell, bonus) in VoUtils.GetGameObjList(tab_attr.Owner, tab_attr.Owner.Children[0], pList.Count).Zip(pList))
            ShowBonus(cell, bonus);
        go_allAttr.SetParent(tab_attr.Owner);
        go_allAttr.Active = total.Count > 0;
        StarSuitCell.ShowLines(gri_allAttr, total.ConvertAll(pair => StarSuitCell.Line(pair.key, pair.val, StarSuitCell.Pale, true)));
        tab_attr.Reposition();
    }

    /// <summary>What is reached, or the first step to it; then the same for the highest grade that is worn, as the next goals.</summary>
    void ListBonuses(List<PKeyValue> counts)
    {
        (buffLvl, lab_name.text, lab_desc.text, go_noneSkill.Active) = (1, "", "", true);
        foreach (var first in SuitCounts.BaseRows(StarEquipMode.Suit))
        {
            var reached = SuitCounts.Reached(counts, first);
            var row = reached ?? first;
            if (SkillOf(row) is { } skill)
                (buffLvl, lab_name.text, lab_desc.text, go_noneSkill.Active) =
                    ((int)skill.lvl, skill.name, StarSuitCell.Pale + skill.desc, reached == null);
            if (row.attribute.Length > 0) Add(row, reached != null, Math.Min(SuitCounts.AtLeast(counts, row.grade), row.num));
        }
        var top = counts[^1];
        foreach (var lower in pList.FindAll(bonus => bonus.grade < top.key))
            if (SuitCounts.Row(StarEquipMode.Suit, top.key, lower.num) is { } goal) Add(goal, false, top.val);

        void Add(SysSuitAttVo row, bool reached, uint worn) =>
            pList.Add(new(string.Format(SetTitle(reached), row.grade, row.num, worn, row.num),
            reached, row.grade, row.num, row,
                [.. EquipFacts.Pairs(row.attribute).Select(pair => new PKvt { key = pair[0], val = pair[1] })]));
    }

    static SysBuffVo? SkillOf(SysSuitAttVo row) =>
        row is { num: StarSuitCell.Places, buff: [[_, var id, var level, ..], ..] } ? BaseDataMgr.instance.GetSysBuffVo(id, level) : null;

    void ShowBonus(SceneObject cell, Propetry bonus)
    {
        StarSuitCell.ShowTitle(cell, bonus.title);
        if (bonus is { opend: true, num: FourPieces })
        {
            var counted = equips.Where(piece => piece.StarGrade >= bonus.grade).OrderBy(piece => piece.pos).ToList();
            // The even labels make the upper line.
            for (int i = 0; i < StarSuitCell.Places; i++)
                StarSuitCell.ShowPlace(cell, i,
                    i % 2 == 0 && i / 2 < counted.Count ? VoUtils.GetStarEquipPosName(counted[i / 2].EquipPlace) : "", "good");
        }
        else StarSuitCell.ShowPlaces(cell, equips, bonus.grade, dim: !bonus.opend);

        string color = bonus.opend ? StarSuitCell.Pale : StarSuitCell.Dark;
        var lines = bonus.list.ConvertAll(pair => StarSuitCell.Line(pair.key, pair.val, color, bonus.opend));
        if (SkillOf(bonus.attvo) is { } skill) lines.Add(SkillCaption(bonus.opend) + skill.name);
        StarSuitCell.ShowLines(cell.Find("attr")!.Get<UIGrid>()!, lines);
    }
}
