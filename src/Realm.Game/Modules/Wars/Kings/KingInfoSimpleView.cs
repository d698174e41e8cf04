/*
 * Draws the king, queen and princess from KingWarMode, one KingItemModeInfo for each place, and
 * redraws the parts that an update code touches. The king gets the button to appoint or recall a
 * princess, everybody else the one to worship; requests go out through KingWarControl and their
 * effects come back as update codes. Two sheets, the rewards of the ranks and the friends to
 * choose from, are filled at their first opening and only shown or hidden after that. Each reward
 * row carries a hideAwardItem, which reads OnDrag from this page.
 */
namespace Realm.Game.Modules.Wars.Kings;

/// <summary>The court: whom the last contention crowned. Others worship it, and the king names a princess.</summary>
public sealed class KingInfoSimpleView : SimpleView
{
    /// <summary>Whoever has no rank yet is paid like the first, and whoever's rank pays nothing like the seventh.</summary>
    const uint FirstRank = 1, RankOfContenders = 7;

    [Child("1")]                            SceneObject king;
    [Child("2")]                            SceneObject queen;
    [Child("3")]                            SceneObject princess;
    [Child("sentiment")]                    UILabel sentiment;
    [Child("btn_appoint")]                  Button btn_appoint;
    [Child("btn_worship")]                  Button btn_worship;
    [Child("btn_worship/hhhd")]             SceneObject worshipDot;
    [Child("worshipCost")]                  SceneObject worshipCost;
    [Child("worshipCost/cost")]             UILabel cost;
    [Child("worshipCost/costType")]         UISprite costType;
    [Child("btn_reward")]                   Button btn_reward;
    [Child("AwardView")]                    SceneObject AwardView;
    [Child("AwardView/mask")]               Button awardMask;
    [Child("AwardView/scrollView")]         UIScrollView awardScroll;
    [Child("AwardView/scrollView/grid")]    UIGrid awards;
    [Child("AwardView/scrollView/grid/0")]  SceneObject award;
    [Child("friendView")]                   SceneObject friendView;
    [Child("friendView/mask")]              UIWidgetContainer friendMask;
    [Child("friendView/ScrolView/grid")]    UIGrid friends;
    [Child("friendView/ScrolView/grid/0")]  SceneObject friend;

    readonly Dictionary<int, KingItemModeInfo> dicKingItemMode = [];
    List<SysKing> voList = [];
    bool inItAwardView, inItFriendView;

    /// <summary>The list of rewards is being dragged.</summary>
    public bool OnDrag { get; private set; }

    static KingWarMode Mode => KingWarMode.Instance;
    static KingWarControl Control => KingWarControl.Instance;

    public override void Init()
    {
        // Each place starts without a member and so shows as empty until UpdateItemModeInfo finds
        // one for its role.
        foreach (var (role, place) in (ReadOnlySpan<(int, SceneObject)>)[(KingWarMode.King, king), (KingWarMode.Queen, queen), (KingWarMode.Princess, princess)])
            (dicKingItemMode[role] = new()).InitInfo(place, role, null);
        // Sorting makes a new list, so the order of the table itself is untouched. The rewards
        // sheet lists the ranks in this order, highest id first.
        voList = [.. BaseDataMgr.instance.GetDataListByType<SysKing>().OrderByDescending(row => row.id)];

        btn_worship.onClick = _ =>
        {
            // With nobody at court there is no one to worship, so a message appears and nothing is
            // sent.
            if (Mode.RoleSurfaceInfoList.Count == 0) MessageManager.Show(Word("KingInfoSimpleView_200"));
            else Control.Send_155_3();
        };
        btn_appoint.onClick = _ => AppointOrRecall();
        btn_reward.onClick = _ =>
        {
            AwardView.Active = true;
            UpdateAwardView();
        };
        (awardMask.onClick, friendMask.onClick) = (_ => AwardView.Active = false, _ => friendView.Active = false);
        (awardScroll.onDragStarted, awardScroll.onDragFinished) = (() => OnDrag = true, () => OnDrag = false);
        foreach (var sheet in (ReadOnlySpan<SceneObject>)[AwardView, friendView])
        {
            var closed = sheet;
            closed.ClosesOnEscape(() => closed.Active = false);
            closed.Active = false;
        }
    }

