/*
 * Shows the goods in the bag that fit the guild quest's requirement and commits the quest with the
 * first of them. OpenView fetches the quest and stays shut without one; HandleAfterOpenView
 * collects the goods and fills the cells. ShowCell settles curId along the way, and Commit sends
 * it.
 */
namespace Realm.Game.Modules.Guild;

/// <summary>Hands over what the guild's quest of the day asks for: the first that the bag has of it.</summary>
public sealed class GuildTaskOverView : BaseView<GuildTaskOverView>
{
    /// <summary>
    /// The grid never has fewer cells: 5 goods give 16 cells, 20 give 20.
    /// </summary>
    const int LeastCells = 16;

    public override string url => "UI/GuildTaskOverView/GuildTaskOverView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override int panelID => Function.GuildTaskOver;

    [Child("scrollview/grid")]  UIGrid gri_item;
    [Child("btn")]              Button btn;

    SysTask? taskVO;
    uint curId;

    /// <summary>Stays shut without a quest to hand in.</summary>
    public override void OpenView()
    {
        if ((taskVO = TaskModel.Instance.GetTaskVoByType(TaskType.Guild)?.SysTaskVo) != null) base.OpenView();
    }

    public override void Init() => btn.onClick = _ => Commit();

    public override void HandleAfterOpenView()
    {
        // Must be 0 before the cells are filled, since ShowCell takes 0 to mean that nothing is
        // chosen yet.
        curId = 0;
        int[] wanted = StringUtils.GetArrayStringToInt(taskVO?.req ?? "");
        List<PGoods> goods = [.. GoodsMode.Instance.AllDic.Values.SelectMany(one => wanted.Where(id => id == one.goodsId).Select(_ => one))];
        var cells = VoUtils.GetGameObjList(gri_item, Math.Max(LeastCells, goods.Count)) ?? [];
        // Cells past the last of the goods get null and are drawn empty.
        for (int i = 0; i < cells.Count; i++) ShowCell(cells[i], goods.ElementAtOrDefault(i));
    }

    void ShowCell(SceneObject node, PGoods? goods)
    {
        var cell = node.Get<ItemContainer>()!;
        cell.Show(goods?.goodsId ?? 0, goods?.count ?? 0);
        node.Get<UICollider>()?.Enabled = goods != null;
        // The mark is set before curId is filled on the next line; the other way round, the first
        // cell would not be marked.
        node.Find("on")!.Active = goods != null && curId == 0;
        if (curId == 0) curId = goods?.id ?? 0;
    }

    void Commit()
    {
        CloseView();
        if (taskVO != null) TaskModel.Instance.CommitTask((uint)taskVO.taskId, 0, curId);
    }
}
