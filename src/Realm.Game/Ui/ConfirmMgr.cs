namespace Realm.Game.Ui;

/// <summary>Asks the player something. There is one dialog for each kind; a new question takes the place of the one that it shows.</summary>
public class ConfirmMgr
{
    /// <summary>A link in a question that leads to a player: this word, "#" and the player's id.</summary>
    public const string LINK_EVENT_OPEN_ROLE_VIEW = "LINK_EVENT_OPEN_ROLE_VIEW";

    public static ConfirmMgr Instance { get; } = new();

    readonly List<ConfirmView> viewList = [];

    /// <summary>The dialog of the last question.</summary>
    public ConfirmView? CurrentConfirmView { get; private set; }

    /// <summary>A dialog covers the screen, and the keys are for its answer.</summary>
    public bool IsShown => viewList.Exists(static view => view.visible);

    public ConfirmView? GetConfirmView(byte type) => viewList.Find(view => view.Type == type);

    /// <summary>Whether a question still waits for its answer: it may have been closed without one, or another has taken its place.</summary>
    public bool StillAsks(int question) => GetConfirmView(0) is { IsAsking: true } asked && asked.Question == question;

    internal bool Shows(SceneObject node) => viewList.Exists(view => view.gameObject == node);

    public ConfirmView GetNextView(string cmd, byte type)
    {
        var view = GetConfirmView(type);
        if (view == null) viewList.Add(view = ConfirmView.Create(type));
        return CurrentConfirmView = view;
    }

    /// <summary>Puts away what is asked: it belongs to a session that has ended.</summary>
    public void CloseAll()
    {
        foreach (var view in viewList) view.CloseView();
    }

    internal void Forget()
    {
        viewList.Clear();
        CurrentConfirmView = null;
    }

    public ConfirmView ShowOkCancelAlert(string tip, string cmd, ClickCallback? okFun, int downTime = 0, LabelAlignment alignment = LabelAlignment.Automatic)
    {
        var view = GetNextView(cmd, 0);
        view.ShowOkCancelAlert(tip, cmd, okFun, alignment);
        return view;
    }

    public void ShowCommonAlert(string tip, string cmd, ClickCallback? okFun, string? txtOk = null, ClickCallback? cancelFun = null, string? txtCancel = null,
        int downTime = 0, ClosedCallback? closeCallBack = null, int Z = 0) =>
        GetNextView(cmd, 0).ShowCommonAlert(tip, cmd, okFun, txtOk, cancelFun, txtCancel, downTime, closeCallBack, Z);

    public ConfirmView ShowOkAlert(string tip, string cmd, ClickCallback? okFun = null, string? txtOk = null, int downTime = 0, ClosedCallback? closeCallBack = null)
    {
        var view = GetNextView(cmd, 0);
        view.ShowOkAlert(tip, cmd, okFun, txtOk, downTime, closeCallBack);
        return view;
    }

    public ConfirmView ShowSelectOneAlert(string tip, string cmd, ClickCallback? okFun, string? txtOk = null, ClickCallback? cancelFun = null, string? txtCancel = null,
        int downTime = 0, ClosedCallback? closeCallBack = null, int Z = 0)
    {
        var view = GetNextView(cmd, 0);
        view.ShowSelectOneAlert(tip, cmd, okFun, txtOk, cancelFun, txtCancel, downTime, closeCallBack, 0, Z);
        return view;
    }

    /// <summary>OK presses itself after some seconds.</summary>
    public ConfirmView ShowSelectOneOnTime(int countDown, string tip, string cmd, ClickCallback? okFun, string? txtOk = null, ClickCallback? cancelFun = null,
        string? txtCancel = null, int downTime = 0, ClosedCallback? closeCallBack = null)
    {
        var view = GetNextView(cmd, 0);
        view.ShowSelectOneAlert(tip, cmd, okFun, txtOk, cancelFun, txtCancel, downTime, closeCallBack, countDown);
        return view;
    }

    /// <summary>OK can be pressed after some seconds only.</summary>
    public void ShowSelectOneAlertDelay(int delayTime, string tip, string cmd, ClickCallback? okFun, string? txtOk = null, ClickCallback? cancelFun = null, string? txtCancel = null)
    {
        var view = GetNextView(cmd, 0);
        view.ShowSelectOneAlert(tip, cmd, okFun, txtOk, cancelFun, txtCancel);
        view.DelayOk(delayTime);
    }

    public ConfirmView ShowOkAlertClose(string tip, string cmd, ClickCallback? okFun, string? txtOk = null)
    {
        var view = GetNextView(cmd, 0);
        view.ShowOkAlertClose(tip, cmd, okFun, txtOk);
        return view;
    }

    // ---- with "do not ask again"

    public ConfirmView ShowCommonAlert2(string tip, string cmd, ClickCallback? okFun, string? txtOk = null, ClickCallback? cancelFun = null, string? txtCancel = null)
    {
        var view = GetNextView(cmd, 2);
        view.ShowSelectOneAlert(tip, cmd, okFun, txtOk, cancelFun, txtCancel);
        return view;
    }

    public void ShowOkCancelAlert2(string tip, string cmd, ClickCallback? okFun) => GetNextView(cmd, 2).ShowOkCancelAlert(tip, cmd, okFun);
    public void ShowOkAlert2(string tip, string cmd, ClickCallback? okFun, string? txtOk = null) => GetNextView(cmd, 2).ShowOkAlert(tip, cmd, okFun, txtOk);

    public void ShowSelectOneAlert2(string tip, string cmd, ClickCallback? okFun, string? txtOk = null, ClickCallback? cancelFun = null, string? txtCancel = null) =>
        GetNextView(cmd, 2).ShowSelectOneAlert(tip, cmd, okFun, txtOk, cancelFun, txtCancel);

    public void ShowOkAlertClose2(string tip, string cmd, ClickCallback? okFun, string? txtOk = null) => GetNextView(cmd, 2).ShowOkAlertClose(tip, cmd, okFun, txtOk);

    public void ShowCommonAlert3(string tip, string cmd, ClickCallback? okFun, string? txtOk = null, ClickCallback? cancelFun = null, string? txtCancel = null,
        int downTime = 0, ClosedCallback? closeCallBack = null, int Z = 0) =>
        GetNextView(cmd, 5).ShowCommonAlert(tip, cmd, okFun, txtOk, cancelFun, txtCancel, downTime, closeCallBack, Z);

    /// <summary>Lies below the other dialogs.</summary>
    public ConfirmView ShowSelectOneAlert3(string tip, string cmd, ClickCallback? okFun, string? txtOk = null, ClickCallback? cancelFun = null, string? txtCancel = null)
    {
        var view = GetNextView(cmd, 3);
        view.ShowSelectOneAlert(tip, cmd, okFun, txtOk, cancelFun, txtCancel);
        return view;
    }
}
