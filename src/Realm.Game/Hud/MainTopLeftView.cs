namespace Realm.Game.Hud;

public class MainTopLeftView : BaseView<MainTopLeftView>
{
    /// <summary>The head of another player who is looked at.</summary>
    public Button? btn_othershead;

    public void OnChangeScene() { } // TODO
    public void GetPlayerInfo(PlayerVo player) { } // TODO

    public void ResetFunOpenState() { }
}
