namespace Realm.Game.Modules.Guild;

/// <summary>The page of the guild's shop.</summary>
[Unbuilt]
public class GuildMallView : BaseView<GuildMallView>
{
    /// <param name="goodsId">Chosen when it opens; 0 for none.</param>
    public void OpenView(uint goodsId) => OpenView();
}
