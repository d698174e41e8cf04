/*
 * Runs the pet lottery: it shows prices, keys and the time until a free draw, and plays a stage
 * effect for each draw. PlayBuyEffect checks the player's means, starts the effect, and after
 * DrawSeconds sends the request and calls ResetEffect; drawUntil holds off further draws in
 * between. Lottery events and bag changes come in through the listeners and end in Refresh, while
 * Update keeps the countdown going.
 */
namespace Realm.Game.Modules.Pets.Lotto;

/// <summary>The lottery page: draws a pet, or ten. The draw is shown first, and asked for when it has been.</summary>
public sealed class PetLottoView : BaseView<PetLottoView>
{
    const byte PetDraw = 2, One = 1, Ten = 10;
    const uint Key = GoodsConst.Lotto_Key;
    const float DrawSeconds = 2.5f;
    const string Effect = "10486", Idle = "10486_backup01", Draw = "10486_backup02";

    [Child("btn_one")]       Button btn_once;
    [Child("btn_ten")]       Button btn_ten;
    [Child("btn_show")]      Button btn_show;
    [Child("costOne")]       UILabel lab_onceCost;
    [Child("costOne/icon")]  UISprite sp_oneIcon;
    [Child("costOne/icon1")] UISprite sp_oneIcon1;
    [Child("costTen")]       UILabel lab_tenCost;
    [Child("costTen/icon")]  UISprite sp_tenIcon;
    [Child("costTen/icon1")] UISprite sp_tenIcon1;
    [Child("time")]          UILabel lab_time;
    [Child("times")]         UILabel lab_times;
    [Child("key/icon")]      ItemContainer sp_keyIcon;
    [Child("default")]       UIWidget _default;
    [Child("btn_one/hhhd")]  SceneObject go_hhhd;

    /// <summary>
    /// Keys in the bag at the last UpdateInfo. ShowTime uses it for the mark on the button, while
    /// PlayBuyEffect counts anew.
    /// </summary>
    uint num;
    SceneObject? EffectMode;
    /// <summary>Until then a draw is shown, and no other begins.</summary>
    double drawUntil;
    /// <summary>
    /// The second for which lab_time was last drawn.
    /// </summary>
    uint shownSeconds;

    bool IsplayEffect => Platform.Clocks.Game < drawUntil;
    static LottoInfoMsg_166_1 Info => PetMode.Instance.lottoInfo;
    static uint Keys => GoodsMode.Instance.getGoodsCountInBag(Key);
    static uint Now => (uint)ServerTime.Instance.Timestamp;
    /// <summary>
    /// None while the stage is not loaded or has been destroyed; callers then skip the animation,
    /// and a draw goes on without it.
    /// </summary>
    ClipPlayer? Player => EffectMode.Alive() ? EffectMode.GetBelow<ClipPlayer>(includeInactive: true) : null;

    public override void OpenView()
    {
        // Asks for fresh lottery data; until UPDATE_LOTTO_INFO comes, the page shows what PetMode
        // already holds.
        PetControl.Instance.requset166_1(PetDraw);
        base.OpenView();
    }

    public override void Init()
    {
        btn_once.onClick = _ => PlayBuyEffect(One);
        btn_ten.onClick = _ => PlayBuyEffect(Ten);
        btn_show.onClick = _ => PetLottoShowView.Instance.OpenView();
        int icon = BaseDataMgr.instance.getGoodsVo(Key)?.icon ?? 0;
        sp_oneIcon.SetItemIcon(icon);
        sp_tenIcon.SetItemIcon(icon);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(PetMode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, GoodsUpdated);
    }

