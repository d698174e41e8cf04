namespace Realm.Game.Modules.Growth.Godhead;

/// <summary>
/// The godhead: stars that are paid with experience, and how far the skills of the artifacts are sublimed. That itself stands in the
/// talent records of the bloodline.
/// </summary>
public sealed class GodHeadMode : BaseMode<GodHeadMode>
{
    public const int UpdateStarInfo = 1, UpdateSublimeInfo = 2, UpdateHHHD = 100;

    /// <summary>Marks in the table of stars: the end of the first light, and that of the first page.</summary>
    const int LightEnds = 2, PageEnds = 3;
    /// <summary>The grades begin with the colour purple.</summary>
    const int FirstGrade = 4;

    /// <summary>How many stars there are so far.</summary>
    public ushort CurGodHeadStar;
    public bool canSublime, canUpStar;
    /// <summary>For each artifact, whether one of its skills can be sublimed.</summary>
    public readonly Dictionary<uint, bool> SublimeHhhds = [];

    int _eachLightwithStar, _eachPagewithLight;

    // ---- tables

    public static SysGodStar? Star(int number) => BaseDataMgr.instance.GetDataById<SysGodStar>(number);

    static int StarWith(int mark) => BaseDataMgr.instance.GetDataListByType<SysGodStar>().Find(row => row.light == mark)?.id ?? 0;

    /// <summary>Stars in a light.</summary>
    public int eachLightViewStar => _eachLightwithStar != 0 ? _eachLightwithStar : _eachLightwithStar = StarWith(LightEnds);

    /// <summary>Lights on a page.</summary>
    public int eachPagewithLight =>
        _eachPagewithLight != 0 || eachLightViewStar == 0 ? _eachPagewithLight : _eachPagewithLight = StarWith(PageEnds) / eachLightViewStar;

    public int StarsOfPage => eachLightViewStar * eachPagewithLight;

    /// <param name="place">Of the skill, from 1.</param>
    public static SysGodHood? Grade(uint type, uint quality, int place) => BaseDataMgr.instance.GetDataListByType<SysGodHood>()
        .Find(row => row.type == type && row.quality == quality && row.num == place);

    /// <summary>Grades as players count them, from 1.</summary>
    public static int StepOf(int quality) => quality - FirstGrade + 1;

    /// <summary>Where the next sublimation leads; none at the last grade.</summary>
    public static SysGodHood? GradeAfter(BloodSkillVo vo) =>
        vo.quality == 0 ? vo.godHood : Grade(vo.type, vo.quality + 1, vo.godHood?.num ?? 0);

    /// <summary>Its own word, behind that of its grade: "Hallowed·Breath" is Breath.</summary>
    public static string ShortName(SysGodHood grade) => grade.sub_name[(grade.sub_name.IndexOf('·') + 1)..].Split(' ')[0];

    public static string FullName(SysGodHood? grade) => grade?.sub_name.Replace('·', ' ') ?? "";

    /// <summary>The sprite behind an artifact.</summary>
    public string getIconbyType(uint type) => type switch { 100 => "sg_sb", 200 => "sg_hd", 300 => "sg_gj", _ => "sg_kr" };

    // ---- changes

    public void UpdateCurGodHeadStar()
    {
        CurGodHeadStar++;
        UpdateUpStarHhhd();
        MessageManager.Show(Word("GodHeadMode_100"));
        DataUpdate(UpdateStarInfo);
    }

    public void updataGodHeadSublime(BloodGodheadSublimeMsg_137_16 msg)
    {
        var talents = BloodMode.Instance.posseseedTalentList;
        if (talents.Find(one => one.type == msg.type) is not { } talent) talents.Add(talent = new() { type = msg.type });
        if (talent.inscription.Find(mark => mark.key == msg.inscriptionType) is { } known) known.val = msg.quality;
        else talent.inscription.Add(new() { key = msg.inscriptionType, val = msg.quality });
        UpdateSublimeHhhds();
        MessageManager.Show(Word("GodHeadMode_200"));
        DataUpdate(UpdateSublimeInfo);
    }

    // ---- what can be sublimed

    /// <summary>The grade that all skills of an artifact have reached.</summary>
    public uint getAuctionGodHeadQualityByType(int type) => Lowest(BloodMode.Instance.GetBloodSkillList(type, false));

    static uint Lowest(List<BloodSkillVo> skills) => skills.Count == 0 ? 0 : skills.Min(skill => skill.quality);

    /// <summary>The skills of an artifact rise together: one that is ahead waits, and all others can be sublimed by whoever pays.</summary>
    /// <param name="quality">The grade of the whole artifact.</param>
    public bool cheackSublimeItem(BloodSkillVo vo, uint quality) => quality >= vo.quality && GradeAfter(vo) is { } next
        && Array.TrueForAll(next.cost, static price => price is not [var goods, var count, ..] || Has(goods, count));

    static bool Has(int goods, int count) => GoodsMode.Instance.getGoodsCountInBag((uint)goods) >= (ulong)Math.Max(0, count);

    public void UpdateSublimeHhhds()
    {
        bool before = canSublime;
        SublimeHhhds.Clear();
        foreach (uint type in BloodMode.Instance.GetTalentTypes())
        {
            var skills = BloodMode.Instance.GetBloodSkillList((int)type, false);
            uint all = Lowest(skills);
            SublimeHhhds[type] = skills.Exists(skill => cheackSublimeItem(skill, all));
        }
        // What it takes is found before the page opens.
        canSublime = SublimeHhhds.ContainsValue(true) && OpenLevelLimitManager.CheckOpenState(Function.GodHead);
        if (canSublime != before) DataUpdate(UpdateHHHD);
    }

    public void UpdateUpStarHhhd()
    {
        bool before = canUpStar;
        canUpStar = Star(CurGodHeadStar + 1) is { } next && ChangeJobTaskModel.Instance.IsGradeSeal && MeVo.instance.exp >= next.cost
            && OpenLevelLimitManager.CheckOpenState(Function.GodHeadStars);
        if (canUpStar != before) DataUpdate(UpdateHHHD);
    }

    // ---- power

    /// <summary>What the godhead adds to an artifact: the grade of the whole, that of each skill, and the skills that it changes.</summary>
    public uint GetFightByType(uint type)
    {
        var skills = BloodMode.Instance.GetBloodSkillList((int)type, noGodhead: true);
        if (skills is not [var first, ..]) return 0;
        uint sum = GoodsConst.CalcFightPointByArr1(Grade(type, Lowest(skills), first.godHood?.num ?? 0)?.hood_att);
        foreach (var skill in skills)
        {
            if (skill.quality == 0 || skill.godHood is not { } grade) continue;
            sum += GoodsConst.CalcFightPointByArr1(grade.hood_att);
            if (skill.isActive && grade.skill_id != 0) sum += RoleSkillModel.Row(grade.skill_id + (skill.skill?.skill_lvl ?? 1) - 1)?.extra_fight_point ?? 0;
        }
        return sum;
    }
}
