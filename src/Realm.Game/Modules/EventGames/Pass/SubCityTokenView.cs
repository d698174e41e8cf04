/*
 * Draws the reward track with the player's level, the time left and the buttons to claim, to buy
 * experience and to buy the gold token. State lives in TaierPassMode: each announcement runs Draw,
 * which fills the lists, then the header, then scrolls and sets the claim button. Claims go out
 * through TaierPassControl, and their effect comes back as another announcement.
 */
namespace Realm.Game.Modules.EventGames.Pass;

/// <summary>The levels of the pass, side by side, with the last one always in view.</summary>
public sealed class SubCityTokenView : SimpleView
{
    /// <summary>So many levels before the one that counts stay in view.</summary>
    const int LevelsBefore = 1;

    public override bool IsLazyUI => true;

    [Child("NowLevel")]        UILabel NowLevel;
    [Child("exp_bar")]         UISlider exp_bar;
    [Child("time")]            Countdown time;
    [Child("ScrollView/Grid")] UIGrid Grid;
    [Child("Enditem")]         UIGrid Enditem;
    [Child("getexp")]          Button getexp;
    [Child("upLvl")]           Button upLvl;
    [Child("showReward")]      Button showReward;
    [Child("Sprite")]          Button rules;
    [Child("Lock")]            Button buyLock;
    [Child("owned")]           SceneObject owned;
    [Child("getAllBtn")]       Button getAllBtn;
    [Child("getAllBtn/hhhd")]  RedDot getAll_hhhd;
    [Child("upbadgeLvl")]      SceneObject upbadgeLvl;

    readonly TaierPassBuyExpView shop = new();

    static TaierPassMode Mode => TaierPassMode.Instance;

    public override void Init()
    {
        base.Init();
        shop.buildView(upbadgeLvl);
        getexp.onClick = _ => CityTokenView.Instance.ClickTogUnderGo();
        upLvl.onClick = _ => shop.Show();
        rules.onClick = _ => RulesView.instance.ShowWindow(Function.BattlePassRules);
        buyLock.onClick = _ => BuyGoldTokenView.Instance.OpenView();
        showReward.onClick = _ =>
        {
            BuyGoldTokenView.Instance.OpenView();
            BuyGoldTokenView.Instance.ShowRewardView();
        };
        getAllBtn.onClick = _ => GetAllReward();
    }

    public override void OnRegiest()
    {
        // Claimed levels are announced with the reply as a parameter, other changes without one,
        // so both kinds must be heard.
        Listen(Mode, (_, _) => Draw());
        Listen(Mode, (_, _, _) => Draw());
    }

    public override void Show()
    {
        base.Show();
        Draw();
    }

    void Draw()
    {
        InitLevelRewardList();
        UpdateMsg();
        UpdateHHHd();
    }

    void InitLevelRewardList()
    {
        // Level 0 is only the starting state and gets no item. The pinned last level is the last
        // in the dictionary's order, not the highest number, so the table rows must come in
        // ascending order.
        List<SysGiftPassportLevelData> levels = [.. Mode.SysGiftPassportLevelList.Values.Where(level => level.vo.level != 0)];
        Enditem.Fill<PassLevelItem, SysGiftPassportLevelData>(levels.TakeLast(1).ToList());
        Grid.Fill<PassLevelItem, SysGiftPassportLevelData>(levels.SkipLast(1).ToList());
    }

    void UpdateMsg()
    {
        PassParts.ShowLevel(NowLevel, exp_bar);
        PassParts.ShowSeason(time, "CityTokenView_100");
        (buyLock.Owner.Active, owned.Active) = (!Mode.isLuxuly, Mode.isLuxuly);
        upLvl.isEnabled = !Mode.IsAtTop;
    }

    /// <summary>The list springs to the first level with something to take, or else to the present one.</summary>
    void UpdateHHHd()
    {
        // Reading CanlGetRewardLvl also recomputes CanGetPassportLevelReward, so it must come
        // before the two lines that use that flag. The -1 left by claiming all fails the pattern,
        // and the present level is used.
        int level = Mode.CanlGetRewardLvl is >= 1 and var due ? due : (int)Mode.CurTaierPassLvl;
        // Levels count from 1 and list positions from 0: level 5 gives 5 - 1 - 1 = 3, which is
        // level 4, so one earlier level stays visible. Levels 0 and 1 would go negative and are
        // held at 0.
        Grid.Owner.GetOrAdd<UIList>().ScrollTo(Math.Max(0, level - 1 - LevelsBefore));
        // Below the top the button stays enabled with nothing due, and a tap then shows a message.
        getAllBtn.isEnabled = !Mode.IsAtTop || Mode.CanGetPassportLevelReward;
        getAll_hhhd.Show(Mode.CanGetPassportLevelReward);
    }

    void GetAllReward()
    {
        if (Mode.CanGetPassportLevelReward) TaierPassControl.Instance.ClaimAll();
        else MessageManager.Show(Word("CityTokenView_1400"));
    }

    public void OnReturn() => getAllBtn.PressByKey();
}
