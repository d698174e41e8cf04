/*
 * Draws the state of the feast that MarryMode keeps and sends the player's actions to the server
 * through MarryControl and RedPacketControl. HandleAfterOpenView fills the whole screen once;
 * after that, the two handlers redraw just the part whose code arrives, and a repeated call moves
 * the clock. Buying fireworks changes nothing here directly: the counts change when MarryMode
 * stores the answer and raises UPDATE_FIRE. The field curSelectFire joins the toggles, the redraw
 * and the purchase.
 */
namespace Realm.Game.Modules.Marriage;

/// <summary>The feast on the main screen: how long it lasts, how warm it has become, fireworks and red packets, and for the couple the ceremony.</summary>
public sealed class MarryMainView : BaseView<MarryMainView>
{
    const string UsualNumber = "50";
    const byte Diamonds = 1;
    const int Minute = 60;

    /// <summary>Most people never see it: it is set up at the first wedding.</summary>
    public override bool IsLazyUI => true;

    [Child("tips/fireTips")]                     SceneObject fireTips;
    [Child("tips/redTips")]                      SceneObject redTips;
    [Child("tips/fire")]                         Button btn_fire;
    [Child("tips/red")]                          Button btn_red;
    [Child("tips/open")]                         Button btn_open;
    [Child("tips/fireTips/btn_buy")]             Button btn_buyFire;
    [Child("tips/fireTips/btn_close")]           Button btn_closeFire;
    [Child("tips/fireTips/scrollview/grid")]     SceneObject cells;
    [Child("tips/redTips/btn_buy")]              Button btn_buyRed;
    [Child("tips/redTips/btn_close")]            Button btn_closeRed;
    [Child("tips/redTips/price")]                UIInput inp_price;
    [Child("tips/redTips/num")]                  UIInput inp_num;
    [Child("container/panel/task/sugar")]        UILabel lab_sugar;
    [Child("container/panel/task/gold")]         UILabel lab_gold;
    [Child("container/panel/task/slider")]       UISlider slider;
    [Child("container/panel/task/slider/value")] UILabel lab_hot;
    [Child("time/time")]                         UILabel lab_time;

    /// <summary>By their kinds: the price, and the item that lends its icon.</summary>
    static readonly (uint Price, uint Item)[] fireworks =
        [(PriceConst.SmallFireworks, 400192), (PriceConst.MiddleFireworks, 400193), (PriceConst.LargeFireworks, 400194)];

    /// <summary>The chosen fireworks, from 0.</summary>
    byte curSelectFire;

    static MarryMode Mode => MarryMode.Instance;
    static SysLoveWedding? weddingVo => BaseDataMgr.instance.GetDataById<SysLoveWedding>(1);

