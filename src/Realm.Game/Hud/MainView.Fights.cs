namespace Realm.Game.Hud;

// What the main screen does for fights.
public sealed partial class MainView
{
    void UpdateBattleMode(object sender, int code)
    {
        if (sender is BattleMode && code == BattleMode.UpdateGoodsPickup) ShowGoodsAnima();
        else if (sender is TransPowerMode && code == 1) UpdateTransfer();
    }

    /// <summary>Lets all that was picked up fly to whoever took it.</summary>
    public void ShowGoodsAnima()
    {
        while (BattleMode.Instance.GoodsQueue.TryDequeue(out string? find))
            if (find.Split(',') is [var player, var key, ..]) AppMap.Instance.GetDisplay(key)?.gameObject?.Get<DropGoodsController>()?.FlyToTarget(player);
    }
}
