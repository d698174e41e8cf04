/*
 * Draws the card of tasks, the rewards of its lines and the next challenger from what KingWarMode
 * holds, and sends the player's clicks through KingWarControl. Init prepares the costs and
 * buttons, Show rebuilds everything, and DataUpdate then redraws only what a message has changed.
 * The view keeps its own FinishId, filled as task cells are drawn; each finished task refreshes
 * its row and its column, whose award cells read that list. Claiming the rank empties the list and
 * asks for a new card, whose arrival rebuilds the view.
 */
namespace Realm.Game.Modules.Wars.Kings;

/// <summary>The way up to the sixth rank: a card of nine tasks whose full lines pay, and the challenger for the next rank.</summary>
public sealed class KingWarOneSimpleView : SimpleView
{
    const uint InspireSetting = 1018, DuelSetting = 1019;
    const int RowLines = 3;

    [Child("award/grid1")]                SceneObject rowAwards;
    [Child("award/grid1/0")]              SceneObject rowAward;
    [Child("award/grid2")]                SceneObject columnAwards;
    [Child("award/grid2/3")]              SceneObject columnAward;
    [Child("bag/grid")]                   UIGrid tasks;
    [Child("bag/grid/0")]                 SceneObject task;
    [Child("war/lab_Title")]              UILabel lab_Title;
    [Child("war/lab_Title/icon")]         UISprite titleIcon;
    [Child("war/lab_name")]               UILabel lab_name;
    [Child("war/lab_power")]              UILabel lab_power;
    [Child("war/Icon")]                   HeadSpriteIcon head;
    [Child("war/Icon/ok")]                SceneObject defeated;
    [Child("war/lab_add")]                UILabel lab_add;
    [Child("war/challenge")]              SceneObject challenge;
    [Child("war/challenge/guwuCount")]    UILabel guwuCount;
    [Child("war/challenge/guwuCount/typeIcon")] UISprite guwuIcon;
    [Child("war/challenge/warCount")]     UILabel warCount;
    [Child("war/challenge/warCount/typeIcon")]  UISprite warIcon;
    [Child("war/challenge/btn_guwu")]     Button btn_guwu;
    [Child("war/challenge/btn_go")]       Button btn_go;
    [Child("war/challenge/btn_go/hhhd")]  SceneObject goDot;
    [Child("war/challenge/btn_add")]      Button btn_add;
    [Child("war/getAward")]               SceneObject getAward;
    [Child("war/getAward/btn_get")]       Button btn_get;
    [Child("war/award/scrollView/grid")]  UIGrid duelReward;

    /// <summary>
    /// By line number, 1 to 6, so that RowOf and ColumnOf lead straight to the award cell.
    /// </summary>
    readonly Dictionary<uint, KingWarAwardItem> awardItemS = [];
    /// <summary>
    /// By task id and not by place, because a progress message names the task.
    /// </summary>
    readonly Dictionary<uint, KingWarTaskItem> bagItemS = [];
    /// <summary>
    /// Places from 1 whose tasks are drawn as finished. It is separate from the mode's list of the
    /// same name and has to be emptied whenever the card changes.
    /// </summary>
    readonly List<uint> FinishId = [];
    SysMiscClient? guwuVo, randomVo;

    static KingWarMode Mode => KingWarMode.Instance;

    public override void Init()
    {
        (guwuVo, randomVo) = (Ticket.Of(InspireSetting), Ticket.Of(DuelSetting));
        guwuVo.ShowIcon(guwuIcon);
        randomVo.ShowIcon(warIcon);
        btn_guwu.onClick = _ => { if (guwuVo.Check()) KingWarControl.Instance.Send_155_6(); };
        btn_go.onClick = _ =>
        {
            // Type 0 challenges for the next rank. With no challenger known, the click sends
            // nothing.
            if (randomVo.Check() && Mode.challengeObject is [var rival, ..]) KingWarControl.Instance.Send_155_5(0, rival.roleId);
        };
        btn_add.onClick = _ => randomVo.ShowSources();
        // Way 1 claims the rank that was won, and a line number of 0 goes with it. It is sent only
        // after the player confirms.
        btn_get.onClick = _ => ConfirmMgr.Instance.ShowCommonAlert(Word("KingWarOneSimpleView_400"), "OK_CANCEL", () => KingWarControl.Instance.Send_155_14(1, 0));
    }

