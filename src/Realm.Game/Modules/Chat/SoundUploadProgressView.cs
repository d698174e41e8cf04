using System.Collections;

namespace Realm.Game.Modules.Chat;

/// <summary>Sends a recording to the voice server, and shows how far it has come.</summary>
public sealed class SoundUploadProgressView : BaseView<SoundUploadProgressView>
{
    public delegate void SendOk(WebRequest request);

    const int MostTries = 3;

    public override string url => "UI/Chat/SoundUploadProgressView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IgnoresKeys => true;
    public override bool IsCloseCantrol => false;
    public override bool WaitsForMap => true;
    public override bool waiting => false;

    [Child("slider")] UISlider slider;

    WebRequest? request;
    TaskHandle? upload;
    string wwwurl = "";
    byte[] data = [];
    byte sendCount;
    SendOk? callBack;

    /// <summary>An upload that is still under way is given up.</summary>
    /// <param name="callBack">Gets the last request, whether it went well or not.</param>
    public void OpenView(string url, byte[] data, SendOk callBack)
    {
        (wwwurl, this.data, this.callBack) = (url, data, callBack);
        OpenView();
    }

    public override void HandleAfterOpenView()
    {
        GiveUp();
        (slider.value, sendCount) = (0, 0);
        if (callBack != null) upload = Main.Session.Start(Upload());
    }

    IEnumerator Upload()
    {
        // It may be done at once, but the window must have opened before it closes.
        yield return null;
        do
        {
            yield return request = WebRequest.Post(wwwurl, data, ChatMode.VoiceTimeOut);
            sendCount++;
        }
        while (request.Error != null && sendCount < MostTries);
        var (last, done) = (request, callBack);
        (request, upload) = (null, null);
        CloseView();
        done?.Invoke(last);
    }

    public override void Update()
    {
        if (request != null) slider.value = request.UploadProgress;
    }

    void GiveUp()
    {
        upload?.Stop();
        request?.Dispose();
        (request, upload) = (null, null);
    }

    public override void HandleBeforeCloseView()
    {
        GiveUp();
        (wwwurl, data, callBack) = ("", [], null);
        base.HandleBeforeCloseView();
    }
}
