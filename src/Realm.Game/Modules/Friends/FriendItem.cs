/*
 * Draws a row of the friends window and turns its buttons into requests. Show has the window wrap
 * the list's record with InfoOf and pass it back through OnItemCreateComplete to SetInfo, which
 * fills the row; the window also calls SetInfo directly when it swaps a record. The tab, the
 * search state and the vigour status decide text, icon and action, so they must be set before
 * InitItems runs. A simpler row for nearby players only offers a friend request.
 */
namespace Realm.Game.Modules.Friends;

/// <summary>What a row of the friends window is to show, and in which of its lists.</summary>
public sealed class ItemInfo
{
    public const byte Friends = 1, Recent = 2, Blocked = 3;

    public bool isSearching;
    public byte currentToggle;
    public required TalkVo taskVo;
}

/// <summary>A contact in the friends window. What its buttons do depends on the list.</summary>
public sealed class FriendItem : UIEntry<TalkVo>
{
    [Child("")]           Button row;
    [Child("on")]         SceneObject chosen;
    [Child("hhhd")]       SceneObject unread;
    [Child("head/icon")]  HeadSpriteIcon head;
    [Child("head/icon")]  UISprite face;
    [Child("vip")]        UISprite vip;
    [Child("name")]       UILabel name;
    [Child("lvl")]        UILabel lvl;
    [Child("desc")]       UILabel desc;
    [Child("btn")]        Button btn;
    [Child("btn/icon")]   UISprite icon;
    [Child("btn_unBind")] Button btn_unBind;

    /// <summary>
    /// What the main button does for the record now shown; null makes a press do nothing. InitItems
    /// renews it, while the click handler set in Init stays the same.
    /// </summary>
    Action? action;

    /// <summary>The window may put a newer record in the place of the one that the list gave.</summary>
    public new TalkVo data { get; private set; } = null!;
    public bool isSearching;
    public byte curToggle;

    static FriendView Window => FriendView.Instance;

    protected override void Init()
    {
        row.onClick = Window.onFriendItemClick;
        btn.onClick = _ => action?.Invoke();
        btn_unBind.onClick = _ => SwitchBlock();
    }

    protected override void Show() => Window.OnItemCreateComplete(this, Window.InfoOf(base.data));

    public void SetInfo(ItemInfo info)
    {
        (data, curToggle, isSearching) = (info.taskVo, info.currentToggle, info.isSearching);
        // The window's click handler reads the role id back from this name, so it has to be the
        // plain number.
        node.Name = data.roleId.ToString();
        InitItems();
    }

    public void InitItems()
    {
        chosen.Active = Window.Shows(data);
        unread.Active = PrivateChatMode.Instance.checkMsgUnRead(data.roleId);
        name.text = ChatText.Name(data.name);
        lvl.text = VoUtils.GetLevelString(data.lvl, false)[0];
        head.SetInfo(data.roleId, data.job, data.returnLvl, data.customIcon, sex: data.sex);
        face.grey = !data.isOnline;
        face.Owner.Get<UITexture>()?.grey = !data.isOnline;
        UIUtils.SetVipSprite(vip, data.vip);
        desc.text = Description();
        (icon.spriteName, action) = MainButton();
        btn_unBind.Owner.Active = !isSearching;
        btn_unBind.text = Word(curToggle switch
        {
            ItemInfo.Friends => "FriendView_600",
            ItemInfo.Recent => "FriendView_1100",
            _ => "FriendView_1300",
        });
    }

    /// <summary>
    /// An applicant reads the same in and out of a search; friends and strangers show their
    /// fightpoint only outside one. Any other type gives an empty text.
    /// </summary>
    string Description() => (data.dataType, isSearching) switch
    {
        (TalkVo.Friend, true) => Word("PrivateChatView_600"),
        (TalkVo.Friend, false) => Word("PrivateChatView_700", VoUtils.GetStringValue(data.fightpoint).Grouped()),
        (TalkVo.Applicant, _) => Word("PrivateChatView_800"),
        (TalkVo.Stranger, true) => Word("PrivateChatView_900"),
        (TalkVo.Stranger, false) => Word("PrivateChatView_1000", VoUtils.GetStringValue(data.fightpoint).Grouped()),
        _ => "",
    };

    (string Icon, Action? Action) MainButton() => (curToggle, data.vigourStatus) switch
    {
        _ when isSearching => ("icon_jhy", Apply),
        (ItemInfo.Friends, FriendMode.CollectVigour) => ("icon_djingli", ExchangeVigour),
        (ItemInfo.Friends, FriendMode.GiveVigour) => ("icon_zjingli", ExchangeVigour),
        (ItemInfo.Friends, _) => ("icon_wjingli", null),
        (ItemInfo.Recent, _) => ("icon_pbhy", SwitchBlock),
        _ => ("icon_ycpb", SwitchBlock),
    };

    void Apply() => FriendControl.Instance.SendFriendAskInfo(data.roleId);
    /// <summary>
    /// Sends the status that the record holds: 1 when the button offers collecting, 2 when it
    /// offers giving. With any other status MainButton sets no action, so a press does not get
    /// here.
    /// </summary>
    void ExchangeVigour() => FriendControl.Instance.Request_7_24(data.roleId, data.vigourStatus);

    /// <summary>
    /// The tab decides the direction: on friends (1) and recent contacts (2) the role is blocked,
    /// on any other value the block is lifted. On the recent and blocked tabs both buttons of the
    /// row end here.
    /// </summary>
    void SwitchBlock()
    {
        if (curToggle is ItemInfo.Friends or ItemInfo.Recent) ChatMode.Instance.SendBlockPlayer(data.roleId, data.name, true);
        else ChatMode.Instance.SendRemoveBlockPlayer(data.roleId, true);
    }
}

/// <summary>A player on the same map who could be asked to be a friend.</summary>
public sealed class NearbyItem : UIEntry<PRelationNear>
{
    [Child("btn_add")] Button btn_add;

    /// <summary>
    /// The role is read at the press, so one handler serves whichever player the row holds then.
    /// </summary>
    protected override void Init() => btn_add.onClick = _ => FriendControl.Instance.SendFriendAskInfo(data.roleId);

    protected override void Show() => AddFriendView.ShowPlayer(node, new(data));
}
