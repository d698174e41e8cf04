/*
 * Lets the player pick an artifact, see what its skills gain from the next grade, and ask for that
 * grade. Choose sets selectedType and refills the page; UpdateSkillGrid loads the skills, finds
 * their lowest grade, fills the ring and has autoSelect pick the one in front, for which
 * UpdateInfo draws the details and leaves nextGodHood to OnGo. OnGo changes nothing itself: it
 * sends 137_16, and the page redraws when GodHeadMode reports UpdateSublimeInfo. News of talents,
 * goods or fortune redraws it too.
 */
namespace Realm.Game.Modules.Growth.Godhead;

/// <summary>
/// Subliming: an artifact at the left, its four skills on a ring, and what the one in front becomes. All four rise together, grade by grade.
/// </summary>
public sealed partial class GodHeadSublimeView : BaseView<GodHeadSublimeView>
{
    const uint TypeStep = 100;
    const string FrameGlow = "560010", GradeFlash = "560012", SkillFlash = "560013";
    const float FlashSeconds = 1;

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;
    public override int panelID => Function.GodHead;

    [Child("prop/grid")]      UIGrid talentList;
    [Child("name")]           UILabel lab_Name;
    [Child("frame")]          UISprite sp_frame;
    [Child("frame/glow")]     EffectSlot go_frameEffect;
    [Child("frame/flash")]    EffectSlot frameFlash;
    [Child("frame/artifact")] EffectSlot artifact;
    [Child("info/fight")]     CountUp lab_fight;
    [Child("info/btn_rule")]  Button btn_rule;
    [Child("info/btn_go")]    Button btn_go;
    [Child("info/btn_go/hhhd")] RedDot go_hhhd;
    [Child("info/maxDesc")]   UILabel lab_maxDesc;
    [Child("info/skillInfo/baseAttr/title")]    UILabel baseTitle;
    [Child("info/skillInfo/baseAttr/grid")]     UIGrid baseGrid;
    [Child("info/skillInfo/sublimeAttr/title")] UILabel sublimeTitle;
    [Child("info/skillInfo/sublimeAttr/grid")]  UIGrid sublimeGrid;
    [Child("info/skillInfo/sublimeDesc/title")] UILabel descTitle;
    [Child("info/skillInfo/sublimeDesc/_sc")]   UIScrollView descScroll;
    [Child("info/skillInfo/sublimeDesc/_sc/grid/0")] UILabel descText;
    [Child("info/skillInfo/sublimeCost")]       SceneObject sublimeCost;
    [Child("info/skillInfo/sublimeCost/grid")]  UIGrid costGrid;

    /// <summary>
    /// Outlives a single opening: HandleAfterOpenView passes it to Choose, so the page comes back
    /// with the artifact chosen last.
    /// </summary>
    uint selectedType = TypeStep;
    /// <summary>The place of the skill in front, from 1.</summary>
    public int godHeadType { get; private set; } = 1;
    /// <summary>
    /// Set by UpdateInfo for the skill in front, and null when there is none or it has its last
    /// grade; OnGo then sends nothing.
    /// </summary>
    SysGodHood? nextGodHood;
    /// <summary>
    /// The lowest grade among the skills of the chosen artifact: 5, 5, 4, 5 gives 4. UpdateInfo and
    /// autoSelect compare with it, so UpdateSkillGrid renews it before either runs.
    /// </summary>
    uint auctionGodHeadQuality;
    List<BloodSkillVo> BloodSkillList = [];

    static GodHeadMode Mode => GodHeadMode.Instance;

    public override void Init()
    {
        btn_go.onClick = OnGo;
        btn_rule.onClick = _ => RulesView.instance.ShowWindow(panelID);
        InitRing();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(BloodMode.Instance, OnTalents);
        Listen(GoodsMode.Instance, OnGoods);
        Listen(RoleMode.Instance, OnFortune);
    }

