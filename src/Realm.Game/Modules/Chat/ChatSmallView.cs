namespace Realm.Game.Modules.Chat;

[Unbuilt]
public class ChatSmallView : BaseView<ChatSmallView>
{
    /// <summary>The player has just come into the game.</summary>
    public bool firstLogin;

    public ChatSmallViewType openType;

    /// <summary>Takes over the hint that shows while the player's voice is recorded.</summary>
    public void Begin(SceneObject? beginView) => beginView?.Active = false;
    public void Updatehhhd() { }
}
