using Realm.Content.Modelling;

namespace Realm.Content.Recipes.People;

/// <summary>The skeleton that all people share. Head, hair, hat, weapon and wings are models of their own and hang on its nodes.</summary>
static class Human
{
    public const string Root = "Bip001", Pelvis = "Bip001 Pelvis", Spine = "Bip001 Spine", Chest = "Bip001 Spine1", Neck = "Bip001 Neck",
        Head = "Bip001 Head",
        RArm = "Bip001 R UpperArm", RFore = "Bip001 R Forearm", RHand = "Bip001 R Hand", LArm = "Bip001 L UpperArm", LFore = "Bip001 L Forearm",
        LHand = "Bip001 L Hand",
        RThigh = "Bip001 R Thigh", RCalf = "Bip001 R Calf", RFoot = "Bip001 R Foot", LThigh = "Bip001 L Thigh", LCalf = "Bip001 L Calf",
        LFoot = "Bip001 L Foot";

    /// <summary>Middle of the head, where hats sit as well.</summary>
    public static readonly Vector3 HeadMiddle = new(0, 1.365f, 0.01f);

    public static readonly Rig Body = Make();

    /// <summary>What a head or hair model needs of it to move along.</summary>
    public static readonly Rig HeadOnly = Body.Only(Head, "hat_pos", "hair1", "hair2", "hair3");

    static Rig Make()
    {
        var rig = new Rig { Yaw = 46 };
        rig.Add(Root, null, 0, 0, 0)
            .Add(Pelvis, Root, 0, 0.54f, 0).Add(Spine, Pelvis, 0, 0.66f, 0).Add(Chest, Spine, 0, 0.84f, 0)
            .Add(Neck, Chest, 0, 1.06f, 0).Add(Head, Neck, 0, 1.10f, 0).Add("hat_pos", Head, HeadMiddle.X, HeadMiddle.Y, HeadMiddle.Z)
            .Add("hair1", Head, 0, 1.46f, -0.26f).Add("hair2", "hair1", 0, 1.28f, -0.42f).Add("hair3", "hair2", 0, 1.04f, -0.44f)
            .Add("wing_back", Chest, 0, 0.92f, -0.16f)
            .Add("cape1", Chest, 0, 1.00f, -0.14f).Add("cape2", "cape1", 0, 0.76f, -0.24f).Add("cape3", "cape2", 0, 0.50f, -0.30f);
        foreach (var (side, x) in new[] { ("R", 1f), ("L", -1f) })
            rig.Add($"Bip001 {side} Clavicle", Neck, x * 0.08f, 1.00f, 0)
                .Add($"Bip001 {side} UpperArm", $"Bip001 {side} Clavicle", x * 0.215f, 0.97f, 0)
                .Add($"Bip001 {side} Forearm", $"Bip001 {side} UpperArm", x * 0.29f, 0.81f, 0)
                .Add($"Bip001 {side} Hand", $"Bip001 {side} Forearm", x * 0.345f, 0.66f, 0)
                .Add($"Bip001 {side} Thigh", Pelvis, x * 0.105f, 0.48f, 0).Add($"Bip001 {side} Calf", $"Bip001 {side} Thigh", x * 0.115f, 0.28f, 0)
                .Add($"Bip001 {side} Foot", $"Bip001 {side} Calf", x * 0.12f, 0.09f, 0);
        // A blade points forward from a hanging arm, and up from a raised one.
        rig.Add("weapon_hand", RHand, 0.355f, 0.625f, 0.02f, Modelling.Solid.Degrees(72, 0, 0));
        // Head and hair hang here and follow the body by playing the same clips.
        rig.Add("head_pos", null, 0, 0, 0);
        return rig;
    }
}
