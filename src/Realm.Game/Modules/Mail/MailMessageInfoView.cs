/*
 * Lists server messages in rows of different heights. UpdateListInfo has the rows created from the
 * template, each MessageInfoItem sets its height from its text, and Stack places them by those
 * heights whenever the grid repositions. Init must come first, as it binds the widgets and hooks
 * Stack in; without a living root, UpdateListInfo and closeView do nothing.
 */
namespace Realm.Game.Modules.Mail;

/// <summary>The server's messages of one kind, beside the mail list.</summary>
public sealed class MailMessageInfoView : Singleton<MailMessageInfoView>
{
    const int RowsAtOnce = 5, RowGap = 8;

    [Child("none")]               EmptyNote none;
    [Child("list/scroll")]        UIScrollView _sc;
    [Child("list/scroll/grid")]   UIGrid _grid;
    [Child("list/scroll/grid/0")] SceneObject itemMode;

    SceneObject? root;

    public void Init(SceneObject root)
    {
        this.root = root;
        Binder.Bind(this, root, nameof(MailMessageInfoView));
        // Hidden until there are messages, or the bare template would show as an empty row.
        itemMode.Active = false;
        _grid.onReposition = Stack;
    }

    public void UpdateListInfo(MessageInfoMsg_173_1 reply)
    {
        if (!root.Alive()) return;
        root.Active = true;
        // The scroll position is reset from the completion callback, when the rows are there to
        // scroll.
        GameUtils.CreateItemrenders<MessageInfoItem, PMessage>(_grid, reply.list, (row, message, _) => row.SetInfo(message!), itemMode,
            RowsAtOnce, OnCreateComplete: _sc.ResetPosition);
        none.Show(reply.list.Count == 0);
    }

    /// <summary>The grid gives every row the same room, but each is as high as its text.</summary>
    void Stack()
    {
        // The first visible row keeps the place the grid gave it. From 0, with heights of 100 and
        // 60, the next rows stand at -108 and -176, as Y falls down the list.
        float? top = null;
        // Hidden rows take up no room, and the order of the children is the order on screen.
        foreach (var row in _grid.Owner.Children.Where(row => row.Active))
        {
            row.LocalPosition = row.LocalPosition with { Y = top ?? row.LocalPosition.Y };
            top = row.LocalPosition.Y - row.Get<MessageInfoItem>()!.Height - RowGap;
        }
    }

    public void closeView()
    {
        if (root.Alive()) root.Active = false;
    }
}

/// <summary>
/// A message row whose background is sized to its text, so that the list can stack by it.
/// </summary>
public sealed class MessageInfoItem : ItemRender
{
    /// <summary>The heading above the text, and the margin below it.</summary>
    const int AroundText = 46;

    // The first row is also the template, and its copies find their own widgets.
    [Child("bg"), OwnState]                    UISprite ground;
    [Child("lab_title"), OwnState]             UILabel lab_title;
    [Child("lab_type"), OwnState]              UILabel lab_type;
    [Child("lab_time"), OwnState]              UILabel lab_time;
    [Child("content/contentLabel"), OwnState]  UILabel contentLabel;
    [Child("content/contentLabel1"), OwnState] UILabel contentLabel1;
    [Child("content/contentLabel2"), OwnState] UILabel contentLabel2;
    [Child("content/contentLabel3"), OwnState] UILabel contentLabel3;

    /// <summary>
    /// Holds for the current message only after SetInfo, and Stack relies on it.
    /// </summary>
    public int Height => ground.height;

    public override void Init()
    {
        base.Init();
        Binder.Bind(this, Owner);
    }

    public void SetInfo(PMessage message)
    {
        lab_time.text = TimeUtil.GetSaidTime(message.time);
        SetInfo(message.content);
        // An unknown kind leaves both headings as they were, while time and text are still set.
        if (BaseDataMgr.instance.GetDataById<SysServerMuster>(message.id) is { } kind)
            (lab_title.text, lab_type.text) = (kind.title, kind.title_last);
    }

    /// <summary>
    /// The fraction is cut off after measuring: text 120.7 high gives a background of 46 + 120 =
    /// 166.
    /// </summary>
    public void SetInfo(string text) =>
        ground.height = AroundText + (int)MailText.ShowParagraphs(text, 0, contentLabel, contentLabel1, contentLabel2, contentLabel3);
}
