using Realm.Journeys.Equipment;

namespace Realm.Journeys.FightElves;

/// <summary>What the journeys of the fight elf have in common.</summary>
public abstract class FightElfJourney : EquipmentJourney
{
    protected const uint Wand = 126010101, Robe = 126010201, Star1 = 126010111;
    protected const int OpensAt = 38;

    protected static string WornIds => string.Join(' ', FightElfMode.Worn.Select(piece => piece.goodsId).Order());

    /// <summary>What is better than the worn piece goes on by itself, after a few seconds.</summary>
    protected void Wear(params uint[] pieces)
    {
        foreach (uint piece in pieces)
        {
            Give(piece);
            Until(() => FightElfMode.Worn.Exists(worn => worn.goodsId == piece), $"the elf wears {piece}");
        }
    }

    protected UIHand OpenElf()
    {
        OpenDoor<FightElfView>("btn_fightElf");
        return Opened<FightElfView>();
    }
}
