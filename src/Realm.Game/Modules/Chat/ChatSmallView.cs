namespace Realm.Game.Modules.Chat;

public class ChatSmallView : BaseView<ChatSmallView>
{
    /// <summary>The player has just come into the game.</summary>
    public bool firstLogin;
}
