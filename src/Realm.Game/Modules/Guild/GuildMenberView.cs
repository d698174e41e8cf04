namespace Realm.Game.Modules.Guild;

/// <summary>The page of the guild's members.</summary>
[Unbuilt]
public class GuildMenberView : SimpleView
{
    /// <param name="isPower">The player wants to share power with one of them.</param>
    public void OpenTheView(bool isPower) => Show();
}
