namespace Realm.Game.Modules.Dungeons;

[Unbuilt]
public class CopyFailView : BaseView<CopyFailView>
{
    /// <summary>The dungeon is lost: the player is told, and leaves it.</summary>
    public void show(int reason, int remaindReliveCount) => ConfirmMgr.Instance.ShowOkAlert(Word("CopyControl.Lost"), "COPY_FAIL",
        static () => CopyControl.Instance.CopyEnd(false, false), Word("CopyControl.Leave"));
}
