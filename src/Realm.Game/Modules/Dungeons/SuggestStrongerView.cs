/*
 * Lists ways to gain strength, with the power that today's remaining attempts would bring.
 * HandleAfterOpenView picks the hero's tier by level, turns each row whose function is open into
 * an Advice through Daily or Other, and sums up the power. A null from either method leaves the
 * row out. A click on an entry goes to Jump, which opens the target window directly or, inside the
 * tower, only after the map has changed.
 */
namespace Realm.Game.Modules.Dungeons;

/// <summary>Ways to become stronger, for a player whom the mysterious places have beaten.</summary>
public sealed class SuggestStrongerView : BaseView<SuggestStrongerView>
{
    const int DailyActivity = 1, NewServerGifts = 501, GratitudeShop = 506;

    public override string url => "UI/MysteriousPlaces/SuggestStrongerView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("lab_desc")]     UILabel lab_desc;
    [Child("list/sv/grid")] UIGrid gri_;

    /// <param name="Power">What the attempts that are left today would bring.</param>
    sealed record Advice(SysStrongAdvice Row, string Desc, ulong Power = 0);

    public override void HandleAfterOpenView()
    {
        var rows = BaseDataMgr.instance.GetDataListByType<SysStrongAdvice>();
        // The thresholds fall from row to row, and those of the first advice hold for all.
        var tiers = rows.FirstOrDefault()?.add_power ?? [];
        // With thresholds 80, 60 and 40, level 65 gives tier 1. Level 30 reaches none of them;
        // FindIndex returns -1, which becomes tier 0.
        int tier = Math.Max(0, Array.FindIndex(tiers, step => step is [var from, ..] && MeVo.instance.Level >= from));
        // Locked functions are dropped first, and OfType then removes the nulls that Daily and
        // Other return.
        List<Advice> shown =
        [
            .. rows.Where(row => OpenLevelLimitManager.CheckOpenState(row.jump_ui))
                .Select(row => row.type == DailyActivity ? Daily(row, tier) : Other(row)).OfType<Advice>(),
        ];
        gri_.Fill<AdviceItem, Advice>(shown);
        ulong total = shown.Aggregate(0ul, (sum, advice) => sum + advice.Power);
        lab_desc.text = total != 0 ? Word("SuggestStrongerView_300", CommonPart.Amount(total)) : Word("SuggestStrongerView_400");
    }

    static Advice? Daily(SysStrongAdvice row, int tier)
    {
        var daily = ExperienceMode.Instance;
        // Without data on the attempts the advice still appears, but adds no power to the total.
        if (!daily.Infos.TryGetValue((uint)row.jump_ui, out var attempts)) return new(row, Word("SuggestStrongerView.Daily"));
        // Bought attempts are counted as used, but not as granted.
        int left = attempts.totalTimes - attempts.count;
        if (left > 0)
        {
            // The second number of the tier is the power of one attempt: 1500 with 2 attempts left
            // makes 3000. A row without that tier counts as 0.
            ulong each = row.add_power.ElementAtOrDefault(tier) is [_, var power, ..] ? power : 0;
            return new(row, Word("SuggestStrongerView_200", left), each * (ulong)left);
        }
        // With no attempts left the advice is to buy more, again without power. If none can be
        // bought, the row disappears.
        int buyable = daily.GetCanBuyTimes((uint)row.jump_ui);
        return buyable < 1 ? null : new(row, Word("SuggestStrongerView_100", buyable));
    }

    /// <summary>
    /// The two shops of gifts appear only while their own mode says so; the rest show the text of
    /// their row.
    /// </summary>
    static Advice? Other(SysStrongAdvice row) => row.jump_ui switch
    {
        NewServerGifts when !NewServerActivityMode.Instance.ShowGiftTip => null,
        GratitudeShop when !GratiaGiftShopMode.Instance.IsOpen => null,
        _ => new(row, row.desc),
    };

    /// <summary>From inside the mysterious places the way leads out first.</summary>
    void Jump(int jumpId)
    {
        if (!MapParser.Instance.IsMySteriousPlacesMap)
        {
            UIGuideConst.openByUIGuideID(jumpId);
            return;
        }
        // Closing is what asks to leave the dungeon, through HandleBeforeCloseView. The target
        // window is opened from the map change, once the player is on the way out.
        CloseView();
        MapMode.Instance.changeMapFunc += () =>
        {
            ViewManager.CloseAllView();
            UIGuideConst.openByUIGuideID(jumpId);
        };
    }

    public override void HandleBeforeCloseView()
    {
        // Inside the tower any closing of this window leaves the dungeon, not just a jump to an
        // advice.
        if (MapParser.Instance.IsMySteriousPlacesMap) CopyMode.Instance.ApplyQuitCopy();
        base.HandleBeforeCloseView();
    }

    sealed class AdviceItem : UIEntry<Advice>
    {
        [Child("icon")]  UISprite icon;
        [Child("name")]  UILabel name;
        [Child("desc")]  UILabel desc;
        [Child("power")] UILabel power;
        [Child("btn")]   Button btn;

        protected override void Init() => btn.onClick = OnClickGo;

        protected override void Show()
        {
            icon.SetCommon(data.Row.icon);
            (name.text, desc.text) = (data.Row.name, data.Desc);
            // Advice without a known gain leaves the label empty instead of showing 0.
            power.text = data.Power == 0 ? "" : Word("SuggestStrongerView.Power", CommonPart.Amount(data.Power));
        }

        void OnClickGo(SceneObject go) => Instance.Jump(data.Row.jump_ui);
    }
}
