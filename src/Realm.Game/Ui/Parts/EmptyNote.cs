namespace Realm.Game.Ui.Parts;

/// <summary>Says why a list has no entries. It appears by itself once its list has been filled with nothing.</summary>
public sealed class EmptyNote : CommonPart
{
    /// <summary>The path of the list or grid, from the part that the note stands in. Without one, code calls <see cref="Show"/>.</summary>
    public string list = "";

    [Child("note")]      SceneObject note;
    [Child("note/text")] UILabel label;

    UIList? watched;

    public string text { get => label.text; set => label.text = value; }

    public void Show(bool isEmpty) => note.Active = isEmpty;

    public override void LaidOut()
    {
        base.LaidOut();
        if (list.Length == 0) return;
        watched = Owner.Parent?.Find(list)?.GetBelow<UIList>(includeInactive: true)
            ?? throw new InvalidOperationException($"there is no list \"{list}\" beside it");
    }

    protected override void LateStep()
    {
        if (watched != null) Show(watched is { WasFilled: true, Count: 0, IsActiveAndEnabled: true });
    }
}
