namespace Realm.Game.Hud;

// What the main screen does for fights.
public sealed partial class MainView
{
    void UpdateBattleMode(object sender, int code)
    {
        if (code == BattleMode.UpdateGoodsPickup) ShowGoodsAnima();
    }

    /// <summary>Lets all that was picked up fly to whoever took it.</summary>
    public void ShowGoodsAnima()
    {
        while (BattleMode.Instance.GoodsQueue.TryDequeue(out string? find))
            if (find.Split(',') is [var player, var key, ..]) AppMap.Instance.GetDisplay(key)?.gameObject?.Get<DropGoodsController>()?.FlyToTarget(player);
    }
}
