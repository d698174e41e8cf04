namespace Realm.Game.Modules.Marriage;

/// <summary>What several windows of a couple show alike.</summary>
static class MarryParts
{
    /// <summary>The partner as a figure that stands in a window.</summary>
    public static RoleDisplay? Figure(PRoleSurfaceInfo? looks)
    {
        if (looks == null) return null;
        // Job and sex come first: the weapon's address is made of them.
        var vo = new PlayerVo
        {
            sex = looks.sex, job = looks.job, fashionId = looks.fashion, HeadId = looks.head, ChangeJobLevel = looks.turnLvl, HatId = looks.hat,
            HairId = looks.hair, GlassesId = looks.glasses,
        };
        (vo.WingId, vo.WeaponId) = (looks.wing, looks.weapon);
        return DisplayCreater.CreatePlayer(vo);
    }

    /// <summary>Names and values of attributes, one below the other.</summary>
    public static void ShowAttributes(UILabel names, UILabel values, IEnumerable<(int Attribute, long Value)> attributes)
    {
        (names.text, values.text) = ("", "");
        foreach (var (attribute, value) in attributes)
        {
            names.text += Word("Marry.Attribute", PlayerConst.getPropertyNameById(attribute, false)) + "\n";
            values.text += Written(attribute, value) + "\n";
        }
    }

    public static string Written(int attribute, long value) =>
        VoUtils.IsPercent(attribute) ? VoUtils.GetPercentAttr((ulong)Math.Max(0, value)) : $"{value:N0}";
}
