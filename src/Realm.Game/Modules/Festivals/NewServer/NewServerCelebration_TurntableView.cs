/*
 * Shows the wheel's prizes, its prices and the luck gathered so far. Opening draws what the mode
 * already holds and then sends Request_29_137; later update codes redraw either the luck alone or
 * the prizes and the luck together. The two buy buttons send the same request with a different
 * count, and the view itself changes no luck and picks no prize.
 */
namespace Realm.Game.Modules.Festivals.NewServer;

/// <summary>A wheel of fortune: each turn costs diamonds, brings one of its prizes, and adds to the luck.</summary>
public sealed class NewServerCelebration_TurntableView : BaseView<NewServerCelebration_TurntableView>
{
    /// <summary>
    /// Sent as the argument of Request_29_138. The counts on the button captions come from the mode
    /// instead, so the two have to agree.
    /// </summary>
    const byte Once = 1, Often = 10;
    const int Diamonds = 1;
    const string Digits = "zl_";

    public override int panelID => Function.CelebrationWheel;

    [Child("time/lab_endTime")]                   UILabel lab_endTime;
    [Child("go_info/lab_value")]                  UILabel lab_value;
    [Child("go_info/lab_key")]                    UILabel lab_key;
    [Child("go_info/lab_desc")]                   UILabel lab_desc;
    [Child("go_info/sp_slider")]                  UISprite sp_slider;
    [Child("go_info/btn_buyOne")]                 Button btn_buyOne;
    [Child("go_info/btn_buyOne/lab_price_one")]   UILabel lab_price_one;
    [Child("go_info/btn_buyOne/Sprite")]          UISprite sp_price_one;
    [Child("go_info/btn_buyMore")]                Button btn_buyMore;
    [Child("go_info/btn_buyMore/lab_price_more")] UILabel lab_price_more;
    [Child("go_info/btn_buyMore/Sprite")]         UISprite sp_price_more;
    [Child("go_info/btn_help")]                   Button btn_help;
    [Child("temp_list")]                          SceneObject temp_list;

    static NewServerActivityMode Mode => NewServerActivityMode.Instance;

    public override void Init()
    {
        btn_buyOne.onClick = OnBuyOnceBtnClick;
        btn_buyMore.onClick = OnBuyMorceBtnClick;
        btn_help.onClick = OnHelpBtnClick;
    }

    /// <summary>
    /// Writes the captions together with the turn counts and prices, which are read from the mode
    /// at this moment. The update handlers do not touch them.
    /// </summary>
    public override void DisposeLangText()
    {
        lab_key.text = Word("NewServerCelebrationTurnableView_key");
        lab_desc.text = Word("NewServerCelebrationTurnableView_value");
        btn_buyOne.text = Word("NewServerCelebrationTurnableView_buyDesc", Mode.GetTurntableOnceNum());
        btn_buyMore.text = Word("NewServerCelebrationTurnableView_buyDesc", Mode.GetTurntableMoreNum());
        // N0 groups the digits and drops decimals, so 1000 reads as 1,000 in an English culture.
        lab_price_one.text = $"{Mode.GetTurntableOncePrice():N0}";
        lab_price_more.text = $"{Mode.GetTurntableMorcePrice():N0}";
        sp_price_one.SetPrice(Diamonds);
        sp_price_more.SetPrice(Diamonds);
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        Opening.Repeat(1, 1, 0, ShowCD);
        ShowCD();
        // Must run before the bar is emptied, because ShowInfo calls ShowLucky, which fills the
        // bar from the luck held now.
        ShowInfo();
        // It fills when the answer is there.
        sp_slider.fillAmount = 0;
        NewServerActivityControl.Instance.Request_29_137();
    }

    public override void DataUpdated(object sender, int code)
    {
        // The luck code leaves the prize slots alone; the full code reaches ShowLucky through
        // ShowInfo.
        if (code == NewServerActivityMode.UPDATE_TURNTABLE_LUCKY) ShowLucky();
        else if (code == NewServerActivityMode.UPDATE_TURNTABLE) ShowInfo();
    }

    public void ShowCD() => lab_endTime.text = Countdown.Clock(Mode.CD(Function.CelebrationWheel));

    /// <summary>The layout has so many places and no more.</summary>
    public void ShowInfo()
    {
        ShowLucky();
        var prizes = Mode.GetTurntableAwardList() ?? [];
        // The loop runs over the slots and not the prizes, so the list may be shorter or longer.
        // With 12 slots, 10 prizes hide the last two slots, and 14 prizes leave two without a
        // place.
        foreach (var (i, slot) in temp_list.Children.Index())
        {
            slot.Active = i < prizes.Count;
            // A hidden slot has no prize at its index, so reading on would run past the end of the
            // list.
            if (!slot.Active) continue;
            slot.Find("temp_goodsItem")!.Get<ItemContainer>()!.Show(prizes[i].id, prizes[i].count);
            var name = slot.Find("lab_name")!.Get<UILabel>()!;
            GoodsConst.GetNameColor(prizes[i].id, out string text, out Color32 color);
            (name.text, name.color) = (text, color);
        }
    }

    public void ShowLucky()
    {
        int lucky = Mode.GetTurntableLucky(), most = Mode.GetTurnableMaxLucky();
        // A maximum below 1 gives an empty bar and avoids dividing by zero. The cast keeps the
        // fraction: 30 of 100 gives 0.3, where whole numbers would give 0.
        sp_slider.fillAmount = most < 1 ? 0 : (float)lucky / most;
        lab_value.text = VoUtils.ConvertToColorStr($"{lucky}", Digits);
    }

    void OnBuyOnceBtnClick(SceneObject go) => NewServerActivityControl.Instance.Request_29_138(Once);
    void OnBuyMorceBtnClick(SceneObject go) => NewServerActivityControl.Instance.Request_29_138(Often);
    void OnHelpBtnClick(SceneObject go) => RulesView.instance.ShowWindow(Function.CelebrationWheel);

    /// <summary>
    /// The Return key presses the single turn, the smaller of the two purchases.
    /// </summary>
    public override void OnReturn() => btn_buyOne.PressByKey();
}
