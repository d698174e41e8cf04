namespace Realm.Game.Modules.EventGames.Tavern;

/// <summary>A page of the tavern with a list. Where its activity pays or takes tokens, it says how many the player has.</summary>
public abstract class TavernListPage<V> : EventActPage<V> where V : class, new()
{
    [Child("go_timer/lab_timer")] protected UILabel lab_timer;
    [Child("go_star")]            protected SceneObject? go_star;
    [Child("go_star/sp_item")]    protected UISprite? sp_item;
    [Child("go_star/lab_num")]    protected UILabel? lab_num;
    [Child("list/sv_")]           protected UIScrollView sv_;
    [Child("list/sv_/grid_")]     protected UIGrid grid_;

    protected override UILabel TimeLine => lab_timer;

    protected abstract void Fill();

    /// <summary>Whether there is nothing more to do with an entry: such ones stand last.</summary>
    protected virtual bool IsOver(PActData entry) => false;

    protected override void ShowList(bool resetSV)
    {
        Entries.StableSort((a, b) => IsOver(a).CompareTo(IsOver(b)));
        Fill();
        if (resetSV) sv_.ResetPosition();
        ShowGoods();
    }

    void ShowGoods()
    {
        uint token = TeilTavernModel.Instance.GetActGoods(actId)?.FirstOrDefault() ?? 0;
        go_star?.Active = token != 0;
        if (token == 0) return;
        sp_item?.SetItemIcon(GoodsConst.GetIcon(token));
        lab_num?.text = $"{GoodsMode.Instance.getGoodsCountInBag(token):N0}";
    }
}
