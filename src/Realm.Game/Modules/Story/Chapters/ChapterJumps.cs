/*
 * Opens the chapter window for a jump, either as it is or at the page that the jump's Id names.
 */
namespace Realm.Game.Modules.Story.Chapters;

/// <summary>The ways into the chapters.</summary>
public sealed class ChapterJumps : Jumps
{
    [Jump(Function.Chapters, Function.ChaptersEntry2)]
    void Chapters() => ChapterView.Instance.OpenView();

    /// <summary>
    /// Chapter12Entry2 is a second way to the page of Chapter12, so it is exchanged for that; other
    /// ids pass unchanged.
    /// </summary>
    [Jump(Function.Chapter1, Function.Chapter2, Function.Chapter3, Function.Chapter4, Function.Chapter5, Function.Chapter6,
        Function.Chapter7, Function.Chapter8, Function.Chapter9, Function.Chapter10, Function.Chapter11, Function.Chapter12,
        Function.Chapter12Entry2)]
    void Page() => ChapterView.Instance.OpenTheView(Id == Function.Chapter12Entry2 ? Function.Chapter12 : Id);
}
