namespace Realm.Engine.Ui.Layout;

/// <summary>A component written in a layout that has work to do once all parts of the template stand in their places.</summary>
public interface ILaidOut
{
    /// <exception cref="InvalidOperationException">The layout does not suit it: reported with file and line.</exception>
    void LaidOut();
}
