/*
 * Compares a pet before and after it gained a star, an awakening level or a devour level. OpenView
 * stores the type and both states and opens the view; HandleAfterOpenView then fills three parts
 * that don't depend on each other: the pet's head and stars, the line about what happened, and the
 * rows of old and new attributes. type decides which texts and which attribute table are used. The
 * head, its frame and the stars are those of the new state.
 */
namespace Realm.Game.Modules.Pets.Tips;

/// <summary>What a pet has become: after a new star, an awakening or a meal of other pets.</summary>
public sealed class petSynthesisTips : AwaitedView<petSynthesisTips>
{
    /// <summary>
    /// 1 is a star here and 2 an awakening, while PetSkillTipsView takes 1 for awakening and 3 for
    /// a star.
    /// </summary>
    const byte StarUp = 1, Awaken = 2, Devour = 3;
    const float Whole = 10000;

    public override string url => "UI/Pet/petSynthesisTips.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override ShowTweenType isShowTween => ShowTweenType.SCALE;
    public override bool IsHideMainView => true;
    public override bool isDestroy => true;
    protected override RoleMode.DelayShowsType Delays => RoleMode.DelayShowsType.petSynthesisTips;

    [Child("title/text")]           UILabel heading;
    [Child("title/mark")]           UITextureLoader lab_text;
    [Child("item/icon")]            UISprite icon;
    [Child("item/bg")]              UISprite border;
    [Child("item/diban")]           UISprite ground;
    [Child("item/stars/num")]       UILabel stars;
    [Child("item/desc")]            UILabel lab_desc;
    [Child("allAttr/attr")]         UILabel lab_attr;
    [Child("allAttr/attr/grid")]    UIGrid grid;
    [Child("allAttr/attr/jiantou")] SceneObject jiantou;
    [Child("btn_ok")]               Button btn_ok;

    byte type = StarUp;
    /// <summary>
    /// Empty pets instead of null, so the drawing methods can read both without a test.
    /// </summary>
    PetVo oldVo = new(), newVo = new();

    public void OpenView(byte type, PetVo oldVo, PetVo newVo)
    {
        (this.type, this.oldVo, this.newVo) = (type, oldVo, newVo);
        OpenView();
    }

    public override void Init() => btn_ok.onClick = _ => CloseView();
    public override void OnReturn() => btn_ok.PressByKey();

    public override void HandleAfterOpenView()
    {
        UpdateItemInfo();
        UpdateAttrInfo();
        UpdateBaseAttr();
    }

    void UpdateItemInfo()
    {
        // Without a row for the pet, quality and icon fall back to 0.
        int quality = (int)(newVo.SysPet?.quality ?? 0);
        icon.SetMonsterIcon((int)(newVo.SysPet?.head_icon ?? 0), false);
        UIUtils.ShowFrame(border, ground, quality);
        stars.text = $"×{newVo.sysPetStar?.level ?? 0}";
    }

    void UpdateAttrInfo()
    {
        (string picture, lab_desc.text) = type switch
        {
            StarUp => ("sxcg", Word("petSynthesisTips_100", newVo.SysPet?.name, newVo.sysPetStar?.level ?? 0)),
            Awaken => ("jxcg", Word("petSynthesisTips_200", newVo.pPet?.awakeLevel ?? 0)),
            Devour => ("tscg", Word("petSynthesisTips_300", newVo.pPet?.devourLevel ?? 0)),
            _ => ("", lab_desc.text),
        };
        // picture names both the texture and the word of the heading. An unknown type gives an
        // empty one, which leaves texture, heading and description as they were.
        if (picture == "") return;
        lab_text.Load("UI/Synthesis/texture/" + picture);
        heading.text = Word("petSynthesisTips." + picture);
    }

    void UpdateBaseAttr()
    {
        var (before, after, key) = type switch
        {
            StarUp => (oldVo.SysPet?.attribute, newVo.SysPet?.attribute, "petSynthesisTips_400"),
            Awaken => (oldVo.sysPetAwaken?.attribute, newVo.sysPetAwaken?.attribute, "petSynthesisTips_500"),
            Devour => (oldVo.sysPetDvour?.attribute, newVo.sysPetDvour?.attribute, "petSynthesisTips_600"),
            _ => (null, null, ""),
        };
        // A new state without attributes hides the whole block, arrow and rows included.
        lab_attr.Owner.Active = after is { Length: > 0 };
        if (after is not { Length: > 0 }) return;

        lab_attr.text = LanguageManager.GetWord(key);
        // For a star the rows are the pet's own and the ratio makes the difference: a star value
        // of 15000 turns 200 into 300. For the other types the ratio is 1 and the figures come
        // straight from the row of each level.
        float oldRatio = RatioOf(oldVo), newRatio = RatioOf(newVo);
        grid.Fill<Line, (string, string)>([.. after.Select((row, i) =>
        {
            string name = PlayerConst.getPropertyNameById((int)row[0], false);
            // Old and new rows are paired by place, not by id, and the name comes from the new
            // one, so both must list their attributes in the same order. If before is null or has
            // fewer rows, the old value reads 0 and the new one gets an extra word behind it.
            return before?.ElementAtOrDefault(i) is { } old
                ? ($"{name}: {VoUtils.GetAttr((uint)(old[1] * oldRatio), old[0])}", VoUtils.GetAttr((uint)(row[1] * newRatio), row[0]))
                : ($"{name}: 0", VoUtils.GetAttr(row[1], row[0]) + Word("petSynthesisTips_700"));
        })]);
        // Placed by the number of rows: 4 rows give -11 * 4 - 40 = -84.
        jiantou.LocalPosition = new(-26, -11 * after.Length - 40, 0);
    }

    /// <summary>A star raises the pet's own attributes; the other two have attributes for each level.</summary>
    float RatioOf(PetVo pet) => type == StarUp ? (pet.sysPetStar?.star ?? 0) / Whole : 1;

    sealed class Line : UIEntry<(string Before, string After)>
    {
        [Child("cur")] UILabel cur;
        [Child("new")] UILabel after;

        protected override void Show() => (cur.text, after.text) = data;
    }
}
