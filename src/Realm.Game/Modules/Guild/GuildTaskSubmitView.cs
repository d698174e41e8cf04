/*
 * Shows the guild's wishes in three columns, each one a quest with its progress, time and rewards.
 * Refresh runs on opening and on quest news, and builds a new Item per column, which finds its own
 * quest and draws itself. A repeating call rewrites the times between refreshes. Submit checks the
 * progress, asks where needed, and commits through TaskModel.
 */
namespace Realm.Game.Modules.Guild;

/// <summary>The three things that the guild is short of. One gift ends the round.</summary>
public sealed class GuildTaskSubmitView : BaseView<GuildTaskSubmitView>
{
    /// <summary>
    /// The columns' names must be whole numbers; Item adds them to TaskType.Guild1 to find its
    /// quest.
    /// </summary>
    const int Columns = 3;

    public override string url => "UI/GuildTaskSubmitView/GuildTaskSubmitView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override int panelID => Function.GuildTaskSubmit;

    [Child("grid")]     UIGrid grid;
    [Child("times")]    UILabel lab_times;
    [Child("none")]     EmptyNote nothing;
    [Child("about")]    SceneObject about;

    readonly List<Item> itemList = [];

    static TaskModel Quests => TaskModel.Instance;

    public override void RegisterUpdateHandler() => Listen(Quests, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // Emptied before Refresh, which takes columns left in the list as a sign that wishes were
        // shown during this opening.
        itemList.Clear();
        Refresh();
        // Goes through the list as it is at each call, so columns replaced by Refresh get their
        // times too.
        Opening.Repeat(1, 1, int.MaxValue, () => itemList.ForEach(static item => item.ShowTime("GuildTaskSubmitView_700")));
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code is TaskModel.UpdateAllTask or TaskModel.UpdateAddTask or TaskModel.UpdateTaskProgress) Refresh();
    }

    void Refresh()
    {
        // Between two rounds it stays as it was.
        bool hasWishes = Quests.GetTaskVoByType(TaskType.Guild1) != null;
        // With no wishes but 3 columns already drawn, the grid stays; after a fresh opening the
        // list is empty and the note shows instead.
        grid.Owner.Active = about.Active = hasWishes || itemList.Count > 0;
        nothing.Show(!grid.Owner.Active);
        if (!hasWishes) return;
        // The accepted round is still to be done, hence the 1: of 10 rounds with 3 accepted, 8 are
        // left. Without a count the text is empty.
        lab_times.text = Quests.CountOf(TaskType.Guild1) is { } rounds ? Word("GuildTaskSubmitView_100", (rounds.total + 1u).Less(rounds.accept)) : "";
        itemList.Clear();
        foreach (var column in VoUtils.GetGameObjList(grid, Columns) ?? []) itemList.Add(new(column));
    }

    public sealed class Item
    {
        [Child("icon")]     ItemContainer icon;
        [Child("num")]      UILabel progress;
        [Child("name")]     UILabel name;
        [Child("time")]     UILabel time;
        [Child("btn")]      Button btn;
        [Child("btn/hhhd")] SceneObject hhhd;
        [Child("grid")]     UIGrid grid;

        /// <summary>
        /// Null when the player has no quest for this column; ShowTime and Submit then do nothing.
        /// </summary>
        TaskVo? taskVo;

        public Item(SceneObject go)
        {
            Binder.Bind(this, go, nameof(GuildTaskSubmitView));
            // A column named 2 takes the quest type two above Guild1. Without the quest or its
            // table row, nothing is drawn and the button gets no handler.
            if ((taskVo = Quests.GetTaskVoByType((int)TaskType.Guild1 + int.Parse(go.Name))) is { SysTaskVo: { } row }) Show(taskVo, row);
        }

        void Show(TaskVo vo, SysTask row)
        {
            // The first number of the requirement is the goods id; an empty requirement gives 0.
            uint goodsId = (uint)(TaskUtil.Requirement(vo) is [var wanted, ..] ? wanted : 0);
            icon!.Show(goodsId);
            progress!.text = $"{vo.Num}/{vo.Sum}";
            hhhd!.Active = vo.Num >= vo.Sum;
            name!.text = GoodsConst.GetItemName(goodsId, true);
            ShowTime("GuildTaskSubmitView_200");
            btn!.onClick = _ => Submit();
            // The rewards are a flat list of id and amount: 101, 5, 102, 1, 7 becomes (101, 5) and
            // (102, 1), and the lone 7 is dropped.
            grid!.Fill<Reward, int[]>([.. StringUtils.GetArrayStringToInt(row.item_reward).Chunk(2).Where(static pair => pair.Length == 2)]);
        }

        /// <summary>Some of it can only be found for a while.</summary>
        public void ShowTime(string key)
        {
            if (taskVo != null) time.text = Quests.TrapTime(taskVo, key);
        }

        void Submit()
        {
            if (taskVo == null) return;
            // Unfinished quests get a message. A finished Guild3 is committed at once, while the
            // other types ask first.
            if (taskVo.Num < taskVo.Sum) MessageManager.Show(Word("GuildTaskSubmitView_300"));
            else if (taskVo.type == TaskType.Guild3) Commit();
            else ConfirmMgr.Instance.ShowSelectOneAlert(Word("GuildTaskSubmitView_400"), "", Commit, Word("GuildTaskSubmitView_500"), null,
                Word("GuildTaskSubmitView_600"));
        }

        /// <summary>
        /// Reached by way of Submit, which has already ruled out null.
        /// </summary>
        void Commit() => Quests.CommitTask(taskVo!.TaskId, 0, 0);
    }

    /// <summary>One thing that it brings. Experience grows with the player's level.</summary>
    public sealed class Reward : UIEntry<int[]>
    {
        [Child("icon")] UISprite icon;
        [Child("num")]  UILabel num;

        protected override void Show()
        {
            icon.SetItemIcon(BaseDataMgr.instance.getGoodsVo((uint)data[0])?.icon ?? 0);
            // Experience gets the extra of Guild1, whichever column it stands in: 1000 with an
            // extra of 250 shows 1250.
            ulong extra = data[0] == TaskRewards.Experience ? TaskModel.GetTaskExtraExp(TaskType.Guild1) : 0;
            num.text = VoUtils.GetStringValue((ulong)data[1] + extra).Grouped();
        }
    }
}
