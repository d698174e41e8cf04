namespace Realm.Game.Modules.Welfare;

public class DownloadGiftView : BaseView<DownloadGiftView>;