    public override void HandleAfterOpenView()
    {
        go_frameEffect.Play(FrameGlow);
        Choose(selectedType);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code != GodHeadMode.UpdateSublimeInfo) return;
        // Comes before the refill, since UpdateSkillGrid may bring another skill to the front and
        // the flash would then play on that one.
        curSkillItem?.Flash(SkillFlash, FlashSeconds);
        UpdateSkillGrid(showEffect: true);
        UpdateTalentInfo();
    }

    void OnTalents(object sender, int code)
    {
        if (code != BloodMode.TALENTINFO) return;
        UpdateSkillGrid(showEffect: false);
        UpdateTalentInfo();
    }

    void OnGoods(object sender, int code)
    {
        if (code == GoodsMode.UPDATE_GOODS) UpdatePrices();
    }

    void OnFortune(object sender, int code)
    {
        if (code == RoleMode.UPDATE_FORTUNE) UpdatePrices();
    }

    /// <summary>What the player has to pay with has changed.</summary>
    void UpdatePrices()
    {
        // The ring is not filled again here, so the player's skill stays in front while costs and
        // dots are renewed.
        UpdateInfo();
        UpdateTalentInfo();
        foreach (var item in ring) item.UpdateDot();
    }

    // ---- the artifacts

    void UpdateTalentInfo()
    {
        talentList.Fill<TalentItem, uint>(BloodMode.Instance.GetTalentTypes(), Choose);
        lab_fight.Show(Mode.GetFightByType(selectedType));
    }

    void Choose(uint type)
    {
        selectedType = type;
        sp_frame.spriteName = Mode.getIconbyType(type);
        if (BloodMode.Instance.GetCurTalentVo(type).talent is { resource_id: [var model, ..] }) artifact.Show(model.ToString(), true);
        UpdateSkillGrid(showEffect: false);
        // Filled again because each row compares itself with selectedType to show whether it is
        // the chosen one.
        UpdateTalentInfo();
    }

    // ---- its skills

    void UpdateSkillGrid(bool showEffect)
    {
        BloodSkillList = BloodMode.Instance.GetBloodSkillList((int)selectedType, false);
        uint before = auctionGodHeadQuality;
        auctionGodHeadQuality = Mode.getAuctionGodHeadQualityByType((int)selectedType);
        ShowRing();
        // One skill rising is not enough: 4, 4, 0, 0 becoming 4, 4, 4, 0 leaves the lowest at 0,
        // and only the fourth skill lifts it and sets off the flash.
        if (showEffect && auctionGodHeadQuality != before) frameFlash.Play(GradeFlash, FlashSeconds);
        // Has to follow ShowRing, which puts items that are still turning at rest; OnClickItem
        // does not turn the ring for an item in motion.
        autoSelect();
    }

    /// <summary>The first that is not ahead of the others comes to the front.</summary>
    void autoSelect()
    {
        // With grades 5, 5, 4, 4 the lowest is 4, so index 2 is taken; when all are equal it is
        // the first. Only an empty list gives -1.
        int next = BloodSkillList.FindIndex(skill => skill.quality <= auctionGodHeadQuality);
        if (next >= 0 && next < ring.Count) OnClickItem(ring[next].Owner);
        else UpdateInfo();
    }

    void UpdateInfo()
    {
        bool isKnown = curSkillItem?.vo is { godHood: not null };
        foreach (var part in (SceneObject[])[lab_Name.Owner, baseTitle.Owner.Parent!, sublimeTitle.Owner.Parent!, descTitle.Owner.Parent!]) part.Active = isKnown;
        if (curSkillItem?.vo is not { godHood: { } cur } skill)
        {
            nextGodHood = null;
            sublimeCost.Active = btn_go.Owner.Active = false;
            return;
        }
        nextGodHood = GodHeadMode.GradeAfter(skill);
        // A skill at 5 while the lowest is 4 is not ready: it shows the waiting text, and cost and
        // button are hidden.
        bool max = nextGodHood == null, ready = skill.quality <= auctionGodHeadQuality;
        UpdateBaseAttrInfo(cur, max);
        UpdateSublimInfo(skill, cur);
        UpdateSkillInfo(cur, max);
        UpdateCost();
        lab_maxDesc.text = max ? Word("GodHeadSublimeView_100") : ready ? "" : Word("GodHeadSublimeView.Waits");
        sublimeCost.Active = btn_go.Owner.Active = !max && ready;
        go_hhhd.Show(Mode.cheackSublimeItem(skill, auctionGodHeadQuality));
    }

    /// <summary>What all four skills give together, once each of them has the grade.</summary>
    void UpdateBaseAttrInfo(SysGodHood cur, bool max)
    {
        // Without a row for the shared grade, cur stands in as the set still to be reached, and
        // the present values count as 0.
        var set = GodHeadMode.Grade(selectedType, auctionGodHeadQuality, cur.num);
        var nextSet = set == null ? cur : GodHeadMode.Grade(selectedType, auctionGodHeadQuality + 1, cur.num);
        lab_Name.text = max ? Word("GodHeadSublimeView_400", cur.name) : set?.name ?? Word("GodHeadSublimeView_200", cur.name);
        // With a set, the title names the step after it: quality 5 is step 5 - 4 + 1 = 2, so it
        // says 3.
        baseTitle.text = max ? Word("GodHeadSublimeView_500")
            : set == null ? Word("GodHeadSublimeView_300", GodHeadMode.StepOf(cur.quality)) : Word("GodHeadSublimeView_600", GodHeadMode.StepOf(set.quality) + 1);
        // Rows of both grades are paired by index, so the table must keep their attributes in the
        // same order. A value of 120 now and 150 next makes GainItem show 120 and a gain of 30;
        // without a next set the gain is held at 0.
        baseGrid.Fill<GainItem, (int, long, long)>([.. (set ?? cur).hood_att.Select((row, index) =>
            (row[0], set == null ? 0L : row[1], (long)(nextSet?.hood_att.ElementAtOrDefault(index)?[1] ?? 0)))]);
    }

    /// <summary>What this skill gives by itself.</summary>
    void UpdateSublimInfo(BloodSkillVo skill, SysGodHood cur)
    {
        sublimeTitle.text = Word("GodHeadSublimeView_700");
        sublimeGrid.Fill<GainItem, (int, long, long)>([.. cur.attribute.Select((row, index) =>
            ((int)row[0], skill.quality == 0 ? 0L : row[1], (long)(nextGodHood?.attribute.ElementAtOrDefault(index)?[1] ?? 0)))]);
    }

    /// <summary>The skills that take its place, each from a grade on.</summary>
    void UpdateSkillInfo(SysGodHood cur, bool max)
    {
        descTitle.text = Word("GodHeadSublimeView_1200", TypeWord(selectedType), GodHeadMode.ShortName(cur));
        uint quality = curSkillItem?.vo?.quality ?? 0;
        descText.text = string.Join('\n', getGodHoodSkill(cur).Select(skill =>
        {
            string does = RoleSkillModel.Row(skill.Key)?.desc1 ?? "";
            return max || quality >= skill.Value.quality ? Word("GodHeadSublimeView_1300", does) : Word("GodHeadSublimeView_1400", does, GodHeadMode.FullName(skill.Value));
        }));
        descScroll.ResetPosition();
    }

    /// <summary>Each skill with the first grade that brings it.</summary>
    static OrderedDictionary<int, SysGodHood> getGodHoodSkill(SysGodHood cur)
    {
        OrderedDictionary<int, SysGodHood> skills = [];
        // TryAdd keeps the first row met for a skill, so the grade shown is the lowest only while
        // the table lists grades in rising order.
        foreach (var row in BaseDataMgr.instance.GetDataListByType<SysGodHood>())
            if (row.type == cur.type && row.num == cur.num && row.skill_id != 0) skills.TryAdd(row.skill_id, row);
        return skills;
    }

    public static string TypeWord(uint type) => Word(type switch
    {
        100 => "GodHeadSublimeView_800",
        200 => "GodHeadSublimeView_900",
        300 => "GodHeadSublimeView_1000",
        _ => "GodHeadSublimeView_1100",
    });

    // ---- subliming

    void UpdateCost() => costGrid.Fill<CostItem, int[]>([.. (nextGodHood?.cost ?? []).Where(price => price is [> 0, > 0, ..])]);

    void OnGo(SceneObject go)
    {
        if (nextGodHood == null) return;
        foreach (var price in nextGodHood.cost)
        {
            // Entries without a positive goods id and count cost nothing and are passed over. At
            // the first real shortage, say 3 in the bag for a price of 5, the guide for those
            // goods opens and no request goes out.
            if (price is not [> 0, > 0, ..] || GoodsMode.Instance.getGoodsCountInBag((uint)price[0]) >= (ulong)price[1]) continue;
            GoodsGuideToGetView.Instance.OpenTheView((uint)price[0]);
            return;
        }
        GodHeadControl.Instance.Sen137_16(selectedType, godHeadType);
    }

    public override void OnReturn()
    {
        // The button is hidden for a skill that waits or is at its last grade, so the key does
        // nothing there either.
        if (btn_go.Owner.Active) btn_go.PressByKey();
    }

    // ---- entries

    sealed class TalentItem : UIEntry<uint>
    {
        [Child("on")]    SceneObject on;
        [Child("icon")]  UISprite icon;
        [Child("name")]  UILabel title;
        [Child("grade")] UILabel grade;
        [Child("hhhd")]  RedDot dot;

        protected override void Show()
        {
            var talent = BloodMode.Instance.GetCurTalentVo(data);
            uint quality = Mode.getAuctionGodHeadQualityByType((int)data);
            on.Active = data == Instance.selectedType;
            // Reads on.Active, so the line before it must already have set it for this row.
            icon.spriteName = talent.talent?.icon + (on.Active ? "_1" : "");
            title.text = talent.talent?.name ?? "";
            grade.text = quality == 0 ? "" : Word("GodHeadSublimeView.Grade", GodHeadMode.StepOf((int)quality));
            dot.Show(Mode.SublimeHhhds.GetValueOrDefault(data));
        }
    }

    sealed class CostItem : UIEntry<int[]>
    {
        [Child("")] Cost cost;

        /// <summary>
        /// Relies on UpdateCost, which lets through only prices with two positive numbers; the
        /// indexing and the unsigned casts need that.
        /// </summary>
        protected override void Show() => cost.Show((uint)data[0], (ulong)data[1]);
    }
}
