namespace Realm.Game.Modules.EventGames.Pass;

/// <summary>What several pages of the pass draw alike.</summary>
static class PassParts
{
    /// <summary>The level, and how far it is to the next one.</summary>
    /// <param name="ofNext">The next level's row says what it takes, as in the older window; otherwise the present one's.</param>
    public static void ShowLevel(UILabel level, UISlider bar, bool ofNext = false)
    {
        var mode = TaierPassMode.Instance;
        level.text = $"{mode.CurTaierPassLvl}";
        uint goal = ((ofNext ? mode.LevelRecord(1) : null) ?? mode.LevelRecord())?.exp ?? 0;
        bar.ShowProgress(mode.IsAtTop ? goal : mode.CurTaierPassExp, goal);
    }

    /// <summary>Counts to the season's end, and then says that it is over.</summary>
    public static void ShowSeason(Countdown time, string overKey)
    {
        time.format = left => left > 0 ? Countdown.Clock(left) : Word(overKey);
        time.Until(TaierPassMode.Instance.expire);
    }

    /// <summary>What the gold token costs in the store, in hundredths.</summary>
    public static int TokenPrice => (int)(TaierPassMode.Prices?.update ?? 0) / 10;

    public static string TokenPriceText => Word("PayView.Price", PayView.convertMoney(TokenPrice));
}

/// <summary>A level with its reward for all and the one for owners of the gold token. What is due is claimed by a tap.</summary>
sealed class PassLevelItem : UIEntry<SysGiftPassportLevelData>
{
    const byte Common = 1, Special = 2;

    [Child("title")]        UILabel title;
    [Child("reached")]      SceneObject reached;
    [Child("silver/item")]  ItemContainer silver;
    [Child("silver/mask")]  SceneObject silver_mask;
    [Child("silver/state")] SceneObject silver_state;
    [Child("silver/claim")] Button silver_claim;
    [Child("gold/item")]    ItemContainer gold;
    [Child("gold/mask")]    SceneObject gold_mask;
    [Child("gold/state")]   SceneObject gold_state;
    [Child("gold/claim")]   Button gold_claim;

    static TaierPassMode Mode => TaierPassMode.Instance;
    byte Level => (byte)data.vo.level;

    protected override void Init()
    {
        silver_claim.onClick = _ => TaierPassControl.Instance.send_29_123(Mode.actId, Level, Common);
        gold_claim.onClick = _ => TaierPassControl.Instance.send_29_123(Mode.actId, Level, Special);
    }

    protected override void Show()
    {
        bool isReached = data.vo.level <= Mode.CurTaierPassLvl;
        title.text = $"{data.vo.level}";
        reached.Active = isReached;
        ShowReward(silver, data.vo.common);
        ShowReward(gold, data.vo.special);
        (silver_mask.Active, gold_mask.Active) = (false, !Mode.isLuxuly);
        (silver_state.Active, gold_state.Active) = (data.GetCommon, data.GetSpecial);
        Offer(silver_claim, silver, isReached && !data.GetCommon);
        Offer(gold_claim, gold, isReached && Mode.isLuxuly && !data.GetSpecial);
    }

    /// <summary>A tap on what is due claims it; otherwise it explains the goods.</summary>
    static void Offer(Button claim, ItemContainer cell, bool isDue)
    {
        claim.Owner.Active = isDue;
        cell.SetClickEventViable(!isDue);
    }

    static void ShowReward(ItemContainer cell, uint[][] reward)
    {
        if (reward is [[var goods, var count, ..], ..]) cell.Show(goods, count);
        else cell.Show(0, 0);
    }
}
