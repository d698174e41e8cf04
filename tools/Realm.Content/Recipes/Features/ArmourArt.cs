using Realm.Content.Recipes.People;

namespace Realm.Content.Recipes.Features;

/// <summary>What worn armour looks like: job × 1000 + 200 + rank. Rows of SysEquipVo name it as their resource, and SysWardrobe knows it.</summary>
sealed class ArmourArt : ArtList
{
    const int First = 200;

    protected override void List()
    {
        for (int job = 1; job <= 3; job++)
            foreach (var finery in Finery.All)
            {
                int wearer = job;
                Clothes(job * 1000 + First + finery.Rank, () => Bodies.Of(wearer, finery));
            }
    }
}
