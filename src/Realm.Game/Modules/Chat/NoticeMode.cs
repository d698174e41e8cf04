namespace Realm.Game.Modules.Chat;

[Unbuilt]
public class NoticeMode : BaseMode<NoticeMode>
{
    /// <summary>Forgets the notices that wait; there are none yet.</summary>
    public void ClearList() { }
}
