namespace Realm.Game.Modules.Bosses;

/// <summary>Offers another try at a map that was full.</summary>
[Unbuilt]
public class WildBossRetryView : BaseView<WildBossRetryView>
{
    public void OpenView(ushort errorCode, uint mapId) => ErrorCodeManager.ShowError(errorCode);
}
