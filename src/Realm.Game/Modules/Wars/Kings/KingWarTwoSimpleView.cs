/*
 * Draws the contention for the crown: a ranked list, the player's own popularity, a few rivals to
 * challenge, and a log laid over them. Buttons send requests through KingWarControl, and the
 * answers arrive as codes of KingWarMode, for which DataUpdate redraws the parts concerned. Show
 * builds everything from what the mode already holds, so the page has content before a new answer
 * comes. The rows in InfoItem run parallel to Mode.contention, and the code that adds rows depends
 * on that. Costs come from three settings read in Init through Ticket. Update has to be called
 * from outside, which KingWarSimpleView does.
 */
namespace Realm.Game.Modules.Wars.Kings;

/// <summary>The contention for the crown: who is how popular, duels that win popularity, and eggs that cost others theirs.</summary>
public sealed class KingWarTwoSimpleView : SimpleView
{
    const uint RandomSetting = 1019, ChosenSetting = 1020, EggSetting = 1021;
    const byte AnyRival = 1, ChosenRival = 2;
    const float RivalHeight = 65, AskEvery = 5;

    [Child("title/time")]                  UILabel time;
    [Child("info/scrollView")]             UIScrollView scrollView;
    [Child("info/scrollView/grid")]        UIGrid contenders;
    [Child("info/scrollView/grid/0")]      SceneObject contender;
    [Child("war/lab_num")]                 UILabel lab_num;
    [Child("war/lab_num/icon")]            HeadSpriteIcon head;
    [Child("war/award")]                   SceneObject rivals;
    [Child("war/award/0")]                 SceneObject rival;
    [Child("war/award/none")]              SceneObject noRival;
    [Child("war/zadanCount")]              UILabel zadanCount;
    [Child("war/zadanCount/typeIcon")]     UISprite zadanIcon;
    [Child("war/warCount")]                UILabel warCount;
    [Child("war/warCount/typeIcon")]       UISprite warIcon;
    [Child("war/btn_go")]                  Button btn_go;
    [Child("war/btn_go/hhhd")]             SceneObject goDot;
    [Child("war/btn_zadan")]               Button btn_zadan;
    [Child("war/btn_add")]                 Button btn_add;
    [Child("war/btn_refresh")]             Button btn_refresh;
    [Child("war/btn_show")]                Button btn_show;
    [Child("kingLogView")]                 SceneObject kingLogView;
    [Child("kingLogView/mask")]            Button logMask;
    [Child("kingLogView/scrollView/grid")] UIGrid log;
    [Child("kingLogView/none")]            SceneObject noLog;

    /// <summary>
    /// The row at index i shows Mode.contention[i] as place i + 1. Rows are appended in order, so
    /// Count is also the index of the next contender to be drawn.
    /// </summary>
    readonly List<KingWarInfoItem> InfoItem = [];
    SysMiscClient? randomVo, specifiedVo, ZaDanVo;
    /// <summary>
    /// Both are readings of Platform.Clocks.Game in seconds: the last redraw of the countdown, and
    /// the last time a new list was considered.
    /// </summary>
    double UpdateTime, refreshTime;

    static KingWarMode Mode => KingWarMode.Instance;
    static KingWarControl Control => KingWarControl.Instance;

    public override void Init()
    {
        (randomVo, specifiedVo, ZaDanVo) = (Ticket.Of(RandomSetting), Ticket.Of(ChosenSetting), Ticket.Of(EggSetting));
        ZaDanVo.ShowIcon(zadanIcon);
        randomVo.ShowIcon(warIcon);
        // Check compares the bag with the cost before anything is sent; when goods are short it
        // opens the guide to their sources and the click ends there. The role id is 0 because no
        // particular rival is picked, unlike the buttons in UpdateWarchallenge.
        btn_go.onClick = _ => { if (randomVo.Check()) Control.Send_155_5(AnyRival, 0); };
        btn_zadan.onClick = _ => { if (ZaDanVo.Check()) Control.Send_155_7(0); };
        btn_add.onClick = _ => randomVo.ShowSources();
        btn_refresh.onClick = _ => Control.Send_155_9();
        btn_show.onClick = _ => Control.Send_155_11();
        logMask.onClick = _ => kingLogView.Active = false;
        kingLogView.ClosesOnEscape(() => kingLogView.Active = false);
        // The log stays hidden until UPDATE_HISTORY arrives; btn_show only asks for it.
        kingLogView.Active = false;
    }

