/*
 * Shows the guild's three tasks, each in a row with the wanted item, the progress, a button and
 * the time. On opening, the view wraps the rows of the grid in Item objects, and each of these
 * finds its task by the name of its scene object. Progress messages refresh whole rows, while
 * Update renews just the time texts about once a second. If the first task is missing, the view
 * closes again instead of showing rows.
 */
namespace Realm.Game.Hud;

/// <summary>On the guild's land, the three tasks of the guild stand in the place of the quests.</summary>
public sealed class GuildTaskShowView : BaseView<GuildTaskShowView>
{
    const int Rows = 3;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("grid")] UIGrid gri_task;

    readonly List<Item> itemList = [];
    double downTime = Platform.Clocks.Game;

    public override void Init() => FindChild("bg (1)")?.Active = false;

    public override void RegisterUpdateHandler()
    {
        Listen(GoodsMode.Instance, DataUpdated);
        Listen(TaskModel.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        if (TaskAt(0) == null)
        {
            CloseView();
            return;
        }
        itemList.Clear();
        foreach (var row in VoUtils.GetGameObjList(gri_task, Rows) ?? [])
        {
            var item = new Item();
            item.Init(row);
            itemList.Add(item);
        }
        foreach (var item in itemList) item.UpdateInfo();
    }

    /// <summary>
    /// Position 0 is the first task, 1 the second, and whatever else the third.
    /// </summary>
    static TaskVo? TaskAt(int position) =>
        TaskModel.Instance.GetTaskVoByType(position switch { 0 => TaskType.Guild1, 1 => TaskType.Guild2, _ => TaskType.Guild3 });

    public override void DataUpdated(object sender, int code)
    {
        // The sender is checked as well as the code, so a message of GoodsMode with the same
        // number refreshes nothing.
        if (code != TaskModel.UpdateTaskProgress || sender is GoodsMode) return;
        foreach (var item in itemList) item.UpdateInfo();
    }

    public override void Update()
    {
        // Limits the time texts to one writing per second of game time.
        if (Platform.Clocks.Game - downTime < 1) return;
        downTime = Platform.Clocks.Game;
        foreach (var item in itemList) item.UpdateTime();
    }

    public sealed class Item
    {
        [Child("icon")] ItemContainer icon;
        [Child("name")] UILabel name;
        [Child("num")]  UILabel progress;
        [Child("time")] UILabel time;
        [Child("btn")]  Button btn;

        SceneObject go = null!;
        TaskVo? taskVo;

        public void Init(SceneObject go)
        {
            Binder.Bind(this, this.go = go, nameof(GuildTaskShowView));
            btn.onClick = static _ => UIGuideConst.openByUIGuideID2(Function.GuildTaskSubmit);
        }

        // Without its task a row stays as it was.
        public void UpdateInfo()
        {
            // The row's name must be a number, or Parse throws. When no task is found, taskVo
            // becomes null, and that also stops ShowTime for this row.
            if ((taskVo = TaskAt(int.Parse(go.Name))) == null) return;
            // Takes the first number of the requirement: "[1001,5]" loses its bracket, is split at
            // the comma and gives "1001". Text that is no number leads to id 0 below.
            string wanted = taskVo.SysTaskVo?.req.TrimStart('[', ' ').Split(',', ']')[0] ?? "";
            uint goodsId = uint.TryParse(wanted, out uint id) ? id : 0;
            name.text = BaseDataMgr.instance.getGoodsVo(goodsId)?.name ?? "";
            icon.Show(goodsId);
            progress.text = $"{taskVo.Num}/{taskVo.Sum}";
            bool reached = taskVo.Num >= taskVo.Sum;
            btn.text = Word(reached ? "GuildTaskShowView_100" : "GuildTaskShowView_200");
            foreach (var sprite in (ReadOnlySpan<UISprite?>)[btn.background, btn.highLight])
                sprite?.spriteName = reached ? "btn_main3" : "btn_main2";
            ShowTime("GuildTaskShowView_300");
        }

        public void UpdateTime() => ShowTime("GuildTaskShowView_400");

        void ShowTime(string key)
        {
            // The key picks the wording, and TaskModel makes the time text from the task.
            if (taskVo != null) time.text = TaskModel.Instance.TrapTime(taskVo, key);
        }
    }
}
