using Realm.Engine.Motion;

namespace Realm.Game.Hud;

/// <summary>The announcement strip: lines for the whole server run past, one at a time. Their links can be clicked.</summary>
public sealed class ChatLaBaView : BaseView<ChatLaBaView>
{
    public const int MostWaiting = 20;

    const byte Horn = (byte)ChatType.LaBa;
    const float UnitsASecond = 110;
    static readonly Vector3 OverTheScene = new(0, 271.5f, 0), AboveWindows = new(217, 331, 0);
    /// <summary>Takes the band past the buttons of the main screen, or clear of a window's title.</summary>
    static readonly Vector3 PastButtons = new(60, -49, 0), PastTitle = new(0, 8, 0);

    public override string url => "UI/Main/ChatLaBaView.assetbundle";
    public override Kind Kind => Kind.Word;
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IgnoresKeys => true;
    public override bool IsCloseCantrol => false;
    public override bool waiting => false;

    [Child("anchor")]                 SceneObject anchor;
    [Child("anchor/content")]         SceneObject background;
    [Child("anchor/content")]         UIPanel band;
    [Child("anchor/content/lab_txt")] UILabel lab_Text;
    [Child("anchor/content/lab_txt")] TweenPosition scroll;
    [Child("anchor/content/lab_txt")] UIWidgetContainer touch;

    public readonly List<string> m_texts = [];
    public bool isPlaying;

    public override void Init()
    {
        background.Active = false;
        touch.onClick = OnContentClick;
        scroll.onFinished.Add(LineHasPassed);
    }

    public override void RegisterUpdateHandler() => Listen(ChatMode.Instance, DataUpdatedParam);

    public void DataUpdatedParam(object sender, int code, object? param)
    {
        if (sender is ChatMode && code == ChatMode.UPDATE_MAIN_CHAT_LABA && param is string { Length: > 0 } line) Add(line);
    }

    /// <summary>For scripts: the strip does not listen here, so what players call out never reaches it.</summary>
    public override void DataUpdated(object sender, int code)
    {
        if (sender is ChatMode { smallChatVo: { chatType: Horn, content.Length: > 0 } call } && code == ChatMode.UPDATE_MAIN_CHAT_CONTENT)
            Add(StringUtils.Fill("[6CD000]{0}[-]: {1}", UILabel.Literal(call.senderName), UILabel.Literal(call.content)));
    }

    void Add(string line)
    {
        if (m_texts.Count == MostWaiting) m_texts.RemoveAt(0);
        m_texts.Add(line);
        Update();
    }

    public override void Update()
    {
        // A scene has the screen to itself. The line that runs goes on unseen.
        bool mayShow = Unasked.MayShow(Kind);
        anchor.SetActive_EX(mayShow);
        if (!mayShow) return;
        if (!isPlaying)
        {
            background.SetActive_EX(m_texts.Count > 0);
            if (m_texts.Count == 0) return;
            ShowNext();
        }
        Place();
    }

    // Also in the middle of a line: it takes clicks, and must not lie over a window that has just opened.
    void Place()
    {
        var (place, shift) = ViewManager.hasOpen ? (AboveWindows, PastTitle) : (OverTheScene, PastButtons);
        var scale = place == OverTheScene ? NoticeController.BetweenPanels : Vector3.One;
        if ((anchor.LocalPosition, background.LocalScale) == (place, scale)) return;
        (anchor.LocalPosition, background.LocalPosition, background.LocalScale) = (place, shift, scale);
        anchor.SetDown();
    }

    void ShowNext()
    {
        lab_Text.text = ChatMode.ForStrip(m_texts[0]);
        m_texts.RemoveAt(0);
        float way = band.GetViewSize().X + lab_Text.width;
        (scroll.from, scroll.to, scroll.duration) = (new(way / 2, 0, 0), new(-way / 2, 0, 0), way / UnitsASecond);
        scroll.Restart();
        lab_Text.Owner.SetDown();
        isPlaying = true;
    }

    void LineHasPassed() => isPlaying = false;

    public void OnContentClick(SceneObject go)
    {
        if (go.Get<UILabel>()?.GetUrlAt(UIEvents.lastWorldPosition) is not { Length: > 0 } link) return;
        ViewManager.CloseAllView();
        ChatView.Instance.ChatEvent(link);
    }

    /// <summary>At logout: the lines were meant for the character who has left.</summary>
    public void ClearData()
    {
        m_texts.Clear();
        isPlaying = false;
        if (background.Alive()) background.Active = false;
    }
}