    public override void OnRegiest()
    {
        Listen(Mode, DataUpdate);
        // The bag is watched as well, because the counts beside the costs change whenever goods
        // are won or spent elsewhere.
        Listen(GoodsMode.Instance, DataUpdate);
    }

    public override void Show()
    {
        base.Show();
        InitInfo();
        InItWarInfo();
    }

    void DataUpdate(object sender, int code)
    {
        if (sender is GoodsMode)
        {
            if (code == GoodsMode.UPDATE_GOODS) UpdateItemCost();
            return;
        }
        switch (code)
        {
            case KingWarMode.UPDATE_CONTENTION:
                UpdateInfo();
                UpdateChallengeList();
                break;
            case KingWarMode.UPDATE_RENOVATEOBJECT: UpdateWarchallenge(); break;
            case KingWarMode.UPDATE_HISTORY: UpdatekingLogView(); break;
        }
    }

    // ---- everybody

    public void InitInfo()
    {
        // The old rows must be dropped first: AddRow takes its contender from InfoItem.Count, so
        // leftovers would shift each new row to a later contender or past the end of the list.
        InfoItem.Clear();
        foreach (var row in VoUtils.GetGameObjList(contenders, contender, Mode.contention.Count)) AddRow(row);
        scrollView.ResetPosition();
    }

    void AddRow(SceneObject node)
    {
        var row = new KingWarInfoItem();
        row.init(node);
        // With two rows present this reads contention[2] and shows it as place 3. The row is added
        // to the list only afterwards, so both uses of Count see the same number.
        row.UpdateItemInfo(Mode.contention[InfoItem.Count], InfoItem.Count + 1);
        InfoItem.Add(row);
    }

    /// <summary>Of a list that has become shorter, the last rows stay.</summary>
    public void UpdateInfo()
    {
        for (int i = 0; i < Mode.contention.Count; i++)
        {
            // Existing rows are refilled and further ones are created at the end. With 10 rows and
            // 12 contenders, rows 0 to 9 are updated and 10 and 11 are added; at that point i
            // equals InfoItem.Count, which is what AddRow relies on.
            if (i < InfoItem.Count) InfoItem[i].UpdateItemInfo(Mode.contention[i], i + 1);
            else AddRow(KingWarOneSimpleView.Cell(contenders.Owner, contender, i));
        }
        contenders.Reposition();
        lab_num.text = Mode.MyInfo is { } me ? Word("KingWarTwoSimpleView_100", me.popularity) : Word("KingWarTwoSimpleView_200");
    }

    // ---- the player and the rivals

    public void InItWarInfo()
    {
        // Without an entry of their own the player gets another text, and the head keeps whatever
        // picture it had.
        if (Mode.MyInfo is { } me)
        {
            lab_num.text = Word("KingWarTwoSimpleView_300", me.popularity);
            Show(head, me);
        }
        else lab_num.text = Word("KingWarTwoSimpleView_400");
        UpdateItemCost();
        UpdateWarchallenge();
    }

    /// <summary>
    /// Shared by the player's own head, the rivals and the rows of KingWarInfoItem, so a change
    /// here shows in all three places.
    /// </summary>
    internal static void Show(HeadSpriteIcon head, PRoleChallenge who) => head.SetInfo(who.roleId, who.job, who.turnLvl, who.customIcon, sex: who.sex);

    public void UpdateItemCost()
    {
        (zadanCount.text, warCount.text) = (ZaDanVo.Count(), randomVo.Count());
        goDot.Active = Mode.KingWarTips;
    }

    public void UpdateWarchallenge()
    {
        noRival.Active = Mode.challengeObject.Count == 0;
        // All rows are switched off before the current rivals are filled in, so that after three
        // rivals have become two the third row does not linger. The notice for an empty list is a
        // child of the same node and is skipped, as its state has just been set.
        foreach (var row in rivals.Children)
            if (row != noRival) row.Active = false;
        for (int i = 0; i < Mode.challengeObject.Count; i++)
        {
            // Declared inside the loop, so the click handler below captures the rival of its own
            // row and not the last one of the list.
            var (who, row) = (Mode.challengeObject[i], KingWarOneSimpleView.Cell(rivals, rival, i));
            row.Find("lab_num")!.Get<UILabel>()!.text = CommonPart.Amount(who.popularity);
            row.Find("lab_name")?.Get<UILabel>()?.SetLiteral(who.name);
            Show(row.Find("Icon")!.GetOrAdd<HeadSpriteIcon>(), who);
            var button = row.Find("btn_go")!.Get<Button>()!;
            button.onClick = _ => { if (specifiedVo.Check()) Control.Send_155_5(ChosenRival, who.roleId); };
            button.Owner.Find("cost")!.Get<UILabel>()!.text = $"{specifiedVo.Need()}";
            specifiedVo.ShowIcon(button.Owner.Find("cost/typeIcon")!.Get<UISprite>()!);
            // Rows are placed by hand, 65 units apart and downwards: 0, -65, -130.
            row.LocalPosition = new(0, -RivalHeight * i, 0);
        }
    }

