namespace Realm.Game.Modules.Wardrobe;

/// <summary>The ways into the wardrobe and the decorations.</summary>
public sealed class WardrobeJumps : Jumps
{
    [Jump(Function.Wardrobe), Unbuilt]
    void Wardrobe()
    {
        if (Gate(Id, "UIGuideConst_3300")) NotYet();
    }

    [Jump(Function.WardrobeOutfits), Unbuilt]
    void Outfits()
    {
        if (Gate(Id, "UIGuideConst_3500")) NotYet();
    }

    [Jump(Function.WardrobeWeapons), Unbuilt]
    void Weapons()
    {
        if (Gate(Function.Wardrobe, "UIGuideConst_3400")) NotYet();
    }

    [Jump(Function.WardrobeFacepieces), Unbuilt]
    void Facepieces()
    {
        if (Gate(Id, "UIGuideConst_3600")) NotYet();
    }

    [Jump(Function.WardrobeBubbles), Unbuilt]
    void Bubbles()
    {
        if (Gate(Id, "UIGuideConst_3700")) NotYet();
    }

    [Jump(Function.Decorations1, Function.Decorations2, Function.Decorations3, Function.Decorations4, Function.Decorations5), Unbuilt]
    void Decorations()
    {
        if (Gate(Id)) NotYet();
    }
}
