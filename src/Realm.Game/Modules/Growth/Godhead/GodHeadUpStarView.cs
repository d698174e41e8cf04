/*
 * Shows how far the player has come with the stars and sends the request for the next one.
 * UpdateCurInfo looks up the rows of the present and the next star; UpdateExperience and OnGo work
 * with these two, so a new star count must pass through UpdateCurInfo first. OnGo changes no count
 * itself: when GodHeadMode reports UpdateStarInfo, DataUpdated lets LightUp animate a completed
 * light and redraws the rest at once. News of the talents redraws everything without a flight.
 */
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Growth.Godhead;

/// <summary>
/// The stars: a book whose pages are signs of the sky. So many stars make a light, and a page that is full of lights brings its title. Each
/// star is paid with experience, while a seal holds the level.
/// </summary>
public sealed partial class GodHeadUpStarView : BaseView<GodHeadUpStarView>
{
    const string PowerGlow = "10457", BadgeGlow = "560016", BarGlow = "560018", FullGlow = "560019";

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;
    public override int panelID => Function.GodHeadStars;

    [Child("lab_openDesc")]             UILabel lab_openDesc;
    [Child("auctionInfo/info")]         SceneObject auctionInfo;
    [Child("info/skillInfo/title")]     SceneObject go_title;
    [Child("info/skillInfo/title/title")] UILabel lab_title;
    [Child("info/skillInfo/attr/title")] UILabel attr_title;
    [Child("info/skillInfo/attr/grid")] UIGrid attr_grid;
    [Child("info/skillInfo/star")]      UIGrid star_grid;
    [Child("info/skillInfo/exp")]       SceneObject expRow;
    [Child("info/skillInfo/exp/lab")]   UILabel lab_exp;
    [Child("info/skillInfo/exp/sli")]   UISlider sp_exp;
    [Child("info/skillInfo/exp/sli/effect")] EffectSlot barGlow;
    [Child("info/skillInfo/exp/lab/effect")] EffectSlot fullGlow;
    [Child("info/skillInfo/cost/lab")]  UILabel lab_cost;
    [Child("info/fight")]               CountUp lab_fight;
    [Child("info/fight/effect")]        EffectSlot Effect;
    [Child("info/maxDesc")]             UILabel lab_maxDesc;
    [Child("info/btn_go")]              Button btn_go;
    [Child("info/btn_go/hhhd")]         RedDot btn_goDot;
    [Child("info/btn_rule")]            Button btn_rule;

    /// <summary>
    /// Null where the table has no row: curGodStar before the first star, nextGodStar after the
    /// last.
    /// </summary>
    SysGodStar? curGodStar, nextGodStar;

    static GodHeadMode Mode => GodHeadMode.Instance;
    static int Stars => Mode.CurGodHeadStar;