    public override void Init()
    {
        btn_fire.onClick = _ => fireTips.Active = true;
        btn_red.onClick = _ => redTips.Active = true;
        btn_closeFire.onClick = _ => fireTips.Active = false;
        btn_closeRed.onClick = _ => redTips.Active = false;
        btn_open.onClick = static _ => MarryControl.Instance.Request_152_21();
        // The choice counts from 0 but the request from 1: cell "2" sends 3.
        // MarryMode.UpdateFireTimes takes the 1 off again to find the row.
        btn_buyFire.onClick = _ => MarryControl.Instance.Request_152_14((byte)(curSelectFire + 1));
        btn_buyRed.onClick = OnSendPacket;
        fireTips.ClosesOnEscape(() => fireTips.Active = false);
        redTips.ClosesOnEscape(() => redTips.Active = false);
        foreach (var cell in cells.Children)
        {
            var toggle = cell.Find("icon")!.GetOrAdd<UIToggle>();
            // Each stands in a cell of its own, so the panel is what they share.
            toggle.group = 1;
            // The cell's name is its index in fireworks, so cells must keep plain numbers as
            // names. A toggle going off leaves the choice alone.
            toggle.onChange = on => { if (on) curSelectFire = byte.Parse(cell.Name); };
        }
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Mode, UpdateHandle);
        // MarryMode sends codes with a value, such as UPDATE_GOLD, through DataUpdateWithParam, so
        // it needs this second handler.
        Listen(Mode, UpdateHandleWithParam);
        Listen(MapMode.Instance, UpdateHandle);
    }

    public override void HandleAfterOpenView()
    {
        fireTips.Active = redTips.Active = false;
        // The screen comes back after the ceremony, and nobody tells these again.
        (lab_gold.text, lab_sugar.text) = ($"{Mode.gold:N0}", Mode.bubbleNum == 0 ? "0" : Balloons(Mode.bubbleNum));
        // Must come before UpdateInfo, which marks the first cell only while the choice is 0.
        curSelectFire = 0;
        UpdateInfo();
        ShowHeat();
        // Fills the clock at once; the repeated call below keeps it moving.
        UpdateBattleViewLedtTime();
        Opening.Repeat(1, 1, 0, UpdateBattleViewLedtTime);
    }

    public void UpdateHandle(object sender, int code)
    {
        // The sender is tested first because both modes send bare numbers, and a code has meaning
        // only together with its mode.
        if (sender is MapMode)
        {
            if (code == MapMode.EVENT_CODE_UPDATE_LEFTTIME) UpdateBattleViewLedtTime();
        }
        else if (code is MarryMode.UPDATE_FIRE or MarryMode.UPDATE_MARRY_STATE) UpdateInfo();
        else if (code == MarryMode.UPDATE_HOT) ShowHeat();
    }

    public void UpdateHandleWithParam(object sender, int code, object? param)
    {
        if (code == MarryMode.UPDATE_GOLD) lab_gold.text = $"{param:N0}";
        else if (code == MarryMode.UPDATE_BUBBLE) lab_sugar.text = Balloons(param);
    }

    static string Balloons(object? caught) => $"{caught}/{weddingVo?.can_num}";

    public void UpdateInfo()
    {
        // Until the list of fireworks has arrived, nothing here is drawn, the open button
        // included. UPDATE_FIRE calls this again when the list is set.
        if (Mode.fireInfo.Count == 0) return;
        // Only the couple sees the button, and only in states below 3; once the ceremony is
        // starting it is hidden.
        btn_open.Owner.Active = Mode is { IsBridalPair: true, MarryWeddingStateMsg.state: < MarryMode.WeddingState_Starting };
        for (int i = 0; i < fireworks.Length; i++)
            if (cells.Find($"{i}") is { } cell) ShowFireworks(cell, i);
        // This runs after every purchase too. With the third cell chosen, curSelectFire is 2 and
        // the mark stays where the player put it.
        if (curSelectFire == 0) cells.Find("0/icon")?.Get<UIToggle>()?.ForceOn();
    }

    static void ShowFireworks(SceneObject cell, int kind)
    {
        var price = BaseDataMgr.instance.GetDataById<SysPriceVo>(fireworks[kind].Price);
        cell.Find("icon")!.Get<UISprite>()!.SetItemIcon(GoodsConst.GetIcon(fireworks[kind].Item));
        // A missing row, an empty price list and a price of 0 all show the word instead of a
        // number.
        cell.Find("price")!.Get<UILabel>()!.text = price?.diam.FirstOrDefault() is > 0 and var diamonds ? $"{diamonds}" : Word("MarryMainView_100");
        cell.Find("priceType")!.Get<UISprite>()!.SetPrice(price?.money ?? 0);
        // fireInfo is read by position, so its order must match fireworks. A list that is too
        // short leaves the text empty.
        cell.Find("times")!.Get<UILabel>()!.text = Mode.fireInfo.ElementAtOrDefault(kind) is { } used ? $"{used.useTimes}/{used.totalTimes}" : "";
    }

    /// <summary>The bar runs to the next goal; the last one stays once it is reached.</summary>
    void ShowHeat()
    {
        uint[] goals = weddingVo?.hot ?? [];
        if (goals.Length == 0) return;
        // Relies on goals that rise. With 100, 300 and 600, a heat of 50 reaches none and shows
        // 50/100; 300 reaches index 1 and shows 300/600, half a bar; 700 reaches the last, where
        // Math.Min keeps the index at 2, and shows 700/600.
        int reached = Array.FindLastIndex(goals, goal => Mode.hot >= goal);
        uint next = reached < 0 ? 0 : goals[Math.Min(reached + 1, goals.Length - 1)];
        // Covers both the case that no goal is reached and a next goal of 0. If the first goal is
        // 0 as well, the line below avoids the division.
        if (next == 0) next = goals[0];
        slider.value = next == 0 ? 0 : (float)((double)Mode.hot / next);
        lab_hot.text = $"{Mode.hot}/{next}";
    }

    // ---- the clock

    public void UpdateBattleViewLedtTime()
    {
        // An end that has passed counts as 0 and shows 00:00.
        int left = Math.Max(0, MapMode.EndTimestamp - ServerTime.Instance.Timestamp);
        // 125 seconds become "02:05", and GetFont makes "t_0t_2t_:t_0t_5t_" of it. Minutes are not
        // split into hours: 3700 seconds give 61:40.
        lab_time.text = GetFont($"{left / Minute:00}:{left % Minute:00}");
    }

    /// <summary>Each sign is a picture; what follows the last one shows nothing.</summary>
    public static string GetFont(string str) => "t_" + string.Concat(str.Select(static sign => $"{sign}t_"));

    // ---- red packets

    /// <summary>Who leaves a field empty hands out fifty in fifty shares.</summary>
    void OnSendPacket(SceneObject go)
    {
        // Must run before the next line, which fills inp_num and would hide that it was empty. An
        // empty number of shares also resets a price that was typed, while an empty price leaves
        // the typed number as it is.
        if (inp_price.value.Length == 0 || inp_num.value.Length == 0) inp_price.value = UsualNumber;
        if (inp_num.value.Length == 0) inp_num.value = UsualNumber;
        // The shares must fit a byte, so 256 is refused, as are letters and negative numbers.
        // Nothing is sent then, and the panel stays open for another try.
        if (!uint.TryParse(inp_price.value, out uint money) || !byte.TryParse(inp_num.value, out byte shares))
        {
            MessageManager.ShowError(Word("MarryMainView.BadNumber", byte.MaxValue));
            return;
        }
        RedPacketControl.Instance.DeliverRedPacket((byte)RedPacketType.Marry, 0, Diamonds, money, shares, "");
        redTips.Active = false;
    }
}
