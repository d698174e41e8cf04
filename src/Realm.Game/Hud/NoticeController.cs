namespace Realm.Game.Hud;

/// <summary>Notices that run across the screen.</summary>
[Unbuilt]
public class NoticeController : BaseView<NoticeController>;
