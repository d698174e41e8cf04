/*
 * Shows gold, diamonds, pearls and a third money that windows can switch, and plays an effect when
 * some of them grow. Changes in RoleMode and GuildMode arrive at updateDataHandler, which either
 * redraws the amounts or calls ShowFlyEffect. An effect has an entry in effectList from the moment
 * its load begins; Update removes it when its time is up, and closing the bar removes the rest.
 */
namespace Realm.Game.Hud;

/// <summary>The player's moneys, at the top of the screen while a window is open that wants them.</summary>
public sealed class MoneyView : BaseView<MoneyView>
{
    /// <summary>
    /// Kinds of money, not item ids: VoUtils turns them into an icon or an id.
    /// </summary>
    const uint Honour = 3, Pearls = 17, Reputation = 19;
    const int DiamondEffect = 10263, PearlEffect = 10264, GoldEffect = 11028;
    const float EffectPause = 0.5f, EffectSeconds = 3;
    const string GainSound = "131112";

    public override string url => "UI/Main/MoneyView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool waiting => false;
    public override bool IgnoresKeys => true;

    [Child("huangjin")]        Button btnGold;
    [Child("huangjin/value")]  UILabel labGold;
    [Child("lingshi")]         Button btnDiamonds;
    [Child("lingshi/value")]   UILabel labDiamonds;
    [Child("btn_thrid")]       Button btnThird;
    [Child("btn_thrid/icon")]  UISprite iconThird;
    [Child("btn_thrid/value")] UILabel labThird;
    [Child("pearl")]           Button btnPearls;
    [Child("pearl/icon")]      UISprite iconPearls;
    [Child("pearl/value")]     UILabel labPearls;
    [Child("btn_more")]        Button btnMore;
    [Child("btn_more/label")]  UILabel labMore;

    /// <summary>
    /// Holds effects that are still loading as well as those on the screen.
    /// </summary>
    readonly List<EffectShowVo> effectList = [];
    /// <summary>
    /// Set by the OpenView that takes a panel; the one with a single parameter leaves it as it is.
    /// </summary>
    public bool isOpen;
    /// <summary>The window that asked for the bar, if it wants the bar to go by its place.</summary>
    public SceneObject? panel;

    /// <summary>The kind of money in the third place: honour or reputation.</summary>
    public uint CurSpecialType { get; set; } = Honour;

    public override void Init()
    {
        btnGold.onClick = OnClickGold;
        btnDiamonds.onClick = OnClickDiamonds;
        btnThird.onClick = OnClickThird;
        btnPearls.onClick = OnClickPearls;
        btnMore.onClick = OpenMoreBtnClick;
    }

    public void OpenView(IView? view, SceneObject? panel)
    {
        (isOpen, this.panel) = (true, panel);
        OpenView(view);
    }

    public override void OpenView(object? param)
    {
        base.OpenView(param);
        // Runs for both ways of opening, since the overload with a panel ends up here.
        if (param is IView view) MoneyTreeMode.Instance.AddView(view);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(RoleMode.Instance, updateDataHandler);
        Listen(GuildMode.Instance, updateDataHandler);
    }

    public override void HandleAfterOpenView() => updateWealth();

    void updateDataHandler(object sender, int code)
    {
        // The sender decides which constant the code is compared with, as each Mode has its own
        // codes. The gain codes further down belong to RoleMode, so GuildMode drops out before
        // them. A gain code only starts an effect; the amounts wait for UPDATE_FORTUNE.
        if (code == (sender is GuildMode ? GuildMode.UPDATE_GUILD_DEVOTIONINFO : RoleMode.UPDATE_FORTUNE)) updateWealth();
        // These windows show a gain in their own way.
        else if (sender is GuildMode || MallView.Instance.IsOpened || GratiaGiftShopView.Instance.IsOpened) return;
        else if (CommonNewItemsAlertView.Instance.IsOpened) return;
        else if (code == RoleMode.UPDATE_DIMA_ADD) ShowFlyEffect(DiamondEffect, btnDiamonds.Owner, labDiamonds);
        else if (code == RoleMode.UPDATE_PEARL_ADD) ShowFlyEffect(PearlEffect, btnPearls.Owner, labPearls);
        else if (code == RoleMode.UPDATE_GOLD_ADD) ShowFlyEffect(GoldEffect, btnMore.Owner, labMore);
    }

    // ---- the amounts

    void updateWealth()
    {
        UpdateThird();
        ShowPearl();
        labGold.text = VoUtils.GetStringValue(MeVo.instance.gold).Grouped();
        labDiamonds.text = $"{MeVo.instance.diamond:N0}";
    }

    void UpdateThird()
    {
        // Any kind other than reputation falls back to honour, and ShowHonor writes that back into
        // CurSpecialType.
        if (CurSpecialType == Reputation) ShowRepu();
        else ShowHonor();
    }

