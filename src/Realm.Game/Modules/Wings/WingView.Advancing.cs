using static Realm.Game.Modules.Mounts.Shared.Nurture;

namespace Realm.Game.Modules.Wings;

// Advancing, once or on and on, and feeding the two items.
public sealed partial class WingView
{
    const float StepSeconds = 0.1f;
    /// <summary>An advance that is not answered within so many seconds, as when the link is cut, ends the automatic one.</summary>
    const float LongestWait = 3;

    // The names are the other way round: btn_up goes on and on, btn_autoup advances once.
    [Child(Advance + "btn_up")]                 Button btn_up;
    [Child(Advance + "btn_up/tips")]            RedDot upDot;
    [Child(Advance + "btn_autoup")]             Button btn_autoup;
    [Child(Advance + "auto")]                   UIToggle auto;
    [Child(Left + "item/aptitude/background")]  ItemContainer aptitudeCell;
    [Child(Left + "item/aptitude/tips")]        RedDot aptitudeDot;
    [Child(Left + "item/growup/background")]    ItemContainer growthCell;
    [Child(Left + "item/growup/tips")]          RedDot growthDot;
    [Child(Right + "item/ItemTog/item1")]       UIToggle item1;
    [Child(Right + "item/ItemTog/item2")]       UIToggle item2;
    [Child(Right + "item/attr/ScrollView/Grid")] UIGrid fedAttributes;
    [Child(Right + "item/advance/btn_Use")]     Button btn_Use;

    /// <summary>The automatic advance runs.</summary>
    bool atuojj;
    int vpTimeId;
    /// <summary>The login in which <see cref="auto"/> was set.</summary>
    Scope? agreed;

    /// <summary>The item that the use button feeds.</summary>
    uint UseId => Select == 1 ? WingAptitude : WingGrowth;
    int Select => item2.value ? 2 : 1;

    void InitAdvancing()
    {
        (btn_up.onClick, btn_autoup.onClick) = (_ => OnClickAdvance(goesOn: true), _ => OnClickAdvance(goesOn: false));
        item1.onChange = item2.onChange = OnStateChangeItem;
        item1.Set(true, notify: false);
        btn_Use.onClick = onUseClicked;
        FedItems.Bind(aptitudeCell, WingAptitude, OnClickFedItem);
        FedItems.Bind(growthCell, WingGrowth, OnClickFedItem);
    }

    // ---- advancing

    /// <summary>Who signs in after somebody else has not agreed to buy what is missing.</summary>
    void ForgetOthers()
    {
        if (agreed != Main.Session) auto.Set(false, notify: false);
        agreed = Main.Session;
    }

    void OnClickAdvance(bool goesOn)
    {
        if (atuojj) OnStopClick(null);
        else OnATJJClick(btn_up, goesOn);
    }

    /// <param name="obj">What was clicked; none for the later steps of the automatic advance, which ends in silence.</param>
    public void OnATJJClick(object? obj, bool auto)
    {
        bool buys = this.auto.value;
        if (Mode.jinjiemsg is { grade: not 0 } last && last.grade != jinjiechenggong) OnStopClick(null);
        else if (Mode.AffordsAdvance || buys)
        {
            if (auto)
            {
                (atuojj, btn_up.text) = (true, Word("WingView_2200"));
                Next(LongestWait, () => OnStopClick(null));
            }
            WingControl.Instance.request2(buys);
        }
        else
        {
            if (!atuojj && wingnow?.goods is [var item, ..]) WhereToGet(item);
            OnStopClick(null);
        }
    }

    /// <summary>A new grade ends it: the player should see that, and the new price.</summary>
    void StepOn()
    {
        if (winginfo.grade != jinjiechenggong) OnStopClick(null);
        else if (atuojj) Next(StepSeconds, () => OnATJJClick(null, true));
    }

    void Next(float seconds, Action step)
    {
        Platform.Timers.Cancel(vpTimeId);
        vpTimeId = Opening.After(seconds, step);
    }

    public void OnStopClick(object? obj)
    {
        Platform.Timers.Cancel(vpTimeId);
        atuojj = false;
        if (isInited) btn_up.text = Word("WingView_2300");
    }

    /// <summary>To the next star at once. Only scripts offer it.</summary>
    public void OnJJClick(object? obj)
    {
        OnStopClick(null);
        if (Mode.AffordsAdvance) WingControl.Instance.requset14();
        else if (wingnow?.goods is [var item, ..]) WhereToGet(item);
    }

    // ---- the two items

    static long RoomFor(uint item) => item == WingAptitude ? Mode.TalentCap - winginfo.talent : Mode.GetMaxCZ() - winginfo.grow;

    public void OnStateChangeItem(bool s)
    {
        if (s) ItemSAttr();
    }

    public void ItemSAttr()
    {
        AttrRow.Fill(fedAttributes, Mode.GetItemSAttr(), UseId);
        UpdatePowerInfo();
    }

    public void UpdateitemUseInfo(bool all) => UpItemInfo(all);

    public void UpItemInfo(bool all)
    {
        if (all || UseId == WingAptitude) FedItems.Show(aptitudeCell, item1, WingAptitude, winginfo.talent, Mode.TalentCap);
        if (all || UseId == WingGrowth) FedItems.Show(growthCell, item2, WingGrowth, winginfo.grow, Mode.GetMaxCZ());
    }

    void OnClickFedItem(uint item)
    {
        (item == WingAptitude ? item1 : item2).value = true;
        if (Held(item) > 0 && RoomFor(item) > 0) onUseClicked(null);
        else Explain(item);
    }

    public void onUseClicked(SceneObject? go)
    {
        if (Held(UseId) == 0) WhereToGet(UseId);
        else if (RoomFor(UseId) <= 0) MessageManager.Show(Word("ZizhitipsView_200"));
        else Feed(UseId, Math.Min(Held(UseId), RoomFor(UseId)));
    }

    /// <summary>The answers leave the record as it is, so it is asked for again.</summary>
    void OnFed(int code)
    {
        if (code == WingMode.UPDATE_CODE_3) ZizhitipsView.Instance.Update(Mode.zizhi?.talent ?? 0);
        else GrowuptipsView.Instance.Update(Mode.grow?.grow ?? 0);
        UpItemInfo(all: false);
        WingControl.Instance.request1();
    }

    // ---- for scripts

    public void OnaptitudeClick(object? obj) =>
        ZizhitipsView.Instance.OpenView(wingnow?.aptitude_max ?? [], winginfo.talent, AdvancetipsView.Tipstype.Wing);

    public void OngrowupClick(object? obj) => GrowuptipsView.Instance.OpenView([(int)WingGrowth, Mode.GetMaxCZ(), (int)winginfo.grow],
        (int)Mode.AptitudeItem, AdvancetipsView.Tipstype.Wing);
}
