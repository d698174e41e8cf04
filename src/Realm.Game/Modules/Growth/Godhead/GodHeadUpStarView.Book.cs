/*
 * Draws the stars as pages of lights and lets a newly completed light fly to its place.
 * UpdateStarInfo derives the counts of lights and pages from the number of stars, DrawPages fills
 * the grid, and each PageItem reads shownLights and restingPage from the view's Instance.
 * ChangePage scrolls to a page; when the scrolling ends, centering calls Rest, which redraws the
 * pages with the glow on. LightUp compares the old count with the new one and starts ShowEffect,
 * which brings shownLights up to date only at its end.
 */
using System.Collections;
using System.Globalization;
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Growth.Godhead;

// The book: its pages, and the light that flies to its place on one of them.
public sealed partial class GodHeadUpStarView
{
    const string LightGlow = "560015", PageGlow = "560014", Gathering = "560017", Ball = "10492", Burst = "560012";
    /// <summary>
    /// ArrivalSeconds counts from the start of the flight, so with 0.8 against 0.6 the ball stays
    /// 0.2 seconds at its place before the burst. The whole sequence takes 0.4 + 0.4 + 0.8 + 0.8 +
    /// 0.5 = 2.9 seconds.
    /// </summary>
    const float RestSeconds = 0.4f, GatherSeconds = 0.4f, BallSeconds = 0.8f, FlightSeconds = 0.6f, ArrivalSeconds = 0.8f, BurstSeconds = 0.5f;
    const string Textures = "UI/Role/texture/";

    [Child("Items/grid")]    UIGrid pages;
    [Child("Items/grid")]    UICenterOnChild centering;
    [Child("Items")]         UIScrollView book;
    [Child("btn_left")]      Button btn_left;
    [Child("btn_right")]     Button btn_right;
    [Child("lab_name")]      UILabel lab_name;
    [Child("TargetEffect")]  SceneObject TargetEffect;
    [Child("TargetEffect/effect_xishuo")] EffectSlot effect_xishuo;
    [Child("TargetEffect/effect_qiu")]    EffectSlot effect_qiu;
    [Child("TargetEffect/effect_bao")]    EffectSlot effect_bao;

    /// <summary>Lights that are full, and how many of them the book shows: one that is on its way does not count yet.</summary>
    int lightNum, shownLights;
    int pageNum, curPage;
    /// <summary>The page that stands still in the middle: only there is light.</summary>
    int restingPage;
    TaskHandle? ShowEffectTask;
    public bool IsFlying => IsOpened && ShowEffectTask != null;

    void InitBook()
    {
        (pageNum, curPage, restingPage) = (0, 0, 0);
        btn_left.onClick = _ => ChangePage(curPage - 1);
        btn_right.onClick = _ => ChangePage(curPage + 1);
        book.onDragStarted += () => Rest(0);
        centering.onFinished = () =>
        {
            if (!IsOpened || !int.TryParse(centering.centeredObject?.Name, NumberStyles.None, CultureInfo.InvariantCulture, out int page)) return;
            ShowPage(page);
            Rest(page);
        };
    }

    // ---- pages

    /// <summary>The number of a light on a page, counted through all pages.</summary>
    static int getStarNum(int page, int index) => index + Mode.eachPagewithLight * (page - 1);

    /// <returns>Whether there is a new page.</returns>
    bool UpdateStarInfo()
    {
        int old = pageNum;
        lightNum = Mode.eachLightViewStar == 0 ? 0 : Stars / Mode.eachLightViewStar;
        // The page after the full ones is already open: with 7 lights to a page, 10 lights give 10
        // / 7 + 1 = 2 pages, and 14 give 3.
        pageNum = (Mode.eachPagewithLight == 0 ? 0 : lightNum / Mode.eachPagewithLight) + 1;
        // After the last page nothing follows.
        if (GodHeadMode.Star(pageNum * Mode.StarsOfPage) == null) pageNum--;
        return old < pageNum;
    }

    void UpdateItems()
    {
        UpdateStarInfo();
        shownLights = lightNum;
        DrawPages();
        // They have their places by then.
        Opening.After(0, () => ChangePage(pageNum));
    }

    void DrawPages() => pages.Fill<PageItem, int>([.. Enumerable.Range(1, pageNum)]);

    /// <summary>
    /// Pages count from 1, so Rest(0) matches none of them and turns the glow off everywhere.
    /// </summary>
    void Rest(int page)
    {
        if (restingPage == page) return;
        restingPage = page;
        DrawPages();
    }