    public override void OnRegiest() => Listen(Mode, DataUpdate);

    public override void Show()
    {
        base.Show();
        UpdateInfo(Mode.MeIsKing);
    }

    /// <summary>
    /// An appointment or recall changes the places and the button's label only; whether the player
    /// is king is looked at again just on UPDATE_KINGINFO and in Show.
    /// </summary>
    void DataUpdate(object sender, int code)
    {
        switch (code)
        {
            case KingWarMode.UPDATE_KINGINFO: UpdateInfo(Mode.MeIsKing); break;
            case KingWarMode.UPDATE_HEGEMONYRECALL:
                UpdateItemModeInfo();
                UpdateBtnAppoint();
                break;
            case KingWarMode.UPDATE_WORSHIP: UpdateBtnWorship(); break;
        }
    }

    /// <summary>
    /// The two sets of controls exclude each other: appointing and popularity for the king, worship
    /// and its amount for the rest. The places are drawn for both.
    /// </summary>
    public void UpdateInfo(bool isKing)
    {
        btn_appoint.Owner.Active = sentiment.Owner.Active = isKing;
        btn_worship.Owner.Active = worshipCost.Active = !isKing;
        if (isKing)
        {
            sentiment.text = Word("KingInfoSimpleView_300") + CommonPart.Amount(Mode.popularity);
            UpdateBtnAppoint();
        }
        else
        {
            // Goods and count are the first two numbers of the reward. With fewer than two, icon
            // and amount keep what they showed before.
            if (WorshipReward() is [var goods, var count, ..])
            {
                costType.SetItemIcon(GoodsConst.GetIcon(goods));
                cost.text = CommonPart.Amount(count);
            }
            UpdateBtnWorship();
        }
        UpdateItemModeInfo();
    }

    /// <summary>
    /// Nobility 0 is raised to 1 and reads the first row. A nobility of 3 whose worship_reward is
    /// empty, or which has no row, reads row 7 instead. The result is null only when that row is
    /// missing or holds no array.
    /// </summary>
    static uint[]? WorshipReward()
    {
        var own = BaseDataMgr.instance.GetDataById<SysKing>(Math.Max(FirstRank, MeVo.instance.nobility));
        return own is { worship_reward.Length: > 0 } ? own.worship_reward : BaseDataMgr.instance.GetDataById<SysKing>(RankOfContenders)?.worship_reward;
    }

    /// <summary>
    /// An empty court is tested before isWorship, so it decides the label even if the player has
    /// worshipped already. With a court, the button can be pressed only while isWorship is 0.
    /// </summary>
    public void UpdateBtnWorship()
    {
        bool isVacant = Mode.RoleSurfaceInfoList.Count == 0;
        btn_worship.text = Word(isVacant ? "KingInfoSimpleView_700" : Mode.isWorship != 0 ? "KingInfoSimpleView_500" : "KingInfoSimpleView_600");
        // Before an empty throne it is only grey: a click tells when somebody will sit there.
        btn_worship.isEnabled = isVacant || Mode.isWorship == 0;
        if (isVacant) btn_worship.background?.grey = true;
        worshipDot.Active = Mode.KingWorshipTips;
    }

    public void UpdateBtnAppoint() => btn_appoint.text = Word(Mode.PrincessId != 0 ? "KingInfoSimpleView_800" : "KingInfoSimpleView_900");

    public void UpdateItemModeInfo()
    {
        // Find gives null when nobody holds the role, and the place then shows as empty. This is
        // how a recalled princess disappears.
        foreach (var (role, place) in dicKingItemMode)
            place.UpdateRoleMode(Mode.RoleSurfaceInfoList.Find(member => KingWarMode.CourtRole(member) == role));
    }

    // ---- what each rank is paid

