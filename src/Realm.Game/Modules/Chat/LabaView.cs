using Realm.Engine.Motion;

namespace Realm.Game.Modules.Chat;

/// <summary>The strip on which what players call through a loudspeaker is shown, one call after the other.</summary>
public sealed class LabaView : SimpleView
{
    public const float Laba_Duration = 8;

    public static readonly LabaView INSTANCE = new();

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("view/zy")]         SceneObject msg;
    [Child("view/zy/content")] TweenPosition slide;

    readonly List<ChatVo> labaList = [];
    bool isShowLaba;
    Vector3 usualPlace;

    /// <summary>It outlives the main screens that carry it, and so do the calls that wait.</summary>
    public void ShowOn(SceneObject? place)
    {
        isBuild = false;
        buildView(place);
    }

    public override void Init()
    {
        slide.Owner.GetOrAdd<URLItem>();
        usualPlace = view!.LocalPosition;
        MakeRoom(ChatView.Instance.IsOpened);
        ShowItem();
    }

    /// <summary>The open chat reaches beyond the middle of the screen: the strip moves aside.</summary>
    public void MakeRoom(bool isChatOpen)
    {
        const float Aside = 166;
        if (view.Alive()) view.LocalPosition = usualPlace + (isChatOpen ? new Vector3(Aside, 0, 0) : default);
    }

    public void AddLabaMsg(ChatVo line)
    {
        labaList.Add(line);
        if (!isShowLaba && isInit && view != null) ShowItem();
    }

    [OutlivesWindow]
    public void ShowItem()
    {
        Platform.Timers.Cancel(ShowItem);
        view!.Find("view")!.Active = isShowLaba = labaList.Count > 0;
        if (!isShowLaba) return;
        setChatItem(msg, labaList[0]);
        labaList.RemoveAt(0);
        slide.Restart();
        Opening.After(Laba_Duration, ShowItem);
    }

    public void setChatItem(SceneObject msg, ChatVo line)
    {
        string vip = line is { roll: 0, IsFromSystem: false, senderVip: > 0 } ? UIUtils.GetVipString(line.senderVip) + " " : "";
        string name = line.senderName == "" ? "" : $"{ChatText.Name(line.IsMine ? line.senderName : $"[{line.senderName}]")}: ";
        // The strip has room for what can be typed.
        string words = line.IsTyped ? ChatText.FromPlayer(line.content, ChatConfig.LongestTyped) : line.Markup;
        ChatView.ShowEmotion(msg.Find("content")?.Get<UILabel>(), $"{vip}{name}[c=white]{words}[-]", false, ChatConfig.SmallFace, true);
    }

    /// <summary>At logout.</summary>
    public void ClearData()
    {
        labaList.Clear();
        if (isInit && view != null) ShowItem();
    }
}
