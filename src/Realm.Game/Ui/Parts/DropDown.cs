namespace Realm.Game.Ui.Parts;

/// <summary>One choice of several, which unfold below it, or above it where the screen ends.</summary>
public sealed class DropDown : CommonPart
{
    const int MostLines = 6, Margin = 6, Gap = 4;

    /// <summary>The player has chosen another one.</summary>
    public Action<int>? onChange;
    /// <summary>The player has chosen the one that was chosen.</summary>
    public Action<int>? onAgain;

    [Child("face")]            Button face;
    [Child("face/arrow")]      UISprite arrow;
    [Child("popup")]           SceneObject popup;
    [Child("popup/beside")]    UIWidgetContainer beside;
    [Child("popup/sheet")]     UISprite sheet;
    [Child("popup/list")]      UIScrollView list;
    [Child("popup/list/grid")] UIGrid grid;

    IReadOnlyList<string> choices = [];

    /// <summary>The number of the choice, from 0; -1 while there are none.</summary>
    [field: OwnState] public int Index { get; private set; } = -1;

    public bool IsOpen => popup.Active;

    /// <summary>Calls nobody.</summary>
    public void Show(IReadOnlyList<string> texts, int chosen = 0)
    {
        choices = texts;
        Index = Math.Min(Math.Max(chosen, 0), texts.Count - 1);
        face.text = Index < 0 ? "" : texts[Index];
        Fold();
    }

    public void Unfold()
    {
        if (choices.Count == 0) return;
        // Half a line shows that there are more.
        float height = (choices.Count > MostLines ? MostLines + 0.5f : choices.Count) * grid.cellHeight;
        sheet.height = (int)height + 2 * Margin;
        float way = Room.Height / 2 + Gap + sheet.height / 2f;
        bool fitsBelow = Owner.ToWorld(new(0, -way - sheet.height / 2f, 0)).Y >= -UIRoot.Height / 2;
        popup.LocalPosition = new(0, fitsBelow ? -way : way, 0);
        list.panel.baseClipRegion = list.panel.baseClipRegion with { W = height };
        grid.Owner.LocalPosition = grid.Owner.LocalPosition with { Y = (height - grid.cellHeight) / 2 };
        // Over all else in its window, also over pages that came later.
        list.panel.depth = WindowPanel.depth + ViewManager.DepthsOfWindow - 1;
        popup.Get<UIPanel>()!.depth = list.panel.depth - 1;
        (popup.Active, arrow.flipY) = (true, true);
        grid.Fill<ChoiceItem, Choice>([.. choices.Select((text, index) => new Choice(index, text, index == Index))], OnClickChoice);
        grid.Get<UIList>()!.ScrollTo(Index - MostLines / 2, instant: true);
    }

    public void Turn()
    {
        if (IsOpen) Fold();
        else Unfold();
    }

    public void Fold() => (popup.Active, arrow.flipY) = (false, false);

    protected override void Created()
    {
        (face.onClick, beside.onClick) = (_ => Unfold(), _ => Fold());
        popup.ClosesOnEscape(Fold);
    }

    protected override void Deactivated() => Fold();

    void OnClickChoice(Choice choice)
    {
        Show(choices, choice.Index);
        (choice.IsChosen ? onAgain : onChange)?.Invoke(Index);
    }

    readonly record struct Choice(int Index, string Text, bool IsChosen);

    sealed class ChoiceItem : UIEntry<Choice>
    {
        [Child("on")]    SceneObject on;
        [Child("label")] UILabel label;

        protected override void Show() => (label.text, on.Active) = (data.Text, data.IsChosen);
    }
}
