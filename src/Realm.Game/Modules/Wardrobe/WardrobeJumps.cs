/*
 * Leads jumps by function id to the closet in the role window, or to the decorations window. Each
 * closet entry names its part of the body and shares OpenCloset, and nothing opens unless Gate
 * lets the function through.
 */
namespace Realm.Game.Modules.Wardrobe;

/// <summary>The ways into the wardrobe and the decorations. The role window is given a look, or the goods of one.</summary>
public sealed class WardrobeJumps : Jumps
{
    [Jump(Function.Wardrobe)]
    void Wardrobe() => OpenCloset(Id, "UIGuideConst_3300", ClosetPartType.glasses);

    [Jump(Function.WardrobeOutfits)]
    void Outfits() => OpenCloset(Id, "UIGuideConst_3500", ClosetPartType.body);

    [Jump(Function.WardrobeWeapons)]
    void Weapons() => OpenCloset(Function.Wardrobe, "UIGuideConst_3400", ClosetPartType.weapon);

    [Jump(Function.WardrobeFacepieces)]
    void Facepieces() => OpenCloset(Id, "UIGuideConst_3600", ClosetPartType.facepiece);

    [Jump(Function.WardrobeBubbles)]
    void Bubbles() => OpenCloset(Id, "UIGuideConst_3700", ClosetPartType.bubble);

    void OpenCloset(int function, string closed, int part)
    {
        // The number that came with the jump names the look or goods to show; the part says where
        // to open.
        if (Gate(function, closed)) RoleView.Instance.OpenClosetView(Number<uint>(), part);
    }

    /// <summary>
    /// Five functions share this entry, and Id tells the window which of them was asked for.
    /// </summary>
    [Jump(Function.Decorations1, Function.Decorations2, Function.Decorations3, Function.Decorations4, Function.Decorations5)]
    void Decorations()
    {
        if (Gate(Id)) RoleDecorateView.Instance.OpenView(Id, OtherData);
    }
}