    public void UpdateAwardView()
    {
        // The rows depend on table data alone, so one filling serves all later openings.
        if (inItAwardView) return;
        inItAwardView = true;
        for (int i = 0; i < voList.Count; i++)
        {
            var (rank, row) = (voList[i], KingWarOneSimpleView.Cell(awards.Owner, award, i));
            var worship = row.Find("item")!;
            // A rank without a worship reward hides the slot; the next line fills it only if both
            // goods and count are there.
            worship.Active = rank.worship_reward.Length > 0;
            if (rank.worship_reward is [var goods, var count, ..]) worship.GetOrAdd<ItemContainer>().Show(goods, count);
            var inner = row.Find("scrollView/grid")!.Get<UIGrid>()!;
            inner.Fill<GoodsCell, (uint, ulong)>(DropGoods.Of(rank.final_reward));
            // The component sits on the row, while what it hides is the inner grid, so the rank's
            // name and icon stay in view. It does nothing until go is set.
            var band = row.GetOrAdd<hideAwardItem>();
            (band.go, band.page) = (inner.Owner, this);
            row.Find("lab")!.Get<UILabel>()!.text = rank.name;
            row.Find("icon")?.Get<UISprite>()?.spriteName = $"jw_0{rank.id}";
        }
        awards.Reposition();
    }

    // ---- the princess

    void AppointOrRecall()
    {
        // There is one princess at a time: while PrincessId is not 0 the button offers her recall
        // instead of the list of friends. In Send_155_2 the second argument is 1 for a recall and
        // 0 for an appointment.
        if (Mode.PrincessId == 0)
        {
            friendView.Active = true;
            UpdateFriendView();
        }
        else ConfirmMgr.Instance.ShowCommonAlert(Word("KingInfoSimpleView_100"), "OK_CANCEL", () => Control.Send_155_2(Mode.PrincessId, 1));
    }

    public void UpdateFriendView()
    {
        // The rows are built at the first opening, from the friends and the queen known at that
        // moment.
        if (inItFriendView) return;
        inItFriendView = true;
        // The queen is left out, so that she cannot be named princess as well.
        List<PRelationInfo> candidates = [.. FriendMode.Instance.friendsList.Where(one => one.roleId != Mode.QueenId)];
        foreach (var row in friends.Owner.Children) row.Active = false;
        for (int i = 0; i < candidates.Count; i++)
        {
            var (who, row) = (candidates[i], KingWarOneSimpleView.Cell(friends.Owner, friend, i));
            row.Find("Label")!.Get<UILabel>()!.SetLiteral(who.name);
            row.Find("head")?.GetOrAdd<HeadSpriteIcon>().SetInfo(who.roleId, who.job, (byte)who.turnLvl, who.customIcon, sex: who.sex);
            row.GetOrAdd<Button>().onClick = _ => Appoint(who);
        }
        // Three parents up from the template row lead through the grid and ScrolView to
        // friendView, where the notice for an empty list is looked up.
        friend.Parent!.Parent!.Parent!.Find("none")?.Active = candidates.Count == 0;
        friends.Reposition();
    }

    /// <summary>
    /// Nothing is sent before the player confirms. Cancelling leaves the sheet open for another
    /// choice.
    /// </summary>
    void Appoint(PRelationInfo who) => ConfirmMgr.Instance.ShowCommonAlert(Word("KingInfoSimpleView_400", UILabel.Literal(who.name)), "OK_CANCEL", () =>
    {
        Control.Send_155_2(who.roleId, 0);
        friendView.Active = false;
    });
}

/// <summary>One of the three places of the court.</summary>
public sealed class KingItemModeInfo
{
    /// <summary>
    /// Added to the role to find its title: the king, 1, has 30065, the queen 30066 and the
    /// princess 30067.
    /// </summary>
    const uint TitlesBefore = 30064;

    [Child("title")] UISprite title;
    [Child("model")] TurningModel Mode;
    [Child("none")]  SceneObject None;
    [Child("name")]  UILabel Name;

    /// <summary>
    /// The member whose model was built last, kept to avoid building the same one again. It
    /// survives a vacancy.
    /// </summary>
    PRoleSurfaceInfo? shown;