    /// <summary>What the whole list says of a rival holds for its row, too.</summary>
    public void UpdateChallengeList()
    {
        // Carries newer popularity from the whole list over to the rivals, matched by role id. A
        // rival who is not in that list keeps the old number. The value is also written into the
        // rival's entry, so a later UpdateWarchallenge draws the same figure.
        for (int i = 0; i < Mode.challengeObject.Count; i++)
        {
            var who = Mode.challengeObject[i];
            if (Mode.contention.Find(one => one.roleId == who.roleId) is not { } now) continue;
            who.popularity = now.popularity;
            // Rows are found by their index as name; if a row has not been made yet, the text is
            // skipped and only the entry changes.
            rivals.Find($"{i}/lab_num")?.Get<UILabel>()?.text = CommonPart.Amount(who.popularity);
        }
    }

    // ---- what happened

    public void UpdatekingLogView()
    {
        // Filling the log also opens it, so the arrival of a history is what brings the overlay
        // up.
        log.Fill<LogRow, PKingHeroesHistory>(Mode.history);
        noLog.Active = Mode.history.Count == 0;
        kingLogView.Active = true;
    }

    sealed class LogRow : UIEntry<PKingHeroesHistory>
    {
        [Child("lab")]  UILabel lab;
        [Child("desc")] UILabel desc;

        protected override void Show()
        {
            lab.text = TimeUtil.GetSaidTime(data.time);
            string name = UILabel.Literal(data.name);
            // Types 0 and 1 name the other player, type 2 tells only the popularity, and an
            // unknown type leaves the line empty instead of failing.
            desc.text = data.type switch
            {
                0 => Word("KingWarTwoSimpleView_500", name, data.popularity),
                1 => Word("KingWarTwoSimpleView_600", name, data.popularity),
                2 => Word("KingWarTwoSimpleView_700", data.popularity),
                _ => "",
            };
        }
    }

    // ---- once a second, whichever page shows

    public override void Update()
    {
        double now = Platform.Clocks.Game;
        // Called far more often than needed, this lets one call through per second of game time
        // and drops the rest.
        if (now - UpdateTime < 1) return;
        UpdateTime = now;
        // The time is noted even when the list is still empty and nothing is sent, so the next
        // attempt comes five seconds later and not on the next tick.
        if (now - refreshTime >= AskEvery)
        {
            refreshTime = now;
            if (Mode.contention.Count > 0) Control.Send_155_8();
        }
        // Despite its name, remainTime is used as the moment of the end on the server's clock:
        // with 1000 there and a timestamp of 940, 60 seconds are left. At zero or below, a fixed
        // text replaces the countdown.
        long left = (long)Mode.remainTime - ServerTime.Instance.Timestamp;
        time.text = left <= 0 ? Word("KingWarTwoSimpleView_800") : TimeUtil.GetTimeDdHhmmss((int)left);
    }
}

/// <summary>A row of the contention.</summary>
public sealed class KingWarInfoItem
{
    [Child("lab_n")]     UILabel lab_n;
    [Child("lab_name")]  UILabel lab_name;
    [Child("lab_power")] UILabel lab_power;
    [Child("lab_num")]   UILabel lab_num;
    [Child("head")]      HeadSpriteIcon warHead;
    [Child("mine")]      SceneObject? mine;

    /// <summary>
    /// Has to run before UpdateItemInfo, since binding is what fills the label fields.
    /// </summary>
    public void init(SceneObject go) => Binder.Bind(this, go, nameof(KingWarInfoItem));

    public void UpdateItemInfo(PRoleChallenge data, int pos)
    {
        (lab_n.text, lab_power.text, lab_num.text) = ($"{pos}", CommonPart.Amount(data.fightpoint), CommonPart.Amount(data.popularity));
        lab_name.SetLiteral(data.name);
        KingWarTwoSimpleView.Show(warHead, data);
        // The marker is optional in the layout; where it exists it is set both ways, because a row
        // may pass from the player to somebody else.
        mine?.Active = data.roleId == MeVo.instance.Id;
    }
}
