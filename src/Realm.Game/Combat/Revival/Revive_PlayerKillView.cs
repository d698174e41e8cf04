namespace Realm.Game.Combat.Revival;

/// <summary>The ways back after another player's blow.</summary>
public class Revive_PlayerKillView : BaseView<Revive_PlayerKillView>
{
    public void OpenView(bool isShowBtnSafe, bool isReviveInTheMainCity, bool CanRevive, float reviveTime, uint reviveCost, string killer) { } // TODO
}
