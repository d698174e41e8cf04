namespace Realm.Game.Modules.Dungeons.Materials;

/// <summary>What the two windows of the material dungeons share: the levels of a type, their rewards and the way in.</summary>
public abstract class MaterialWindow<T> : BaseView<T> where T : class, new()
{
    /// <summary>A gentle first run, which stands for the chosen level when the server says so.</summary>
    const uint FirstRun = 26999;
    const float EntranceX = 5, EntranceY = 1.8f;
    protected const int SweepQuestionTime = 3;

    public override ViewLayer layerType => ViewLayer.MiddleLayer;

    protected MaterialType m_curMaterialType = MaterialType.YuLing;
    /// <summary>The chosen level.</summary>
    protected SysDungeonMaterial? m_curMapId;
    ILookup<uint, SysDungeonMaterial>? m_materailVo;

    /// <summary>Those of the present type, the easiest first.</summary>
    protected List<SysDungeonMaterial> Levels => [.. (m_materailVo ??= BaseDataMgr.instance.GetDataListByType<SysDungeonMaterial>()
        .OrderBy(level => level.map).ToLookup(level => level.type))[(uint)m_curMaterialType]];

    /// <summary>The hardest level that is open, or else the first.</summary>
    protected static int FirstChoice(List<SysDungeonMaterial> levels) =>
        Math.Max(0, levels.FindLastIndex(level => level.lvl <= MeVo.instance.Level));

    public override void RegisterUpdateHandler() => Listen(MaterialCopyModel.Instance, UpdateData);

    public abstract void UpdateData(object sender, int code, object? param);

    /// <returns>How many rewards there are.</returns>
    protected static int ShowRewards(UIGrid grid, uint dropId)
    {
        var rewards = DropGoods.Of(dropId);
        grid.Fill<RewardItem, (uint Goods, ulong Count)>(rewards);
        return rewards.Count;
    }

    protected void Enter(PDungeonMapInfo? group, string tooLowKey, string noEntriesKey)
    {
        if (m_curMapId is not { } level) return;
        if (MeVo.instance.Level < level.lvl) ErrorCodeManager.ShowError(Word(tooLowKey));
        else if (group is { remainTimes: 0 }) ErrorCodeManager.ShowError(Word(noEntriesKey));
        else if (group != null)
            MapMode.Instance.changeScene(group.isFalseCopy == 1 ? FirstRun : level.map, isBornPlace: false, EntranceX, EntranceY);
    }

    /// <summary>One more entry: for a ticket if there is one, else for diamonds. The tickets are for the mounts' dungeon.</summary>
    public void OnAddEnterCountBtnClick(SceneObject? go)
    {
        var model = MaterialCopyModel.Instance;
        bool forWings = m_curMaterialType == MaterialType.YuLing;
        if (!forWings && GoodsMode.Instance.GetPGoodsByGoodsId(model.GetCostGoodId()) is { } ticket) GoodsControl.Instance.UseGoodsMany(ticket.id, 1);
        else if (model.GetMapInfoByID((uint)m_curMaterialType) is { } group)
            ConfirmView3.Instance.InitOpenView((int)group.buyTimes, GameConst.BuyTimes_mount, 0, null, null,
                (uint)(forWings ? Function.WingMaterialDungeon : Function.MaterialDungeon));
    }

    sealed class RewardItem : UIEntry<(uint Goods, ulong Count)>
    {
        [Child("")] ItemContainer item;

        protected override void Show() => item.Show(data.Goods, data.Count);
    }
}
