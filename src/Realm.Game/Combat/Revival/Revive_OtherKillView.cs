namespace Realm.Game.Combat.Revival;

/// <summary>The ways back after a death that was no player's doing.</summary>
public class Revive_OtherKillView : BaseView<Revive_OtherKillView>
{
    public void OpenView(bool isShowBtnSafe, bool isReviveInTheMainCity, bool CanRevive, float reviveTime, uint reviveCost) { } // TODO
}
