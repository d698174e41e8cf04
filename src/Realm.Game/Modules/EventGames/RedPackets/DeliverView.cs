/*
 * Lets the player put together a new red packet and send it. Init reads the limits from one row of
 * base data; the choices for the world and for the guild are kept apart, both at place type - 1.
 * The tabs set the type, and the plus and minus buttons go through Step, which checks, changes and
 * redraws. ClickDeliver sends the form, turns RedPacketView to the same type and closes the
 * window.
 */
namespace Realm.Game.Modules.EventGames.RedPackets;

/// <summary>A new red packet: for whom it is, into how many shares it is split, what it costs and what it holds.</summary>
public sealed class DeliverView : BaseView<DeliverView>
{
    const uint Limits = 1008;

    public override string url => "UI/RedPacket/DeliverView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override bool isDestroy => true;

    [Child("mask")]          Button mask;
    [Child("menu/1")]        UIToggle world;
    [Child("menu/2")]        UIToggle guild;
    [Child("desc")]          UIInput lab_desc;
    [Child("amount")]        UISprite icon_amount;
    [Child("amount/amount")] UILabel lab_amount;
    [Child("btn_change")]    Button btn_change;
    [Child("num")]           UILabel lab_num;
    [Child("btn_num_re")]    Button btn_num_re;
    [Child("btn_num_add")]   Button btn_num_add;
    [Child("money")]         UILabel lab_money;
    [Child("btn_money_re")]  Button btn_money_re;
    [Child("btn_money_add")] Button btn_money_add;
    [Child("btn_deliver")]   LockButton btn_deliver;

    uint id;
    /// <summary>
    /// Must be 1 or 2 whenever Num, Money or the bounds are read, because type - 1 is their place
    /// in the arrays.
    /// </summary>
    byte type = 1;
    /// <summary>For the world and for the guild.</summary>
    readonly int[] num = new int[2], money = new int[2];
    uint[] misc = [], minNum = [0, 0], maxNum = [0, 0], ratio = [0, 0];
    uint minMoney, moneyStep, maxMoney;

    /// <summary>The next form begins with it.</summary>
    static byte amountType { get => RedPacketMode.Instance.amountType; set => RedPacketMode.Instance.amountType = value; }

    int Num { get => num[type - 1]; set => num[type - 1] = value; }
    int Money { get => money[type - 1]; set => money[type - 1] = value; }

    /// <summary>A share holds something, whatever the packet is filled with.</summary>
    long LeastMoney => Math.Max(minMoney, Num);

    public void OpenView(uint id, byte type)
    {
        (this.id, this.type) = (id, type);
        OpenView();
    }

    public override void Init()
    {
        // Places 0 to 2 hold the least money, the step and the most; 3 and 4 the ratios for bound
        // diamonds and gold; 5 and 6 the fewest shares for guild and world; 7 the most shares for
        // the world. A missing place counts as 0, and without any numbers Draw locks the deliver
        // button.
        misc = BaseDataMgr.instance.GetDataById<SysMiscClient>(Limits)?.num.FirstOrDefault() ?? [];
        (minMoney, moneyStep, maxMoney) = (At(0), At(1), At(2));
        ratio = [At(3), At(4)];
        // The row names the guild first, but the arrays here begin with the world, so 6 comes
        // before 5.
        minNum = [At(6), At(5)];
        // The guild may have grown since the last time.
        maxNum = [At(7), RedPacketMode.Instance.GetGuildMemberNum()];
        for (int place = 0; place < num.Length; place++) (num[place], money[place]) = ((int)minNum[place], (int)minMoney);

        mask.onClick = OnClickClose;
        world.onChange = guild.onChange = OnType;
        btn_change.onClick = ClickChange;
        btn_num_re.onClick = PressNumRe;
        btn_num_add.onClick = PressNumAdd;
        btn_money_re.onClick = PressMoneyRe;
        btn_money_add.onClick = PressMoneyAdd;
        btn_deliver.onClick = ClickDeliver;
        lab_desc.value = Word("DeliverView.Wish");
        icon_amount.spriteName = RedPacket.MoneyIcon(amountType);

        uint At(int place) => misc.ElementAtOrDefault(place);
    }

    /// <summary>
    /// The first drawing comes from the toggle, whose change calls OnType. Any type but Family
    /// selects the world.
    /// </summary>
    public override void HandleAfterOpenView() => (type == (byte)RedPacketType.Family ? guild : world).Set(true);

    public void OnType(bool state)
    {
        // Both tabs report here; the one being switched off is ignored.
        if (!state) return;
        type = (byte)(UIToggle.current == guild ? RedPacketType.Family : RedPacketType.World);
        Draw();
    }

    void Draw()
    {
        lab_num.text = $"{Num}";
        lab_money.text = $"{Money:N0}";
        // Money is what the player pays in diamonds; this is what the packet holds. 500 diamonds
        // at a ratio of 20 show as 10,000.
        lab_amount.text = $"{(long)Money * ratio[amountType - 1]:N0}";
        // The reasons are tried in order, and null means no lock. A guild of 3 with a minimum of 5
        // shares gets the second text, naming 5.
        btn_deliver.Lock(misc.Length == 0 || MeVo.instance.diamond < minMoney ? Word("DeliverView.TooPoor", minMoney)
            : maxNum[type - 1] < minNum[type - 1] ? Word("DeliverView.TooFew", minNum[type - 1]) : null);
    }

    public void ClickChange(SceneObject go)
    {
        // Swaps 1 and 2: 3 - 1 = 2 and 3 - 2 = 1.
        amountType = (byte)(3 - amountType);
        icon_amount.spriteName = RedPacket.MoneyIcon(amountType);
        Draw();
    }

    /// <summary>
    /// An int and a uint are compared as long, so at 0 the -1 is properly below the minimum and is
    /// refused.
    /// </summary>
    public void PressNumRe(SceneObject go) => Step(Num - 1 >= minNum[type - 1], "DeliverView_100", () => Num--);
    /// <summary>
    /// The shares may not outnumber the diamonds, the counterpart of LeastMoney when money is
    /// lowered.
    /// </summary>
    public void PressNumAdd(SceneObject go) => Step(Num + 1 <= maxNum[type - 1] && Num + 1 <= Money, "DeliverView_200", () => Num++);
    /// <summary>
    /// With a minimum of 10, a step of 10 and 25 shares, going from 30 to 20 is refused because 20
    /// is below 25.
    /// </summary>
    public void PressMoneyRe(SceneObject go) => Step(Money - (long)moneyStep >= LeastMoney, "DeliverView_300", () => Money -= (int)moneyStep);

    public void PressMoneyAdd(SceneObject go)
    {
        long more = Money + (long)moneyStep;
        // Above the limit the player is told of the limit, even when diamonds are short as well;
        // the other text is for too few diamonds.
        Step(more <= maxMoney && more <= MeVo.instance.diamond, more > maxMoney ? "DeliverView_400" : "DeliverView_500", () => Money = (int)more);
    }

    void Step(bool isPossible, string refusal, Action step)
    {
        if (!isPossible)
        {
            MessageManager.Show(Word(refusal));
            return;
        }
        step();
        Draw();
    }

    public void ClickDeliver(SceneObject go)
    {
        // Sent before the window closes, as the request reads the wish from its input field. The
        // server's answer is not awaited.
        DeliverRedPacket(id);
        RedPacketView.Instance.TurnTo((RedPacketType)type);
        CloseView();
    }

    public void DeliverRedPacket(uint id) =>
        RedPacketControl.Instance.DeliverRedPacket(type, id, amountType, (uint)Money, (byte)Num, lab_desc.value.Trim());
}
