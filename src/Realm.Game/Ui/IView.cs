namespace Realm.Game.Ui;

/// <summary>Any window, without knowing its class.</summary>
public interface IView
{
    SceneObject? gameObject { get; set; }
    SceneObject? transform { get; }
    /// <inheritdoc cref="BaseView{T}.Latest"/>
    IView Latest { get; }
    ViewLayer layerType { get; }
    bool IsFullUI { get; }
    Kind Kind { get; }
    bool IsOpened { get; }
    /// <inheritdoc cref="BaseView{T}.IsPointless"/>
    bool IsPointless { get; }
    /// <inheritdoc cref="BaseView{T}.StepsAside"/>
    bool StepsAside { get; }
    /// <inheritdoc cref="BaseView{T}.StoodFor"/>
    double StoodFor { get; }
    bool IsCloseCantrol { get; }
    bool MustStay { get; }
    bool IgnoresKeys { get; }
    string? url { get; }
    void OnEscape();
    void OnReturn();
    void CloseView();
    void OpenView();
    /// <inheritdoc cref="BaseView{T}.OpenInTurn"/>
    void OpenInTurn();
    /// <inheritdoc cref="BaseView{T}.PutBack"/>
    void PutBack(Busy over);
    void RefreshView();
    void OpenView(object? param);
    void Update();
    void RegisterUpdateHandler();
    void DataUpdated(object sender, int code);
    void CancelUpdateHandler();
    void OnReConnect();
    void Clear();
    void Destroy();
    void DestoryHelp();
}

/// <summary>Later layers lie over earlier ones. <see cref="NoneLayer"/>: a part of another window, which nobody sorts.</summary>
public enum ViewLayer { BaseLayer, LowLayer, LowMiddleLayer, MiddleLayer, HighLayer, TopLayer, TopUILabyer, NoneLayer }

/// <summary>Which root receives a window.</summary>
public enum ViewType { NormalView, BattleView, CityView = 3 }

public enum ShowTweenType { NONE, SCALE, ALPHA, NORMAL, MOVER2C, DIY }

/// <summary>How a tips window was asked to open.</summary>
public enum PopupRule : byte { A_AutoRule, B_ManualRule }
