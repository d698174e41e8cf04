/*
 * Shows one row of ways to gain blood experience and sends what its button asks for. UpdateData
 * takes the pair of goods id and remaining uses, picks the button's state and fills the labels; a
 * pair that comes before Init is only stored, and Init then draws it. ClickBtn sends the request
 * for that state and locks the button through isRequest until new data comes or the time is up.
 * Buying goes on in UpdateCount, which uses the goods once the bag holds more of them. Step keeps
 * the experience row current and ends the lock.
 */
namespace Realm.Game.Modules.Bag.Apart;

/// <summary>
/// A way to blood experience: an item that is used, or bought and then used, or the player's own experience.
/// SampleGoodsView.xml has a row for it.
/// </summary>
public sealed class Item : Component
{
    const byte QuickBuyPage = 99;
    const int Exchange = 1, Use = 2, Buy = 3;
    const double LockSeconds = 2;

    [Child("icon")]        ItemContainer item;
    [Child("exp")]         UILabel lab_exp;
    [Child("desc")]        UILabel lab_desc;
    [Child("timesLeft")]   UILabel lab_timesleft;
    [Child("money")]       SceneObject money;
    [Child("money/value")] UILabel lab_money;
    [Child("btn")]         Button btn;

    /// <summary>The goods, or 0 for the player's experience, and the uses that are left today.</summary>
    [OwnState] PKeyValue? data;
    [OwnState] SysBloodTrans? trans;
    [OwnState] uint mallId, goodsId, curCount, remainTime;
    [OwnState] int btnState, roleLevel;
    [OwnState] float rate;
    [OwnState] double requestTime;
    [OwnState] bool inited, isRequest;
    /// <summary>It was bought, and is used as soon as it arrives.</summary>
    [OwnState] bool isUsing;

    protected override void Started() => Init();

    public void Init()
    {
        inited = true;
        Binder.Bind(this, Owner);
        item.initContainer();
        btn.onClick = ClickBtn;
        if (data != null) UpdateData(data);
    }

    public void UpdateData(PKeyValue kv)
    {
        (data, isRequest) = (kv, false);
        if (!inited) return;
        remainTime = kv.val;
        if (kv.key != 0) ShowGoods(kv.key);
        else
        {
            // The row may have shown goods before.
            (goodsId, btnState, roleLevel) = (GoodsConst.BLOOD_ID, Exchange, 0);
            lab_timesleft.text = Word("AddView_400", remainTime);
        }
        UpdateButton(btnState);
        item.Show(goodsId);
        Step();
    }

    void ShowGoods(uint id)
    {
        var offer = MallMode.Instance.GetLimitGoodsFromAll(id, true);
        (goodsId, curCount) = (id, GoodsMode.Instance.getGoodsCountInBag(id));
        // With an offer and none in the bag the row buys. Without an offer it stays on Use even at
        // a count of 0, and UseItem then answers a tap with a message.
        btnState = offer != null && curCount == 0 ? Buy : Use;
        if (offer != null) (mallId, lab_money.text) = (offer.id, $"{offer.price:#,0}");
        UpdateExpLabel(BaseDataMgr.instance.getGoodsVo(id)?.other ?? "");
        (lab_timesleft.text, lab_desc.text) = (Word("AddView_500", remainTime), Word("AddView_600", curCount));
    }

    /// <summary>
    /// Text that is a whole number is grouped, so "12000" is shown with a thousands separator;
    /// other text is shown as it stands.
    /// </summary>
    public void UpdateExpLabel(string val) =>
        lab_exp.text = ColorConst.Color2Text(Word("AddView_300", ColorConst.GreenText1(uint.TryParse(val, out uint exp) ? $"{exp:#,0}" : val)));

    public void UpdateButton(int state)
    {
        if (state is Exchange or Use or Buy)
        {
            btn.text = Word(state switch { Exchange => "AddView_700", Use => "AddView_800", _ => "AddView_900" });
            (lab_desc.Owner.Active, money.Active) = (state != Buy, state == Buy);
        }
        // With no uses left the button is disabled in each state, and the three request methods
        // test remainTime again for themselves.
        btn.isEnabled = remainTime != 0;
    }

    /// <summary>The bag has changed.</summary>
    public void UpdateCount()
    {
        if (data == null || goodsId is 0 or GoodsConst.BLOOD_ID) return;
        // curCount is the count from the last redraw, so only a rise above it is taken for the
        // arrival of the bought item. A change to other goods redraws the row and leaves isUsing
        // set.
        if (isUsing && GoodsMode.Instance.getGoodsCountInBag(goodsId) > curCount)
        {
            isUsing = false;
            // Once the use is sent the redraw is left to a later change; if nothing was sent, the
            // row is redrawn now.
            if (UseItem()) return;
        }
        UpdateData(data);
    }

    public void ClickBtn(SceneObject go)
    {
        if (isRequest) return;
        // The lock is set only if a request went out, so a tap that merely showed a message can be
        // repeated at once.
        isRequest = btnState switch { Buy => BuyItem(), Use => UseItem(), Exchange => ExchangeBlood(), _ => false };
        if (isRequest) requestTime = Platform.Clocks.Real + LockSeconds;
    }

    // Each says whether it has sent a request.

    public bool UseItem()
    {
        if (remainTime == 0) return false;
        var stack = GoodsMode.Instance.GetPGoodsByGoodsId(goodsId);
        if (stack == null) MessageManager.Show(Word("AddView_1000"));
        else GoodsControl.Instance.UseGoods(stack.id, "");
        return stack != null;
    }

    public bool BuyItem()
    {
        if (remainTime == 0) return false;
        // Set before the request, so that UpdateCount knows what to do when the goods come.
        isUsing = true;
        CommonNewItemsAlertView.Instance.AddExcludeId(goodsId);
        MallMode.Instance.ApplyBuyGoods(QuickBuyPage, mallId, 1);
        return true;
    }

    public bool ExchangeBlood()
    {
        if (remainTime != 0) BloodControl.Instance.ExchangeBlood();
        return remainTime != 0;
    }

    protected override void Step()
    {
        if (goodsId == GoodsConst.BLOOD_ID) ShowExchange();
        if (isRequest && Platform.Clocks.Real > requestTime) isRequest = false;
    }

    void ShowExchange()
    {
        var me = MeVo.instance;
        // A full mark of 0 would divide by zero, so it counts as an empty bar.
        float filled = me.expFull == 0 ? 0 : (float)me.exp / me.expFull;
        // The table row is read only when the level differs from the one drawn. UpdateData sets
        // roleLevel to 0 to bring this about after the row has shown goods. At the same level an
        // unchanged share ends the method before any label is touched.
        if (me.Level != roleLevel)
        {
            trans = BaseDataMgr.instance.GetDataById<SysBloodTrans>(me.Level);
            if (trans != null) UpdateExpLabel(trans.trans.ToString());
            else lab_exp.text = ColorConst.Color2Text(Word("AddView_100"));
        }
        else if (filled == rate) return;
        (roleLevel, rate) = (me.Level, filled);
        // With 1234 of 10000 experience, rate is 0.1234 and 12.3 is shown; a consume of 250 is
        // shown as 2.5.
        lab_desc.text = trans == null ? "" : Word("AddView_200", MathF.Round(rate * 100, 1), trans.consume / 100f);
    }
}
