namespace Realm.Game.Modules.Wardrobe;

/// <summary>Puts looks of the wardrobe on a figure in a window.</summary>
public static class Dressing
{
    /// <summary>These and nothing else: what is missing is the hero's own, also its face and hair.</summary>
    public static void Wear(RoleDisplay? figure, List<uint> looks)
    {
        if (figure == null) return;
        DisplayCreater.ResetFashion(figure, null);
        figure.ChangeHead(ClosetMode.Instance.GetDfaultHeadId(0), false);
        if (ClosetMode.Instance.GetDefaultHairId() is not 0 and var own) figure.ChangeHair(own, false);
        DisplayCreater.ChangeFashion(figure, looks);
    }
}
