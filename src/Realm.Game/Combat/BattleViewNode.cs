namespace Realm.Game.Combat;

/// <summary>A part of the battle panel for one kind of map. It says itself whether the map is its own, and then opens itself.</summary>
public interface BattleViewNode : IView
{
    bool ShowsResult { get; }
    bool TryOpen(BattleView battle);
}

/// <summary>A part whose maps stand in <see cref="BattleNodes"/>. It is set up when it first opens, and closes with the panel.</summary>
public abstract class BattleNodeView<T> : BaseView<T>, BattleViewNode where T : class, new()
{
    uint map;

    /// <summary>The ending lies over the screen: nothing else should.</summary>
    public virtual bool ShowsResult => false;
    public override bool IsLazyUI => true;
    /// <summary>It stays as long as the fight.</summary>
    public override bool IgnoresKeys => true;

    /// <summary>
    /// It closes because the hero is elsewhere now. Otherwise the panel only opens anew, as it does after a story: what was told of the fight is
    /// still true, and nobody tells it again.
    /// </summary>
    protected bool HasLeft => map != MapParser.Instance.MapId;

    public virtual bool TryOpen(BattleView battle)
    {
        var entry = BattleNodes.Of(typeof(T));
        if (!entry.Claims(MapParser.Instance))
        {
            if (IsOpened) CloseView();
            return false;
        }
        if (entry.Top != BattleNodes.Top.Shared)
        {
            battle.CloseTopView(false);
            MainTopRightView.Instance.SetShowExit(entry.Top == BattleNodes.Top.WithExit);
        }
        map = MapParser.Instance.MapId;
        OpenView();
        // Some hide themselves when they open.
        if (IsOpened) gameObject?.Active = true;
        return true;
    }
}
