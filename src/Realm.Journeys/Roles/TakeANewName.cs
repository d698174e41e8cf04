/*
 * Takes a rename through its refusals, in order: no name, no card, a name that is taken. Only then
 * does a free name go through, and it is checked on the plate, in the role window and on the main
 * screen, and once more after a new sign-in.
 */
using System.Globalization;

namespace Realm.Journeys.Roles;

/// <summary>The hero window shows all attributes; a rename card buys a name that is free, and the name stays.</summary>
public sealed class TakeANewName : RoleJourney
{
    /// <summary>
    /// The name starts like a label's tag for bold, so it also shows that a typed tag stays text.
    /// </summary>
    const string NewName = "[b]Ria";

    /// <summary>
    /// Zero-width spaces are dropped so that the plate can equal the typed name; a missing plate or
    /// label gives null.
    /// </summary>
    static string? Plate => Hero.GoName?.Find("obj/label")?.Get<UILabel>()?.plainText.Replace("\u200B", "");

    protected override void Play()
    {
        Begin(level: 12);
        var role = OpenRole();
        See(string.Create(CultureInfo.InvariantCulture, $"{Me.CurHp}/{Me.Hp}"), role);
        Picture("figure, bars and attributes");
        role.Tap("Property/right/function/right");
        See("Bonuses", role);

        role.Tap("Property/left/name/btn");
        var form = Opened<ChangeNameView>();
        form.Tap("btn_ok");
        Toast("Enter a name");
        form.Type("input", "Pe tra");
        form.Tap("btn_ok");
        Opened<GoodsGuideToGetView>();
        Close<GoodsGuideToGetView>();

        Give(ChangeNameView.RenameCard);
        Expect(() => form.Text("item/itemNum"), "1");
        form.Tap("btn_ok");
        Toast(ErrorCodeManager.GetErrorDesc(Practice.Features.Characters.Refused.NameTaken));
        form.Type("input", NewName);
        Press(Key.Enter);
        var question = Asked("be known as");
        Picture("the name is free, and shown as it was typed");
        question.Ok();
        Closed<ChangeNameView>();
        See("b]Ria", role);
        Expect(() => Plate, NewName);
        // Only one card was given, so the refused attempt cannot have used it up.
        Expect(() => GoodsMode.Instance.GetGoodsNum(ChangeNameView.RenameCard), 0);
        Close<RoleView>();
        See("b]Ria", Screen);

        SignInAnew();
        Expect(() => Plate, NewName);
        See("b]Ria", OpenRole());
        Picture("the name is kept");
    }
}