    /// <summary>
    /// The kind is stored while the arguments are evaluated, so it is kept even if ShowAmount
    /// returns early. A shop may thus choose it before the layout has come, and updateWealth draws
    /// it after opening.
    /// </summary>
    public void ShowHonor() => ShowAmount(iconThird, labThird, CurSpecialType = Honour, MeVo.instance.arenaCoin);
    public void ShowRepu() => ShowAmount(iconThird, labThird, CurSpecialType = Reputation, MeVo.instance.repu);
    public void ShowJustice() => ShowHonor();
    public void ShowDevotion() => ShowHonor();
    /// <summary>Shops call it when they close; it is there for scripts.</summary>
    public void ShowGold() { }
    void ShowPearl() => ShowAmount(iconPearls, labPearls, Pearls, MeVo.instance.valuableGold);

    void ShowAmount(UISprite icon, UILabel label, uint moneyType, uint amount)
    {
        // Before the layout is loaded there is no icon or label to write to.
        if (!isInited) return;
        icon.SetItemIcon(VoUtils.GetMoneyIcon(moneyType));
        label.text = $"{amount:N0}";
    }

    // ---- clicks

    void OnClickGold(SceneObject go) => GoodsGuideToGetView.Instance.OpenTheView(GoodsConst.GOLD_GOODS_ID);
    void OnClickThird(SceneObject go) => GoodsGuideToGetView.Instance.OpenTheView(VoUtils.GetMoneyId(CurSpecialType));
    void OnClickPearls(SceneObject go) => GoodsGuideToGetView.Instance.OpenTheView(VoUtils.GetMoneyId(Pearls));

    void OnClickDiamonds(SceneObject go)
    {
        ViewManager.CloseAllView();
        // Only a main screen that has its layout but is switched off is opened again.
        if (MainView.Instance.gameObject is { Active: false }) MainView.Instance.OpenView();
        MallMainView.Instance.OpenView(MallMainView.OpenType.onlyPay);
    }

    void OpenMoreBtnClick(SceneObject go)
    {
        // The same button opens and closes the list. It also passes itself along as the place to
        // hang the list.
        if (MoneyMoreView.Instance.IsOpened) MoneyMoreView.Instance.CloseView();
        else MoneyMoreView.Instance.OpenView(go, CurSpecialType);
    }

    // ---- the effect of a gain

    void ShowFlyEffect(int id, SceneObject target, UIWidget targetLayer)
    {
        // Gains in quick succession share one effect. If one appeared at 10.0, a gain at 10.3 is
        // dropped and one at 10.6 plays; while one is loading, its time is 0 and further gains of
        // that id are dropped too.
        if (effectList.FindLast(shown => shown.id == id) is { } last && (last.time == 0 || Platform.Clocks.Real - last.time < EffectPause))
            return;
        var entry = new EffectShowVo { id = id };
        // Added before the load starts, so that a second gain finds it during loading.
        effectList.Add(entry);
        Main.Session.Load<SceneObject>(UrlUtils.GetUIEffectUrl($"{id}"), template =>
        {
            // The bar was closed during the load. CloseAllEffect has emptied the list already, so
            // nothing is left to remove.
            if (entry.isDestoryed) return;
            if (template == null || !IsOpened)
            {
                // An entry left here would keep time 0 and block this effect for as long as it
                // stayed in the list.
                effectList.Remove(entry);
                return;
            }
            // The time is set only now, so the three seconds count from the appearance and not
            // from the request.
            var effect = entry.effect = template.Clone(target);
            (effect.Name, effect.LocalPosition, entry.time) = ("effect", Vector3.Zero, Platform.Clocks.Real);
            effect.SetLayer(Layers.TopUI);
            UIDrawBinding.Bind(effect, targetLayer);
            SoundMgr.Instance.PlayUIAudio(GainSound);
        });
    }

    public override void Update()
    {
        base.Update();
        // Runs backwards, so that RemoveAt doesn't shift an entry that is still to be checked.
        for (int i = effectList.Count - 1; i >= 0; i--)
        {
            // Time 0 has to be skipped: measured from 0, an effect still loading would soon look
            // older than three seconds.
            if (effectList[i].time == 0 || Platform.Clocks.Real - effectList[i].time <= EffectSeconds) continue;
            CloseEffect(effectList[i]);
            effectList.RemoveAt(i);
        }
    }

    static void CloseEffect(EffectShowVo entry)
    {
        entry.effect?.Destroy();
        // Needed even without an effect, because a load still under way reads it and then makes no
        // clone.
        entry.isDestoryed = true;
    }

    void CloseAllEffect()
    {
        effectList.ForEach(CloseEffect);
        effectList.Clear();
    }

    // ---- closing

    public override void CloseView()
    {
        (isOpen, panel) = (false, null);
        base.CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        CloseAllEffect();
        // The choice of reputation lasts for one opening; the next window starts from honour
        // unless it asks again.
        CurSpecialType = Honour;
        base.HandleBeforeCloseView();
    }

    public override void Destroy()
    {
        // Marks pending loads as well, so a template that arrives later isn't cloned onto a
        // destroyed bar.
        DestroyEffect();
        base.Destroy();
    }

    void DestroyEffect() => CloseAllEffect();
}

/// <summary>The effect of one gain on the money bar.</summary>
public sealed class EffectShowVo
{
    public int id;
    /// <summary>The real second at which it appeared; 0 while it is loading.</summary>
    public double time;
    /// <summary>
    /// Null until the template has come.
    /// </summary>
    public SceneObject? effect;
    public bool isDestoryed;
}
