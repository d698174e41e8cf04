namespace Realm.Game.Modules.Welfare;

/// <summary>Until the window stands, the ways to it go on with a download that was put off.</summary>
[Unbuilt]
public class DownloadGiftView : BaseView<DownloadGiftView>
{
    public override void OpenView()
    {
        var files = GameDownLoadingManager.instance;
        files.StartDownload();
        MessageManager.Show(LanguageManager.GetWord(files.GetDownloadFinish() ? "GameDownLoadingManager.Finished" : "GameDownLoadingManager.GoesOn"));
    }
}
