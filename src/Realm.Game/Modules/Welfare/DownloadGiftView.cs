namespace Realm.Game.Modules.Welfare;

[Unbuilt]
public class DownloadGiftView : BaseView<DownloadGiftView>;
