namespace Realm.Game.Login;

/// <summary>The login screen: the server that will be entered, the account, and the way in.</summary>
public partial class LoginView : BaseView<LoginView>
{
    /// <summary>The server that will be entered.</summary>
    public ServerInfo? Info;
    public int serverId = -1;
    public int ServerId => serverId;

    public void ReLogin() { } // TODO
    public void ConnectServer() { } // TODO
    public void SetCurrentServerInfo() { } // TODO
    public void SetServerTips(string tips) { } // TODO
    public void DoQueue() { } // TODO
    public void DoQueueInfo(int num, int pos, int time, int max) { } // TODO
    public SceneObject? getQueueRoot() => null; // TODO
    public void CancelQueue(object? go) { } // TODO
    public void SetRecomServer() { } // TODO
    public void OnSetRecomServer() { } // TODO
    public void RefreshServerState() { } // TODO
}