    public override void HandleAfterOpenView()
    {
        UpdateInfo();
        createEffect();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code is PetMode.UPDATE_LOTTO_INFO or PetMode.UPDATE_LOTTO) Refresh();
    }

    void GoodsUpdated(object sender, int code)
    {
        if (code == GoodsMode.UPDATE_GOODS) Refresh();
    }

    void Refresh()
    {
        UpdateInfo();
        PetView.Instance.UpdateTips();
    }

    void UpdateInfo()
    {
        num = Keys;
        sp_keyIcon.Show(Key);
        sp_keyIcon.setItemCount(num, checkEmpty: false, forceShow: true);
        (lab_onceCost.text, lab_tenCost.text) = ($"{Info.price})", $"{Info.price10})");
        lab_times.text = Word("PetLottoView_200") + Info.remainTimes + Word("PetLottoView_300");
        int money = VoUtils.GetMoneyIcon(Info.moneyType);
        sp_oneIcon1.SetItemIcon(money);
        sp_tenIcon1.SetItemIcon(money);
        ShowTime("PetLottoView_400");
    }

    void ShowTime(string freeKey)
    {
        shownSeconds = Now;
        // With freeTime 1000 the draw is still cooling at 999 and no longer at 1000. The mark on
        // the button also lights during the cooldown if there is a key.
        bool cooling = Now < Info.freeTime;
        go_hhhd.Active = !cooling || num > 0;
        lab_time.text = cooling ? TimeUtil.GetTimeHhmmss((int)Info.freeTime.Less(Now)) : LanguageManager.GetWord(freeKey);
    }

    public override void Update()
    {
        // Update runs each frame, but the label is rebuilt only when the second has changed.
        if (Now != shownSeconds) ShowTime("PetLottoView_100");
    }

    // ---- the stage

    void createEffect()
    {
        // Opening the page again reuses the stage as long as it lives.
        if (EffectMode.Alive()) return;
        Opening.Load<SceneObject>(UrlUtils.GetUIEffectUrl(Effect), template =>
        {
            // Loading may end late: by then another load may have set up the stage, or the widget
            // that carries it may be gone.
            if (template == null || EffectMode.Alive() || !_default.Alive()) return;
            EffectMode = template.Clone(_default.Owner);
            (EffectMode.LocalPosition, EffectMode.Active) = (Vector3.Zero, true);
            CommonEffectControler.DoGameObject(EffectMode, UrlUtils.GetUIEffectUrl(Effect));
            EffectMode.SetLayer(_default.Owner.Layer);
            UIDrawBinding.Bind(EffectMode, _default);
            Player?.Play(Idle);
        });
    }

    public void DestroyEffect()
    {
        if (EffectMode.Alive()) EffectMode.Destroy();
        EffectMode = null;
    }

    /// <summary>The draw is over.</summary>
    public void ResetEffect()
    {
        // Clearing the time lets the next draw begin. Idle is not started over if it is already
        // playing.
        drawUntil = 0;
        if (Player is { } player && player.Current?.Name != Idle) player.Play(Idle);
    }

    public void PlayBuyEffect(byte kind)
    {
        if (IsplayEffect) return;
        uint keys = Keys, money = GoodsMode.Instance.getGoodsCountInBag(VoUtils.GetMoneyId(Info.moneyType));
        // Ten draws take ten keys or the full price of ten, never a mix: 9 keys with too little
        // money is turned down, though a single draw would pass. A single draw also passes once
        // freeTime lies in the past.
        bool allowed = kind == Ten ? keys >= Ten || money >= Info.price10 : keys >= One || Info.freeTime < Now || money >= Info.price;
        if (!allowed)
        {
            GoodsGuideToGetView.Instance.OpenTheView(VoUtils.GetMoneyId(Info.moneyType));
            return;
        }
        Player?.Play(Draw);
        // Pressed at 100 on the game clock, this holds off other draws until 102.5, or until
        // ResetEffect clears it.
        drawUntil = Platform.Clocks.Game + DrawSeconds;
        // It is sent also when the page has closed meanwhile.
        Main.Session.After(DrawSeconds, () =>
        {
            PetControl.Instance.requset166_2(PetDraw, kind);
            ResetEffect();
        });
    }
}
