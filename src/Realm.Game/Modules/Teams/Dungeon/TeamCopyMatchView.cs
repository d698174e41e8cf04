/*
 * Names the dungeon being matched for, read from TeamCopyMode.mapId at opening, and lets the
 * player call the match off.
 */
namespace Realm.Game.Modules.Teams.Dungeon;

/// <summary>The server is looking for teammates. Closing the window does not stop it.</summary>
public sealed class TeamCopyMatchView : BaseView<TeamCopyMatchView>
{
    public override string url => "UI/TeamCopy/TeamCopyMatchView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;

    [Child("name")]     UILabel name;
    [Child("btn_quit")] Button btn_quit;

    public override void Init() => btn_quit.onClick = CancleMatch;

    public override void HandleAfterOpenView() => name.text = TeamMode.MapName(TeamCopyMode.Instance.mapId);

    public void CancleMatch(SceneObject go)
    {
        // Clears isMatching and tells the server; the window then closes at once, without waiting
        // for the 49_3 reply.
        TeamCopyMode.Instance.CancelMatch();
        CloseView();
    }
}