    void ChangePage(int page)
    {
        // pageNum is 0 when the table has no star that ends the first page. Math.Max then keeps
        // the upper bound from falling below the lower one, for which Clamp throws.
        page = Math.Clamp(page, 1, Math.Max(1, pageNum));
        if (pages.Owner.Find(page.ToString(CultureInfo.InvariantCulture)) is not { } target) return;
        ShowPage(page);
        // The glow goes out while the book scrolls; centering.onFinished lights it again.
        if (restingPage != page) Rest(0);
        centering.CenterOn(target);
    }

    void ShowPage(int page)
    {
        curPage = page;
        var last = GodHeadMode.Star(page * Mode.StarsOfPage);
        lab_name.text = last?.name ?? "";
        lab_title.text = Word("GodHeadUpStarView_200", page * Mode.StarsOfPage);
        var title = BaseDataMgr.instance.GetDataById<SysTitleVo>(last?.title_id ?? 0);
        go_title.Active = title != null;
        if (title != null) RoleMode.SetTitleTools(go_title, title, null, true);
        (btn_left.Owner.Active, btn_right.Owner.Active) = (page > 1, page < pageNum);
    }

    // ---- a new light

    /// <summary>The star that was just won may complete a light, and with it a page.</summary>
    void LightUp()
    {
        int before = lightNum;
        bool createNew = UpdateStarInfo();
        if (lightNum <= before) return;
        // When a page was added, the light belongs to the page before it. With 5 stars to a light
        // and 7 lights to a page, star 50 completes light 10: page 2, slot 49 / 5 - 7 = 2, the
        // third place. Star 35 opens page 2, but its light is on page 1, slot 34 / 5 = 6. The
        // divisor is not 0 here, because lightNum would then be 0 and the method would have
        // returned.
        int page = createNew ? pageNum - 1 : pageNum, slot = (Stars - 1) / Mode.eachLightViewStar - Mode.eachPagewithLight * (page - 1);
        StopFlight();
        // Redraws during the flight keep the new light dark. A light whose own flight was cut
        // short counts as shown from here on.
        shownLights = before;
        if (pages.Owner.Find($"{page}/info/{slot}") is { } target) ShowEffectTask = Opening.Start(ShowEffect(createNew, target));
        else UpdateItems();
    }

    IEnumerator ShowEffect(bool createNew, SceneObject target)
    {
        // A tween still running from the last flight would pull the effect away from its starting
        // point.
        TargetEffect.Get<TweenPosition>()?.Enabled = false;
        TargetEffect.Position = star_grid.Owner.Position;
        yield return new WaitSeconds(RestSeconds);
        effect_xishuo.Play(Gathering);
        yield return new WaitSeconds(GatherSeconds);
        effect_qiu.Play(Ball);
        yield return new WaitSeconds(BallSeconds);
        TweenPosition.Begin(TargetEffect, FlightSeconds, TargetEffect.Parent!.ToLocal(target.Position));
        yield return new WaitSeconds(ArrivalSeconds);
        effect_xishuo.Stop();
        effect_qiu.Stop();
        effect_bao.Play(Burst);
        yield return new WaitSeconds(BurstSeconds);
        effect_bao.Stop();
        ShowEffectTask = null;
        if (createNew) UpdateItems();
        else
        {
            shownLights = lightNum;
            DrawPages();
            ChangePage(pageNum);
        }
    }

    void StopFlight()
    {
        ShowEffectTask?.Stop();
        ShowEffectTask = null;
        foreach (var part in (EffectSlot[])[effect_xishuo, effect_qiu, effect_bao]) part.Stop();
    }

    public override void HandleBeforeCloseView()
    {
        StopFlight();
        restingPage = 0;
        base.HandleBeforeCloseView();
    }

    /// <summary>A page with its lights, each joined to the next one that is lit.</summary>
    sealed class PageItem : UIEntry<int>
    {
        [Child("diban")]        UITextureLoader sky;
        [Child("diban/effect")] EffectSlot glow;
        [Child("info")]         SceneObject info;

        protected override void Show()
        {
            if (GodHeadMode.Star(data * Mode.StarsOfPage) is { } last) sky.Load(Textures + last.res);
            bool rests = data == Instance.restingPage;
            glow.Show(PageGlow, rests);
            for (int i = 0; i < info.ChildCount; i++)
            {
                bool lit = Instance.shownLights >= getStarNum(data, i + 1);
                var slot = info.Child(i)!;
                slot.Find("icon")!.Get<UISprite>()!.spriteName = lit ? "star_02" : "star_01";
                slot.Find("icon/effect")!.Get<EffectSlot>()!.Show(LightGlow, lit && rests);
                // A link needs the next light to be lit; the last place has no next one and goes
                // by its own light. With 3 lights shown, the links of the first two places are on
                // and that of the third is off.
                slot.Find("next")!.Active = i + 1 < info.ChildCount ? Instance.shownLights >= getStarNum(data, i + 2) : lit;
            }
        }
    }
}
