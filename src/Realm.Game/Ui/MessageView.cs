using Realm.Engine.Motion;

namespace Realm.Game.Ui;

/// <summary>One line of a message.</summary>
public class MessageView : Component
{
    public const int HEIGHT = 33;
    const int Margin = 24, OneRow = 32;
    /// <summary>
    /// How far below its place a line is drawn: between the fight and the bottom bar, below the banner of rewards or the buttons of a question, or
    /// below the name of the dungeon that is being entered.
    /// </summary>
    const float BelowFight = 90, BelowBanner = 200, BelowGate = 285;
    /// <summary>Seconds that it takes to notice a line, and to read each letter of it.</summary>
    const float Notice = 0.6f, Letter = 0.055f;

    /// <summary>The depth of the last message: each lies over all before it, and over every dialog.</summary>
    public static int Index = 900000;

    [Child("ContentLabel")] UILabel _content;
    [Child("Background")] UISprite? _backGroundSprite;
    [Child("")] UIPanel _panel;
    [OwnState] TweenAlpha? ta;

    public bool isErroring { get; private set; }
    float below;

    public int Rows { get; private set; } = 1;
    /// <summary>How many lines below the first its last row began.</summary>
    public int Line { get; internal set; }

    public void Init()
    {
        Binder.Bind(this, Owner, nameof(MessageView));
        SetToLayerTopUi();
    }

    public void SetToLayerTopUi() => Owner.SetLayer(Layers.TopUI);
    public void SetDepth() => _panel.depth = ++Index;

    public void Show(string message, MessageManager.ShowType type)
    {
        Prepare(message);
        var (rise, seconds) = type == MessageManager.ShowType.FAST ? (25, 0.8f) : (70, 1.5f);
        // A short line goes when it has risen, a longer one when it has been read.
        float rest = ReadingTime(message) - seconds;
        TweenPosition.Begin(Owner, seconds, Owner.LocalPosition + new Vector3(0, rise, 0)).onFinished
            .Set(rest <= 0 ? OnMessageShowComplete : () => Owner.Scope.After(rest, OnMessageShowComplete));
    }

    static float ReadingTime(string message) => Notice + Letter * message.Length;

    public void OnMessageShowComplete()
    {
        string text = _content.text;
        MessageItemPool.Instance.DeSpawn(Owner);
        MessageManager.DeleteFromMessageSet(text);
    }

    public void ShowError(string message)
    {
        Owner.Active = true;
        Prepare(message);
        _panel.alpha = 1;
        isErroring = true;
        ta = TweenAlpha.Begin(Owner, 2, 0);
        ta.onFinished.Set(onErrorEnd);
        // Half faded it can still be read.
        ta.delay = Math.Max(0, ReadingTime(message) - 1);
        ta.Restart();
    }

    public void onErrorEnd()
    {
        isErroring = false;
        ta = null;
        Owner.Active = false;
    }

    void Prepare(string message)
    {
        SetToLayerTopUi();
        SetDepth();
        _content.text = message;
        // A long one is broken, so that it covers neither the quests nor the buttons.
        Rows = Math.Max(1, _content.lineCount);
        if (_backGroundSprite != null) (_backGroundSprite.width, _backGroundSprite.height) = ((int)_content.printedSize.X + 2 * Margin, OneRow + (Rows - 1) * HEIGHT);
        below = 0;
        KeepClear();
        Owner.SetDown();
    }

    // The banner may come just after the message that belongs to it.
    protected override void Step() => KeepClear();

    void KeepClear()
    {
        float free = CopyEnterView.Instance.IsOpened ? BelowGate
            : CommonNewItemsAlertView.Instance.IsOpened || CommonNewItemsAlert1View.Instance.IsOpened || ConfirmMgr.Instance.IsShown ? BelowBanner : BelowFight;
        // Whoever is reading it does not see it jump up again.
        if (_content == null || free <= below) return;
        below = free;
        var place = new Vector3(0, -below - (Rows - 1) * HEIGHT / 2f, 0);
        _content.Owner.LocalPosition = place;
        _backGroundSprite?.Owner.LocalPosition = place;
    }
}