    public override void Init()
    {
        btn_go.onClick = OnGo;
        btn_rule.onClick = _ => RulesView.instance.ShowWindow(panelID);
        InitBook();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, DataUpdated);
        Listen(BloodMode.Instance, OnTalents);
        Listen(RoleMode.Instance, (_, _) => UpdateExperience());
    }

    public override void HandleAfterOpenView()
    {
        Effect.Play(PowerGlow);
        UpdateItems();
        UpdateAuctionInfo();
        UpdateCurInfo();
    }

    /// <summary>The number of stars comes with the talents.</summary>
    void OnTalents(object sender, int code)
    {
        // During a flight a full redraw would light the place before the ball reaches it;
        // ShowEffect redraws the pages itself when it ends.
        if (code != BloodMode.TALENTINFO || ShowEffectTask != null) return;
        UpdateItems();
        UpdateAuctionInfo();
        UpdateCurInfo();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == GodHeadMode.UpdateHHHD) btn_goDot.Show(Mode.canUpStar);
        if (code != GodHeadMode.UpdateStarInfo) return;
        // LightUp needs the old lightNum to notice a new light, so nothing may recount before it.
        // The badges and values below do not wait for the flight.
        LightUp();
        UpdateAuctionInfo();
        UpdateCurInfo();
    }

    // ---- what there is

    /// <summary>A badge for each page that is full.</summary>
    void UpdateAuctionInfo()
    {
        // Only whole pages count: with 35 stars to a page, 80 stars give 80 / 35 = 2 badges.
        int full = Mode.StarsOfPage == 0 ? 0 : Stars / Mode.StarsOfPage;
        for (int i = 0; i < auctionInfo.ChildCount; i++)
        {
            auctionInfo.Child(i)!.Find("icon")!.Get<UISprite>()!.spriteName = i < full ? "sg_mfz_dl" : "sg_mfz_mdl";
            auctionInfo.Child(i)!.Find("icon/effect")!.Get<EffectSlot>()!.Show(BadgeGlow, i < full);
        }
    }

    void UpdateCurInfo()
    {
        (curGodStar, nextGodStar) = (GodHeadMode.Star(Stars), GodHeadMode.Star(Stars + 1));
        attr_title.text = curGodStar == null ? Word("GodHeadUpStarView_300") : Word("GodHeadUpStarView_400", curGodStar.id);
        // Present and next values are paired by position, not by attribute, so both rows must list
        // their attributes in the same order. Before the first star the next row is shown with 0
        // as the present value; after the last star the next value is 0.
        attr_grid.Fill<GainItem, (int, long, long)>([.. ((curGodStar ?? nextGodStar)?.attribute ?? []).Select((row, index) =>
            ((int)row[0], curGodStar == null ? 0L : row[1], (long)(nextGodStar?.attribute.ElementAtOrDefault(index)?[1] ?? 0)))]);
        int each = Mode.eachLightViewStar;
        // With 5 stars to a light, 13 stars fill 13 % 5 = 3 places, and 15 fill none, as the next
        // light starts empty. When each is 0 the range is empty, so the remainder is never
        // computed.
        star_grid.Fill<StarItem, bool>([.. Enumerable.Range(1, each).Select(star => star <= Stars % each)]);
        lab_maxDesc.text = nextGodStar == null ? Word("GodHeadUpStarView.Top") : "";
        expRow.Active = btn_go.Owner.Active = nextGodStar != null;
        lab_fight.Show(curGodStar == null ? 0 : GoodsConst.CalcFightPointByArr(curGodStar.attribute));
        UpdateExperience();
    }

    /// <summary>Fights go on behind the window.</summary>
    void UpdateExperience()
    {
        var me = MeVo.instance;
        bool isSealed = ChangeJobTaskModel.Instance.IsGradeSeal;
        lab_openDesc.text = nextGodStar == null ? "" : Word(isSealed ? "GodHeadUpStarView_700" : "GodHeadUpStarView_800");
        lab_openDesc.color = Layouts.Color(isSealed ? "good" : "quiet");
        lab_cost.text = nextGodStar == null ? "" : Word("GodHeadUpStarView_500", VoUtils.GetStringValue(nextGodStar.cost).Grouped());
        lab_cost.color = Layouts.Color(nextGodStar == null || me.exp >= nextGodStar.cost ? "good" : "bad");
        // The share may exceed 1: 1500 of 1000 is written as 150 while the slider stays at 1. The
        // cast below cuts off, so 99.9 is written as 99.
        double part = me.expFull == 0 ? 0 : (double)me.exp / me.expFull;
        lab_exp.text = Word("GodHeadUpStarView_600", (int)(part * 100));
        sp_exp.value = (float)Math.Min(1, part);
        barGlow.Show(BarGlow, me.exp != 0);
        fullGlow.Show(FullGlow, part >= 1);
        btn_goDot.Show(Mode.canUpStar);
        // Before the second change of job there are none to win. The server has the last word.
        btn_go.onlyRefuses = !isSealed && ChangeJobTaskModel.Instance.CurPhase != ChangeJobTaskModel.HandingIn;
    }

    // ---- a new star

    void OnGo(SceneObject go)
    {
        if (nextGodStar == null)
        {
            MessageManager.Show(Word("GodHeadUpStarView_100"));
            return;
        }
        if (MeVo.instance.exp < nextGodStar.cost)
        {
            GoodsGuideToGetView.Instance.OpenTheView(GoodsConst.EXP_GOODS_ID);
            return;
        }
        // If this star will complete a light, its page is brought to the middle before the request
        // goes out, so that the flight ends in view. With 5 stars to a light, 14 stars and 2
        // lights, 2 < 15 / 5 = 3 holds.
        if (Mode.eachLightViewStar != 0 && lightNum < (Stars + 1) / Mode.eachLightViewStar) ChangePage(pageNum);
        GodHeadControl.Instance.Sen137_17();
    }

    public override void OnReturn()
    {
        // The button is hidden after the last star, and the key must then do nothing.
        if (btn_go.Owner.Active) btn_go.PressByKey();
    }

    // ---- entries

    sealed class StarItem : UIEntry<bool>
    {
        [Child("")] UISprite star;

        protected override void Show() => star.spriteName = data ? "star_02" : "star_01";
    }
}
