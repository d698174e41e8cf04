namespace Realm.Game.Modules.Bag.Details;

/// <summary>The items that the bag and the details treat in a way of their own, as type × 1000 + subtype.</summary>
public enum ItemKind
{
    Package = 1_002, CostumeBox = 1_003, JobBox = 1_004, WishGift = 1_009, CardDraw = 1_013, ChooseOneBox = 1_014, GuildBox = 1_017,
    Pet = 5_001, GoldPouch = 6_002, DiamondPouch = 6_004, AtlasCard = 6_019, Mount = 9_002,
    Talent = 18_001, Title = 18_012, Aptitude = 18_029, Growth = 18_030, UselessInDungeons = 18_036, UsedInSilence = 18_037,
    SuitToken = 18_042, Portrait = 18_043, Fragment = 20_001, PetFragment = 20_002, WingFragment = 20_003,
    Costume = 52_001, SpriteDeed = 52_002,
}

public static class ItemKinds
{
    extension(SysItemVo item)
    {
        public ItemKind Kind => (ItemKind)(item.type * 1000 + item.subtype);
    }
}