    public override void OnRegiest()
    {
        Listen(Mode, DataUpdate);
        // The counts beside the two buttons depend on the bag, so changes of goods matter here
        // too.
        Listen(GoodsMode.Instance, DataUpdate);
    }

    public override void Show()
    {
        base.Show();
        Rebuild();
    }

    /// <summary>
    /// The list must be empty before the cells are drawn: a place left from the last card could
    /// light a line that is not complete on this one. The award cells start from the empty list,
    /// and InitTaskInfo then lights the lines that are done.
    /// </summary>
    void Rebuild()
    {
        // It may be another card than the last one that was shown.
        FinishId.Clear();
        InitAwardInfo();
        InitTaskInfo();
        InitWarInfo();
    }

    void DataUpdate(object sender, int code)
    {
        // Codes are plain numbers of their own mode, so the sender has to be told apart before the
        // code is read.
        if (sender is GoodsMode)
        {
            if (code == GoodsMode.UPDATE_GOODS) UpdateItemCost();
            return;
        }
        switch (code)
        {
            case KingWarMode.UPDATE_TASKINFO:
                // Above the sixth rank the player is in the contention, and this card is no longer
                // redrawn.
                if (Mode.nobility <= KingWarMode.LastRankOfCards) Rebuild();
                break;
            // Parts per ten thousand become whole percent: 1250 gives 12, the rest is dropped.
            case KingWarMode.UPDATE_INSPIRE: lab_add.text = Word("KingWarOneSimpleView_500", Mode.inspire / 100); break;
            case KingWarMode.UPDATE_GETAWARD when Mode.awardPos != 0: UpdateLine(Mode.awardPos); break;
            // Reached only with awardPos 0, since the guarded case stands before it. The mode
            // still holds the old tasks here; the answer to 155_4 replaces them and comes back as
            // UPDATE_TASKINFO.
            case KingWarMode.UPDATE_GETAWARD:
                FinishId.Clear();
                KingWarControl.Instance.Send_155_4();
                break;
            case KingWarMode.UPDATE_SOMETASKINFO:
                // A task that is not on the drawn card is passed over.
                if (!bagItemS.TryGetValue(Mode.taskId, out var item)) break;
                item.UpdateTaskItemInfo(Mode.taskProgress);
                NoteFinished(item);
                break;
        }
    }

    // ---- the card

    public void InitAwardInfo()
    {
        awardItemS.Clear();
        Mode.taskReward.StableSort((one, other) => one.key.CompareTo(other.key));
        // Cells outlive a rebuild, so all are hidden first and Cell shows those that are needed.
        // Otherwise a shorter list would leave old rewards visible.
        foreach (var cell in rowAwards.Children.Concat(columnAwards.Children)) cell.Active = false;
        for (int i = 0; i < Mode.taskReward.Count; i++)
        {
            // Indexes 0 to 2 are rows, the rest columns. The numbering runs on, so the first
            // column looks for "3", which is the column template itself.
            var (place, template) = i < RowLines ? (rowAwards, rowAward) : (columnAwards, columnAward);
            var item = new KingWarAwardItem();
            item.init(Cell(place, template, i), Mode.taskReward[i]);
            item.UpdateAwardItemInfo(FinishId);
            awardItemS[(uint)i + 1] = item;
        }
    }

    /// <summary>The place of this number; a copy of the template if there is none yet.</summary>
    internal static SceneObject Cell(SceneObject parent, SceneObject template, int number)
    {
        // Cells are found by name, so the name given to a copy is what lets the next rebuild reuse
        // it instead of cloning again.
        var cell = parent.Find($"{number}");
        if (cell == null)
        {
            cell = template.Clone(parent);
            cell.Name = $"{number}";
        }
        cell.Active = true;
        return cell;
    }

    public void InitTaskInfo()
    {
        bagItemS.Clear();
        foreach (var cell in tasks.Owner.Children) cell.Active = false;
        for (int i = 0; i < Mode.aptitude.Count; i++)
        {
            var (id, progress) = (Mode.aptitude[i].key, Mode.aptitude[i].val);
            var item = new KingWarTaskItem();
            item.Init(Cell(tasks.Owner, task, i), BaseDataMgr.instance.GetDataById<SysKingTask>(id), (uint)i + 1);
            item.UpdateTaskItemInfo(progress);
            NoteFinished(item);
            bagItemS[id] = item;
        }
        tasks.Reposition();
    }

