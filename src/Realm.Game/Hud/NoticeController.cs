namespace Realm.Game.Hud;

/// <summary>Notices that run across the screen.</summary>
public class NoticeController : BaseView<NoticeController>;
