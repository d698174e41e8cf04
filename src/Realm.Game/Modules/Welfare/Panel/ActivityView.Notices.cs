using System.Text.Json.Nodes;

namespace Realm.Game.Modules.Welfare.Panel;

// Tabs that the server writes, copies of one template: notices, and events that give goods back for what was spent. And sharing.
public sealed partial class ActivityView
{
    /// <summary>The tabs of the notices.</summary>
    public UIToggle[] tabGongGao = [];
    /// <summary>The tabs of the events that give goods back, and the red dot of each by the event's id.</summary>
    readonly List<UIToggle> listGiftReturnTog = [];
    readonly Dictionary<uint, RedDot> dicGiftReturn = [];

    // ---- notices

    /// <summary>They come before all other tabs, whatever was asked for.</summary>
    public void showGongGao()
    {
        if (!Mode.isGongGao || tabGongGao.Length > 0) return;
        tabGongGao = [.. Mode.gongGaoMsg!.info.Select(AddNotice)];
        if (tabGongGao.Length > 0) defType = ActivityType.GongGao;
    }

    UIToggle AddNotice(PActivityNotice notice, int place)
    {
        var tab = CopyTab($"{notice.order}", notice.tag);
        tab.Owner.SiblingIndex = place;
        Add(tab, notices, "right_gonggao", () => notices.ShowNotice(notice));
        return tab;
    }

    UIToggle CopyTab(string name, string caption)
    {
        var tab = tab_gonggao.Owner.Clone(tabGrid.Owner);
        (tab.Name, tab.Active) = (name, true);
        tab.Find("name")?.Get<UILabel>()?.SetLiteral(caption);
        return tab.Get<UIToggle>()!;
    }

    // ---- goods back for what was spent

    public void updateGiftReturnTog()
    {
        if (Mode.ListGiftReturn is not { } events) return;
        for (int i = listGiftReturnTog.Count; i < events.Count; i++)
        {
            var tab = CopyTab("", "");
            listGiftReturnTog.Add(tab);
            Host<GiftReturnView>(tab, "right_giftReturn", () => ShowGiftReturn(tab));
        }
        foreach (var (i, tab) in listGiftReturnTog.Index())
        {
            tab.Owner.Active = i < events.Count;
            if (i < events.Count) setGiftReturnTogInfo(tab.Owner, events[i]);
        }
    }

    public void setGiftReturnTogInfo(SceneObject tab, PCostReturnGift activity)
    {
        tab.Name = GIFT_RETURN_TAG + activity.id;
        tab.Find("name")?.Get<UILabel>()?.SetLiteral(activity.tag);
        if (tab.Find("hhhd")?.Get<RedDot>() is not { } dot) return;
        // What the player has seen does not light up again with each purchase.
        if (!dicGiftReturn.ContainsKey(activity.id)) dot.Show(ActivityMode.IsShowGiftReturnTips);
        dicGiftReturn[activity.id] = dot;
    }

    void ShowGiftReturn(UIToggle tab)
    {
        if (Mode.ListGiftReturn?.ElementAtOrDefault(listGiftReturnTog.IndexOf(tab)) is not { } activity) return;
        GiftReturnView.Instance.ShowActivity(activity.id);
        Describe($"{activity.desc}\n{Word("ActivityView_1300")}{TimeUtil.GetSaidDay(activity.startTime)} - {TimeUtil.GetSaidDay(activity.endTime)}");
        dicGiftReturn[activity.id].Show(false);
        if (dicGiftReturn.Values.All(static dot => !dot.IsOn)) ActivityMode.IsShowGiftReturnTips = false;
    }

    // ---- sharing

    void inviteOnClick(SceneObject go)
    {
        if (Mode.InvitableFbfriends != null) FFListView.Instance.OpenView();
        else Main.MySDKManager?.extFunc("getInvitableFriends", "");
    }

    public static void lineShareOnClick(SceneObject go)
    {
        if (Mode.ICode is { myCode: var code }) Share("lineshare", new() { ["content"] = Word("ActivityView_2100", code) });
    }

    public static void fbshareOnClick(SceneObject go)
    {
        if (Mode.ICode is not { myCode: var code }) return;
        Share("fbshare", new()
        {
            ["title"] = Word("ActivityView_2300"), ["explain"] = Word("ActivityView_2400", code), ["desc"] = Word("ActivityView_2500"),
            ["toUrl"] = GameConst.SHARE_PAGE_URL, ["imageUrl"] = GameConst.SHARE_IMAGE_URL,
        });
    }

    static void Share(string how, JsonObject what) => Main.MySDKManager?.extFunc(how, what.ToJsonString());
}