    public SceneObject go { get; private set; } = null!;
    /// <summary>1 the king, 2 the queen, 3 the princess.</summary>
    public int pos { get; private set; }
    public SysTitleVo? Vo { get; private set; }
    public RoleDisplay? roleDisplay { get; private set; }

    /// <summary>
    /// Bind has to come before the title is touched and before UpdateRoleMode, since it fills the
    /// marked fields from the children of the place.
    /// </summary>
    public void InitInfo(SceneObject place, int role, PRoleSurfaceInfo? member)
    {
        (go, pos, Vo) = (place, role, BaseDataMgr.instance.GetDataById<SysTitleVo>((uint)role + TitlesBefore));
        Binder.Bind(this, place, nameof(KingItemModeInfo));
        title.atlas = AtlasManager.Instance.GetAtlas("TitleIcon");
        title.spriteName = $"{Vo?.res_id}";
        title.Owner.LocalPosition = new(0, 230, 0);
        UpdateRoleMode(member);
    }

    /// <summary>
    /// A null member swaps model and name for the empty sign and leaves the old model in place. If
    /// the same member returns, that model is shown again without a new one being created.
    /// </summary>
    public void UpdateRoleMode(PRoleSurfaceInfo? member)
    {
        None.Active = member == null;
        Mode.Owner.Active = Name.Owner.Active = member != null;
        if (member == null) return;
        Name.SetLiteral(member.name);
        // The court is told anew at each opening, and mostly it is the same.
        if (member == shown && Mode.Display != null) return;
        shown = member;
        // This PlayerVo exists only to describe the looks to DisplayCreater; it holds no more of
        // the member than job, sex and what is worn.
        var looks = new PlayerVo
        {
            job = member.job, sex = member.sex, fashionId = member.fashion, HeadId = member.head, HairId = member.hair, HatId = member.hat,
            GlassesId = member.glasses,
        };
        (looks.WingId, looks.WeaponId) = (member.wing, member.weapon);
        roleDisplay = DisplayCreater.CreatePlayer(looks, callBack: LoadModeCallBack);
        Mode.Show(roleDisplay);
    }

    /// <summary>
    /// Puts the created figure into its city idle pose; a display that is no ActionDisplay is left
    /// alone.
    /// </summary>
    public void LoadModeCallBack(BaseDisplay display) => (display as ActionDisplay)?.IdelCity1();
}

/// <summary>Hides the rewards of a rank while its row is scrolled to the edge of the list.</summary>
public sealed class hideAwardItem : Component
{
    /// <summary>
    /// Shares of the screen's height, measured from the bottom. Rewards show strictly between them.
    /// </summary>
    const float Lowest = 0.1f, Highest = 0.7f;

    public SceneObject? go;
    public KingInfoSimpleView? page;

    [OwnState] Camera? gameCamera;
    [OwnState] bool visible;
    /// <summary>
    /// False until the first decision has been made. Until then neither an unmoved list nor an
    /// unchanged result may end the step early, so Active is set at least once.
    /// </summary>
    [OwnState] bool Init;
    [OwnState] float lastY;

    protected override void LateStep()
    {
        if (go is not { } rewards || !rewards.Alive()) return;
        // A list that was let go may still glide.
        float y = rewards.Position.Y;
        // While the list is dragged the height is worked out at each step, otherwise only when it
        // has changed.
        if (Init && page is not { OnDrag: true } && y == lastY) return;
        lastY = y;
        // The camera is looked up until one is found and then kept. Leaving here does not set
        // Init, so the next step tries again even at the same height.
        if ((gameCamera ??= Camera.Of(rewards.Layer)) is not { } camera) return;
        // From 0 at the bottom of the screen to 1 at its top.
        float height = (y - camera.Owner.Position.Y) / (2 * camera.Size) + 0.5f;
        // With the camera at 0 and a Size of 1, a y of -0.5 gives 0.25 and shows the rewards,
        // while 0.5 gives 0.75 and hides them.
        bool shows = height is > Lowest and < Highest;
        if (Init && shows == visible) return;
        (visible, Init, rewards.Active) = (shows, true, shows);
    }
}
