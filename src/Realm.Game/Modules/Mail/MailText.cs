namespace Realm.Game.Modules.Mail;

/// <summary>Lets the pointer meet a paragraph of a mail or of a server message.</summary>
public sealed class MailText : UIWidgetContainer
{
    const char ParagraphEnd = '|';
    const int FaceSize = 24;

    public UICollider? c;
    public UILabel? lab;

    public void Init()
    {
        c ??= Owner.GetOrAdd<UICollider>();
        lab = Owner.Get<UILabel>();
    }

    /// <summary>Gives each label its paragraph, one below the other. The links of all but the first can be clicked.</summary>
    /// <returns>The height of them all.</returns>
    public static float ShowParagraphs(string text, float gap, params ReadOnlySpan<UILabel> labels)
    {
        string[] paragraphs = text.Split(ParagraphEnd);
        var next = labels[0].Owner.LocalPosition;
        for (int i = 0; i < labels.Length; i++)
        {
            string paragraph = i == 0 ? paragraphs[0] : paragraphs.ElementAtOrDefault(i)?.Trim() ?? "";
            var (label, touch) = (labels[i], labels[i].Owner.GetOrAdd<MailText>());
            (label.Owner.Active, label.Owner.LocalPosition) = (paragraph.Length > 0, next);
            ChatView.ShowEmotion(label, paragraph, false, FaceSize, true);
            touch.Init();
            if (i > 0) touch.onClick = ChatView.Instance.ContentOnClick;
            if (paragraph.Length > 0) next.Y -= label.printedSize.Y + gap;
        }
        return labels[0].Owner.LocalPosition.Y - next.Y;
    }
}