    /// <summary>
    /// Needs the award cells to exist already, as it refreshes them. A finished task may be noted
    /// twice if more progress comes in; IsComplete only asks whether a place is contained, so the
    /// result stays the same.
    /// </summary>
    void NoteFinished(KingWarTaskItem item)
    {
        if (!item.IsFinish) return;
        FinishId.Add(item.pos);
        UpdateLine(item.awardpos1);
        UpdateLine(item.awardpos2);
    }

    /// <summary>
    /// A line without a reward has no cell and is skipped.
    /// </summary>
    void UpdateLine(uint line) => awardItemS.GetValueOrDefault(line)?.UpdateAwardItemInfo(FinishId);

    // ---- the challenger

    public void InitWarInfo()
    {
        goDot.Active = Mode.KingWarTips;
        // The row of the next rank, so nobility 2 reads row 3. Past the end of the table it is
        // null, and title, icon and reward are left blank.
        var next = BaseDataMgr.instance.GetDataById<SysKing>((uint)Mode.nobility + 1);
        titleIcon.spriteName = next == null ? "" : $"jw_0{next.id}";
        lab_Title.text = next == null ? "" : next.name + Word("KingWarOneSimpleView_100");
        // With no challenger, name, power and head keep what they showed before.
        if (Mode.challengeObject is [var rival, ..])
        {
            lab_name.SetLiteral(rival.name);
            lab_power.text = Word("KingWarOneSimpleView_200") + CommonPart.Amount(rival.fightpoint);
            head.SetInfo(rival.roleId, rival.job, rival.turnLvl, rival.customIcon, sex: rival.sex);
        }
        lab_add.text = Word("KingWarOneSimpleView_300", Mode.inspire / 100);
        duelReward.Fill<GoodsCell, (uint, ulong)>(DropGoods.Of(next?.challenge_reward ?? 0));
        // Either the duel or the claim is offered, never both: a won rank has to be claimed before
        // the duel buttons return.
        challenge.Active = !Mode.isResult;
        getAward.Active = defeated.Active = Mode.isResult;
        UpdateItemCost();
    }

    public void UpdateItemCost()
    {
        (guwuCount.text, warCount.text) = (guwuVo.Count(), randomVo.Count());
        goDot.Active = Mode.KingWarTips;
    }
}

/// <summary>A task of the card.</summary>
public sealed class KingWarTaskItem
{
    [Child("lab_desc")] UILabel lab_desc;
    [Child("lab_num")]  UILabel Progress;
    [Child("Ok")]       SceneObject ok;

    public SceneObject go { get; private set; } = null!;
    public SysKingTask? vo { get; private set; }
    /// <summary>From 1, row by row.</summary>
    public uint pos { get; private set; }
    /// <summary>
    /// Place 5 lies in row (5 - 1) / 3 + 1 = 2 and in column (5 - 1) % 3 + 4 = 5.
    /// </summary>
    public uint awardpos1 => KingWarMode.RowOf(pos);
    public uint awardpos2 => KingWarMode.ColumnOf(pos);

    public bool IsFinish
    {
        get;
        set
        {
            field = value;
            ok.Active = value;
        }
    }

    /// <summary>
    /// Has to come before UpdateTaskItemInfo, which writes to the labels bound here. v may be null
    /// for an id without a table row.
    /// </summary>
    public void Init(SceneObject g, SysKingTask? v, uint p)
    {
        (go, vo, pos) = (g, v, p);
        Binder.Bind(this, g, nameof(KingWarTaskItem));
    }

    public void UpdateTaskItemInfo(uint val)
    {
        uint? goal = KingWarMode.GoalOf(vo);
        lab_desc.text = vo?.desc ?? "";
        Progress.text = goal is { } need ? Ticket.Count(val, need) : "";
        // If the goal is null the comparison is false, so an unknown task never counts as
        // finished. Setting the property also shows or hides the tick.
        IsFinish = val >= goal;
    }
}
