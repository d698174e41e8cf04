namespace Realm.Game.Modules.Festivals;

/// <summary>
/// A page of steps that reward what the player recharges or spends during an event. Its text is the page's name with _100, filled with two
/// colours, the first and the last day, and what the server says of it.
/// </summary>
public abstract class PayAwardPage<V> : BaseView<V> where V : class, new()
{
    const string Plain = "[62432b]", Marked = "[96612b]";

    [Child("go_T/lab_desc")]       UILabel lab_desc;
    [Child("list/temp_goodsItem")] SceneObject temp_goodsItem;
    [Child("list/temp_item")]      SceneObject temp_item;
    [Child("list/sv_")]            UIScrollView sv_;
    [Child("list/sv_/grid_")]      UIGrid grid_;

    public void ShowDesc(PPayActivityInfo? list) => lab_desc.text = list == null ? ""
        // What ends at midnight has its last day before that.
        : Word($"{typeof(V).Name}_100", Plain, Marked, TimeUtil.GetSaidDay(list.startTime), TimeUtil.GetSaidDay(list.endTime.Less(1)), list.desc)
            .Replace("\\n", "\n");

    /// <summary>Steps stand in their order; those that were claimed come last.</summary>
    public void ShowList(PPayActivityInfo? list, bool restSV)
    {
        if (restSV) sv_._Reset_(Vector3.Zero);
        var steps = list?.data ?? [];
        steps.StableSort(static (a, b) => (IsClaimed(a), a.index).CompareTo((IsClaimed(b), b.index)));
        foreach (var (row, step) in VoUtils.GetGameObjList(grid_, temp_item, steps.Count).Zip(steps))
        {
            row.Name = $"{step.index}";
            row.GetOrAdd<PayGiftItem>().SetData(list!, step, temp_goodsItem);
        }
        grid_.Reposition();
    }

    static bool IsClaimed(PPayData step) => step.state == (byte)StatusReward.hadGet;
}
